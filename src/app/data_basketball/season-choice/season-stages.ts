import { computed, inject, linkedSignal } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

/** Whose stages: those of a league's season, or the ones that a team plays in it. */
export interface StagedSeason {
  leagueId: Id;
  seasonId: Id;
  teamId?: Id;
}

/** The stages of a season, and which one a tab shows: the first, unless the user chooses another. Create it with the component. */
export class SeasonStages {
  readonly #data = inject(BtDataService);
  readonly #stages: LatestAnswer<readonly string[], StagedSeason>;

  readonly stageNames = computed(() => this.#stages.value() ?? []);
  readonly selStageName = linkedSignal(() => this.stageNames()[0] ?? '');
  /** Missing until the stages are known. Without any, or when they can't be had, the whole season counts. */
  readonly chosen = computed(() => (this.#stages.state() === 'waiting' ? undefined : { stageName: this.selStageName() || undefined }));

  constructor(season: () => StagedSeason | undefined) {
    this.#stages = new LatestAnswer(season, async ({ leagueId, seasonId, teamId }) => {
      type Answer = SportsAnswer & { stageName?: string[] };
      return sportsData<Answer>(await this.#data.getBkLeagueSeasonOrStageList(leagueId, seasonId, teamId, undefined, 1))?.stageName;
    });
  }
}
