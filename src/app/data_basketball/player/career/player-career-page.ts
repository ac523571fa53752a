/*
 * Shows a player's career as one table for each competition. The rows are loaded by player id,
 * grouped and sorted by careerGroups, and drawn with the shared figure row. Head and body use the
 * same row component, which keeps their columns in line.
 */
import { Component, computed, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { FigureRow } from '../figure-row';
import { FIGURE_HEADS } from '../records';
import { type BkPlayerCareerRow, careerGroups } from './career-groups';

/** All seasons of a player, by competition. */
@Component({
  selector: 'page-player-career',
  imports: [EmptyBlock, FigureRow],
  template: `
    @for (group of groups(); track group.name) {
      <section class="k-table">
        <div figure-row class="is-head" [figures]="heads">
          <b>{{ group.name }}</b>
        </div>
        @for (row of group.rows; track $index) {
          <div figure-row [figures]="[row.score, row.rebound, row.assist, row.rob, row.cover, row.misplay, row.foul]">
            <span>
              {{ row.seasonName }}<small class="k-cut">{{ row.teamName }}</small>
            </span>
          </div>
        }
      </section>
    } @empty {
      <k-empty-block [answer]="career" />
    }
  `,
  styles: `
    .k-table {
      margin-bottom: var(--k-2);
    }
  `,
  host: { class: 'k-scroll' },
})
export class PlayerCareerPage {
  readonly #data = inject(BtDataService);
  readonly playerId = input.required<Id>();
  /**
   * The template lists the row figures by hand, from score to foul, so these heads must stay in
   * that same order.
   */
  protected readonly heads = FIGURE_HEADS;
  /**
   * A new player id is a new key, so the career is tied to the player shown.
   */
  protected readonly career = new LatestAnswer(this.playerId, async playerId => {
    type Answer = SportsAnswer & { list?: BkPlayerCareerRow[] };
    return sportsData<Answer>(await this.#data.getBkPlayerCareerStanding(playerId))?.list;
  });
  /**
   * No answer yet and an answer without a list both give no groups; the template then shows the
   * empty block, which receives the answer itself.
   */
  protected readonly groups = computed(() => careerGroups(this.career.value() ?? []));
}
