/*
 * Loads and shows the written information on a match: an insider's report, articles, clues,
 * injuries and a reading for members. doRefresh and #unlocked both go through #load, which first
 * settles who may read and then asks for the rest; #getInfomationList merges each answer into
 * `info`, from which the teams and the empty state are computed. #run numbers these requests, so
 * that an older one stops once a newer has begun. A change of user, a bought membership or the end
 * of the match loads again by way of #unlocked.
 */
import { Component, computed, DestroyRef, effect, inject, input, type OnInit, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { wait } from '@app/core/dates/wait';
import { isYes } from '@app/core/http/typed-fields';
import type { LoadState as State } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { untilShown } from '@app/core/screens/until-shown';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { MatchDetailService } from '@app/matches';
import { Icon } from '@app/ui/icon/icon';
import { ListState } from '@app/ui/lists/list-state';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { BrokeNewsItem } from './broke-news';
import { BrokeNewsService } from './broke-news-service';
import { MemberOffer } from '../membership/member-offer';
import { InjuryReport } from './injury-report';
import { InsiderNews } from './insider-news';
import { type IntelligenceAnswer, type MatchArticleItem, type MatchInFocus, NO_INTELLIGENCE, withAnswer } from './intelligence';
import { MatchArticles } from './match-articles';
import { SelectedNews } from './selected-news';

const LOCK_KEYS = { 1: 'zqbs-qingbao-dyhy', 2: 'lqbs-qingbao-dyhy' };
const CLUES = [
  { kind: 1, name: '有利', color: 'red' },
  { kind: 0, name: '中立', color: 'green' },
  { kind: 2, name: '不利', color: 'blue' },
] as const;

/** What is known of a match beyond its figures. Part of it is for members until the match is over. */
@Component({
  selector: 'match-information',
  imports: [
    IonContent,
    IonRefresher,
    VmoxRefresherContentComponent,
    NavPushDirective,
    RfcDirective,
    Icon,
    ListState,
    TeamLogo,
    InsiderNews,
    InjuryReport,
    MatchArticles,
    SelectedNews,
  ],
  providers: [MemberOffer],
  templateUrl: './match-information.html',
  styleUrl: './match-information.css',
})
export class MatchInformation implements OnInit {
  readonly #matchDetail = inject(MatchDetailService);
  readonly #brokeNews = inject(BrokeNewsService);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #alertService = inject(AlertService);
  readonly #destroy = inject(DestroyRef);
  protected readonly offer = inject(MemberOffer);
  protected readonly showVip = inject(AppConfig).showVip;

  readonly match = input.required<MatchInFocus>();

  /**
   * Also true for everyone once the match is over, so it means that reading is open, not that the
   * user has paid.
   */
  protected readonly isMembers = signal(false);
  protected readonly showRead = signal(false);
  protected readonly brokeNews = signal<BrokeNewsItem | undefined>(undefined);
  protected readonly articleList = signal<readonly MatchArticleItem[]>([]);
  protected readonly info = signal(NO_INTELLIGENCE);
  /**
   * 0 means that no load has begun yet; afterwards it is the number of the latest one.
   */
  #run = 0;
  readonly #state = signal<'waiting' | 'loaded' | 'failed'>('waiting');

  protected readonly clues = CLUES;
  protected readonly lockKey = computed(() => LOCK_KEYS[this.match().sport]);
  /** Football names the home team first, basketball the guests. */
  protected readonly teams = computed(() => {
    const [{ home, away, sport }, info] = [this.match(), this.info()];
    const teams = [
      { ...home, ...info.home },
      { ...away, ...info.away },
    ];
    // `reverse` works in place; the array was made in this computation, so no shared list is
    // turned round.
    return sport === FOOTBALL ? teams : teams.reverse();
  });
  protected readonly hasInjuries = computed(
    () => this.teams().some(({ injuries }) => injuries.length > 0) || this.info().injuryAnalysis.length > 0,
  );
  protected readonly hasAnalysis = computed(() => this.teams().some(({ analysis }) => analysis.length > 0));
  readonly #isEmpty = computed(() => {
    const { hasClues, matchForecast, news } = this.info();
    const lists = [matchForecast, news, this.articleList()];
    return !this.brokeNews() && !hasClues && !this.hasInjuries() && !this.hasAnalysis() && lists.every(list => list.length === 0);
  });
  /** Stands for the whole tab while it has nothing to show. */
  protected readonly empty = {
    state: computed((): State => {
      // What is already there wins over the state: after a failed reload the old content stays in
      // view instead of the failure.
      if (!this.#isEmpty()) return 'rows';
      return this.#state() === 'loaded' ? 'empty' : this.#state() === 'failed' ? 'failed' : 'waiting';
    }),
    refresh: () => this.doRefresh(),
  };

  constructor() {
    forEachUser(() => this.#unlocked(), { forget: () => this.brokeNews.set(undefined) });
    // The record may learn of a membership later than its buyer. At first everything is loaded anyway.
    this.offer.whenMember(() =>
      untracked(() => {
        // Nothing to do before the first load, which reads the membership itself, or when reading
        // is open already.
        if (this.#run && !this.isMembers()) void this.#unlocked();
      }),
    );
    // Match records may change often; through this boolean the effect runs again only when isOver
    // itself flips.
    const isOver = computed(() => this.match().isOver);
    // At first, and at the end of the match: from then on everyone may read everything.
    effect(() => {
      isOver();
      // Without untracked, signals read on the way, such as the match, would become dependencies
      // of the effect, and their changes would load again.
      untracked(() => void (this.#run ? this.#unlocked() : this.doRefresh()));
    });
  }

  ngOnInit(): void {
    void this.#queryPlanByMatchId();
  }

  protected async doRefresh(pull?: Event): Promise<void> {
    // Basketball's articles come anew with a pull.
    if (pull && this.match().sport === BASKETBALL) void this.#queryPlanByMatchId();
    // The failure is told and ends here, so that complete() still closes the refresher.
    await this.#load().catch((error: unknown) => tellFailure(this.#alertService, error));
    await (pull?.target as HTMLIonRefresherElement | undefined)?.complete();
  }

  /** What a membership or the end of the match opens. */
  #unlocked(): Promise<void> {
    return untilShown(async () => {
      if (this.#destroy.destroyed) return true;
      await this.#load();
      // False just when reading is open and showRead promises one but the forecast is still empty,
      // which is when a further try makes sense. A destroyed component answers true at once and
      // loads nothing.
      return !this.isMembers() || !this.showRead() || this.info().matchForecast.length > 0;
    });
  }

  async #load(): Promise<void> {
    // Set before the requests, so the template knows who may read while they run. A match that is
    // over needs no login.
    this.isMembers.set(this.match().isOver || (this.#login.isLogin() && this.#root.isVipNow() > 0));
    void this.offer.queryVipPrice();
    void this.#queryBrokeNews();
    // The other two run on their own; this one alone decides when a load ends and whether it
    // failed.
    await this.#getInfomationList();
  }

  async #getInfomationList(): Promise<void> {
    const { matchId, status, sport } = this.match();
    // Counted up before the wait: when run 2 starts within 300 ms, run 1 ends without a request.
    // If it comes later, the check after the answer drops the older result.
    const run = ++this.#run;
    // What was asked for earlier knows less.
    const isOvertaken = (): boolean => this.#destroy.destroyed || run !== this.#run;
    // After 'loaded' the state stays, so a reload doesn't return to waiting.
    if (this.#state() === 'failed') this.#state.set('waiting');
    // What the page opens with goes first.
    await wait(300);
    if (isOvertaken()) return;
    try {
      const { isSuccess, info, showInfo } = await this.#matchDetail.getMatchInfomationList<IntelligenceAnswer>(matchId, status, sport);
      if (isOvertaken()) return;
      if (isSuccess && info) this.info.update(known => withAnswer(known, info));
      if (showInfo) this.showRead.set(isYes(showInfo.showRead));
      this.#state.set('loaded');
    } catch (error) {
      if (isOvertaken()) return;
      // A refusal tells it too.
      const { showInfo } = error as Partial<IntelligenceAnswer>;
      if (showInfo) this.showRead.set(isYes(showInfo.showRead));
      this.#state.set('failed');
      // Passed on so that doRefresh can tell the user.
      throw error;
    }
  }

  async #queryBrokeNews(): Promise<void> {
    const { sport, qtMatchId } = this.match();
    const answer = await this.#brokeNews.queryBrokeNewsByFxId(sport, qtMatchId).catch(() => undefined);
    // A failed or refused request counts as no report and removes the one shown before. With
    // showVip false, a report with showInfo 1 is dropped too.
    const news = answer?.isSuccess ? (answer.data ?? undefined) : undefined;
    // Without memberships only what everyone may read.
    this.brokeNews.set(this.showVip || news?.showInfo === 0 ? news : undefined);
  }

  async #queryPlanByMatchId(): Promise<void> {
    const { sport, qtMatchId } = this.match();
    try {
      const { list } = await this.#matchDetail.getArticleListForMatchDetail<MatchArticleItem>(sport, qtMatchId);
      this.articleList.set(list ?? []);
    } catch (error) {
      console.error(error);
    }
  }
}
