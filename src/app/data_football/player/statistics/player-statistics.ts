/*
 * Requests a player's season figures for the given selection and shows them as a grid of sums and
 * a list of figures. One answer serves two readers: its season map goes into the SeasonChoice
 * handed in as an input, and its st record becomes the value from which rows and rating are
 * computed. While there is no such record, the template shows the empty block instead.
 */
import { Component, computed, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { SeasonChoice, SeasonMapFields } from '../../season-choice/season-choice';
import { type PlayerSelection, upToTwo } from '../records';
import { type FtPlayerSeasonStat, seasonRows } from './season-rows';

type Answer = SportsAnswer & SeasonMapFields & { st?: FtPlayerSeasonStat };

/** What a player did in a season. */
@Component({
  selector: 'player-statistics',
  imports: [EmptyBlock],
  template: `
    @if (rows(); as rows) {
      <section class="k-card">
        <h2 class="k-sec">
          赛季数据<span
            >评分 <b>{{ rating() }}</b></span
          >
        </h2>
        <dl class="sums">
          @for (row of rows.sums; track row.name) {
            <div>
              <dd>{{ row.value }}</dd>
              <dt>{{ row.name }}</dt>
            </div>
          }
        </dl>
      </section>
      <dl class="k-card">
        @for (row of rows.figures; track row.name) {
          <div class="row">
            <dt>{{ row.name }}</dt>
            <dd>{{ row.value }}</dd>
          </div>
        }
      </dl>
    } @else {
      <k-empty-block [answer]="season" />
    }
  `,
  styles: `
    .k-sec > span {
      font-size: var(--k-fs-note);
      font-weight: var(--k-regular);
      color: var(--k-text-3);
    }
    .k-sec b {
      font-size: var(--k-fs-score);
      color: var(--k-red);
    }
    .sums {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--k-3) 0;
      margin: var(--k-2) 0 0;
      text-align: center;
    }
    .sums dd {
      font-size: var(--k-fs-score);
    }
    .row {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 40px;
      border-top: 1px solid var(--k-line);
    }
    .row:first-child {
      border-top: 0;
    }
    dt {
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    dd {
      margin: 0;
      font-weight: var(--k-strong);
    }
  `,
})
export class PlayerStatistics {
  readonly #http = inject(DataHttp);
  readonly selection = input.required<PlayerSelection>();
  readonly choice = input.required<SeasonChoice>();
  /**
   * isNewest is asked after the await because an answer to an earlier selection may arrive late;
   * unchecked, it would put its old season map into the shared choice.
   */
  protected readonly season = new LatestAnswer(this.selection, async ({ playerId, seasonName, leagueIds }, isNewest) => {
    // A selection without leagueIds sends null for them, while a missing seasonName stays
    // undefined.
    const request = { apiName: 'getPlayerLeagueSeasonDeatilStanding', playerId, seasonName, leagueIds: leagueIds ?? null };
    const answer = await this.#http.post<Answer>(request);
    // The whole answer goes in, not just its st record; take returns at once when there is no
    // seasonMap, so the choice then stays as it was.
    if (isNewest()) this.choice().take(answer);
    return sportsData(answer)?.st;
  });
  /**
   * A record without any fields still gives rows, filled with dashes; only a missing record leads
   * to the empty block.
   */
  protected readonly rows = computed(() => {
    const stat = this.season.value();
    return stat && seasonRows(stat);
  });
  /**
   * A missing, zero or non-numeric rating shows as a dash, because Number makes 0 or NaN of it;
   * 7.456 shows as 7.46.
   */
  protected readonly rating = computed(() => {
    const rating = Number(this.season.value()?.['rating']);
    return rating ? upToTwo(rating) : '-';
  });
}
