/*
 * Shows an expert with his figures and up to three tabs of what he publishes. `loaded` fetches him
 * by `expertId` and fills gaps with further requests; the tabs, plays and first tab are derived
 * from that info. An effect then loads the list of the tab that is open. Following someone writes
 * into `loaded`, and a change of user or a return after an absence renews what has already been
 * asked for. Video experts are passed on to a page of their own.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { AppConfig } from '@app/core/config/app-config';
import { EXPERT_FIELDS, type ExpertInfo } from '@app/core/experts/expert-info';
import { ExpertService } from '@app/core/experts/expert-service';
import { withTypes } from '@app/core/http/typed-fields';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { wholePercent } from '@app/core/texts/whole-percent';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { InterpretationListComponent, type JieduListItem, ReplayService, TjInterpretationService } from '@app/interpretations';
import { hasMore, type PlanInfo, PlanListComponent } from '@app/tips';
import { CommentScoreComponent } from '@app/ui/experts/comment-score';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { StrengthIconComponent } from '@app/ui/experts/strength-icon';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { Tabs } from '@app/ui/strips/tabs';

import { PrivatePush } from './private-push';
import { playOf, tipPlays } from './tip-plays';

/** Sells interpretations; all others sell tips. */
const EXPERT = 4;
const VIDEO_EXPERT = 14;
/**
 * This and `WRITINGS` are values of the `tab` input that choose the first tab; others are ignored
 * by `#firstTab`.
 */
const PRIVATE_PUSH = 'privatePlan';
const WRITINGS = 'jiedu';
const DAYS = 30;
/** Finished or not. */
const ALL = 10;
/**
 * Positions in `tabs`, so the order there has to match.
 */
const [INTERPRETATIONS, TIPS, PUSHES] = [0, 1, 2];

/** An expert: who he is, how he does, and what he publishes. */
@Component({
  selector: 'page-expert-home',
  imports: [
    EmptyBlock,
    CommentScoreComponent,
    Icon,
    InterpretationListComponent,
    IonContent,
    IonHeader,
    LevelIcon,
    ListEnd,
    ListState,
    NavPushDirective,
    PageBar,
    PlanListComponent,
    PrivatePush,
    StrengthIconComponent,
    Tabs,
    UserIconComponent,
  ],
  templateUrl: './expert-home-page.html',
  styleUrl: './expert-home-page.css',
})
export class ExpertHomePage {
  readonly #experts = inject(ExpertService);
  readonly #users = inject(UserCenterService);
  readonly #interpretations = inject(TjInterpretationService);
  readonly #replays = inject(ReplayService);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #config = inject(AppConfig);

  /** The member id, or his id in the other product of the house followed by "v". */
  readonly expertId = input.required<string>();
  readonly tab = input<string>();
  /** The play whose tips are shown first. */
  readonly gameId = input<string>();

  /**
   * A second `expertId` can arrive while the first is loading; `isNewest` tells `#load` whether
   * its answer is still wanted.
   */
  protected readonly loaded = new LatestAnswer(
    this.expertId,
    (id, isNewest) => this.#load(id, isNewest),
    error => this.#tell(error),
  );
  protected readonly info = this.loaded.value;
  /**
   * The first test is needed: with neither an info nor a user, two undefined ids would count as
   * equal.
   */
  protected readonly isMine = computed(() => !!this.info() && this.info()?.memberId === this.#root.userInfo?.id);
  protected readonly rate = computed(() => wholePercent(this.info()?.d30WinRatio ?? 0));
  /** Nobody orders his own pushes. Who has ordered some comes for them, also when the expert takes no more orders. */
  readonly #hasPushes = computed(() => !this.isMine() && (this.info()?.baoyue || this.tab() === PRIVATE_PUSH));
  /**
   * The pushes come last, so that leaving them out does not move the other two.
   */
  protected readonly tabs = computed(() => ['解读', '推荐', ...(this.#hasPushes() ? ['私推'] : [])]);
  /**
   * `#firstTab` reads signals as well, so this can be computed again for the same expert;
   * comparing the source is what keeps the chosen tab. Before the info arrives the source is
   * undefined, and the first member id then replaces that early value with one that knows his
   * level.
   */
  protected readonly current = linkedSignal<number | undefined, number>({
    source: () => this.info()?.memberId,
    // The one he has chosen stays while the expert does.
    computation: (expert, before) => (before && before.source === expert ? before.value : this.#firstTab()),
  });

  readonly #sport = computed(() => this.info()?.qiuFlag);
  protected readonly plays = computed(() => tipPlays(this.#sport(), this.#config.asiaDesc));
  /**
   * A tap can change it; it goes back to the play of `gameId` when the plays or that input change.
   */
  protected readonly play = linkedSignal(() => playOf(this.plays(), this.gameId()));
  protected readonly interpretations = new PagedList<JieduListItem>(async page => {
    const { list: rows = [] } = await this.#replays.queryExpertHomeInter(page, this.info()?.memberId ?? '');
    // The end is known only by an empty page: after the last one with rows, one more is requested.
    return { rows, hasNext: rows.length > 0 };
  });
  protected readonly tips = new PagedList<PlanInfo, number>(
    async (page, gameType) => {
      // Expert and sport are read at the time of the request, so the info has to be there before
      // the first page; the effect below sees to that.
      const { memberId: exportId, qiuFlag: raceTypeId } = this.info() ?? {};
      const answer = await this.#users.queryExpertHomePlan<PlanInfo>(
        { exportId, raceTypeId, gameType, dateIndex: DAYS, searchIndex: ALL },
        page,
      );
      return { rows: answer.page?.dataList ?? [], hasNext: hasMore(answer.page ?? {}) };
    },
    { empties: true },
  );

  constructor() {
    // Each tab loads when it is first looked at.
    effect(() => {
      // Read before the early return, so that a change to any of them runs the effect again.
      const [expert, tab, play] = [this.info()?.memberId, this.current(), this.plays()[this.play()]?.code];
      // Nothing to list until the expert is known, nor for level 0.
      if (!expert || this.info()?.level === 0) return;
      // The states of the lists are read here but must not trigger the effect, which changes them
      // itself.
      untracked(() => {
        // Loads once; coming back to the tab finds a state other than "waiting".
        if (tab === INTERPRETATIONS && this.interpretations.state() === 'waiting') this.#show(this.interpretations.first());
        // Loads when the play differs from the one in the list, so switching plays asks again and
        // returning to the tab does not.
        if (tab === TIPS && play && this.tips.choice() !== play) this.#show(this.tips.first(play));
      });
    });
    // What he sells goes by the clock, and by who is asking.
    const renew = (): void => {
      for (const part of [this.loaded, this.interpretations, this.tips])
        if (part.loading() || part.state() !== 'waiting') part.refresh().catch(console.error);
    };
    forEachUser(renew, {
      forget: () => {
        const info = this.info();
        // Only the follow belongs to the old user. Clearing it also keeps `#complete` from falling
        // back on it when its own request fails.
        if (info) this.loaded.set({ ...info, attention: undefined });
      },
    });
    afterAbsence(renew);
  }

  /**
   * Ionic calls this on every entry, also when the user comes back from a page where something may
   * have changed. On the first entry there is usually no info yet, and the load already under way
   * is enough.
   */
  ionViewWillEnter(): void {
    if (this.info()) this.loaded.refresh().catch(console.error);
  }

  async #load(id: string, isNewest: () => boolean): Promise<ExpertInfo | undefined> {
    // "123v" is sent as the second argument, "123", and a plain "123" as the first.
    const info = await (id.includes('v')
      ? this.#experts.queryExpertHomeInfoFor650(undefined, id.replace('v', ''))
      : this.#experts.queryExpertHomeInfoFor650(id));
    // An answer without a member id means that there is no such expert.
    if (info.level !== VIDEO_EXPERT) return info.memberId ? this.#complete(info) : undefined;
    // His page would take the place of whichever the user has gone back to.
    if (isNewest()) await this.#nav.push('VideoExpertHome', { expertId: info.memberId }, true);
    // Leaves this page without an info, so its lists do not start loading for a video expert.
    return undefined;
  }

  /** What this answer leaves out has requests of its own. One that gets lost leaves what is on screen. */
  async #complete(info: ExpertInfo): Promise<ExpertInfo> {
    const { memberId, level } = info;
    // A function, so that a fallback takes what is on screen when the request fails, not what was
    // there when it began.
    const shown = (): ExpertInfo | undefined => this.info();
    // The three run side by side, each only where its field is missing. Each turns its own failure
    // into a fallback, since one rejection would make `Promise.all` reject and lose the info
    // already received. Without a login `attention` is false and nothing is asked.
    const [sport, attention, score] = await Promise.all([
      info.qiuFlag === undefined ? this.#users.queryExpertInfoById(memberId).then(({ expertInfo }) => expertInfo, shown) : undefined,
      info.attention ?? (this.#login.isLogin() && this.#users.isAttentionExpertNew(memberId).catch(() => shown()?.attention)),
      info.record === undefined && level !== 0 ? this.#queryScore(memberId).catch(shown) : undefined,
    ]);
    // `??` fills only what is missing: a `d30WinRatio` of 0 in the first answer stays 0 and is not
    // replaced by the score's.
    const whole = {
      ...info,
      attention,
      qiuFlag: info.qiuFlag ?? sport?.qiuFlag,
      record: info.record ?? score?.record,
      d30WinRatio: info.d30WinRatio ?? score?.d30WinRatio,
      lhcount: info.lhcount ?? score?.lhcount,
      duanType: info.duanType ?? score?.duanType,
      commentScore: info.commentScore ?? score?.commentScore,
    };
    // Applied after the merge, so that the fields from the extra requests go through it too.
    return withTypes(whole, EXPERT_FIELDS);
  }

  /**
   * The score has other names for the same figures; they are renamed here to fit the merge in
   * `#complete`.
   */
  async #queryScore(id: number): Promise<Partial<ExpertInfo>> {
    const { record, winRatio, lhCount, expertDuanType, expertCommentScore } = await this.#interpretations.queryExpertScore(id);
    return {
      record,
      d30WinRatio: winRatio,
      lhcount: lhCount,
      duanType: expertDuanType,
      commentScore: expertCommentScore?.commentScore,
    };
  }

  protected readonly follow = oneAtATime(async (): Promise<void> => {
    // The same info is used before and after the request, so the new state and the fan count start
    // from one version.
    const info = this.info();
    if (!info || this.#login.checkAndToLogin()) return;
    const attention = !info.attention;
    try {
      await this.#users.attentionExpert({ expertMemberId: String(info.memberId), attentionStatus: attention });
      const fans = info.attentionMe;
      // The count is adjusted here without asking again: 120 fans become 121 after following and
      // 119 after unfollowing. A missing count stays missing, where adding to it would give NaN.
      this.loaded.set({ ...info, attention, attentionMe: fans === undefined ? fans : fans + (attention ? 1 : -1) });
      void this.#alert.msg(attention ? '已关注' : '已取消关注', 'short');
    } catch (error) {
      this.#tell(error);
    }
  });

  /** "me" his fans, "other" whom he follows. */
  protected toFollows(tab: 'me' | 'other'): void {
    // For his own follows no `tab` is passed, and `MyFollowPage` then stays on its default.
    // `HisFollowPage` is given `zenqoId`, the kind of id it asks for.
    if (this.isMine()) void this.#nav.push('MyFollowPage', { tab: tab === 'me' ? tab : undefined });
    else void this.#nav.push('HisFollowPage', { expertId: this.info()?.zenqoId, tab });
  }

  #firstTab(): number {
    // With two tabs the length is 2 and this fails, so a wish for pushes that are not offered goes
    // on to the rules below.
    if (this.tab() === PRIVATE_PUSH && this.tabs().length > PUSHES) return PUSHES;
    // Comes before the look at `gameId`, so an explicit wish for the writings wins over a play.
    if (this.tab() === WRITINGS) return INTERPRETATIONS;
    // A play of tips; 1 only says that he sells tips.
    return this.gameId() || this.info()?.level !== EXPERT ? TIPS : INTERPRETATIONS;
  }

  /**
   * For loads that the user is waiting for: a failure is told. Renewals in the background only log
   * theirs.
   */
  #show(load: Promise<void>): void {
    load.catch((error: unknown) => this.#tell(error));
  }

  #tell(error: unknown): void {
    void tellFailure(this.#alert, error, 'short');
  }
}
