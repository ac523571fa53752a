/*
 * Holds the league of a statistics page and its selectable seasons, both following the league id.
 * One request brings the league with its seasons, a second only its short name. The options and
 * the positions from place rest on the same shortened list, so they match.
 */
import { computed, inject, type Signal } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

import { type LeagueInfoSimple, type LeagueSeason, PICKED_SEASONS } from '../records';

type Answer = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple };

/** The league of a statistics page with the seasons to choose from. Create it with the page. */
export class LeagueSeasons {
  /**
   * inject needs an injection context, so an instance can't be created later, for example in a
   * click handler.
   */
  readonly #data = inject(BtDataService);
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  /**
   * Assigned in the constructor, after the field initializers have run. The requests below
   * therefore read it inside arrow functions; passed directly, it would still be undefined.
   */
  readonly #leagueId: Signal<Id>;

  /** What is kept may be old: the name is asked for each time. */
  readonly #name = new LatestAnswer(
    () => this.#leagueId(),
    async leagueId => (await this.#http.post<Answer>({ apiName: 'queryLeagueSeasons', leagueId })).leagueInfoSimpleVo?.nameCnShort,
  );
  readonly league = new LatestAnswer(
    () => this.#leagueId(),
    async leagueId => sportsData((await this.#data.getFtLeagueSeasons<Answer>(leagueId)) as Answer)?.leagueInfoSimpleVo,
    error => void tellFailure(this.#alertService, error),
  );
  /**
   * The freshly asked name wins over the one that came with the seasons.
   */
  readonly leagueNameCnShort = computed(() => this.#name.value() ?? this.league.value()?.nameCnShort ?? '');
  readonly seasons = computed(() => (this.league.value()?.leagueSeasons ?? []).slice(0, PICKED_SEASONS));
  readonly options = computed(() => this.seasons().map(({ name = '' }) => ({ label: name })));

  constructor(leagueId: Signal<Id>) {
    this.#leagueId = leagueId;
  }

  /**
   * Compares the flag as well as the name, which tells the halves of a season apart. A season that
   * isn't among those offered gives -1.
   */
  place(season: LeagueSeason | undefined): number {
    return this.seasons().findIndex(({ name, seasonFlag }) => name === season?.name && seasonFlag === season?.seasonFlag);
  }
}
