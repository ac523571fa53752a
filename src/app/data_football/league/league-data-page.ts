/*
 * Shows one football league with tabs for tables, schedule, statistics, teams and players, for a
 * season the user can change. The loader opening runs #open, which settles the league id, then
 * reads the rules and the name of the current season, then the seasons, and picks the one to start
 * on. The signals it fills, above all season, feed the labels and tabs. chooseSeason later
 * replaces the season, and after each change #checkScoreboard asks whether there are tables or a
 * draw.
 */
import { Component, computed, DestroyRef, inject, input, linkedSignal, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { Events } from '@app/core/events/events';
import { type SportsAnswer, sportsData, sportsOutcome } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { LeagueFrame } from '@app/ui/data/league-frame/league-frame';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { halfMark, type LeagueInfoSimple, type LeagueSeason, PICKED_SEASONS } from '../records';
import { isLeagueDataTab, LeagueDataTab } from './league-data-tab';
import { inSeason, isSameSeason, openingSeason } from './league-season';
import { LeagueDataPlayersComponent } from './players/league-data-players';
import { LeagueDataScheduleComponent } from './schedule/league-data-schedule';
import { LeagueDataScoreComponent } from './score/league-data-score';
import { LeagueStatisticsEntryComponent } from './statistics-entry/league-statistics-entry';
import { LeagueDataTeamComponent } from './team/league-data-team';

const LOADING = { longest: 6000, hidden: 350 };
const RULES_AFTER = 500;
const CLICK = 'zqzlk-liansai-zqls-';

/**
 * Serves two requests: the seasons come with leagueInfoSimpleVo, the conversion of an id with
 * leagueId.
 */
type LeagueAnswer = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple; leagueId?: Id };

/** One football league or cup, a season at a time. */
@Component({
  selector: 'league-data',
  imports: [
    EmptyBlock,
    LeagueDataPlayersComponent,
    LeagueDataScheduleComponent,
    LeagueDataScoreComponent,
    LeagueDataTeamComponent,
    LeagueFrame,
    LeagueStatisticsEntryComponent,
  ],
  templateUrl: './league-data-page.html',
  styles: `
    b {
      font-weight: var(--k-regular);
    }
    .is-current {
      font-weight: var(--k-strong);
      color: var(--k-brand);
    }
  `,
})
export class LeagueDataPage {
  readonly #data = inject(BtDataService);
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly #config = inject(AppConfig);
  readonly leagueId = input.required<Id>();
  /** The tab to open on. */
  readonly tab = input<string>();
  /** Opens the draw instead of the tables. */
  readonly childTab = input<string>();
  readonly showRule = input<string>();
  /** The id is that of the maker's other services. */
  readonly isFromZenqo = input<string>();

  protected readonly LeagueDataTab = LeagueDataTab;
  protected readonly CLICKS = { season: `${CLICK}qhsj`, rule: `${CLICK}sz` };

  /** Under which the sports data know the league. */
  protected readonly id = linkedSignal(this.leagueId);
  /**
   * Linked rather than computed, because the user, an event and #checkScoreboard also set it; a
   * new tab input starts it over.
   */
  protected readonly currentTab = linkedSignal(() => firstTab(this.tab()));
  protected readonly leagueInfo = signal<LeagueInfoSimple | undefined>(undefined);
  protected readonly seasons = signal<readonly LeagueSeason[]>([]);
  protected readonly season = signal<LeagueSeason | undefined>(undefined);
  /** Known a little before the season itself. */
  protected readonly currentSeasonName = signal<string | undefined>(undefined);
  /** The way to them is there before they are. */
  protected readonly rules = signal<readonly string[]>([]);
  protected readonly isRuleShown = signal(false);
  /**
   * True until the server says otherwise, so the tab of the tables is there from the start.
   */
  protected readonly hasScoreBoard = signal(true);
  protected readonly hasBracket = signal(false);
  /** The season the page opened on, and the round that is on in it: asked once. */
  readonly #opened = signal<LeagueSeason | undefined>(undefined);
  protected readonly openedRound = new LatestAnswer(
    this.#opened,
    season => this.#loadRound(season),
    error => void tellFailure(this.#alertService, error),
  );
  /**
   * The round asked from the server belongs to the opened season alone. Any other season shows its
   * own maxRound.
   */
  protected readonly currentRound = computed(() =>
    isSameSeason(this.season(), this.#opened()) ? this.openedRound.value() : this.season()?.maxRound,
  );
  #isConverted = false;

  /**
   * Stands in the same order as seasons, because chooseSeason takes a place in that list.
   */
  protected readonly seasonOptions = computed(() =>
    this.seasons().map(({ name = '', seasonFlag }) => ({ label: name, mark: halfMark(seasonFlag) })),
  );
  protected readonly seasonLabel = computed(() => {
    const { name = this.currentSeasonName() ?? '', seasonFlag } = this.season() ?? {};
    return { label: name, mark: halfMark(seasonFlag) };
  });
  /**
   * It is -1 when the season is not among those offered.
   */
  protected readonly seasonPlace = computed(() => this.seasons().findIndex(season => isSameSeason(season, this.season())));
  protected readonly isCurrentSeason = computed(() => this.season()?.name === this.currentSeasonName());
  protected readonly report = computed(() => ({ leagueName: this.leagueInfo()?.nameCn }));
  /**
   * The first tab stays as long as there are tables or a draw; one of them is enough. The
   * statistics depend on two settings of the app.
   */
  protected readonly tabs = computed(() => [
    ...(this.hasScoreBoard() || this.hasBracket()
      ? [{ tab: LeagueDataTab.LeagueDataScore, label: '积分', click: `${CLICK}jifentab` }]
      : []),
    { tab: LeagueDataTab.LeagueDataSchedule, label: '赛程', click: `${CLICK}saichengtab` },
    ...(this.showsStatistics && this.#config.iosSwitchOff
      ? [{ tab: LeagueDataTab.LeagueDataStatistics, label: '统计', click: `${CLICK}tongjitab` }]
      : []),
    { tab: LeagueDataTab.LeagueDataTeam, label: '球队', click: `${CLICK}qiuduitab` },
    { tab: LeagueDataTab.LeagueDataPlayers, label: '球员', click: `${CLICK}qiuyuantab` },
  ]);

  /** The page needs a season before its tabs can show anything. */
  protected readonly opening = new LatestAnswer(
    () => true,
    () => this.#open(),
    error => {
      // A failed id conversion throws before #open gets to hide the loading sign, so it is hidden
      // here too.
      this.#alertService.hideLoading();
      void tellFailure(this.#alertService, error);
    },
  );

  constructor() {
    void this.#alertService.loading(LOADING.longest);
    const listening = inject(Events).subscribe('league:tabs:change:ft', tab => {
      // The event may carry anything, so it is checked first and then made a number like the other
      // values of currentTab.
      if (isLeagueDataTab(tab)) this.currentTab.set(Number(tab));
    });
    // Without this the subscription would outlive the page.
    inject(DestroyRef).onDestroy(() => listening.unsubscribe());
  }

  protected get showsStatistics(): boolean {
    return !this.#config.isOppo;
  }

  protected chooseSeason(place: number): void {
    const season = this.seasons()[place];
    // A place outside the list changes nothing.
    if (!season) return;
    this.season.set(season);
    this.leagueInfo.update(league => league && inSeason(league, season));
    void this.#checkScoreboard();
  }

  async #open(): Promise<LeagueSeason | undefined> {
    // First of all, since the requests below send this.id().
    if (this.isFromZenqo()) await this.#convertId();
    this.#alertService.hideLoading(LOADING.hidden);
    // Awaited before the seasons, because openingSeason needs the name of the current one.
    const current = await this.#loadRules();
    const league = sportsData((await this.#data.getFtLeagueSeasons<LeagueAnswer>(this.id())) as LeagueAnswer)?.leagueInfoSimpleVo;
    if (!league) return undefined;
    const { leagueSeasons = [] } = league;
    this.leagueInfo.set(league);
    this.seasons.set(leagueSeasons.slice(0, PICKED_SEASONS));
    // Chosen from the full list, not from the shortened one offered to the user.
    const season = openingSeason(leagueSeasons, current);
    if (!season) return undefined;
    this.season.set(season);
    // Setting #opened is what starts the request for the round; chooseSeason leaves it alone, so
    // that is not asked again.
    this.#opened.set(season);
    // Replaces the name that came with the rules, so isCurrentSeason holds for the season the page
    // opened on.
    this.currentSeasonName.set(season.name);
    void this.#checkScoreboard();
    return season;
  }

  async #convertId(): Promise<void> {
    // By then id holds the converted id, which must not be sent as a foreign one if #open runs
    // again.
    if (this.#isConverted) return;
    const answer = await this.#http.post<LeagueAnswer>({ apiName: 'getZenqoLeagueId', zenqoLeagueId: this.id() });
    // The answer itself is thrown, so the error handler of opening receives it and the page does
    // not go on with the wrong id.
    if (!answer.leagueId) throw answer;
    this.id.set(answer.leagueId);
    this.#isConverted = true;
  }

  /** Answers the name of the current season. Without it the page goes on with the newest. */
  async #loadRules(): Promise<string | undefined> {
    type Rules = SportsAnswer & { rule?: string; currSeason?: string };
    try {
      const answer = await this.#http.post<Rules>({ apiName: 'getLeagueInfo', leagueId: this.id() });
      // An answer that is not ok passes silently, a failed request is told to the user. Neither
      // stops the page from opening.
      if (sportsOutcome(answer) !== 'ok') return undefined;
      this.rules.set(answer.rule ? [answer.rule] : []);
      this.currentSeasonName.set(answer.currSeason);
      if (this.showRule()) setTimeout(() => this.isRuleShown.set(true), RULES_AFTER);
      return answer.currSeason;
    } catch (error) {
      void tellFailure(this.#alertService, error);
      return undefined;
    }
  }

  async #loadRound(season: LeagueSeason): Promise<Id | undefined> {
    type Round = SportsAnswer & { oddsStatisticsVo?: { round?: Id } };
    // The season is spread in by #of, as in #checkScoreboard, so both requests name it alike.
    const request = { apiName: 'queryLeagueStatistics', ...this.#of(season), rateType: 0 };
    return sportsData(await this.#http.post<Round>(request))?.oddsStatisticsVo?.round;
  }

  /** Whether the season has tables and a draw. A failure leaves it as it was, without a word. */
  async #checkScoreboard(): Promise<void> {
    type Flags = SportsAnswer & { flag?: unknown; bracketFlag?: unknown };
    const season = this.season();
    try {
      const flags = sportsData(await this.#http.post<Flags>({ apiName: 'getLeagueScoreFlag', ...this.#of(season) }));
      // The user may have changed the season during the request. The answer then belongs to the
      // former one and is dropped.
      if (season !== this.season() || !flags) return;
      this.hasScoreBoard.set(!!flags.flag);
      this.hasBracket.set(!!flags.bracketFlag);
      const hasNeither = !flags.flag && !flags.bracketFlag;
      // With neither tables nor a draw the first tab disappears, so a user who is on it is moved
      // to the schedule. Other tabs stay as they are.
      if (hasNeither && this.currentTab() === LeagueDataTab.LeagueDataScore) this.currentTab.set(LeagueDataTab.LeagueDataSchedule);
    } catch (error) {
      console.warn('league score flag', error);
    }
  }

  /**
   * Without a season only the league id has a value.
   */
  #of({ id, seasonFlag }: LeagueSeason = {}): { leagueId: Id; seasonId?: Id; seasonFlag?: number } {
    return { leagueId: this.id(), seasonId: id, seasonFlag };
  }
}

/** Links to the index open the tables. */
function firstTab(tab: string | undefined): number {
  // No tab asked for means the tables as well.
  const asked = Number(tab ?? LeagueDataTab.LeagueDataScore);
  return asked === LeagueDataTab.LeagueDataIndex ? LeagueDataTab.LeagueDataScore : asked;
}
