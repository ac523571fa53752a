/*
 * Maps past matches to the rows of a shared table and opens the match that is chosen there. The
 * setting showWaiwei decides both the heads and the cells at the end of a row, so the two have to
 * change together. The component holds no data of its own: its rows follow from the inputs.
 */
import { Component, computed, inject, input } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { shortDay } from '@app/core/dates/date-texts';
import { isYes } from '@app/core/http/typed-fields';
import { rowsOf } from '@app/core/lists/rows-of';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';
import { type PastMatch, PastMatchTable } from '@app/ui/past-match-table/past-match-table';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

/** A past match as the chosen team sees it. */
export interface PastMatchRow {
  matchId: Id;
  /** "yyyy-MM-dd HH:mm" */
  matchTime: string;
  leagueName: string;
  homeName: string;
  awayName: string;
  homeTeamId: Id;
  awayTeamId: Id;
  /** "home:away"; empty without a result. */
  fullResult?: string;
  halfResult?: string;
  /** 胜, 平 or 负. */
  amidithion?: string;
  /**
   * Its form is left open because it is only read through isYes.
   */
  middle?: unknown;
  asiaHanciap?: string;
  /** 赢, 走 or 输. */
  asiaResult?: string;
  bigSmallHanciap?: string;
  /** 大, 走 or 小. */
  bigSamllResult?: string;
}

/** The past matches of one team, or of two against each other. */
@Component({
  selector: 'match-fight-list',
  imports: [PastMatchTable],
  template: `<past-match-table [heads]="heads()" [rows]="rows()" [click]="click()" (choose)="goMatchDetail($event.matchId)" />`,
})
export class MatchFightListComponent {
  readonly #nav = inject(NavService);
  readonly #config = inject(AppConfig);
  readonly list = input.required<readonly PastMatchRow[]>();
  /** The team whose results the colours tell. */
  readonly targetTeamId = input.required<Id | undefined>();
  readonly click = input.required<string>();

  /**
   * Six heads go with two end cells in a row, three heads with a single one.
   */
  protected readonly heads = computed(() =>
    this.#config.showWaiwei ? ['日期', '主队', '比分', '客队', '让球', '进球数'] : ['日期', '对阵', '赛果'],
  );
  protected readonly rows = computed(() => rowsOf(this.list(), row => this.#view(row)));

  protected goMatchDetail(matchId: Id): void {
    // A failed navigation is only logged, as nobody waits for the promise.
    void this.#nav.push('MatchDetailFootball', { tab: 0, matchId }).catch(console.error);
  }

  #view(row: PastMatchRow): PastMatch {
    // Ids may be numbers or text, so they are compared as text: 1 and '1' are the same team. Only
    // the chosen team's side gets the result, and the other stays without a colour. In a 1:2 won
    // by the away team 1, that is the second side.
    const side = (name: string, teamId: Id): PastMatch['sides'][0] => ({
      name: shortTeamName(name),
      result: String(teamId) === String(this.targetTeamId()) ? row.amidithion : undefined,
    });
    // A missing result becomes empty text, and "1:2" becomes "1-2".
    const goals = (result = ''): string => result.replace(':', '-');
    // The league name is cut to five characters for the table, while the report keeps it whole.
    // The score at half-time appears only beside a full result. The mark for neutral ground is put
    // on the first side alone.
    return {
      matchId: row.matchId,
      date: shortDay(row.matchTime),
      leagueName: row.leagueName.slice(0, 5),
      sides: [{ ...side(row.homeName, row.homeTeamId), neutral: isYes(row.middle) }, side(row.awayName, row.awayTeamId)],
      score: goals(row.fullResult),
      half: row.fullResult ? goals(row.halfResult) : '',
      ends: this.#config.showWaiwei
        ? [
            { line: row.asiaHanciap ?? '', word: row.asiaResult ?? '' },
            { line: row.bigSmallHanciap ?? '', word: row.bigSamllResult ?? '' },
          ]
        : [{ word: row.amidithion ?? '' }],
      report: { leagueName: row.leagueName, team: `${row.homeName}VS${row.awayName}` },
    };
  }
}
