/*
 * Lists the matches of a league season that were played at one handicap line, page by page, with
 * the shares of their outcomes. A choice of season, filter and line goes through #first into the
 * PagedList, which calls #load for the rows. #load fills in a line that is still open and returns
 * the completed choice with the page, and the labels, options and shares are computed from what
 * the list then holds. The first load waits for the league's answer, since the seasons come from
 * there.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { inOrder } from '@app/core/lists/latest-answer';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import type { Id } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';
import { LineMatches } from '@app/ui/data/league-statistics/line-matches';
import type { Share } from '@app/ui/data/league-statistics/share';
import { StatisticsFrame } from '@app/ui/data/league-statistics/statistics-frame';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListEnd } from '@app/ui/lists/list-end';
import { codeText } from '@app/ui/pipes/code-text-pipe';
import { OptionSheet } from '@app/ui/sheet/option-sheet';

import { halfMark, type LeagueMatchItem, type LeagueSeason, oddsFields } from '../records';
import { LeagueSeasons } from './league-seasons';

const PAGE_SIZE = 10;
/**
 * Label texts come through codeText, once, when the module is loaded.
 */
const WORD = codeText('P2K3');
/** By the code of a settled handicap: its label, its filter and its share. */
const RESULTS = [
  { code: '3', label: codeText('S4P2'), kind: 'win', filter: 1, share: 'over' },
  { code: '1', label: codeText('Z2P2'), kind: 'draw', filter: 2, share: 'draw' },
  { code: '0', label: codeText('X1P2'), kind: 'lose', filter: 3, share: 'under' },
] as const;

interface HandicapOption {
  handicap: string;
  matchCount?: Id;
}

/** What the matches are chosen by. Without a line the season's first one is taken. */
interface Choice {
  /**
   * A line has three states: undefined asks #load to fetch the season's lines and take the first,
   * null says that there are none, and a text is the line in use.
   */
  season?: LeagueSeason;
  dataType: number;
  handicapList: readonly HandicapOption[];
  /** Null: the season has no lines. */
  line?: string | null;
}

interface Shares {
  totalCount?: Id;
  over?: Id;
  draw?: Id;
  under?: Id;
}

/** The matches of a season that were played at one handicap, and how they came out against it. */
@Component({
  selector: 'rqpk-detail',
  imports: [EmptyBlock, Icon, LineMatches, ListEnd, OptionSheet, StatisticsFrame],
  templateUrl: './rqpk-detail-page.html',
  styles: `
    .k-pick {
      margin: 0;
    }
  `,
})
export class RqpkDetailPage {
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly leagueId = input.required<Id>();
  protected readonly league = new LeagueSeasons(this.leagueId);
  protected readonly WORD = WORD;
  /**
   * The filter values are not the outcome codes: a win has code 3 but is asked for with 1, a loss
   * has code 0 and is asked for with 3. The 0 here means no filter.
   */
  protected readonly filters = [{ label: '全部', value: 0 }, ...RESULTS.map(({ label, filter }) => ({ label, value: filter }))];

  /**
   * The list hands back the choice that #load returned, not just the one that was put in, which is
   * how a line picked by #load reaches the page.
   */
  protected readonly list = new PagedList<LeagueMatchItem, Choice, Shares>((page, choice) => this.#load(page, choice), { empties: true });
  protected readonly shown = inOrder(this.league.league, this.list);
  protected readonly showOdds = signal(false);
  /** A match was opened from here: the list stays as it was left. */
  #isBack = false;

  protected readonly choice = computed((): Choice => this.list.choice() ?? { dataType: 0, handicapList: [] });
  protected readonly seasonLabel = computed(() => {
    const { name = '', seasonFlag } = this.choice().season ?? {};
    return name + halfMark(seasonFlag);
  });
  protected readonly lineOptions = computed(() =>
    this.choice().handicapList.map(({ handicap, matchCount }) => ({ label: `${handicap}(${matchCount ?? 0})` })),
  );
  /**
   * Gives -1 while no line is chosen or the season has none.
   */
  protected readonly linePlace = computed(() => this.choice().handicapList.findIndex(({ handicap }) => handicap === this.choice().line));
  /**
   * The figures come from the head of the list, already in percent. One that is missing or not a
   * number draws a share of 0.
   */
  protected readonly shares = computed((): Share[] => {
    const head = this.list.head();
    return RESULTS.map(({ label, kind, share }) => ({
      label,
      kind,
      text: `${head?.[share] ?? ''}%`,
      percent: Number(head?.[share]) || 0,
    }));
  });

  /**
   * The second score is the one shown. The fourth odds field holds the outcome code, so "3" finds
   * the win entry, and a match with any other text than the three codes gets no result.
   */
  protected readonly matches = computed(() =>
    this.list.rows().map(({ matchId, matchDate, matchTime, homeName, awayName, score, oddsAsia }) => ({
      matchId,
      matchDate,
      matchTime,
      teams: [homeName, awayName] as const,
      score: score?.[1],
      result: RESULTS.find(({ code }) => code === oddsFields(oddsAsia)[3]),
    })),
  );

  constructor() {
    // Starts the list once the league's answer arrives, and again with each new value of it.
    // #begin reads the current choice, which loading changes, so without untracked every finished
    // load would set off the effect again.
    effect(() => {
      if (this.league.league.value()) untracked(() => void this.#begin());
    });
  }

  /** Each entry begins with the newest season, but a match that was opened from here leaves the list as it was. */
  ionViewWillEnter(): void {
    // Before the league's answer is there, the effect in the constructor does the loading. The
    // flag is lowered after the check, so it holds the list for one entry only.
    if (!this.#isBack && this.league.league.value()) void this.#begin();
    this.#isBack = false;
  }

  protected chooseOdds(place: number): void {
    this.showOdds.set(false);
    // A place outside the options gives undefined and is ignored, and choosing the current line
    // again loads nothing.
    const line = this.choice().handicapList[place]?.handicap;
    if (line !== undefined && line !== this.choice().line) void this.#first({ ...this.choice(), line });
  }

  protected chooseOddsDataType(dataType: number): void {
    // Season, line and options stay, so a line that is already known is not looked up again and
    // only the matches are asked for.
    void this.#first({ ...this.choice(), dataType });
  }

  protected chooseOddsSeasonName(place: number): void {
    // Lines belong to a season. Emptying the line makes #load fetch those of the new one; keeping
    // the old line would ask the new season for a handicap it may not have.
    void this.#first({ ...this.choice(), season: this.league.seasons()[place], line: undefined, handicapList: [] });
  }

  protected async goToMatchDetail(matchId: Id): Promise<void> {
    await this.#nav.push('MatchDetailFootball', { matchId });
    // Raised only when the push has gone through; if that fails, the next entry begins anew as
    // usual.
    this.#isBack = true;
  }

  #begin(): Promise<void> {
    // The filter survives a new beginning, while the line is left out and so looked up again.
    return this.#first({ season: this.league.seasons()[0], dataType: this.choice().dataType, handicapList: [] });
  }

  /**
   * Failures are reported here, so the promise doesn't reject for them and callers can let it go.
   */
  async #first(choice: Choice): Promise<void> {
    try {
      await this.list.first(choice);
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }

  /**
   * Loads one page, with one request or two. If the season's lines come back as "0.5" and "1", the
   * first request yields both, "0.5" becomes the line, and the second asks for page 1 with
   * asiaList ["0.5"]. A choice that already holds a line goes straight to the second.
   */
  async #load(pageNo: number, choice: Choice): Promise<ListPage<LeagueMatchItem, Choice> & Shares> {
    const { season, dataType } = choice;
    const request = {
      apiName: 'getLeagueAsiaStatApi',
      leagueId: this.leagueId(),
      seasonName: season?.name,
      seasonFlag: season?.seasonFlag,
      dataType,
    };
    let { line, handicapList } = choice;
    if (line === undefined) {
      const answer = await this.#http.post<SportsAnswer & { handicapList?: HandicapOption[] }>(request);
      handicapList = sportsData(answer)?.handicapList ?? [];
      line = handicapList[0]?.handicap ?? null;
      // Without lines there is nothing to ask matches for. The null is stored in the choice, so a
      // later change of the filter doesn't look for lines again.
      if (line === null) return { rows: [], hasNext: false, choice: { ...choice, line, handicapList } };
    }
    type Page = SportsAnswer & Shares & { totalPage?: Id; statList?: LeagueMatchItem[] };
    // Null gets here when the choice already held it, as after a change of the filter in a season
    // without lines.
    const asiaList = line === null ? null : [line];
    const answer = sportsData(await this.#http.post<Page>({ ...request, pageNo, pageSize: PAGE_SIZE, asiaList }));
    const { totalCount, over, draw, under, totalPage, statList = [] } = answer ?? {};
    // With 3 pages in all, page 2 has a next one and page 3 has none. A missing total counts as 0
    // and ends the list.
    const hasNext = Number(totalPage ?? 0) > pageNo;
    return { rows: statList, hasNext, choice: { ...choice, line, handicapList }, totalCount, over, draw, under };
  }
}
