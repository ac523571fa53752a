/*
 * Draws a cup's standings from its inputs and keeps no state of its own. The rows of the two
 * playing teams are marked, a tap on a row opens that team's page, and the link below asks the
 * parent, through the league output, to open the whole table. Loading is the parent's work: an
 * empty list shows the loading text or the no-data text, depending on the loading input.
 */
import { Component, inject, input, output } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { Icon } from '@app/ui/icon/icon';

import type { FtMatchDetail } from '../../ft-match-detail';
import type { CupRankRow } from './records';

export interface CupRankData {
  list: readonly CupRankRow[];
  stageName?: string;
  groupName?: string;
}

/** The table in which both teams of a cup match stand. */
@Component({
  selector: 'cup-rank',
  imports: [RfcDirective, Icon],
  template: `
    @let now = match();
    @let data = cup();
    <div class="k-table cup">
      <div class="k-tr is-head">
        <b style="grid-column: span 2">{{ now.leagueName }} {{ data.stageName }} {{ data.groupName }}</b
        ><span>赛</span><span>胜/平/负</span><span>进/失</span><span>净</span><span>积分</span>
      </div>
      @for (row of data.list; track row.id) {
        @let isOwn = isPlaying(row.id);
        <button class="k-tr" [class.is-on]="isOwn" (click)="goToTeamDataForCup(row)">
          <span class="k-no">{{ row.teamRank }}</span><span class="is-name" [style.font-weight]="isOwn ? 600 : null">{{ row.nameCn }}</span
          ><span>{{ row.win + row.draw + row.lose }}</span
          ><span>{{ row.win }}/{{ row.draw }}/{{ row.lose }}</span
          ><span>{{ row.goalsFor }}/{{ row.goalsAgainst }}</span
          ><span>{{ row.goalsFor - row.goalsAgainst }}</span
          ><b class="points">{{ row.point }}</b>
        </button>
      } @empty {
        <p class="none">{{ loading() ? '数据加载中…' : '暂无数据' }}</p>
      }
    </div>
    <button class="link" rfc="zqbs-fenxi-jfpm-jfb" [jsonParams]="{ leagueId: now.leagueId }" (click)="league.emit(undefined)">
      完整积分榜<k-icon name="chevron-forward" />
    </button>
  `,
  styleUrl: './standings.css',
})
export class CupRank {
  readonly #nav = inject(NavService);
  readonly match = input.required<FtMatchDetail>();
  readonly cup = input.required<CupRankData>();
  readonly loading = input(false);
  /** Opens the whole table of a league, by default this match's. */
  readonly league = output<Id | undefined>();

  /**
   * Ids are compared as texts, so the number 1 and the text '1' count as the same team; a strict
   * comparison of the raw values would leave such a row unmarked.
   */
  protected isPlaying(teamId: Id): boolean {
    const { homeTeamId, awayTeamId } = this.match();
    return [homeTeamId, awayTeamId].some(id => String(id) === String(teamId));
  }

  /**
   * The season goes in as a list of one, and nameCn fills nameCnShort. A rejected push is only
   * logged, so the table stays as it is.
   */
  protected goToTeamDataForCup({ id, nameCn, teamLogo }: CupRankRow): void {
    const { leagueId, leagueSeasonId } = this.match();
    const params = { teamId: id, nameCnShort: nameCn, teamLogo, seasons: [leagueSeasonId], leagueId, from: 'matchDetail' };
    void this.#nav.push('TeamDataPage', params).catch(console.error);
  }
}
