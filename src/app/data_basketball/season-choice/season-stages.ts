import { inject, signal } from '@angular/core';

import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

import { stageNamesOf } from './league-season-picker';

/** The stages of the season that a league's tab shows. */
export class SeasonStages {
  readonly #data = inject(BtDataService);
  #run = 0;
  readonly stageNames = signal<readonly string[]>([]);
  readonly selStageName = signal('');
  readonly loading = signal(false);

  /** Chooses the season's first stage. False: another season was entered meanwhile. */
  async enter(leagueId: Id, seasonId: Id): Promise<boolean> {
    const run = ++this.#run;
    this.loading.set(true);
    const stages = await stageNamesOf(this.#data, leagueId, seasonId);
    if (run !== this.#run) return false;
    this.loading.set(false);
    if (stages) {
      this.stageNames.set(stages);
      this.selStageName.set(stages[0] ?? '');
    }
    return true;
  }
}
