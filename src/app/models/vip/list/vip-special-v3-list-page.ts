/*
 * Lists the matches of a chosen day for one model and keeps their scores fresh while the page is
 * shown. First opening fetches the days and starts the list with today; later choices go through
 * change to #show, which loads the first page and then the live scores. #load also turns a refusal
 * for lack of membership into an empty answer, so that the page can show the offer instead of an
 * error. The list's choice is the one source of the current query, and its head tells whether the
 * rows are a sample. Once the user becomes a member, an effect reloads the list.
 */
import { Component, computed, DestroyRef, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import type { ApiError } from '@app/core/http/api-error';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { PagedList } from '@app/core/lists/paged-list';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { pollWhile } from '@app/core/screens/poll-while';
import { ShownPage } from '@app/core/screens/shown-page';
import { untilShown } from '@app/core/screens/until-shown';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { FINISHED } from '@app/core/sports/sport';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { OptionSheet } from '@app/ui/sheet/option-sheet';
import { Segment } from '@app/ui/strips/segment';
import { Tabs } from '@app/ui/strips/tabs';
import { openVipPurchase, VipService } from '@app/vip';

import { EXCHANGE, INJURIES, STREAKS, TEAM_NEWS, VIP_MODELS } from '../catalog/vip-model-types';
import type { ListDay, VipSpecialMatch } from '../catalog/vip-records';
import { NEED_VIP, type VipListQuery, VipSpecialDataService } from '../catalog/vip-special-data-service';
import { VipSpecialMatchCardComponent } from './vip-special-match-card';
import { openVipPreview } from './vip-preview';

/**
 * Milliseconds between two requests for live scores.
 */
const LIVE_MS = 15_000;
const ON_SALE = 7;
const INTELLIGENCE_TAB = 2;
const MATCH_TYPES = ['全部比赛', '热门比赛', '单场比赛', '14场比赛'];
/** What the list of streaks may be narrowed to. */
const STREAK_KINDS = [
  { label: '全部', queryType: 12 },
  { label: '胜平负', queryType: 7 },
  { label: '让球', queryType: 8 },
  { label: '进球数', queryType: 9 },
];

/** What the rows are, beside the rows themselves. */
interface Access {
  /** Only members see the list. */
  needVip?: boolean;
  /** The rows are the sample that everybody may see. */
  isSample?: boolean;
}

/** The matches of a day that a members' model speaks of. Others see a sample or nothing, and the membership's offer. */
@Component({
  selector: 'page-vip-special-list',
  imports: [
    AutoScrollDirective,
    EmptyBlock,
    Icon,
    IonContent,
    IonFooter,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    NavPushDirective,
    OptionSheet,
    PageBar,
    RefreshListDirective,
    ScrollToTopDirective,
    Segment,
    Tabs,
    VipSpecialMatchCardComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './vip-special-v3-list-page.html',
  styleUrl: './vip-special-v3-list-page.css',
})
export class VipSpecialV3ListPage extends ShownPage {
  readonly #special = inject(VipSpecialDataService);
  readonly #sports = inject(BtDataService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #vip = inject(VipService);

  readonly type = input<string>();
  /**
   * Without a type in the route the page shows model 1; '5' becomes 5.
   */
  protected readonly dataType = computed(() => Number(this.type() || 1));
  protected readonly model = computed(() => VIP_MODELS[this.dataType()]);
  protected readonly isMember = computed(() => this.#root.isVipNow() > 0);
  protected readonly hasHelp = computed(() => this.dataType() <= EXCHANGE);
  protected readonly isStreaks = computed(() => this.dataType() === STREAKS);

  protected readonly dayNames = computed(() => this.days().map(({ week, dateText }) => `${week ?? ''} ${dateText ?? ''}`));
  /**
   * Place of the chosen day among the tabs; -1 while no query exists or when the day isn't in the
   * list.
   */
  protected readonly day = computed(() => this.days().findIndex(({ date }) => date === this.query()?.date));
  protected readonly list = new PagedList<VipSpecialMatch, VipListQuery, Access>((page, query) => this.#load(page, query), {
    empties: true,
  });
  /** None until the days are known. */
  protected readonly query = computed(() => this.list.choice() as VipListQuery | undefined);
  /** The days to choose from; the list begins with today. Asked for again, it leaves what the user has chosen. */
  protected readonly opening: LatestAnswer<{ days: readonly ListDay[]; today: string }, number> = new LatestAnswer(
    this.dataType,
    async () => {
      const { dateList: days = [], currentDate: today = '' } = await this.#special.getDateList();
      // The previous answer, read before the new one replaces it: its today tells whether the user
      // was looking at the current day or had picked another. On the first run it is undefined.
      const before = this.opening.value();
      const chosen = before && this.query();
      // Who looked at today goes on with the new one.
      const day = chosen?.date === before?.today ? undefined : days.find(({ date }) => date === chosen?.date);
      // The order of the spread matters: defaults first, then what the user chose, then the date.
      // If he looked at Monday while it was today and it is now Tuesday, he gets Tuesday; a chosen
      // Thursday stays if it is still offered, else today is taken. The list isn't awaited, so the
      // days appear without waiting for it.
      void this.#show({ matchType: 1, order: 1, dataType: this.model()?.queryType, ...chosen, date: day?.date ?? today });
      return { days, today };
    },
    error => void tellFailure(this.#alert, error),
  );
  protected readonly days = computed(() => this.opening.value()?.days ?? []);
  protected readonly refresher = { refresh: () => this.reload() };
  /**
   * Read from what #load returned beside the rows.
   */
  protected readonly isSample = computed(() => !!this.list.head()?.isSample);
  protected readonly isOffer = computed(() => this.isSample() || !!this.list.head()?.needVip);
  /**
   * Shown with the offer; undefined until #offer has an answer for the current query.
   */
  protected readonly matchCount = signal<number | undefined>(undefined);
  /** Yuan a day. */
  protected readonly price = signal('');

  protected readonly picking = signal<'matchType' | 'order' | undefined>(undefined);
  /**
   * The exchange offers all four kinds of matches, the other models only the first two.
   */
  protected readonly matchTypes = computed(() => MATCH_TYPES.slice(0, this.dataType() === EXCHANGE ? 4 : 2).map(label => ({ label })));
  protected readonly orders = computed(() => ['时间排序', this.model()?.best ?? ''].map(label => ({ label })));
  protected readonly streakKinds = STREAK_KINDS.map(({ label }) => label);
  /**
   * The reverse of changeStreaks: place 2 sends queryType 8, and a query with dataType 8 gives
   * place 2 again.
   */
  protected readonly streakKind = computed(() => STREAK_KINDS.findIndex(({ queryType }) => queryType === this.query()?.dataType));

  constructor() {
    super();
    effect(() => {
      // Read only so that the effect runs again for another model. The price is loaded untracked,
      // since #loadPrice may read isMember before its first await and would make the effect depend
      // on it.
      this.dataType();
      untracked(() => void this.#loadPrice());
    });
    // A membership that was bought opens the list, however late the server learns of it.
    const life = inject(DestroyRef);
    effect(() => {
      // isOffer is read untracked: only a change of membership may start this. Otherwise each
      // reload that still brings an offer could start another round.
      if (!this.isMember() || !untracked(this.isOffer)) return;
      void untracked(() =>
        untilShown(async () => {
          // The page may be destroyed between two attempts; then nothing is loaded any more and
          // the attempts end. Otherwise they end once a reload brings the full list.
          if (!life.destroyed) await this.reload();
          return life.destroyed || !this.isOffer();
        }),
      );
    });
    pollWhile(this.shown, LIVE_MS, () => this.#updateScores());
    // The days too: today is another one.
    afterAbsence(() => this.opening.refresh().catch(console.error));
  }

  /** Asks for the days again where they are still missing. */
  protected reload(): Promise<void> {
    // An empty change with always set sends the same query again, which change would otherwise
    // skip.
    return this.query() ? this.change({}, true) : this.opening.refresh();
  }

  protected async change(part: Partial<VipListQuery>, always = false): Promise<void> {
    // The option sheet closes even if the user picks what is already chosen.
    this.picking.set(undefined);
    const query = this.query();
    if (!query) return;
    // Always a new object, even when the values are the same. #offer relies on this to tell an
    // earlier request from the current one.
    const next = { ...query, ...part };
    const isSame = next.date === query.date && next.matchType === query.matchType && next.order === query.order;
    // Choosing the current values again costs no request, unless the caller insists, as reload
    // does.
    if (isSame && next.dataType === query.dataType && !always) return;
    await this.#show(next);
  }

  protected changeDay(place: number): void {
    const day = this.days()[place];
    // A place outside the days is ignored.
    if (day) void this.change({ date: day.date });
  }

  protected changeStreaks(place: number): void {
    void this.change({ dataType: STREAK_KINDS[place]?.queryType });
  }

  /**
   * The order of the tests is the rule of access. Team news opens for everybody; after that a user
   * without membership is sent to the purchase, unless the row is free or already carries its
   * modelData. Only then does the model decide between a page of its own and the preview.
   */
  protected async choseMatch(row: VipSpecialMatch): Promise<void> {
    const { matchId } = row;
    const type = this.dataType();
    if (type === TEAM_NEWS) await this.#nav.push('MatchDetailFootball', { matchId, tab: INTELLIGENCE_TAB });
    else if (!this.isMember() && row.free !== 1 && !row.modelData) await this.toBuyPage();
    else if (type === STREAKS) await this.#nav.push('ExtremityRecordDetail', { matchId, queryType: row.dataType });
    else if (type === INJURIES) await this.#nav.push('InjurySocialDetail', { matchId });
    else await openVipPreview(this.#alert, { type, match: row });
  }

  protected async toBuyPage(): Promise<void> {
    // True means that the user was sent to log in, so the purchase doesn't open on top of that.
    if (this.#login.checkAndToLogin()) return;
    await openVipPurchase(this.#alert, { from: 3, dataType: this.dataType() });
    // Asked again however the popup ended; if the user is a member now, the effect in the
    // constructor reloads the list.
    await this.#vip.refreshVipInfo().catch((error: unknown) => console.error(error));
  }

  /**
   * Errors end here with a message, so callers may leave the promise unawaited.
   */
  async #show(query: VipListQuery): Promise<void> {
    try {
      await this.list.first(query);
      // New rows get their live scores at once instead of at the next poll.
      await this.#updateScores();
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  }

  async #load(page: number, query: VipListQuery) {
    try {
      const { dataList = [], isHasNext, freeMatchsFlag } = await this.#special.getSpecialDataList(query, page);
      const isSample = !!freeMatchsFlag;
      if (isSample) this.#offer(query);
      // A sample has no further page, even if the server announces one.
      return { rows: dataList, hasNext: !!isHasNext && !isSample, isSample };
    } catch (error) {
      // Only the refusal for lack of membership becomes an answer; other errors go on to the
      // caller.
      if ((error as ApiError).errorCode !== NEED_VIP) throw error;
      this.#offer(query);
      return { rows: [], hasNext: false, needVip: true };
    }
  }

  #offer(query: VipListQuery): void {
    // Compares the objects, not their values, so a count that arrives after another choice or a
    // reload is dropped.
    const isChosen = (): boolean => query === this.query();
    if (!isChosen()) return;
    // Cleared first, so that the number of another day or kind doesn't stand beside the new offer.
    this.matchCount.set(undefined);
    this.#refreshMembership();
    this.#special
      .countMatches(query.date, query.dataType)
      .then(({ code, count }) => {
        if (Number(code) === 1 && isChosen()) this.matchCount.set(count);
      })
      .catch((error: unknown) => console.error(error));
  }

  /** Asked without a login, it would open the login popup. */
  #refreshMembership(): void {
    if (this.#login.isLogin()) this.#vip.refreshVipInfo().catch((error: unknown) => console.error(error));
  }

  async #loadPrice(): Promise<void> {
    // The membership is refreshed first, because a member needs no price and the next line then
    // ends the method.
    if (this.#login.isLogin()) await this.#vip.refreshVipInfo().catch(() => undefined);
    if (this.isMember()) return;
    const answer = await this.#vip.getVipPageInfoOf640(ON_SALE).catch(() => undefined);
    // A price of 28 for 31 days gives '0.90'. Without a price or with 0 days nothing is set, which
    // also keeps the division from yielding Infinity.
    if (answer?.isSuccess && answer.vipPrice && answer.day2) this.price.set((answer.vipPrice / answer.day2).toFixed(2));
  }

  async #updateScores(): Promise<void> {
    // Finished matches are left out, as their score no longer changes; if no other match remains,
    // no request is sent.
    const ids = this.list
      .rows()
      .filter(({ status }) => status !== FINISHED)
      .map(({ matchId }) => matchId);
    if (!ids.length) return;
    // A failed poll is ignored: the rows keep their last scores and the next poll tries again.
    const answer = await this.#sports.queryTimelyMatchInfo(ids).catch(() => undefined);
    const live = Number(answer?.code) === 1 ? answer?.matchIdLiveMap : undefined;
    if (!live) return;
    this.list.update(row => {
      // Rows without a live entry are returned unchanged; the others are copied with the new
      // values, not altered in place.
      const now = live[row.matchId];
      // A match that hasn't begun has no score yet.
      return now ? { ...row, status: now.status, score: now.score?.[1] || row.score, elapsedTime: now.elapsedTime } : row;
    });
  }
}
