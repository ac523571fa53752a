import { computed, Directive, effect, inject, input, type OnInit, signal, untracked, viewChild } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { DateUtil } from '@app/core/dates/date-texts';
import { wait } from '@app/core/dates/wait';
import type { LiveScoreAnswer } from '@app/core/sports/bt-data-service';
import { HabitType, UserHabitService } from '@app/core/habits/user-habit-service';
import { accepted, sportsData, sportsOutcome } from '@app/core/http/answers';
import { isLost } from '@app/core/http/api-error';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { pollWhile } from '@app/core/screens/poll-while';
import { ShownTab, whileShown } from '@app/core/screens/shown-page';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { screenFirst } from '@app/ui/lists/screen-first';

import { MatchListUtilsService, type RowChange } from '../data/match-list-utils-service';
import type { FollowFeatures, FollowNotes, MatchListFilter, MatchRow } from '../data/match-records';
import { MatchScoreService } from '../data/match-score-service';
import { MatchStar } from '../data/match-star';
import { openDatePicker, openFollowNote, openMatchFilter, openScoreSettings } from '../popups';
import { SettingService } from '../settings/setting-service';
import { dateOf, dayList, FOLLOWED, FOURTEEN, isGame } from './day-list';
import { followedDays } from './followed-days';
import { checkLiveMatchs } from './live-matches';
import { MatchListFrame } from './match-list-frame';

export type LiveEntry = NonNullable<NonNullable<LiveScoreAnswer['matchIdLiveMap']>[string]>;

/** What stands in the first page of a day besides its rows. */
interface DayAnswer {
  date?: string;
  dateArr?: string[];
}

interface Follows {
  ids: Id[];
  notes: FollowNotes;
}

const NO_FOLLOWS: Follows = { ids: [], notes: {} };
const PAGE_SIZE = 20;
const FOLLOWS = 300;
/** Coming back to the tab within this time finds the list as it was left. */
const FRESH_MS = 5000;

const DOUBLE_TAP_MS = 300;

/** The rows come first: asking for their marks takes time as well. */
const ROWS_DRAWN_MS = 50;
const MARKS_TOGETHER_MS = 80;

const BUSY = '数据加载中，请稍后...';

/** What both score tabs do: choosing, paging, following and the live scores. A sport adds its rows and its screen. */
@Directive()
export abstract class MatchListPageBase<Row extends MatchRow> extends ShownTab implements OnInit {
  readonly #nav = inject(NavService);
  readonly #habits = inject(UserHabitService);
  readonly #loginCache = inject(LoginCache);
  readonly #star = inject(MatchStar);
  readonly #settingService = inject(SettingService);
  readonly #config = inject(AppConfig);
  protected readonly alertService = inject(AlertService);
  protected readonly matchScoreService = inject(MatchScoreService);
  protected readonly matchListUtilsService = inject(MatchListUtilsService);

  // What the address asks for when it makes the tab. Later pushes come by `tabPush`.
  readonly game = input<string>();
  readonly status = input<string>();
  readonly issueNo = input<string>();

  readonly list = new PagedList<Row, MatchListFilter, DayAnswer>((...asked) => this.#load(...asked));
  readonly filterParams = this.list.choice;
  /** The game whose rows are on screen: while another one loads, still the one before. */
  readonly shownGame = computed<Id>(() => (this.list.loadedChoice() ?? this.filterParams()).game);

  /** Days, or issues: empty while those of the chosen game are not known yet. */
  readonly dateList = computed(() => {
    const { date, dateArr } = this.list.head() ?? {};
    const isIssue = isGame(this.filterParams().game, FOURTEEN);
    return isIssue === isGame(this.shownGame(), FOURTEEN) ? dayList(dateArr, date, this.shownGame()) : [];
  });
  readonly dateIndex = computed(() => {
    const date = this.filterParams().date || this.list.head()?.date;
    return this.dateList().findIndex(entry => dateOf(entry) === date);
  });
  readonly rows = screenFirst(this.list.rows, this.list.head);
  readonly isFollowed = computed(() => isGame(this.shownGame(), FOLLOWED));
  /** The rows in blocks: followed matches by day, the others in one that needs no title. */
  readonly blocks = computed(() => {
    const rows = this.rows.drawn();
    return this.isFollowed() ? followedDays(rows) : [{ day: 0, title: '', rows }];
  });

  private readonly frame = viewChild(MatchListFrame);
  readonly showStatusConfirm = signal(false);
  readonly showFollowNote = signal(true);

  #follows = NO_FOLLOWS;
  /** The day or issue that the server took when none was named. */
  #latest?: string;
  #reloadedAt = 0;
  #scoresAt = 0;
  #leftByTab = false;
  #lacksFollows = false;
  readonly #stars = new Map<Id, { isFollow: boolean; at: number }>();
  #tappedAt = 0;
  #movedAt = 0;
  readonly #marks: RowChange[] = [];

  abstract readonly raceType: RaceType;

  constructor() {
    super();
    const opened = this.#nav.tabPush();
    effect(() => {
      const push = this.#nav.tabPush();
      if (push !== opened && push?.route === (this.raceType === BASKETBALL ? 'match-bk' : 'match'))
        untracked(() => this.#open(push.params));
    });
    // The list's own pull-down loads for whoever has logged in.
    forEachUser(() => this.#loginCache.isLogin() || this.reload(), { forget: () => this.#forgetUser(), shown: this.shown });
    whileShown(this.shown, () => {
      this.#enter();
      // A goal that was seen must not light up again on return.
      return () => this.list.update(calm);
    });
    pollWhile(this.shown, this.#config.scoreFreq, () => this.#refreshLive());
  }

  ngOnInit(): void {
    void this.reload(startFilter(this.game() || this.#firstGame(), this.status(), this.issueNo()));
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    // Pages that cover the tab bar don't come by here.
    this.#leftByTab = true;
  }

  get setting() {
    const { settingJson, bkSettingJson } = this.#settingService.setting;
    return this.raceType === BASKETBALL ? bkSettingJson : settingJson;
  }

  /** A row with its live score: the same record when nothing changed. */
  protected abstract withLiveScore(row: Row, live: LiveEntry): Row;

  /** Loads the first page of a choice; when that fails the earlier one returns. */
  async reload(filter = this.filterParams()): Promise<void> {
    try {
      await this.list.first(filter);
    } catch (error) {
      void tellFailure(this.alertService, error, 'short');
    }
  }

  changeGame(game: Id): void {
    if (this.#isBusy() || Number(game) === Number(this.filterParams().game)) return;
    if (isGame(game, FOLLOWED) && !this.#loginCache.isLogin()) {
      this.#loginCache.goLoginPage();
      return;
    }
    this.showStatusConfirm.set(false);
    void this.reload({ ...startFilter(game), simple: this.filterParams().simple });
  }

  /** The next start opens on this game. */
  saveSelectTab(game: Id): void {
    this.#habits.clickTabSingle(this.#gameHabit, game);
  }

  changeDate(date: string): void {
    if (this.#isBusy() || date === this.filterParams().date) return;
    this.showStatusConfirm.set(false);
    void this.reload({ ...this.filterParams(), date });
  }

  changeDateIndex(step: -1 | 1): void {
    const entry = this.dateList()[this.dateIndex() + step];
    if (entry !== undefined && this.dateIndex() >= 0 && !this.list.loading()) this.changeDate(dateOf(entry));
  }

  changeMatchStatus(statusType?: Id): void {
    if (this.#isBusy()) return;
    this.showStatusConfirm.set(false);
    if (statusType !== this.filterParams().statusType) void this.reload({ ...this.filterParams(), statusType });
  }

  async openDateSelect(): Promise<void> {
    const { game } = this.filterParams();
    const inputs = { dayList: this.dateList(), game, dateIndex: this.dateIndex() };
    const picked = await openDatePicker(this.alertService, inputs);
    if (picked) this.changeDate(picked.item);
  }

  async toShowFilterConfirm(): Promise<void> {
    const filter = await openMatchFilter(this.alertService, { filterParams: this.filterParams(), raceType: this.raceType });
    if (filter) await this.reload(filter);
  }

  async showSetting(): Promise<void> {
    const answer = await openScoreSettings(this.alertService, { qiuFlag: this.raceType });
    if (answer?.change) await this.reload();
  }

  async updateFollow(row: Row): Promise<void> {
    // The second tap of two meets another match once the first one's has moved.
    if (Date.now() - this.#tappedAt < DOUBLE_TAP_MS && this.#movedAt >= this.#tappedAt) return;
    this.#tappedAt = Date.now();
    const isGuest = !this.#loginCache.isLogin();
    const isFollow = await this.#star.tap(row, this.raceType);
    if (isFollow !== undefined) this.#showFollow(row.matchId, isFollow);
    if (isGuest) await this.reload();
  }

  #showFollow(matchId: Id, isFollow: boolean): void {
    const isThis = (row: Row): boolean => row.matchId === matchId;
    this.#stars.set(matchId, { isFollow, at: Date.now() });
    this.list.update(row => (isThis(row) ? { ...row, isFollow } : row));
    if (!isFollow) {
      if (!isGame(this.shownGame(), FOLLOWED)) return;
      this.list.arrange(rows => rows.filter(row => !isThis(row)));
      this.#movedAt = Date.now();
    } else if (this.setting.stickFocusMatches) {
      // The next tap is meant for what stands there now.
      const settle = this.frame()?.holdRows(this.list.rows().findIndex(isThis));
      this.list.arrange(rows => [...rows.filter(isThis), ...rows.filter(row => !isThis(row))]);
      settle?.();
      this.#movedAt = Date.now();
      void this.alertService.msg('关注赛事已置顶', 1000);
    }
  }

  async updateMatchFollowNote({ matchId, followId = '', followFeatures, homeName, awayName }: Row): Promise<void> {
    const { homeAway = 0, features = '' } = followFeatures || {};
    const inputs = { followId, homeName, awayName, raceType: this.raceType, selHomeAway: homeAway, features };
    const note = await openFollowNote(this.alertService, inputs);
    if (note) this.list.update(row => (row.matchId === matchId ? { ...row, followFeatures: note } : row));
  }

  get #gameHabit(): HabitType {
    return this.raceType === BASKETBALL ? HabitType.bkGameType : HabitType.fbGameType;
  }

  /** Guests follow nothing. */
  #firstGame(): Id {
    const own = this.#habits.getDefaultTab(this.#gameHabit);
    return own && (this.#loginCache.isLogin() || !isGame(own, FOLLOWED)) ? own : this.raceType === BASKETBALL ? 406 : 407;
  }

  #forgetUser(): void {
    if (isGame(this.filterParams().game, FOLLOWED)) this.list.clear(startFilter(this.#firstGame()));
    else this.list.update(row => ({ ...row, isFollow: false, followId: undefined, followFeatures: undefined }));
  }

  #isBusy(): boolean {
    if (this.list.loading()) void this.alertService.msg(BUSY);
    return this.list.loading();
  }

  /** Another page opened this tab: with a choice of its own, or only to come here. */
  #open({ game, status, issueNo }: Record<string, string | undefined>): void {
    if (!game && !status) return;
    const wanted = startFilter(game || this.filterParams().game, status, issueNo);
    const now = this.filterParams();
    // The push that made the page comes by here as well.
    if (JSON.stringify({ ...wanted, date: wanted.date || now.date }) !== JSON.stringify(now)) void this.reload(wanted);
  }

  #enter(): void {
    const isStale = this.#leftByTab && this.#reloadedAt > 0 && Date.now() - this.#reloadedAt >= FRESH_MS;
    this.#leftByTab = false;
    if (isStale || this.matchScoreService.needUpdateList) {
      void this.reload();
      return;
    }
    this.#markFollows(this.list.rows());
  }

  async #load(page: number, filter: MatchListFilter, isNewest: () => boolean): Promise<ListPage<Row, MatchListFilter> & DayAnswer> {
    // Renewed the next morning, the latest day is another one.
    const isLatest = page === 1 && filter === this.list.loadedChoice() && filter.date === this.#latest;
    const asked = isLatest ? { ...filter, date: '' } : filter;
    const loaded = isGame(filter.game, FOLLOWED) ? await this.#followedMatches() : await this.#matchesOfDay(page, asked);
    // After a failure the old rows are as old as before.
    if (page === 1 && isNewest()) {
      this.#reloadedAt = this.#scoresAt = Date.now();
      this.matchScoreService.needUpdateList = false;
      if (loaded.choice) this.#latest = loaded.choice.date;
    }
    return loaded;
  }

  async #matchesOfDay(page: number, filter: MatchListFilter): Promise<ListPage<Row, MatchListFilter> & DayAnswer> {
    // The pages of a list go by the same follows, or the order would change between them.
    if (page === 1) this.#follows = await this.#followsOnTop();
    const { ids } = this.#follows;
    const answer = await this.matchScoreService.getMatchListByDate<Row>(this.raceType, filter, ids, page, PAGE_SIZE);
    const { date, dateArr, totalPage = 0 } = answer;
    const received = sportsData(answer)?.matchList;
    if (!Array.isArray(received) && sportsOutcome(answer) === 'ok') throw answer;
    const rows = this.#prepared(received ?? [], this.#follows, page === 1 ? [] : this.list.rows());
    return { rows, hasNext: page < totalPage, date, dateArr, ...(!filter.date && date && { choice: { ...filter, date } }) };
  }

  /** Followed matches stand first, if the user wants it so. Without an answer those count that have a star on screen. */
  async #followsOnTop(): Promise<Follows> {
    if (!this.setting.stickFocusMatches || !this.#loginCache.isLogin()) return NO_FOLLOWS;
    try {
      return followsOf(await this.matchScoreService.queryUserFollowMatchIds(1, this.raceType, FOLLOWS));
    } catch {
      return { ids: this.list.rows().flatMap(({ isFollow, qtMatchId }) => (isFollow && qtMatchId) || []), notes: {} };
    }
  }

  async #followedMatches(): Promise<ListPage<Row, MatchListFilter>> {
    const askedAt = Date.now();
    const follows = followsOf(accepted(await this.matchScoreService.queryUserFollowMatchIds(1, this.raceType, FOLLOWS, true)));
    const { ids } = follows;
    const answer = ids.length ? sportsData(await this.matchScoreService.getMatchListById<Row>(ids, this.raceType)) : undefined;
    const rows = Object.entries(answer?.matchListMap ?? {}).flatMap(([date, matches]) => {
      const day = DateUtil.parseDateStr(date);
      return matches.map(match => ({ ...match, day }));
    });
    const isLeft = ({ matchId }: Row): boolean => {
      const star = this.#stars.get(matchId);
      return !!star && !star.isFollow && star.at >= askedAt;
    };
    return { rows: this.#prepared(rows, follows).filter(row => !isLeft(row)), hasNext: false };
  }

  /** Rows as they are shown, without those that are listed already: the order may have moved between two pages. */
  #prepared(received: readonly Row[], follows: Follows, listed: readonly Row[] = []): Row[] {
    const { ids, notes } = follows;
    const known = new Set(listed.map(row => row.matchId));
    const followed = new Set(ids.map(String));
    // Where they weren't asked for, the stars on screen stand until the rows are marked.
    const starred = new Set(follows === NO_FOLLOWS ? this.list.rows().flatMap(row => (row.isFollow ? row.matchId : [])) : []);
    const withMedia = this.matchListUtilsService.knownMedia(this.raceType);
    const rows = received
      .filter(row => row?.matchId && !known.has(row.matchId) && known.add(row.matchId))
      .map(row => withMedia({ ...row, ...noteOf(row, notes), isFollow: followed.has(String(row.qtMatchId)) || starred.has(row.matchId) }));
    void this.#mark(() => this.matchListUtilsService.queryVideoAndCartoonInfo(rows, this.raceType));
    this.#markFollows(rows);
    return rows;
  }

  /** Without its star a match has no goal alerts: what fails here is asked for again with the live scores. */
  #markFollows(rows: readonly Row[]): void {
    void this.#mark(() =>
      this.matchListUtilsService.queryFollowStatusAndTjNumber(rows, this.raceType).catch((error: unknown) => {
        this.#lacksFollows ||= isLost(error);
        throw error;
      }),
    );
  }

  /** Marks come when they come, and rows do without those that fail. What comes together is drawn together. */
  async #mark(ask: () => Promise<RowChange>): Promise<void> {
    await wait(ROWS_DRAWN_MS);
    const askedAt = Date.now();
    // A star that was tapped meanwhile is newer than the answer.
    const wasTapped = (id: Id): boolean => (this.#stars.get(id)?.at ?? 0) >= askedAt;
    try {
      const change = await ask();
      this.#marks.push(row => (wasTapped(row.matchId) ? { ...change(row), isFollow: row.isFollow } : change(row)));
    } catch (error) {
      console.error(error);
      return;
    }
    if (this.#marks.length > 1) return;
    setTimeout(() => {
      const marks = this.#marks.splice(0);
      this.list.update(row => marks.reduce((marked, change) => change(marked), row));
    }, MARKS_TOGETHER_MS);
  }

  async #refreshLive(): Promise<void> {
    // Nothing to keep up to date: the list itself is still missing.
    if (this.list.state() === 'failed') {
      if (!isGame(this.filterParams().game, FOLLOWED) || this.#loginCache.isLogin()) await this.list.refresh().catch(() => undefined);
      return;
    }
    if (this.#lacksFollows) {
      this.#lacksFollows = false;
      this.#markFollows(this.list.rows());
    }
    const head = this.list.head();
    try {
      const ids = checkLiveMatchs(this.list.rows(), this.raceType, this.#scoresAt);
      const answer = ids.length
        ? sportsData(await this.matchScoreService.queryTimelyMatchInfo(this.raceType, ids, this.shownGame()))
        : undefined;
      // The list was loaded anew meanwhile: its scores are newer, and its pairs may be turned.
      if (this.list.head() !== head) return;
      const scores = answer?.matchIdLiveMap ?? {};
      this.#scoresAt = Date.now();
      this.list.update(row => {
        const live = scores[row.matchId];
        return live ? this.withLiveScore(calm(row), live) : calm(row);
      });
    } catch (error) {
      console.error(error);
    }
  }
}

const calm = <Row extends MatchRow>(row: Row): Row => (row.isGoal ? { ...row, isGoal: false } : row);

/** Codes from an address or from storage are texts. */
function startFilter(game: Id, status?: string, issueNo?: string): MatchListFilter {
  const date = isGame(game, FOURTEEN) ? (issueNo ?? '') : '';
  return { game: Number(game), date, leagueIdList: [], asiaList: [], bigsmallList: [], statusType: status || undefined, simple: 0 };
}

function followsOf({ data }: { data?: { followInfo?: { id: Id }[]; followNote?: FollowNotes } }): Follows {
  return { ids: data?.followInfo?.map(({ id }) => id) ?? [], notes: data?.followNote ?? {} };
}

function noteOf({ qtMatchId = '' }: MatchRow, notes: FollowNotes): Pick<MatchRow, 'followId' | 'followFeatures'> | undefined {
  const { followId, followFeatures } = notes[qtMatchId] ?? {};
  if (!followId) return undefined;
  try {
    return { followId, followFeatures: followFeatures && followFeatures !== '{}' ? (JSON.parse(followFeatures) as FollowFeatures) : '' };
  } catch {
    return { followId, followFeatures: '' };
  }
}
