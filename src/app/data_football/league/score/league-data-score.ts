import { Component, computed, DestroyRef, effect, type ElementRef, inject, input, signal, untracked, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { FOOTBALL, type Id } from '@app/core/sports/sport';
import { KnockoutBracket } from '@app/ui/data/bracket/knockout-bracket';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { SeriesSheet } from '@app/ui/data/series-sheet/series-sheet';
import { ChoiceStrip } from '@app/ui/data/strips/choice-strip';
import { FilterBar } from '@app/ui/strips/filter-bar';

import type { LeagueInfoSimple, LeagueMatchItem } from '../../records';
import { type BracketEntry, type BracketMap, type BracketSlot, pairingsOf, placeSlots } from './bracket-slots';
import { seriesMatch, seriesNote } from './series';
import { isGroupStage, type StageTabs, stageTabs } from './stages';
import type { LeagueStage, StageAnswer, StandingsGroup, StandingsRow } from './standings-records';
import { StandingsTable } from './standings-table';
import { groupRows, legendOf, zoneRows } from './zones';

const SEVERAL_MATCHES = [5, 6, 8, 11];
const TABLES = [
  { label: '全部', value: 0, click: 'zqzlk-liansai-zqls-jf-qb' },
  { label: '主场', value: 1, click: 'zqzlk-liansai-zqls-jf-zc' },
  { label: '客场', value: 2, click: 'zqzlk-liansai-zqls-jf-kc' },
  { label: '近6场', value: 3, click: 'zqzlk-liansai-zqls-jf-j6c' },
];
const WITHOUT_LAST_SIX = ['2044', '2045', '3802'];
const OWN_ROW = { after: 300, below: 100 };

/** The tables of a season by stage, and its knockout draw. */
@Component({
  selector: 'league-data-score',
  imports: [ChoiceStrip, EmptyBlock, FilterBar, KnockoutBracket, SeriesSheet, StandingsTable],
  templateUrl: './league-data-score.html',
  styleUrl: '../../../ui/data/league-standings/standings-page.css',
})
export class LeagueDataScoreComponent {
  readonly #data = inject(BtDataService);
  readonly #nav = inject(NavService);
  readonly #opensBracket = inject(ActivatedRoute).snapshot.paramMap.get('childTab') === '2';
  readonly leagueId = input.required<Id>();
  /** Without one the newest season counts. */
  readonly leagueSeasonId = input<Id>();
  readonly seasonFlag = input<number>();
  readonly leagueName = input<string>();
  readonly hasScore = input(true);
  /** The team on whose page the tables stand: its row is marked, and there is no draw. */
  readonly teamId = input<Id>();

  /** 0 all matches, 1 home, 2 away, 3 the last six. */
  protected readonly homeAway = signal(0);
  /** 1 the tables, 2 the draw. */
  protected readonly tab = signal<1 | 2>(1);
  protected readonly needTab = signal(false);
  readonly #seasonId = signal<Id | undefined>(undefined);
  readonly #league = signal<LeagueInfoSimple | undefined>(undefined);
  /** Kept apart from the league's record, which other screens share and which may be missing. */
  readonly #leagueType = signal<number | undefined>(undefined);
  readonly #roundList = signal<readonly LeagueStage[]>([]);
  readonly #stages = signal<StageTabs>({ tabs: new Map() });
  protected readonly currentTab = signal<string | undefined>(undefined);
  /** The tables on screen, and which matches they count: others may be on their way. */
  protected readonly scoreGroup = new LatestAnswer<{ homeAway: number; groups: StandingsGroup[] }>();
  readonly #bracket = new LatestAnswer<BracketMap>();
  protected readonly matchDetail = signal<BracketEntry | undefined>(undefined);
  readonly #series = new LatestAnswer<LeagueMatchItem[]>();

  protected readonly tabList = computed(() => [...this.#stages().tabs.keys()]);
  protected readonly segments = computed(() => [...this.tabList(), ...(this.needTab() ? ['淘汰赛'] : [])]);
  protected readonly segment = computed(() => (this.tab() === 2 ? this.tabList().length : this.tabList().indexOf(this.currentTab() ?? '')));
  protected readonly isGroup = computed(() => isGroupStage(this.#roundList(), this.#stages().tabs.get(this.currentTab() ?? '')));
  protected readonly bracket = computed(() => {
    const map = this.#bracket.value();
    return map && (this.tab() === 2 || !this.hasScore()) ? pairingsOf(map) : undefined;
  });
  protected readonly legend = computed(() => (this.isGroup() ? legendOf(this.scoreGroup.value()?.groups ?? []) : []));
  protected readonly tables = computed(() => {
    const { homeAway, groups } = this.scoreGroup.value() ?? { homeAway: 0, groups: [] };
    return groups.flatMap(({ groupName, teams }) => {
      if (!teams) return [];
      const rows = homeAway ? teams : this.isGroup() ? groupRows(teams, this.legend()) : zoneRows(teams);
      return [{ heading: groupName === this.currentTab() ? '球队' : groupName, rows }];
    });
  });
  protected readonly hasFooter = computed(() => this.tab() !== 2 && this.hasScore() && Number(this.#leagueType()) === 1 && !this.isGroup());
  protected readonly footer = computed(() =>
    TABLES.filter(({ value }) => value !== 3 || !WITHOUT_LAST_SIX.includes(String(this.leagueId()))),
  );
  protected readonly report = computed(() => ({ leagueId: this.leagueId(), leagueName: this.#league()?.nameCn }));

  protected readonly seriesMatches = computed(() => {
    const pairing = this.matchDetail();
    return pairing && this.#series.value()?.map(match => seriesMatch(match, pairing));
  });
  protected readonly seriesNote = seriesNote;

  protected readonly scroll = viewChild.required<ElementRef<HTMLElement>>('scroll');
  #ownRowTimer?: ReturnType<typeof setTimeout>;
  #run = 0;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#ownRowTimer));
    effect(() => {
      this.leagueId();
      this.#seasonId.set(this.leagueSeasonId());
      this.seasonFlag();
      this.leagueName();
      this.hasScore();
      this.teamId();
      untracked(() => {
        this.homeAway.set(0);
        void this.doRefresh();
      });
    });
  }

  async doRefresh(): Promise<void> {
    const run = ++this.#run;
    void this.getLeagueSeasonBracket();
    if (!this.hasScore()) {
      this.scoreGroup.clear();
      return;
    }
    await this.#show(async () => {
      await this.#chooseSeason();
      return run === this.#run && (await this.#loadStages(run)) ? this.#askTables() : undefined;
    });
  }

  protected chooseSegment(place: number): void {
    const stage = this.tabList()[place];
    if (stage === undefined) this.tab.set(2);
    else this.changeRoundStage(stage);
  }

  protected changeRoundStage(stage: string): void {
    this.tab.set(1);
    if (stage === this.currentTab()) return;
    this.currentTab.set(stage);
    this.homeAway.set(0);
    void this.queryTeamScoreListStage();
  }

  protected changeLeagueSessionType(homeAway: number): void {
    this.homeAway.set(homeAway);
    void this.queryTeamScoreListStage(true);
  }

  protected goToTeamData({ id, nameCn, teamLogo }: StandingsRow): void {
    if (String(id) === String(this.teamId())) return;
    const params = { teamId: id, nameCnShort: nameCn, teamLogo, leagueId: this.leagueId(), seasonId: this.#seasonId() };
    void this.#nav.push('TeamDataPage', params);
  }

  protected toMatchDetail(matchId: Id): void {
    void this.#nav.push('MatchDetailFootball', { matchId });
  }

  /** A tap on a place of the draw: its match, or all of its matches. */
  protected showDetail(key: string): void {
    const pairing = this.#bracket.value()?.[key];
    const ids = pairing?.matchIds?.split(',') ?? [];
    if (!pairing || !ids.length) return;
    if (!SEVERAL_MATCHES.includes(Number(pairing.typeId))) {
      if (ids[0]) this.toMatchDetail(ids[0]);
      return;
    }
    const matches = ids.filter(Boolean);
    if (matches.length) void this.#queryMatchDetail(pairing, matches);
  }

  protected closeSeries(): void {
    this.matchDetail.set(undefined);
    this.#series.clear();
  }

  async #queryMatchDetail(pairing: BracketEntry, ids: string[]): Promise<void> {
    this.matchDetail.set(pairing);
    type Answer = SportsAnswer & { matchList?: LeagueMatchItem[] };
    try {
      await this.#series.ask(async () => {
        const answer = await this.#data.getMatchListByIds<Answer>(ids, false);
        return sportsOutcome(answer) === 'ok' ? (answer.matchList ?? []) : undefined;
      });
    } catch (error) {
      console.warn('matches of a pairing', error);
    }
  }

  protected async getLeagueSeasonBracket(): Promise<void> {
    const seasonId = this.leagueSeasonId();
    if (this.teamId() || seasonId === undefined) {
      this.#bracket.clear();
      return;
    }
    type Answer = SportsAnswer & { list?: BracketSlot[] };
    try {
      await this.#bracket.ask(async () => {
        const answer = await this.#data.getLeagueSeasonBracket<Answer>(seasonId, FOOTBALL);
        return sportsOutcome(answer) === 'ok' && answer.list?.length ? placeSlots(answer.list) : undefined;
      });
      // Another season was chosen meanwhile, and its draw is on the way.
      if (this.#bracket.loading()) return;
      const hasBracket = !!this.#bracket.value();
      this.needTab.set(hasBracket);
      if (!hasBracket) this.tab.set(1);
      else if (this.#opensBracket) this.tab.set(2);
    } catch (error) {
      console.error('knockout draw', error);
    }
  }

  /** Goes on with the season it has when the list can't be had. */
  async #chooseSeason(): Promise<void> {
    type Answer = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple };
    const answer = (await this.#data.getFtLeagueSeasons<Answer>(this.leagueId())) as Answer;
    if (sportsOutcome(answer) !== 'ok' || !answer.leagueInfoSimpleVo) return;
    const league = answer.leagueInfoSimpleVo;
    this.#league.set(league);
    if (!league.leagueSeasons?.length) this.#seasonId.set(undefined);
    else if (!this.#seasonId()) this.#seasonId.set(league.leagueSeasons[0]?.id);
  }

  async #loadStages(run: number): Promise<boolean> {
    this.#stages.set({ tabs: new Map() });
    this.currentTab.set(undefined);
    try {
      const answer = await this.#data.getLeagueSeasonStageList<StageAnswer>(this.leagueId(), this.#seasonId() ?? '');
      if (run !== this.#run || sportsOutcome(answer) !== 'ok') return false;
      const stages = stageTabs(answer, Number(this.seasonFlag() ?? 0) > 0 ? this.leagueName() : undefined);
      this.#leagueType.set(answer.leagueType);
      this.#roundList.set(answer.list ?? []);
      this.#stages.set(stages);
      this.currentTab.set(stages.current);
      return true;
    } catch (error) {
      console.warn('stages of a season', error);
      return false;
    }
  }

  protected queryTeamScoreListStage(keep = false): Promise<void> {
    return this.#show(() => this.#askTables(), keep);
  }

  async #askTables(): Promise<{ homeAway: number; groups: StandingsGroup[] } | undefined> {
    const homeAway = this.homeAway();
    const stages = this.#stages().tabs.get(this.currentTab() ?? '');
    type Answer = SportsAnswer & { mapList?: StandingsGroup[] };
    const answer = await this.#data.queryTeamScoreListStage<Answer>(
      this.leagueId(),
      this.#seasonId() ?? '',
      stages && [...stages],
      homeAway,
    );
    return sportsOutcome(answer) === 'ok' ? { homeAway, groups: answer.mapList ?? [] } : undefined;
  }

  async #show(request: Parameters<typeof this.scoreGroup.ask>[0], keep = false): Promise<void> {
    try {
      await this.scoreGroup.ask(request, { keep });
      if (this.scoreGroup.value()) this.#showOwnRow();
    } catch (error) {
      console.warn('standings', error);
    }
  }

  #showOwnRow(): void {
    clearTimeout(this.#ownRowTimer);
    this.#ownRowTimer = setTimeout(() => {
      const scroll = this.scroll().nativeElement;
      const row = scroll.querySelector<HTMLElement>('.is-own');
      if (!row) return;
      const top = row.getBoundingClientRect().top - scroll.getBoundingClientRect().top + scroll.scrollTop;
      scroll.scrollTo({ top: top - OWN_ROW.below, behavior: 'smooth' });
    }, OWN_ROW.after);
  }
}
