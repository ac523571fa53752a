/*
 * Shows the standings of a season by conference or division, or a cup's groups by stage, and the
 * knockout draw beside them. `isLeague` decides which of `standings` and `cup` gets a key to load
 * with; the other one's key is undefined. The answers flow through computed signals into plain
 * lines for the tables, while the draw decides through `needTab` whether there is a second tab.
 * With a `teamId` the draw has no key, and the team's row is scrolled into sight once rows are
 * there.
 */
import { Component, computed, effect, type ElementRef, inject, input, signal, viewChild, linkedSignal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AppConfig } from '@app/core/config/app-config';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import type { LoadState } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { untilShown } from '@app/core/screens/until-shown';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { BASKETBALL, type Id } from '@app/core/sports/sport';
import { KnockoutBracket } from '@app/ui/data/bracket/knockout-bracket';
import { PlaceTable } from '@app/ui/data/league-standings/place-table';
import { ZoneLegend } from '@app/ui/data/league-standings/zone-legend';
import { SeriesSheet } from '@app/ui/data/series-sheet/series-sheet';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { FilterBar } from '@app/ui/strips/filter-bar';
import { Segment } from '@app/ui/strips/segment';

import { sameId } from '../../records';
import { type BracketSlot, pairingsOf, placeSlots } from './bracket-slots';
import { seriesMatch, type SeriesRow } from './series';
import {
  type BkCupStandingsRow,
  type BkStandingsRow,
  conferenceTables,
  CUP_HEADS,
  cupLine,
  cupStages,
  divisionTables,
  hasConferencesOnly,
  leadsToPlayoffs,
  PLAY_OFFS,
  TEAM_HEADS,
  teamLine,
} from './standings-tables';

const CLICK = 'lqzlk-liansai-lqls-pm';
/** Which games the standings count; the last shows them by division. */
const BY_DIVISION = 5;
/** When a team's row comes into sight, and how far below the top. */
const OWN_ROW = { after: 300, below: 100 };
/** Leagues with rules of their own: in the test environment they have other numbers. */
const NBA = { daily: '578', others: '398' };
const NCAA = { daily: '779', others: '599' };

/** The tables of a season, and its play-offs. */
@Component({
  selector: 'page-league-ranking',
  imports: [EmptyBlock, FilterBar, KnockoutBracket, PlaceTable, Segment, SeriesSheet, ZoneLegend],
  templateUrl: './league-ranking-page.html',
  styleUrl: './league-ranking-page.css',
  host: { class: 'k-frame' },
})
export class LeagueRankingPage {
  readonly #data = inject(BtDataService);
  readonly #nav = inject(NavService);
  readonly #router = inject(NavController);
  readonly #alertService = inject(AlertService);
  /**
   * Every environment but 'daily' uses the ids under `others`.
   */
  readonly #env = inject(AppConfig).env === 'daily' ? 'daily' : 'others';
  readonly leagueId = input.required<Id>();
  readonly seasonId = input.required<Id>();
  /** The newest one. */
  readonly currentSeasonId = input<Id>();
  readonly seasonName = input.required<string>();
  /** 1 a league's table, 2 the groups of a cup. */
  readonly leagueType = input<Id>();
  /** A team's page shows the tables alone, with the team's row in sight. */
  readonly teamId = input<Id>();

  /**
   * Reading a required view child before the view exists throws, so it is read in the delayed
   * scroll and not while the page is constructed.
   */
  protected readonly scroll = viewChild.required<ElementRef<HTMLElement>>('scroll');
  protected readonly TEAM_HEADS = TEAM_HEADS;
  protected readonly CUP_HEADS = CUP_HEADS;
  protected readonly PLAY_OFFS = PLAY_OFFS;
  protected readonly Number = Number;
  protected readonly type = signal(0);
  protected readonly standings = new LatestAnswer(
    () => (this.isLeague() ? { leagueId: this.leagueId(), seasonId: this.seasonId(), type: this.type() } : undefined),
    async ({ leagueId, seasonId, type }) => {
      type Answer = SportsAnswer & { list?: BkStandingsRow[] };
      return sportsData(await this.#data.getBkTeamSeasonScoreRanking<Answer>(leagueId, seasonId, type))?.list;
    },
  );
  protected readonly cup = new LatestAnswer(
    () => (this.isLeague() ? undefined : { leagueId: this.leagueId(), seasonId: this.seasonId() }),
    async ({ leagueId, seasonId }) => {
      type Answer = SportsAnswer & { data?: BkCupStandingsRow[] };
      return sportsData(await this.#data.getBkTeamSeasonScoreCup<Answer>(leagueId, seasonId))?.data;
    },
  );
  /**
   * An empty list becomes undefined instead of an empty map, so that a draw without slots does not
   * pass for a draw.
   */
  readonly #bracket = new LatestAnswer(
    () => (this.teamId() === undefined ? this.seasonId() : undefined),
    async seasonId => {
      const answer = sportsData(await this.#data.getLeagueSeasonBracket<SportsAnswer & { list?: BracketSlot[] }>(seasonId, BASKETBALL));
      return answer?.list?.length ? placeSlots(answer.list) : undefined;
    },
    () => this.#findBracket(),
  );
  /** The tab of the draw stays while that of another season loads. */
  protected readonly needTab = linkedSignal<LoadState, boolean>({
    source: this.#bracket.state,
    // At the first load there is no value before, so the tab stays away until rows come. Any state
    // other than 'rows' and 'waiting' takes it away.
    computation: (state, before) => state === 'rows' || (state === 'waiting' && !!before?.value),
  });
  /** 0 the tables, 1 the draw. */
  protected readonly tab = linkedSignal<boolean, number>({
    source: this.needTab,
    // When the draw goes, the choice falls back to the tables; otherwise a page left on tab 1
    // would have nothing to show.
    computation: (needTab, before) => (needTab ? (before?.value ?? 0) : 0),
  });
  /**
   * The slot is kept with its matches because `seriesMatch` needs its home team to put the points
   * on the right side.
   */
  protected readonly series = signal<{ slot: BracketSlot; matches: readonly SeriesRow[] } | undefined>(undefined);

  /**
   * The id in `NCAA` counts as a league whatever its `leagueType` says, so `isCup` below is false
   * for it even with type 2.
   */
  protected readonly isLeague = computed(() => Number(this.leagueType()) === 1 || String(this.leagueId()) === NCAA[this.#env]);
  protected readonly isCup = computed(() => !this.isLeague() && Number(this.leagueType()) === 2);
  protected readonly segments = computed(() => (this.isLeague() ? ['常规赛', '季后赛'] : ['小组赛', '淘汰赛']));
  readonly #conferences = computed(() => conferenceTables(this.standings.value() ?? []));
  protected readonly tables = computed(() => {
    const byDivision = this.type() === BY_DIVISION;
    const tables = byDivision ? divisionTables(this.standings.value() ?? []) : this.#conferences();
    return tables.map(({ heading, rows }, i) => {
      // One legend for all divisions.
      const hasLegend = rows.some(leadsToPlayoffs) && (!byDivision || i === tables.length - 1);
      // `map` hands `teamLine` the index as well, so places count from 1 in each table: the first
      // of a division is 1 there, whatever its place in the conference.
      return { heading, lines: rows.map(teamLine), hasLegend };
    });
  });
  protected readonly stages = computed(() =>
    cupStages(this.cup.value() ?? []).map(({ name, groups, legend }) => ({
      name,
      legend,
      groups: groups.map(({ heading, rows }) => ({ heading, lines: rows.map(cupLine) })),
    })),
  );
  /**
   * The pairings are worked out on tab 1 alone; on the tables' tab this is undefined even with a
   * draw loaded.
   */
  protected readonly bracket = computed(() => {
    const map = this.#bracket.value();
    return map && this.tab() === 1 ? pairingsOf(map) : undefined;
  });
  /** Known from the rows, and kept while those of another filter load. */
  readonly #withConferences = linkedSignal<ReturnType<typeof conferenceTables>, boolean>({
    source: this.#conferences,
    // No tables means no rows yet, which says nothing about the league, so the earlier finding
    // holds. One team of neither conference is enough to make it false.
    computation: (tables, before) => (tables.length ? hasConferencesOnly(tables) : !!before?.value),
  });
  /**
   * Each `value` is one that `type` can take and that goes out with the request for the standings.
   * The two conference filters need every team to have a conference, and the division filter
   * belongs to one league id.
   */
  readonly #filters = computed(() => [
    { label: '全部', value: 0, click: `${CLICK}qb` },
    { label: '主场', value: 1, click: `${CLICK}zc` },
    { label: '客场', value: 2, click: `${CLICK}kc` },
    ...(this.#withConferences()
      ? [
          { label: '同联盟', value: 3, click: `${CLICK}tlm` },
          { label: '不同联盟', value: 4, click: `${CLICK}btlm` },
        ]
      : []),
    ...(String(this.leagueId()) === NBA[this.#env] ? [{ label: '赛区', value: BY_DIVISION, click: `${CLICK}sq` }] : []),
  ]);
  /** Taps are counted on the league's page, not on a team's. */
  protected readonly filters = computed(() =>
    this.teamId() === undefined ? this.#filters() : this.#filters().map(({ label, value }) => ({ label, value })),
  );
  protected readonly report = computed(() => ({ seasonName: this.seasonName(), seasonId: this.seasonId(), leagueId: this.leagueId() }));
  protected readonly seriesMatches = computed(() => {
    const series = this.series();
    return series?.matches.map(match => seriesMatch(match, series.slot)) ?? [];
  });

  constructor() {
    // The choice is made inside the callback, so it follows the league type at the time of the
    // return.
    afterAbsence(() => (this.isLeague() ? this.standings : this.cup).refresh());
    // Runs again when new rows arrive. The cleanup drops a timer still waiting, so quick changes
    // end in one scroll, and none happens after the page is destroyed.
    effect(onCleanup => {
      if (this.teamId() === undefined || !(this.standings.value() ?? this.cup.value())) return;
      const timer = setTimeout(() => this.#autoScroll(), OWN_ROW.after);
      onCleanup(() => clearTimeout(timer));
    });
  }

  /** Without it nothing tells that there is a draw. */
  #findBracket(): void {
    void untilShown(() => this.#bracket.refresh());
  }

  #autoScroll(): void {
    const scroll = this.scroll().nativeElement;
    // A team may stand in several tables, as in two stages of a cup; the last marked row is taken.
    const row = [...scroll.querySelectorAll('.is-own')].at(-1);
    // Measured from the top edge of the scroll area, not of the window. A row at 700 in an area
    // that begins at 60 gives 640, and the list moves by 540 to leave it 100 below the edge.
    // Without a marked row this is undefined and nothing moves.
    const top = row && row.getBoundingClientRect().top - scroll.getBoundingClientRect().top;
    if (top !== undefined) scroll.scrollBy({ top: top - OWN_ROW.below, behavior: 'smooth' });
  }

  /** A tap on a place of the draw: all matches of its series. A single one has nothing more to tell. */
  protected async getBkMatchListByIds(key: string): Promise<void> {
    const slot = this.#bracket.value()?.[key];
    // Empty parts are dropped, so '11,,12' gives two ids and '' gives none.
    const ids = slot?.matchIds?.split(',').filter(Boolean) ?? [];
    if (!slot || ids.length < 2) return;
    void this.#alertService.loading();
    try {
      const answer = await this.#data.getBkMatchListByMatchIds<{ matchList?: SeriesRow[] }>(ids, false);
      const matches = sportsData(answer)?.matchList;
      if (matches) this.series.set({ slot, matches });
    } catch (error) {
      console.error('matches of a series', error);
    }
    // Reached after a failure too, since the catch above swallows it; otherwise the loading sign
    // would stay.
    this.#alertService.hideLoading();
  }

  protected closeSeries(): void {
    this.series.set(undefined);
  }

  protected goMatchDetail(matchId: Id): void {
    void this.#nav.push('BkMatchDetailPage', { matchId });
  }

  protected goTeamsTab(id: Id): void {
    // On a team's page every season counts as the current one. On the league's page an older
    // season opens tab 2.
    const isCurrent = this.teamId() !== undefined || sameId(this.seasonId(), this.currentSeasonId());
    const tab = isCurrent ? 1 : 2;
    void this.#nav.push('TeamsTabsPage', { tab, id, leagueId: this.leagueId(), seasonId: this.seasonId() });
  }
}
