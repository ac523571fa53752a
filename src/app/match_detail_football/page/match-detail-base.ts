/*
 * Holds the record of one match in a signal and keeps it up to date for the page around it.
 * Loading fills in the ids and the record, then starts the live score, the follow state and the
 * media side by side; the first tab is chosen once the follow state is in. From then on polling,
 * follow taps and user changes each replace the record with an altered copy, and the status and
 * all that hangs on it are derived from there. Subclasses supply the sport and the merging of
 * their own data.
 */
import { computed, Directive, inject, Injector, input, model, type OnInit, signal, viewChild } from '@angular/core';

import { HdMatchCouponService } from '@app/activities';
import { AppConfig } from '@app/core/config/app-config';
import { sportsData, sportsOutcome } from '@app/core/http/answers';
import { NETWORK_ERROR_MSG } from '@app/core/http/api-error';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { afterAbsence } from '@app/core/screens/after-absence';
import { pollWhile } from '@app/core/screens/poll-while';
import { ShownPage, whileShown } from '@app/core/screens/shown-page';
import type { LiveScore, MatchFollowStatus } from '@app/core/sports/bt-data-service';
import { MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL, FOOTBALL, type Id, type RaceType } from '@app/core/sports/sport';
import type { DetailMatch } from '@app/live';
import { MatchListUtilsService, MatchScoreService } from '@app/matches';

import { DetailTab, tabOfLink } from './detail-tab';
import type { DetailTabHost } from './detail-tab-host';
import { FirstTab } from './first-tab';
import { HeaderMedia } from './header-media';
import type { MatchFrame } from './match-frame';
import { openMatchShare } from './share-match';

type MatchLive = LiveScore & { note?: string | null };

const BEFORE_MATCH_MS = 30_000;
const BASKETBALL_MS = 3000;
/** Nobody corrects a result later than this after the kick-off. */
const SETTLED = 150 * 60_000;

/** What the pages of a football and of a basketball match do the same way. */
@Directive()
export abstract class MatchDetailBase<M extends DetailMatch> extends ShownPage implements OnInit {
  protected readonly matchScore = inject(MatchScoreService);
  protected readonly alertService = inject(AlertService);
  protected readonly nav = inject(NavService);
  protected readonly appConfig = inject(AppConfig);
  readonly #matchList = inject(MatchListUtilsService);
  readonly #login = inject(LoginCache);
  readonly #coupon = inject(HdMatchCouponService);
  readonly #firstTab = inject(FirstTab);
  readonly #injector = inject(Injector);
  /**
   * Zero stands for no tap so far, which is earlier than any request.
   */
  #followedAt = 0;

  /**
   * A subclass field gets its value only after this constructor has run, so the constructor may
   * read it inside functions that run later, but not directly.
   */
  abstract readonly raceType: RaceType;
  private readonly frame = viewChild<Pick<MatchFrame, 'unfold'>>('frame');
  private readonly tabHost = viewChild<Pick<DetailTabHost<M>, 'chatPage' | 'toShowRoomsTab'>>('tabHost');

  // The address names these first; the record that is loaded completes the ids.
  readonly matchId = model<Id>();
  readonly qtMatchId = model<Id>();
  readonly fxId = input<Id>();
  /** Absent until it is clear which tab the page opens on. */
  readonly tab = model<DetailTab | -1>();
  /** The part of that tab. */
  readonly child = input<string>();
  /** Whose live room the page opens with. */
  readonly anchorId = input<string>();

  readonly match = signal<M | undefined>(undefined);
  readonly loadFailed = signal(false);
  readonly status = computed(() => {
    const match = this.match();
    // A 0 in either field wins: matchStatus 12 with status 0 gives 0. Otherwise matchStatus goes
    // before status, and without a record the result is 0 as well.
    return match?.matchStatus === 0 || match?.status === 0 ? 0 : (match?.matchStatus ?? match?.status ?? 0);
  });
  readonly isPlaying = computed(() => MatchStatus.matching(this.status(), this.raceType));
  /**
   * Made while the fields are still being set: those declared further down, such as headerOpacity
   * and updateFollow, do not exist yet while its constructor runs.
   */
  readonly media = new HeaderMedia(this);
  /** The strip of live rooms in the chat is unfolded. */
  readonly isShowRoomsTab = computed(() => this.tabHost()?.chatPage()?.showRoomsTab() ?? true);
  /** The league line fades out while the header folds, then the small line of the teams fades in. */
  readonly headerOpacity = signal({ hide: 0, show: 1 });

  constructor() {
    super();
    const isBefore = computed(() => MatchStatus.beforeMatch(this.status(), this.raceType));
    // A function and not a computed, because the clock is no signal and a computed would keep an
    // old result. Without a matchTime the difference is NaN, the comparison fails and the match
    // never counts as settled.
    const isSettled = (): boolean =>
      MatchStatus.matchComplete(this.status(), this.raceType) && Date.now() - Number(this.match()?.matchTime) > SETTLED;
    const begunMs = (): number => (this.raceType === BASKETBALL ? BASKETBALL_MS : this.appConfig.scoreFreq);
    // The condition yields a word instead of the record: a new score leaves it equal, and only
    // showing, hiding, loading or the step from 'coming' to 'begun' changes it.
    pollWhile(
      computed(() => this.shown() && this.match() && (isBefore() ? 'coming' : 'begun')),
      () => (isBefore() ? BEFORE_MATCH_MS : begunMs()),
      async () => {
        if (!isSettled()) await this.getRefreshData();
      },
    );
    // Asks without the isSettled test, so even an old result is fetched here.
    afterAbsence(() => this.getRefreshData());
    const { rights } = inject(RootService);
    // The key holds only the match id and the user's rights, so a new score does not alter it;
    // without a qtMatchId it is empty and nothing is offered.
    whileShown(
      // Who logs in meanwhile may win one too.
      computed(() => this.shown() && this.match()?.qtMatchId && `${this.match()?.qtMatchId} ${rights()}`),
      () => this.#offerCoupon(),
    );
    // The star belongs to the user and the record does not, so forgetting a user clears isFollow
    // and keeps the rest.
    forEachUser(() => void this.#loadFollowStatus(), {
      forget: () => this.match.update(match => match && { ...match, isFollow: false }),
      shown: this.shown,
    });
  }

  ngOnInit(): void {
    // When the address has both ids, fxId wins.
    this.qtMatchId.update(id => this.fxId() ?? id);
    // Must come before the record is loaded: a tab named by the link keeps autoSelectTab from
    // choosing another.
    this.tab.update(tabOfLink);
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
      // The record comes under one of two names, depending on the answer.
      const match = answer.leagueMatchVO ?? answer.matchDetail;
      // Throwing the answer itself sends a refusal and a lost connection down the same path, with
      // the answer at hand for the message.
      if (sportsOutcome(answer) !== 'ok' || !match) throw answer;
      // The ids are set before the follow-up requests, which read them from these signals; an id
      // missing in the record keeps the one from the address.
      this.matchId.set(match.leagueMatchId ?? match.matchId ?? this.matchId());
      this.qtMatchId.set(match.qtMatchId ?? this.qtMatchId());
      this.match.set(this.matchDataExtra(match));
    } catch (error) {
      this.loadFailed.set(true);
      void tellFailure(this.alertService, error);
      return;
    }
    void this.getRefreshData();
    // The tab waits because the number of tips can decide it. The method catches its own errors,
    // so a failed request does not keep the page without a tab.
    void this.#loadFollowStatus().then(() => this.autoSelectTab());
    void this.media.getVideoAndCartoonInfo();
  }

  async getRefreshData(): Promise<void> {
    const id = this.matchId();
    // Possible while the address gave only the other id and the record has not arrived.
    if (id === undefined) return;
    try {
      const live = sportsData(await this.matchScore.queryTimelyMatchInfo(this.raceType, [id]))?.matchIdLiveMap?.[id];
      // The updater gets the record as it is now, not as it was when the request left, so a star
      // set meanwhile survives. Without an entry for this id the old score stays.
      if (live) this.match.update(match => match && this.dealRefreshData(match, live));
    } catch (error) {
      // Only logged: the score on the page stays, and a message at each failed turn of the poll
      // would disturb.
      console.warn('live score', error);
    }
  }

  /** Staying on a match that has not begun may bring a coupon. */
  #offerCoupon(): () => void {
    // Subscribed before enterMatch, so a confirmation that comes out of that call already finds
    // its listener.
    const use = this.#coupon.succConfirmSubject.subscribe(() => {
      void this.nav.push('ExpertListTabPage', { qiuFlag: this.raceType, tab: 1, type: 1 });
    });
    this.#coupon.enterMatch(this.match()?.qtMatchId ?? '', this.status(), this.raceType);
    // The returned function undoes both steps; without it the subscription would outlive the visit
    // and open the expert page from elsewhere.
    return () => {
      this.#coupon.leaveMatch();
      use.unsubscribe();
    };
  }

  // Follow state and tips

  async #loadFollowStatus(): Promise<void> {
    const id = this.qtMatchId();
    // Taken before the request leaves, since the answer can only know of taps up to then.
    const askedAt = Date.now();
    let status: MatchFollowStatus | undefined;
    try {
      if (id !== undefined) status = (await this.#matchList.getFollowStatusAndTjNumber([id], this.raceType, true)).data?.[id];
    } catch (error) {
      console.warn('follow status', error);
    }
    // A failed request or a missing entry counts as not followed and without tips.
    const { isFollow = false, tjNum = 0, videoTjNum = 0 } = status ?? {};
    // A star that was tapped meanwhile is newer than the answer.
    const wasTapped = this.#followedAt >= askedAt;
    // Asked at 1000 and followed at 1200 keeps the star of the record; followed at 900 takes the
    // one from the answer. The numbers of tips are taken over in both cases.
    this.match.update(match => match && { ...match, isFollow: wasTapped ? match.isFollow : isFollow, tjNum, videoTjNum });
  }

  readonly updateFollow = oneAtATime(async () => {
    const match = this.match();
    // A true from checkAndToLogin ends the tap here, before anything is sent.
    if (!match?.qtMatchId || this.#login.checkAndToLogin()) return;
    const isFollow = !match.isFollow;
    try {
      // Here 1 follows and 2 unfollows.
      const answer = await this.matchScore.followMatch(match.qtMatchId, isFollow ? 1 : 2, this.raceType);
      if (!answer.isSuccess) {
        // Here the code is the text to show.
        void this.alertService.msg(answer.errorCode || NETWORK_ERROR_MSG);
        return;
      }
      // Stamped only after the server agreed, so a refused tap does not outrank an answer that is
      // under way.
      this.#followedAt = Date.now();
      // The star changes after the answer and not before, so a refusal needs no way back. It is
      // written into the current record, whose score may have moved on during the request.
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
    // Setting the tab is enough to switch; a second tap on the open chat goes to its room strip
    // instead.
    if (tab !== this.tab()) this.tab.set(tab);
    else if (tab === DetailTab.chat) this.tabHost()?.toShowRoomsTab();
  }

  async autoSelectTab(): Promise<void> {
    const match = this.match();
    // Only undefined means undecided: -1, from a link to a tab that there is not, is left as it
    // is.
    if (this.tab() !== undefined || !match) return;
    // The events are passed as a function, so they are requested only if the choice comes to need
    // them.
    const tab = await this.#firstTab.of(match, this.status(), this.raceType, () => this.getEventLive());
    // The user may have chosen one meanwhile.
    if (this.tab() === undefined) this.selectTab(tab);
  }

  // The header

  unfoldHeader(): void {
    this.frame()?.unfold();
  }

  /** `hidden`: the share of the header that is folded away. */
  tabChangeProcess(hidden: number): void {
    // The two lines are never visible together: 0.25 hidden gives show 0.5 and hide 0, 0.5 gives 0
    // for both, and 0.75 gives hide 0.5 and show 0.
    this.headerOpacity.set(hidden < 0.5 ? { hide: 0, show: (0.5 - hidden) / 0.5 } : { hide: (hidden - 0.5) / 0.5, show: 0 });
  }

  toLeaguePage(): void {
    const leagueId = this.match()?.leagueId;
    void this.nav.push(this.raceType === FOOTBALL ? 'LeagueDataPage' : 'leagueBkDataPage', { leagueId }).catch(console.error);
  }
}
