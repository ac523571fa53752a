import { computed, DestroyRef, Directive, inject, Injector, type OnInit, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { HdMatchCouponService } from '@app/activities';
import { BrowserService } from '@app/core/browser/browser-service';
import { AppConfig } from '@app/core/config/app-config';
import { Events } from '@app/core/events/events';
import { sportsOutcome } from '@app/core/http/answers';
import { NETWORK_ERROR_MSG } from '@app/core/http/api-error';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { ShownPage, whileShown } from '@app/core/screens/shown-page';
import type { LiveScore, MatchFollowStatus } from '@app/core/sports/bt-data-service';
import { MatchStatus } from '@app/core/sports/match-status';
import type { Id, RaceType } from '@app/core/sports/sport';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { animationRoom, chooseRoom, type DetailMatch, isAnimation, type LiveRoom, type MatchMediaInfo } from '@app/live';
import { MatchListUtilsService, MatchScoreService } from '@app/matches';

import { DetailTab, tabOfLink } from './detail-tab';
import type { DetailTabHost } from './detail-tab-host';
import type { MatchHeader } from './header/match-header';
import { openRoomList } from './room-list';
import { openMatchShare } from './share-match';

type MatchLive = LiveScore & { note?: string | null };

interface Standing {
  teamStandingMap?: Record<string, { attack?: unknown } | undefined>;
  homeTeamStVo?: unknown;
  awayTeamStVo?: unknown;
}

/** What the page's header shows: the match, its animation, or the video of a live room. */
export const HeaderType = { match: 1, animation: 4, video: 5 } as const;
export type HeaderType = (typeof HeaderType)[keyof typeof HeaderType];

const BEFORE_MATCH = 30_000;
const BASKETBALL = 3000;
/** Nobody corrects a result later than this after the kick-off. */
const SETTLED = 150 * 60_000;
const MEDIA_START = 1500;

/** What the pages of a football and of a basketball match do the same way. */
@Directive()
export abstract class MatchDetailBase<M extends DetailMatch> extends ShownPage implements OnInit {
  protected readonly matchScore = inject(MatchScoreService);
  protected readonly alertService = inject(AlertService);
  protected readonly nav = inject(NavService);
  protected readonly appConfig = inject(AppConfig);
  readonly #matchList = inject(MatchListUtilsService);
  readonly #browser = inject(BrowserService);
  readonly #login = inject(LoginCache);
  readonly #start = inject(AppStartConfirm);
  readonly #events = inject(Events);
  readonly #coupon = inject(HdMatchCouponService);
  readonly #injector = inject(Injector);
  readonly #params = inject(ActivatedRoute).snapshot.paramMap;
  readonly #anchorId = this.#params.get('anchorId');

  abstract readonly raceType: RaceType;
  /** `match-header` and what the tabs hold, in the page's template. */
  protected readonly header = viewChild<Pick<MatchHeader, 'scrollTabArea'>>('header');
  protected readonly tabHost = viewChild<Pick<DetailTabHost<M>, 'chatPage' | 'toShowRoomsTab'>>('tabHost');
  protected readonly HeaderType = HeaderType;
  /** The strip of live rooms in the chat is unfolded. */
  protected readonly isShowRoomsTab = computed(() => this.tabHost()?.chatPage()?.showRoomsTab() ?? true);

  readonly matchId = signal<Id | undefined>(this.#params.get('matchId') ?? undefined);
  readonly qtMatchId = signal<Id | undefined>(this.#params.get('fxId') ?? this.#params.get('qtMatchId') ?? undefined);
  /** Absent until it is clear which tab the page opens on. */
  readonly tab = signal(tabOfLink(this.#params.get('tab')));
  readonly match = signal<M | undefined>(undefined);
  readonly loadFailed = signal(false);
  readonly status = computed(() => {
    const match = this.match();
    return match?.matchStatus === 0 || match?.status === 0 ? 0 : (match?.matchStatus ?? match?.status ?? 0);
  });
  readonly isPlaying = computed(() => MatchStatus.matching(this.status(), this.raceType));

  readonly videoAndCartoon = signal<MatchMediaInfo | undefined>(undefined);
  /** The animation's room comes first when there is one. */
  readonly videoRoomList = signal<readonly LiveRoom[]>([]);
  /** Absent until the rooms are known. */
  readonly selectedLive = signal<LiveRoom | undefined>(undefined);
  readonly headerType = signal<HeaderType>(HeaderType.match);
  /** The league line fades out while the header folds, then the small line of the teams fades in. */
  readonly headerOpacity = signal({ hide: 0, show: 1 });
  readonly showLiveMenu = signal(false);

  #mediaStart?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    const refreshing = computed(() => this.shown() && this.match() !== undefined);
    whileShown(refreshing, () => this.#refreshTask());
    whileShown(this.shown, () => {
      const cancel = this.#events.subscribe('cancel-play', () => this.closeAllMedia());
      return () => {
        cancel.unsubscribe();
        this.#leave();
      };
    });
    whileShown(
      computed(() => this.shown() && this.match()?.qtMatchId),
      () => this.#offerCoupon(),
    );
    forEachUser(() => void this.#loadFollowStatus(), { shown: this.shown });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#mediaStart));
  }

  ngOnInit(): void {
    void this.getMatchData();
  }

  /** Completes the record when it arrives. */
  protected abstract matchDataExtra(match: M): M;
  /** The record with the live score in it. */
  protected abstract dealRefreshData(match: M, live: MatchLive): M;
  /** Whether the match has events to show. */
  protected abstract getEventLive(): Promise<boolean>;

  // The match

  async getMatchData(): Promise<void> {
    this.loadFailed.set(false);
    try {
      const answer = await this.matchScore.queryMatchInfoById<{ leagueMatchVO?: M; matchDetail?: M }>(
        this.raceType,
        this.matchId(),
        this.qtMatchId(),
      );
      const match = answer.leagueMatchVO ?? answer.matchDetail;
      if (sportsOutcome(answer) !== 'ok' || !match) throw answer;
      this.matchId.set(match.leagueMatchId ?? match.matchId ?? this.matchId());
      this.qtMatchId.set(match.qtMatchId ?? this.qtMatchId());
      this.match.set(this.matchDataExtra(match));
    } catch (error) {
      this.loadFailed.set(true);
      void tellFailure(this.alertService, error);
      return;
    }
    void this.getRefreshData();
    void this.#loadFollowStatus().then(() => this.autoSelectTab());
    void this.getVideoAndCartoonInfo();
  }

  async getRefreshData(): Promise<void> {
    const id = this.matchId();
    if (id === undefined) return;
    try {
      const answer = await this.matchScore.queryTimelyMatchInfo(this.raceType, [id]);
      const live = answer.matchIdLiveMap?.[id];
      if (sportsOutcome(answer) === 'ok' && live) this.match.update(match => match && this.dealRefreshData(match, live));
    } catch (error) {
      console.warn('live score', error);
    }
  }

  #refreshTask(): () => void {
    const isBefore = (): boolean => MatchStatus.beforeMatch(this.status(), this.raceType);
    const inPlay = this.raceType === 2 ? BASKETBALL : this.appConfig.scoreFreq;
    let interval = isBefore() ? BEFORE_MATCH : inPlay;
    let busy = false;
    const tick = async (): Promise<void> => {
      if (interval === BEFORE_MATCH && this.isPlaying()) {
        clearInterval(timer);
        interval = inPlay;
        timer = setInterval(() => void tick(), interval);
      } else if (MatchStatus.matchComplete(this.status(), this.raceType) && Date.now() - Number(this.match()?.matchTime) > SETTLED) {
        clearInterval(timer);
      } else if (!busy) {
        busy = true;
        await this.getRefreshData();
        busy = false;
      }
    };
    let timer = setInterval(() => void tick(), interval);
    return () => clearInterval(timer);
  }

  /** Staying on a match that has not begun may bring a coupon. */
  #offerCoupon(): () => void {
    const use = this.#coupon.succConfirmSubject.subscribe(() => {
      void this.nav.push('ExpertListTabPage', { qiuFlag: this.raceType, tab: 1, type: 1 });
    });
    this.#coupon.enterMatch(this.match()?.qtMatchId ?? '', this.status(), this.raceType);
    return () => {
      this.#coupon.leaveMatch();
      use.unsubscribe();
    };
  }

  // Follow state and tips

  async #loadFollowStatus(): Promise<void> {
    const id = this.qtMatchId();
    let status: MatchFollowStatus | undefined;
    try {
      if (id !== undefined) status = (await this.#matchList.getFollowStatusAndTjNumber([id], this.raceType, true)).data?.[id];
    } catch (error) {
      console.warn('follow status', error);
    }
    const { isFollow = false, tjNum = 0, videoTjNum = 0 } = status ?? {};
    this.match.update(match => match && { ...match, isFollow, tjNum, videoTjNum });
  }

  readonly updateFollow = oneAtATime(async () => {
    const match = this.match();
    if (!match?.qtMatchId || this.#login.checkAndToLogin()) return;
    const isFollow = !match.isFollow;
    try {
      const answer = await this.matchScore.followMatch(match.qtMatchId, isFollow ? 1 : 2, this.raceType);
      if (!answer.isSuccess) {
        // Here the code is the text to show.
        void this.alertService.msg(answer.errorCode || NETWORK_ERROR_MSG);
        return;
      }
      this.match.update(now => now && { ...now, isFollow });
      this.matchScore.needUpdateList = true;
    } catch (error) {
      void tellFailure(this.alertService, error);
    }
  });

  async showShareDialog(): Promise<void> {
    const match = this.match();
    if (match) await openMatchShare(this.#injector, this.raceType, match, this.tab());
  }

  // The tabs

  selectTab(tab: DetailTab): void {
    if (tab !== this.tab()) this.tab.set(tab);
    else if (tab === DetailTab.chat) this.tabHost()?.toShowRoomsTab();
  }

  async autoSelectTab(): Promise<void> {
    if (this.tab() !== undefined) return;
    const tab = await this.#firstTab();
    // The user may have chosen one meanwhile.
    if (this.tab() === undefined) this.selectTab(tab);
  }

  async #firstTab(): Promise<DetailTab> {
    if (this.isPlaying()) return DetailTab.chat;
    const isOver = MatchStatus.matchComplete(this.status(), this.raceType);
    if (isOver && ((await this.getEventLive()) || (await this.getStangingData()))) return DetailTab.event;
    const { tjNum, videoTjNum } = this.match() ?? {};
    return tjNum || videoTjNum ? DetailTab.article : DetailTab.analyze;
  }

  /** Whether the match has technical statistics. */
  async getStangingData(): Promise<boolean> {
    const [id, match] = [this.matchId(), this.match()];
    if (id === undefined || !match) return false;
    try {
      const answer = await this.matchScore.queryMatchStanging<Standing>(id, this.raceType);
      if (sportsOutcome(answer) !== 'ok') return false;
      const teams = [match.homeTeamId ?? match.homeId, match.awayTeamId ?? match.awayId];
      const standings = teams.flatMap(team => answer.teamStandingMap?.[team ?? ''] ?? []);
      return standings.length ? standings.some(({ attack }) => !!attack) : !!(answer.homeTeamStVo || answer.awayTeamStVo);
    } catch (error) {
      console.warn('match standing', error);
      return false;
    }
  }

  // Video, animation and live rooms

  async getVideoAndCartoonInfo(): Promise<void> {
    const id = this.matchId();
    if (id === undefined) return;
    try {
      const answer = await this.#matchList.getVideoAndCartoonInfoWithIds<{ data?: Record<string, MatchMediaInfo | undefined> }>(
        [id],
        this.raceType,
        true,
      );
      if (sportsOutcome(answer) === 'ok') this.videoAndCartoon.set(answer.data?.[id]);
    } catch (error) {
      // The chat waits for a room: it gets that of the match.
      console.warn('match media', error);
    }
    await this.getVideoList();
    clearTimeout(this.#mediaStart);
    this.#mediaStart = setTimeout(() => {
      if (this.shown()) this.checkAutoStartMedia();
    }, MEDIA_START);
  }

  /** Also asked for when a stream fails: the anchor may have left. */
  async getVideoList(): Promise<void> {
    const id = this.matchId();
    if (id === undefined) return;
    let rooms = this.videoRoomList().filter(room => !isAnimation(room));
    try {
      const answer = await this.matchScore.queryMatchLiveRooms<{ list?: LiveRoom[] }>(id, this.raceType);
      if (answer.isSuccess) rooms = answer.list ?? [];
    } catch (error) {
      console.warn('live rooms', error);
    }
    if (this.videoAndCartoon()?.is_cartoon) {
      rooms = [this.videoRoomList().find(isAnimation) ?? animationRoom(), ...rooms];
      void this.getCartoonLiveCount(id);
    }
    this.videoRoomList.set(rooms);
    this.selectedLive.update(chosen => chooseRoom(rooms, chosen, this.#anchorId));
  }

  async getCartoonLiveCount(id: Id): Promise<void> {
    try {
      const answer = await this.matchScore.getChatroomOnlineCountApi(id, this.raceType);
      if (sportsOutcome(answer) !== 'ok') return;
      this.videoRoomList.update(rooms => rooms.map(room => (isAnimation(room) ? animationRoom(answer.online) : room)));
    } catch (error) {
      console.warn('people in the chat', error);
    }
  }

  checkAutoStartMedia(): void {
    if (!this.isPlaying() && !this.#anchorId) return;
    const media = this.videoAndCartoon();
    const room = this.selectedLive();
    // The animation's room has no stream to play.
    if (media?.is_video && !media.is_external && room?.roomId && !isAnimation(room)) this.startVideo();
    else if (room?.roomId) this.startLive();
  }

  startLive(): void {
    if (isAnimation(this.selectedLive())) this.changeHeaderType(HeaderType.animation);
    else this.startVideo();
  }

  startVideo(): void {
    const media = this.videoAndCartoon();
    if (media?.is_external) this.#browser.openUrlWithSystem(media.webUrl ?? '');
    else this.changeHeaderType(HeaderType.video);
  }

  closeAllMedia(): void {
    this.changeHeaderType(HeaderType.match);
    this.showLiveMenu.set(false);
  }

  changeHeaderType(type: HeaderType): void {
    this.header()?.scrollTabArea()?.recoverHeight();
    this.headerType.set(type);
    this.#start.mediadPlaying = type !== HeaderType.match;
  }

  async showRoomList(): Promise<void> {
    const room = await openRoomList(this.alertService, this.videoRoomList(), this.selectedLive());
    if (room) this.choseLive(room);
  }

  /** From the list of rooms, or from the chat. A room that plays goes on. */
  choseLive(room: LiveRoom): void {
    const isOther = String(room.roomId) !== String(this.selectedLive()?.roomId);
    if (isOther) this.selectedLive.set(room);
    if (isOther || this.headerType() === HeaderType.match) this.startLive();
  }

  #leave(): void {
    clearTimeout(this.#mediaStart);
    this.closeAllMedia();
  }

  // The header

  /** `hidden`: the share of the header that is folded away. */
  tabChangeProcess(hidden: number): void {
    this.headerOpacity.set(hidden < 0.5 ? { hide: 0, show: (0.5 - hidden) / 0.5 } : { hide: (hidden - 0.5) / 0.5, show: 0 });
  }

  toLeaguePage(): void {
    const leagueId = this.match()?.leagueId;
    void this.nav.push(this.raceType === 1 ? 'LeagueDataPage' : 'leagueBkDataPage', { leagueId }).catch(console.error);
  }

  showMenu(): void {
    this.showLiveMenu.set(true);
  }
  closeLiveMenu(): void {
    this.showLiveMenu.set(false);
  }
}
