/*
 * Pages through a team's matches and shapes the same rows two ways: grouped by month, and as
 * result rows. A new selection or a tap on the other status goes through #load, which starts the
 * list again at its first page. The list calls #query for its pages, and #query also feeds the
 * season choice and the summed rates. The choice that comes back with the rows names the status
 * that was really asked for, which may differ from the one first wanted.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import type { Id } from '@app/core/sports/sport';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { PastMatchTable } from '@app/ui/past-match-table/past-match-table';
import { Segment } from '@app/ui/strips/segment';

import { LeagueMatchListItemComponent } from '../../league/match-row/league-match-list-item';
import type { LeagueMatchItem } from '../../records';
import type { SeasonChoice, SeasonMapFields } from '../../season-choice/season-choice';
import type { TeamSelection } from '../selection';
import { matchMonths, teamResultRow } from './rows';
import { addRates, type TeamMatchRate } from './team-match-rate';
import { TeamTrend } from './team-trend';

const COMING = 0;
const FINISHED = 1;
const PAGE_SIZE = 20;

interface Choice {
  selection: TeamSelection;
  status: number;
  /** A team that has no match to come shows what it played. */
  orResults?: boolean;
}
type Answer = SportsAnswer &
  SeasonMapFields & { matchList?: LeagueMatchItem[]; totalPage?: number; teamMatchRateVO?: Partial<TeamMatchRate> };

/** A team's matches: those to come by month, or the results with what they add up to. */
@Component({
  selector: 'team-schedule',
  imports: [LeagueMatchListItemComponent, ListEnd, ListState, PastMatchTable, Segment, TeamTrend],
  templateUrl: './team-schedule.html',
  styles: `
    .month {
      padding: var(--k-2) var(--k-gutter);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
  `,
})
export class TeamSchedule {
  readonly #http = inject(DataHttp);
  readonly #nav = inject(NavService);
  readonly selection = input.required<TeamSelection>();
  readonly choice = input.required<SeasonChoice>();
  readonly teamName = input<string>();

  protected readonly withOdds = inject(AppConfig).iosSwitchOff;
  /**
   * The same flag goes to teamResultRow below, so a change to these columns concerns the cells of
   * the rows too.
   */
  protected readonly heads = this.withOdds
    ? ['日期', '主队', '比分', '客队', '让球', '进球数']
    : ['日期', '赛事', '主队', '比分', '客队', '赛果'];
  protected readonly list = new PagedList<LeagueMatchItem, Choice>((page, choice, isNewest) => this.#query(page, choice, isNewest), {
    empties: true,
  });
  protected readonly matchStatus = computed(() => this.list.choice().status);
  protected readonly rates = signal<TeamMatchRate | undefined>(undefined);
  protected readonly months = computed(() => matchMonths(this.list.rows()));
  protected readonly results = computed(() =>
    this.list.rows().map((match, place) => teamResultRow(match, place, this.teamName(), this.withOdds)),
  );

  constructor() {
    afterAbsence(() => this.list.refresh());
    // The selection is read outside untracked, so it is what makes this run again. #load and the
    // list's own choice are read inside it; otherwise a change of the list could start another
    // load.
    effect(() => {
      const selection = this.selection();
      untracked(() => {
        // With keepsStatus the status stays what the list has now and the selection alone is
        // replaced. Without it a running season opens on the matches to come, with leave to fall
        // back to results, and any other season opens on the results.
        if (selection.keepsStatus) this.#load({ ...this.list.choice(), selection });
        else this.#load({ selection, status: selection.hasCurrent ? COMING : FINISHED, orResults: true });
      });
    });
  }

  /**
   * No orResults here: who asks for matches to come and has none gets an empty list, not the
   * results.
   */
  protected chooseMatchStatus(status: number): void {
    if (status !== this.matchStatus()) this.#load({ selection: this.selection(), status });
  }

  protected goToMatchDetail(matchId: Id): void {
    void this.#nav.push('MatchDetailFootball', { matchId });
  }

  #load(choice: Choice): void {
    this.list.first(choice).catch((error: unknown) => console.warn('matches of a team', error));
  }

  async #query(page: number, choice: Choice, isNewest: () => boolean): Promise<ListPage<LeagueMatchItem, Choice>> {
    const { selection, status, orResults } = choice;
    const { teamId, seasonName, leagueIds, homeAway, matchCount } = selection;
    // A match count takes the place of paging: with matchCount 10 the request has pageNo '0' and
    // pageSize 10, without it the wanted page and 20 rows.
    const answer = await this.#http.post<Answer>({
      apiName: 'getTeamSeasonScheduleList',
      teamId,
      seasonName,
      leagueIds,
      order: status === COMING ? 'asc' : 'desc',
      homeAway,
      matchStatus: status,
      pageNo: matchCount ? '0' : page,
      pageSize: matchCount ?? PAGE_SIZE,
    });
    const { matchList: rows = [], totalPage, teamMatchRateVO } = sportsData(answer) ?? {};
    // The season choice and the rates are shared state, so an answer that has been overtaken by a
    // newer load must not touch them.
    if (isNewest()) {
      this.choice().take(answer);
      // Page 1 starts the sum afresh and later pages add to it, so the rates cover the result
      // pages loaded so far.
      if (status === FINISHED) this.rates.update(rates => addRates(page === 1 ? undefined : rates, teamMatchRateVO));
    }
    // The second query goes out without orResults, so this fallback happens once at most and the
    // results may be empty as well.
    if (orResults && status === COMING && !rows.length) return this.#query(page, { selection, status: FINISHED }, isNewest);
    // Without totalPage a further page is expected until one comes back empty. With totalPage 3,
    // page 2 has a next one and page 3 has none.
    const hasNext = !matchCount && rows.length > 0 && !(totalPage !== undefined && totalPage <= page);
    return { rows, hasNext, choice: { selection, status } };
  }
}
