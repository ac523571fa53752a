/*
 * Loads and keeps current what is shown of one model, whose type comes in as an input. A new type
 * or a new user empties the day walk and runs doRefresh, which starts the requests for offer,
 * record and buyer count side by side, waits for the days, and then lays live scores over their
 * rows. While the page is shown, a poll repeats the score step and asks for the offer if it is
 * still missing. The walk holds the match rows, so live scores and what a purchase opened both
 * reach the page by changing or reloading its days.
 */
import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { pollWhile } from '@app/core/screens/poll-while';
import { ShownPage, whileShown } from '@app/core/screens/shown-page';
import { untilShown } from '@app/core/screens/until-shown';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { FINISHED } from '@app/core/sports/sport';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListEnd } from '@app/ui/lists/list-end';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { StartedCountPipe } from '@app/ui/pipes/started-count-pipe';
import { VipService } from '@app/vip';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';
import { isSubscribed, type ModelPrediction, type ModelRecordSummary, type ModelVipInfo } from '../catalog/model-records';
import { modelName } from '../catalog/model-types';
import { ModelRecord } from '../catalog/model-record';
import { SpecialService } from '../catalog/special-service';
import { SpecialListFooterButtonComponent } from '../purchase/special-list-footer-button';
import { DayWalk } from './day-walk';
import { SpecialMatchCardComponent } from './special-match-card';
import { openModelMatch } from './match-list-confirm';

const LIVE_MS = 15_000;
/** Members of the levels below it have all models. */
const DATA_LEVELS_END = 7;

/** One model: its record, the subscription, and what it said day by day. */
@Component({
  selector: 'page-special-list',
  imports: [
    DateFormatPipe,
    EmptyBlock,
    Icon,
    IonContent,
    IonFooter,
    IonHeader,
    ListEnd,
    ModelRecord,
    NavPushDirective,
    PageBar,
    ScrollToTopDirective,
    SpecialListFooterButtonComponent,
    SpecialMatchCardComponent,
    SpecialModelIconComponent,
    StartedCountPipe,
  ],
  templateUrl: './special-v3-list-page.html',
  styleUrl: './special-v3-list-page.css',
})
export class SpecialV3ListPage extends ShownPage {
  readonly #special = inject(SpecialService);
  readonly #sports = inject(BtDataService);
  readonly #alert = inject(AlertService);
  readonly #root = inject(RootService);
  readonly #vip = inject(VipService);

  readonly type = input<string>();
  /**
   * An empty text counts as missing too, so both end up as model '1'.
   */
  protected readonly dataType = computed(() => this.type() || '1');
  protected readonly name = computed(() => modelName(this.dataType()));

  /**
   * The type is read at each request, so the same walk serves the next model once it has been
   * cleared. The unlock info is awaited first, because daysBack is read from the service after it.
   */
  protected readonly walk = new DayWalk(
    date => this.#special.getSpecialDataList(this.dataType(), date),
    async () => {
      await this.#special.initUnlockInfo();
      return this.#special.daysBack();
    },
  );
  /** What is asked for again after a failure: the record and the offer may be missing too. */
  protected readonly whole = { state: this.walk.state, refresh: () => this.doRefresh() };
  readonly #info = signal<ModelVipInfo | undefined>(undefined);
  protected readonly subscription = computed(() => this.#info()?.modelVipInfo);
  protected readonly subscribed = computed(() => isSubscribed(this.subscription()));
  /**
   * Levels 1 to 6 count: level 6 gives true, while 0 and 7 give false, so a user at level 7 is
   * still offered the subscription.
   */
  readonly #isVip = computed(() => {
    const level = this.#root.isVipNow();
    return level > 0 && level < DATA_LEVELS_END;
  });
  /**
   * A missing answer or price counts as 0, so nothing is for sale until the offer has arrived.
   */
  protected readonly forSale = computed(() => !this.subscribed() && !this.#isVip() && (this.#info()?.config?.price ?? 0) > 0);
  protected readonly buyers = signal<number | undefined>(undefined);
  protected readonly score = signal<ModelRecordSummary | undefined>(undefined);
  protected readonly showTitle = signal(false);
  private readonly footer = viewChild(SpecialListFooterButtonComponent);

  constructor() {
    super();
    // The type is read outside untracked, which makes it the one signal that runs this again. What
    // #begin reads on its way, such as the score and the info, must not become a trigger, or each
    // answer could restart the load.
    effect(() => {
      this.dataType();
      untracked(() => {
        // Must come before #begin: doRefresh asks for a record only where none is held, so the
        // previous model's record would otherwise stay.
        this.score.set(undefined);
        void this.#begin();
      });
    });
    forEachUser(() => this.#begin(), { forget: () => this.#info.set(undefined), shown: this.shown });
    afterAbsence(() => this.doRefresh());
    const login = inject(LoginCache);
    whileShown(this.shown, () => {
      // Asked without a login, it would open the login popup.
      if (login.isLogin()) this.#vip.refreshVipInfo().catch(() => undefined);
      return () => undefined;
    });
    pollWhile(this.shown, LIVE_MS, () => {
      // Without it nothing here sells the subscription.
      if (!this.#info()) void this.#loadInfo({ silent: true });
      return this.#updateScores();
    });
  }

  /**
   * Rejects only for what is awaited, the days and their scores. The other three requests deal
   * with their own failures, so a missing price or buyer count doesn't hold up the matches. Scores
   * come last because their match ids are taken from the loaded days.
   */
  protected async doRefresh(): Promise<void> {
    void this.#loadInfo();
    if (!this.score()) void this.#loadScore(this.dataType());
    this.#special
      .countModelBuy(this.dataType())
      .then(({ count }) => this.buyers.set(count ?? 0))
      .catch((error: unknown) => console.error(error));
    await this.walk.refresh();
    await this.#updateScores();
  }

  /** After the subscription: the bar that sold it goes with the first answer, and the matches may come later. */
  protected readonly renew = oneAtATime(() => untilShown(() => this.doRefresh()));

  protected toBuyModelVip(): void {
    const footer = this.footer();
    // Without an offer, or once it is his, what asks for a subscription wasn't loaded.
    void (footer ? footer.submitPay() : this.#ask());
  }

  protected choseMatch(match: ModelPrediction, day: string): void {
    void openModelMatch(this.#alert, {
      dataType: this.dataType(),
      match,
      // A subscription touches the whole page and its offer, so everything is renewed; a single
      // match changes no more than its own day.
      bought: what => void (what === 'model' ? this.renew() : this.#reloadDay(day)),
    });
  }

  /** Shows at once what was bought. */
  protected readonly unlocked = oneAtATime(async ({ matchId }: ModelPrediction, day: string) => {
    // The row passed in is from before the purchase. The reload brings the opened one, which is
    // then looked up again by day and match id.
    await this.#reloadDay(day);
    const match = this.walk
      .days()
      .find(({ key }) => key === day)
      ?.rows.find(row => row.matchId === matchId);
    // The user may have left or opened something else during the reload; then nothing pops up over
    // it.
    if (match?.data && this.shown() && !this.#alert.modalInstance.size) this.choseMatch(match, day);
  });

  #begin(): Promise<void> {
    this.walk.clear();
    return this.#ask();
  }

  async #ask(): Promise<void> {
    await this.doRefresh().catch((error: unknown) => tellFailure(this.#alert, error));
  }

  async #reloadDay(day: string): Promise<void> {
    await this.walk.reload(day).catch((error: unknown) => console.error(error));
  }

  /**
   * A failed request leaves the last good answer in place, and the user hears of it only if he
   * asked and there is nothing to show.
   */
  async #loadInfo(options: { silent?: boolean } = {}): Promise<void> {
    const answer = await this.#special.queryModelVipInfo(this.dataType(), options).catch(() => undefined);
    if (answer?.isSuccess) this.#info.set(answer);
    else if (!options.silent && !this.#info()) void this.#alert.msg('获取会员包月价格失败，请重试');
  }

  async #loadScore(type: string): Promise<void> {
    const answer = await this.#special.queryLeaguePredictionScoreResult(type).catch(() => undefined);
    // A failure leaves undefined, which makes the next doRefresh ask again.
    this.score.set(answer?.isSuccess ? answer.data?.bestScore : undefined);
  }

  /**
   * Asks for the matches that aren't finished, writes the answer into the walk, and reloads the
   * days in which one has just ended.
   */
  async #updateScores(): Promise<void> {
    const ids = this.walk
      .days()
      .flatMap(({ rows }) => rows)
      .filter(({ matchStatus }) => matchStatus !== FINISHED)
      .map(({ matchId }) => matchId);
    if (!ids.length) return;
    const answer = await this.#sports.queryTimelyMatchInfo(ids).catch(() => undefined);
    // The code may come as 1 or '1'; a failed request gives NaN here and ends the update below.
    const live = Number(answer?.code) === 1 ? answer?.matchIdLiveMap : undefined;
    if (!live) return;
    // Has to be worked out before the update, which overwrites the old status. A row still
    // unfinished here but FINISHED in the answer marks its day; after the update the two would
    // agree and no day would be found.
    const ended = this.walk
      .days()
      .filter(({ rows }) => rows.some(row => row.matchStatus !== FINISHED && live[row.matchId]?.status === FINISHED));
    this.walk.update(row => {
      const now = live[row.matchId];
      // The second score is preferred and the first stands in while it is missing or empty. Rows
      // without an answer are returned as they are.
      return now ? { ...row, matchStatus: now.status, matchScore: now.score?.[1] || now.score?.[0], elapsedTime: now.elapsedTime } : row;
    });
    // What the model said of them is judged now, and open to all.
    for (const { key } of ended) this.walk.reload(key).catch((error: unknown) => console.error(error));
  }
}
