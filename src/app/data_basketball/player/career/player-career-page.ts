import { Component, computed, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { FIGURE_HEADS } from '../records';
import { type BkPlayerCareerRow, careerGroups } from './career-groups';

/** All seasons of a player, by competition. */
@Component({
  selector: 'page-player-career',
  imports: [EmptyBlock],
  template: `
    @for (group of groups(); track group.name) {
      <section class="k-table">
        <div class="k-tr is-head">
          <b>{{ group.name }}</b>
          @for (head of heads; track head) {
            <span>{{ head }}</span>
          }
        </div>
        @for (row of group.rows; track $index) {
          <div class="k-tr">
            <span>
              {{ row.seasonName }}<small class="k-cut">{{ row.teamName }}</small>
            </span>
            <span>{{ row.score }}</span>
            <span>{{ row.rebound }}</span>
            <span>{{ row.assist }}</span>
            <span>{{ row.rob }}</span>
            <span>{{ row.cover }}</span>
            <span>{{ row.misplay }}</span>
            <span>{{ row.foul }}</span>
          </div>
        }
      </section>
    } @empty {
      <k-empty-block [answer]="career" />
    }
  `,
  styleUrl: '../figure-table.css',
})
export class PlayerCareerPage {
  readonly #data = inject(BtDataService);
  readonly playerId = input.required<Id>();
  protected readonly heads = FIGURE_HEADS;
  protected readonly career = new LatestAnswer(this.playerId, async playerId => {
    type Answer = SportsAnswer & { list?: BkPlayerCareerRow[] };
    return sportsData<Answer>(await this.#data.getBkPlayerCareerStanding(playerId))?.list;
  });
  protected readonly groups = computed(() => careerGroups(this.career.value() ?? []));
}
