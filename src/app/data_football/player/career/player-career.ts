/*
 * Shows a player's career in separate tables for league, cup and national team. Each table has its
 * own request with its own state, so one can wait or fail while the others already show their
 * rows.
 */
import { Component, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import type { Id } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';

/**
 * The fields are optional; one that is missing leaves its cell empty.
 */
interface FtPlayerCareerRow {
  leagueName?: string;
  seasonName?: string;
  teamName?: string;
  played?: number;
  firstLineUp?: number;
  points?: number;
  assist?: number;
  rating?: Id;
}

/**
 * The order is that of the tables on the page, and `type` is what the service tells the kinds
 * apart by.
 */
const KINDS = [
  { name: '联赛数据', type: 2 },
  { name: '杯赛数据', type: 3 },
  { name: '国家队数据', type: 1 },
];

/** 2019-2020 as 19-20. */
const shortSeason = (name = ''): string =>
  name.includes('-')
    ? name
        .split('-', 2)
        .map(year => year.slice(2))
        .join('-')
    : name;

/** All seasons of a player. */
@Component({
  selector: 'player-career',
  imports: [EmptyBlock],
  template: `
    @for (kind of kinds; track kind.name) {
      <section class="k-card k-table">
        <h2 class="k-sec">{{ kind.name }}</h2>
        <div class="k-tr is-head">
          <span class="is-name">赛季</span><span>上场(替补)</span><span>进球</span><span>助攻</span><span>评分</span>
        </div>
        @if (kind.rows.state() === 'waiting' || kind.rows.state() === 'failed') {
          <k-empty-block [answer]="kind.rows" />
        }
        @for (row of kind.rows.value(); track $index) {
          <div class="k-tr">
            <span class="is-name">
              {{ row.leagueName }}/{{ shortSeason(row.seasonName) }}
              <small class="k-cut">{{ row.teamName }}</small>
            </span>
            <span>{{ row.played }}{{ substituted(row) }}</span>
            <span>{{ row.points }}</span>
            <span>{{ row.assist }}</span>
            <b>{{ row.rating }}</b>
          </div>
        }
      </section>
    }
  `,
  styles: `
    .k-table {
      --cols: minmax(0, 1fr) 76px 40px 40px 44px;
    }
    .k-tr {
      padding: 0;
    }
    .k-tr:not(.is-head) {
      height: auto;
      min-height: 52px;
      line-height: 1.3;
    }
    small {
      display: block;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class PlayerCareer {
  readonly #http = inject(DataHttp);
  /**
   * Has to stand before `kinds`, whose initializer already reads this field.
   */
  readonly playerId = input.required<Id>();
  /**
   * Built once for the component. Each entry takes the `playerId` signal itself as the source of
   * its request, so another player means new requests for the three kinds.
   */
  protected readonly kinds = KINDS.map(({ name, type }) => ({
    name,
    rows: new LatestAnswer(this.playerId, async playerId => {
      type Answer = SportsAnswer & { data?: FtPlayerCareerRow[] };
      // The rows lie under `data` in this answer.
      return sportsData(await this.#http.post<Answer>({ apiName: 'getPlayerStandingData', playerId, type }))?.data;
    }),
  }));
  /**
   * A template reaches only members of its class, so the function is made one.
   */
  protected readonly shortSeason = shortSeason;

  /**
   * Stands in brackets behind the matches played, as the column's head announces.
   */
  protected substituted({ played = 0, firstLineUp = 0 }: FtPlayerCareerRow): string {
    // 30 played and 25 from the start give '(5)'. Equal numbers give '', so no '(0)' is shown, and
    // a missing number counts as 0.
    const fromBench = played - firstLineUp;
    return fromBench ? `(${fromBench})` : '';
  }
}
