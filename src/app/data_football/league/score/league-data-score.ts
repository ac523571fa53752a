/*
 * Loads the standings of a league season as a chain of requests and the knockout draw beside it.
 * The season list gives a season, its stages become tabs, and the chosen tab's stage ids go with
 * the home/away filter into the request for the groups' tables. The draw depends on the season id
 * input alone and adds a last segment once it has rows. Choices of the user are linked signals, so
 * they fall back to a default when the answer they belong to changes. A tap in the draw leads to a
 * match page or fills the sheet of a series.
 */
import { Component, computed, effect, type ElementRef, inject, input, signal, viewChild, linkedSignal } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer, inOrder } from '@app/core/lists/latest-answer';
import type { LoadState } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { untilShown } from '@app/core/screens/until-shown';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { FOOTBALL, type Id } from '@app/core/sports/sport';
import { KnockoutBracket } from '@app/ui/data/bracket/knockout-bracket';
import { ZoneLegend } from '@app/ui/data/league-standings/zone-legend';
import { SeriesSheet } from '@app/ui/data/series-sheet/series-sheet';
import { ChoiceStrip } from '@app/ui/data/strips/choice-strip';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { FilterBar } from '@app/ui/strips/filter-bar';

import type { LeagueInfoSimple, LeagueMatchItem } from '../../records';
import { type BracketEntry, type BracketSlot, pairingsOf, placeSlots } from './bracket-slots';
import { seriesMatch, seriesNote } from './series';
import { isGroupStage, stageTabs } from './stages';
import type { StageAnswer, StandingsGroup, StandingsRow } from './standings-records';
import { StandingsTable } from './standings-table';
import { groupRows, legendOf, zoneRows } from './zones';

/**
 * Values of a pairing's `typeId` for which a tap opens the sheet of its matches; with another one
 * the first match is opened directly.
 */
const SEVERAL_MATCHES = [5, 6, 8, 11];
/**
 * `value` is what `homeAway` holds and what the standings request is sent.
 */
const TABLES = [
  { label: '全部', value: 0, click: 'zqzlk-liansai-zqls-jf-qb' },
  { label: '主场', value: 1, click: 'zqzlk-liansai-zqls-jf-zc' },
  { label: '客场', value: 2, click: 'zqzlk-liansai-zqls-jf-kc' },
  { label: '近6场', value: 3, click: 'zqzlk-liansai-zqls-jf-j6c' },
];
/**
 * Text, because the league's id is turned into a string before the lookup.
 */
const WITHOUT_LAST_SIX = ['2044', '2045', '3802'];
/**
 * Milliseconds from the arrival of the tables to the scroll, and the pixels left free over the
 * row.
 */
const OWN_ROW = { after: 300, below: 100 };

/** The tables of a season by stage, and its knockout draw. */
@Component({
  selector: 'league-data-score',
  imports: [ChoiceStrip, EmptyBlock, FilterBar, KnockoutBracket, SeriesSheet, StandingsTable, ZoneLegend],
  templateUrl: './league-data-score.html',
  styles: `
    .k-scroll {
      --head-position: sticky;
    }
  `,
  host: { class: 'k-frame' },
})
export class LeagueDataScoreComponent {
  readonly #data = inject(BtDataService);
  readonly #nav = inject(NavService);
  readonly leagueId = input.required<Id>();
  /** Without one the newest season counts. */
  readonly leagueSeasonId = input<Id>();
  /**
   * Above 0, `leagueName` is the name of the one stage that becomes a tab, unless the answer
   * brings a ready map of tabs.
   */
  readonly seasonFlag = input<number>();
  readonly leagueName = input<string>();
  /**
   * If false, no season is asked for, so stages and tables have nothing to start from and
   * `showsDraw` is true.
   */
  readonly hasScore = input(true);
  /** Begins with the draw, where there is one. */
  readonly opensDraw = input(false);
  /** The team on whose page the tables stand: its row is marked, and there is no draw. */
  readonly teamId = input<Id>();

  /**
   * A given season id wins over the first of the list, but a league whose list is empty ends with
   * no id at all.
   */
  readonly #season = new LatestAnswer(
    () => (this.hasScore() ? { leagueId: this.leagueId(), id: this.leagueSeasonId() } : undefined),
    async ({ leagueId, id }) => {
      type Answer = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple };
      const { leagueInfoSimpleVo: league } = (await this.#data.getFtLeagueSeasons<Answer>(leagueId)) as Answer;
      // Goes on with the season it has when the list can't be had.
      return league ? { league, id: league.leagueSeasons?.length ? id || league.leagueSeasons[0]?.id : undefined } : { id };
    },
  );
  readonly #stages = new LatestAnswer(
    () => {
      const season = this.#season.value();
      const half = Number(this.seasonFlag() ?? 0) > 0 ? this.leagueName() : undefined;
      // A season without an id still lets the stages be asked for, with '' in its place.
      return season && { leagueId: this.leagueId(), seasonId: season.id ?? '', half };
    },
    async ({ leagueId, seasonId, half }) => {
      const answer = sportsData(await this.#data.getLeagueSeasonStageList<StageAnswer>(leagueId, seasonId));
      // `list` and `leagueType` are kept beside the tabs because `isGroup` and `hasFooter` need
      // them later.
      return answer && { ...stageTabs(answer, half), list: answer.list ?? [], leagueType: answer.leagueType };
    },
  );
  /**
   * Holds the user's choice until the stages change, then goes back to the stage that `stageTabs`
   * names as current.
   */
  protected readonly currentTab = linkedSignal(() => this.#stages.value()?.current);
  readonly #stageIds = computed(() => this.#stages.value()?.tabs.get(this.currentTab() ?? ''));
  /** 0 all matches, 1 home, 2 away, 3 the last six. */
  protected readonly homeAway = linkedSignal({ source: () => [this.currentTab(), this.#stages.value()], computation: () => 0 });
  /**
   * A change of tab also puts `homeAway` back to 0, and both are read here together, so a new tab
   * is never asked for with the filter of the old one.
   */
  readonly #groups = new LatestAnswer(
    () => this.#stages.value() && { seasonId: this.#season.value()?.id ?? '', stages: this.#stageIds(), homeAway: this.homeAway() },
    async ({ seasonId, stages, homeAway }) => {
      type Answer = SportsAnswer & { mapList?: StandingsGroup[] };
      const ids = stages && [...stages];
      return sportsData(await this.#data.queryTeamScoreListStage<Answer>(this.leagueId(), seasonId, ids, homeAway))?.mapList;
    },
  );
  protected readonly standings = inOrder(this.#season, this.#stages, this.#groups);

  /**
   * Takes the season from the input and not from `#season`: without that input there is no request
   * for a draw.
   */
  protected readonly draw = new LatestAnswer(
    () => (this.teamId() ? undefined : this.leagueSeasonId()),
    async seasonId => {
      const answer = sportsData(await this.#data.getLeagueSeasonBracket<SportsAnswer & { list?: BracketSlot[] }>(seasonId, FOOTBALL));
      return answer?.list?.length ? placeSlots(answer.list) : undefined;
    },
    () => this.#findDraw(),
  );
  /** The tab of the draw stays while that of another season loads, and when it fails. */
  protected readonly needTab = linkedSignal<LoadState, boolean>({
    source: this.draw.state,
    // With true before, 'waiting' and 'failed' keep true and 'empty' gives false. On the first
    // load there is no earlier value, so the tab appears only with 'rows'.
    computation: (state, before) => state === 'rows' || (state !== 'empty' && !!before?.value),
  });
  /**
   * A wish that `tab` grants once `needTab` is true: with `opensDraw` the tables stand first and
   * give way when the draw arrives.
   */
  readonly #wantsDraw = linkedSignal(this.opensDraw);
  /** 1 the tables, 2 the draw. */
  protected readonly tab = computed(() => (this.needTab() && this.#wantsDraw() ? 2 : 1));
  /**
   * The pairing whose matches the sheet shows. It is also the request of `#series`, so setting it
   * asks for them.
   */
  protected readonly matchDetail = signal<BracketEntry | undefined>(undefined);
  readonly #series = new LatestAnswer(
    this.matchDetail,
    async ({ matchIds }) => {
      // Gaps are dropped: '12,,15' gives 12 and 15, and a pairing without ids gives an empty list.
      const ids = matchIds?.split(',').filter(Boolean) ?? [];
      return sportsData(await this.#data.getMatchListByIds<SportsAnswer & { matchList?: LeagueMatchItem[] }>(ids, false))?.matchList;
    },
    () => this.matchDetail.set(undefined),
  );

  /**
   * A map keeps the order of insertion, so a place here is also the place of the segment.
   */
  protected readonly tabList = computed(() => [...(this.#stages.value()?.tabs.keys() ?? [])]);
  /**
   * The draw has to stay last. With two stages it is at place 2, where `segment` points to it and
   * `chooseSegment` finds no stage.
   */
  protected readonly segments = computed(() => [...this.tabList(), ...(this.needTab() ? ['淘汰赛'] : [])]);
  protected readonly segment = computed(() => (this.tab() === 2 ? this.tabList().length : this.tabList().indexOf(this.currentTab() ?? '')));
  protected readonly isGroup = computed(() => isGroupStage(this.#stages.value()?.list ?? [], this.#stageIds()));
  protected readonly showsDraw = computed(() => this.tab() === 2 || !this.hasScore());
  protected readonly pairings = computed(() => {
    const map = this.draw.value();
    return map && pairingsOf(map);
  });
  /**
   * Made from all groups of the stage at once, so that their tables share one set of colours.
   */
  protected readonly legend = computed(() => (this.isGroup() ? legendOf(this.#groups.value() ?? []) : []));
  protected readonly tables = computed(() =>
    (this.#groups.value() ?? []).flatMap(({ groupName, teams }) => {
      if (!teams) return [];
      // Under a filter the rows pass as they came, without colour, heading or note. For all
      // matches, a group stage takes its colours from the legend's rules and other tables count
      // their zones.
      const rows = this.homeAway() ? teams : this.isGroup() ? groupRows(teams, this.legend()) : zoneRows(teams);
      return [{ heading: groupName === this.currentTab() ? '球队' : groupName, rows }];
    }),
  );
  protected readonly hasFooter = computed(
    () => this.tab() !== 2 && this.hasScore() && Number(this.#stages.value()?.leagueType) === 1 && !this.isGroup(),
  );
  protected readonly footer = computed(() =>
    TABLES.filter(({ value }) => value !== 3 || !WITHOUT_LAST_SIX.includes(String(this.leagueId()))),
  );
  /**
   * The name is that of the league's own answer, since the `leagueName` input may name half a
   * season.
   */
  protected readonly report = computed(() => ({ leagueId: this.leagueId(), leagueName: this.#season.value()?.league?.nameCn }));

  protected readonly seriesMatches = computed(() => {
    const pairing = this.matchDetail();
    return pairing && this.#series.value()?.map(match => seriesMatch(match, pairing));
  });
  protected readonly seriesNote = seriesNote;

  protected readonly scroll = viewChild.required<ElementRef<HTMLElement>>('scroll');

  constructor() {
    afterAbsence(() => this.#groups.refresh());
    // Each new value of the tables starts the timer again and the cleanup stops the one before, so
    // quick changes of tab end in one scroll. The cleanup also runs when the component goes.
    effect(onCleanup => {
      if (!this.#groups.value()) return;
      const timer = setTimeout(() => this.#showOwnRow(), OWN_ROW.after);
      onCleanup(() => clearTimeout(timer));
    });
  }

  /** Without it nothing tells that there is a draw. */
  #findDraw(): void {
    void untilShown(() => this.draw.refresh());
  }

  /**
   * A place behind the stages means the draw. `currentTab` is left alone then, so the tables
   * behind it keep their stage.
   */
  protected chooseSegment(place: number): void {
    const stage = this.tabList()[place];
    this.#wantsDraw.set(stage === undefined);
    if (stage !== undefined) this.currentTab.set(stage);
  }

  protected goToTeamData({ id, nameCn, teamLogo }: StandingsRow): void {
    // The page of this team is already open. Ids are compared as text, as they may be numbers or
    // strings.
    if (String(id) === String(this.teamId())) return;
    const params = { teamId: id, nameCnShort: nameCn, teamLogo, leagueId: this.leagueId(), seasonId: this.#season.value()?.id };
    void this.#nav.push('TeamDataPage', params);
  }

  protected toMatchDetail(matchId: Id): void {
    void this.#nav.push('MatchDetailFootball', { matchId });
  }

  /** A tap on a place of the draw: its match, or all of its matches. */
  protected showDetail(key: string): void {
    const pairing = this.draw.value()?.[key];
    // Splitting '' gives one empty id and not an empty list, hence the further checks for an id
    // with content below.
    const ids = pairing?.matchIds?.split(',') ?? [];
    if (!pairing || !ids.length) return;
    if (!SEVERAL_MATCHES.includes(Number(pairing.typeId))) {
      if (ids[0]) this.toMatchDetail(ids[0]);
    } else if (ids.some(Boolean)) {
      this.matchDetail.set(pairing);
    }
  }

  #showOwnRow(): void {
    const scroll = this.scroll().nativeElement;
    const row = scroll.querySelector<HTMLElement>('.is-own');
    if (!row) return;
    // Measured from the start of the content, however far it is scrolled: a row at 700 in a box at
    // 100 that is scrolled by 50 has its top at 650.
    const top = row.getBoundingClientRect().top - scroll.getBoundingClientRect().top + scroll.scrollTop;
    // A row that is seen from the top leaves the columns' names in sight.
    const isSeen = top + row.offsetHeight <= scroll.clientHeight;
    // In a box 600 high, a row 40 high with its top at 650 ends at 690, so the scroll goes to 550.
    // With its top at 500 it ends at 540 and the box goes to 0.
    scroll.scrollTo({ top: isSeen ? 0 : top - OWN_ROW.below, behavior: 'smooth' });
  }
}
