import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import type { SportsAnswer } from '@app/core/http/answers';
import type { ApiError } from '@app/core/http/api-error';
import { DataHttp } from '@app/core/http/data-http';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BtDataService } from '@app/core/sports/bt-data-service';

import { type LeagueInfoSimple, type LeagueSeason, PICKED_SEASONS } from '../records';

type Answer = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple };

/** The league of a statistics page with the seasons to choose from. One for each page. */
@Injectable()
export class LeagueSeasons {
  readonly #data = inject(BtDataService);
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly #params = inject(ActivatedRoute).snapshot.paramMap;

  readonly leagueId = this.#params.get('leagueId') ?? '';
  readonly leagueNameCnShort = signal('');
  readonly seasons = signal<readonly LeagueSeason[]>([]);
  readonly options = computed(() => this.seasons().map(({ name = '' }) => ({ label: name })));

  /** Answers false when the seasons can't be had; the user has been told then. */
  async load(): Promise<boolean> {
    void this.#refreshName();
    const answer = await this.#data.getFtLeagueSeasons<Answer>(this.leagueId);
    const league = (answer as Answer).leagueInfoSimpleVo;
    if (!league) {
      const { errorMsg } = answer as ApiError;
      if (errorMsg) void this.#alertService.msg(errorMsg);
      return false;
    }
    this.leagueNameCnShort.set(league.nameCnShort ?? '');
    if (league.leagueSeasons?.length) this.seasons.set(league.leagueSeasons.slice(0, PICKED_SEASONS));
    return true;
  }

  place(season: LeagueSeason | undefined): number {
    return this.seasons().findIndex(({ name, seasonFlag }) => name === season?.name && seasonFlag === season?.seasonFlag);
  }

  /** The kept list may be old: the name is asked for each time. */
  async #refreshName(): Promise<void> {
    try {
      const answer = await this.#http.post<Answer>({ apiName: 'queryLeagueSeasons', leagueId: this.leagueId });
      if (answer.leagueInfoSimpleVo?.nameCnShort) this.leagueNameCnShort.set(answer.leagueInfoSimpleVo.nameCnShort);
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }
}
