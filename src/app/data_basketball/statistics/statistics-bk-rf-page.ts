/*
 * Shows how the games of a league's season came out against a handicap the reader picks, with the
 * shares of each result above a paged list. Season, line and result filter are signals; an effect
 * joins them into one Choice and starts the list again whenever one changes. The list calls #load
 * for its pages, and the counts that come with the rows feed the shares through list.head().
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { inOrder } from '@app/core/lists/latest-answer';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { LineMatches } from '@app/ui/data/league-statistics/line-matches';
import { StatisticsFrame } from '@app/ui/data/league-statistics/statistics-frame';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListEnd } from '@app/ui/lists/list-end';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { codeText } from '@app/ui/pipes/code-text-pipe';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { type BkLeagueMatchRow, oddsFields } from '../records';
import { BkStatisticsSeason } from './bk-statistics-season';
import { LineSheet, signedLine } from './line-sheet';
import { sharesOf } from './shares';

const PAGE_SIZE = 20;
const WORD = codeText('P2K3');
/** By the code of a settled line, in the order of the filters. */
const RESULTS = [
  { code: '3', label: codeText('S4P2'), kind: 'win' },
  { code: '1', label: codeText('Z2P2'), kind: 'draw' },
  { code: '0', label: codeText('X1P2'), kind: 'lose' },
] as const;

interface Choice {
  season: string;
  /** What the home side gets. */
  line: number;
  dataType: number;
}

interface Counts {
  totalCount?: Id;
  over?: Id;
  draw?: Id;
  under?: Id;
}

/** How a season's games came out against a line of the reader's choice. */
@Component({
  selector: 'statistics-bk-rf',
  imports: [
    IonRefresher,
    RefreshListDirective,
    EmptyBlock,
    Icon,
    LineMatches,
    LineSheet,
    ListEnd,
    StatisticsFrame,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './statistics-bk-rf-page.html',
  styles: `
    .k-pick {
      margin: 0;
    }
    line-matches {
      --line-width: 76px;
      --score-width: 62px;
    }
  `,
})
export class StatisticsBkRfPage {
  readonly #data = inject(BtDataService);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly leagueId = input('');
  /** The newest one without it. */
  readonly seasonName = input<string>();
  /**
   * Has to stand in a field initializer or the constructor, because BkStatisticsSeason calls
   * inject, and below the two inputs it is given.
   */
  protected readonly season = new BkStatisticsSeason(this.leagueId, this.seasonName);
  protected readonly WORD = WORD;
  /**
   * The filter value is the place in RESULTS plus one, not the code of the result: 0 is all games,
   * 1 won, 2 level and 3 lost. Reordering RESULTS would therefore change what dataType asks for.
   */
  protected readonly filters = [{ label: '全部', value: 0 }, ...RESULTS.map(({ label }, place) => ({ label, value: place + 1 }))];

  protected readonly list = new PagedList<BkLeagueMatchRow, Choice, Counts>((page, choice) => this.#load(page, choice), { empties: true });
  protected readonly answer = inOrder(this.season.league, this.list);
  protected readonly selectLet = signal(1.5);
  protected readonly dataType = signal(0);
  protected readonly showLetList = signal(false);
  protected readonly signedLine = signedLine;
  protected readonly shares = computed(() => {
    const { over, draw, under } = this.list.head() ?? {};
    // RESULTS lends its labels by place, so over, draw and under must keep this order.
    return sharesOf([over, draw, under], RESULTS);
  });

  /**
   * The settled result is the fourth field of oddsLet. A game whose code is not in RESULTS gets an
   * undefined result.
   */
  protected readonly matches = computed(() =>
    this.list.rows().map(({ matchId, matchDate, matchTime, awayName, homeName, score, oddsLet }) => ({
      matchId,
      matchDate,
      matchTime,
      teams: [awayName, homeName] as const,
      score: score?.[5],
      result: RESULTS.find(({ code }) => code === oddsFields(oddsLet)[3]),
    })),
  );

  constructor() {
    effect(() => {
      // All three signals are read before the early return, so the effect depends on them even
      // while the season is unknown.
      const choice = { season: this.season.name(), line: this.selectLet(), dataType: this.dataType() };
      if (!this.season.isKnown()) return;
      // Runs untracked so that signals read while loading, such as leagueId in #load, do not
      // become reasons to load again.
      untracked(() => this.list.first(choice)).catch((error: unknown) => console.error('games against a line', error));
    });
  }

  /**
   * Setting the line is enough to reload, through the effect in the constructor. Choosing the
   * present line again only closes the sheet.
   */
  protected chooseLet(line: number): void {
    this.showLetList.set(false);
    this.selectLet.set(line);
  }

  protected goToBkMatchDetail(matchId: Id): void {
    void this.#nav.push('BkMatchDetailPage', { matchId });
  }

  /**
   * Takes the season, line and filter from the choice rather than from the signals, so a page
   * belongs to the choice it was asked with.
   */
  async #load(pageNo: number, { season, line, dataType }: Choice): Promise<ListPage<BkLeagueMatchRow, Choice> & Counts> {
    type Answer = SportsAnswer & Counts & { statList?: BkLeagueMatchRow[]; pageNo?: Id; totalPage?: Id };
    const request = { leagueId: this.leagueId(), seasonName: season, dataType, pageNo, pageSize: PAGE_SIZE, letList: [line] };
    const { statList = [], totalCount, over, draw, under, totalPage } = sportsData(await this.#data.getBkRfStatData<Answer>(request)) ?? {};
    // totalPage may come as text: with "3", page 2 has a next one and page 3 has none. Without it
    // the list ends here.
    return { rows: statList, hasNext: Number(totalPage ?? 0) > pageNo, totalCount, over, draw, under };
  }
}
