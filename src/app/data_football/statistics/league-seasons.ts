import { computed, inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BtDataService } from '@app/core/sports/bt-data-service';

import { type LeagueInfoSimple, type LeagueSeason, PICKED_SEASONS } from '../records';
import { LatestAnswer } from '@app/core/lists/latest-answer';

type Answer = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple };

/** The league of a statistics page with the seasons to choose from. One for each page. */
@Injectable()
export class LeagueSeasons {
  readonly #data = inject(BtDataService);
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly #params = inject(ActivatedRoute).snapshot.paramMap;

  readonly leagueId = this.#params.get('leagueId') ?? '';
  /** What is kept may be old: the name is asked for each time. */
  readonly #name = new LatestAnswer(
    () => this.leagueId,
    async leagueId => (await this.#http.post<Answer>({ apiName: 'queryLeagueSeasons', leagueId })).leagueInfoSimpleVo?.nameCnShort,
  );
  readonly league = new LatestAnswer(
    () => this.leagueId,
    async leagueId => sportsData((await this.#data.getFtLeagueSeasons<Answer>(leagueId)) as Answer)?.leagueInfoSimpleVo,
    error => void tellFailure(this.#alertService, error),
  );
  readonly leagueNameCnShort = computed(() => this.#name.value() ?? this.league.value()?.nameCnShort ?? '');
  readonly seasons = computed(() => (this.league.value()?.leagueSeasons ?? []).slice(0, PICKED_SEASONS));
  readonly options = computed(() => this.seasons().map(({ name = '' }) => ({ label: name })));

  place(season: LeagueSeason | undefined): number {
    return this.seasons().findIndex(({ name, seasonFlag }) => name === season?.name && seasonFlag === season?.seasonFlag);
  }
}
