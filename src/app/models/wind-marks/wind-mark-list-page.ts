/*
 * Shows the wind marks of one sport day by day, together with the membership offer. DayWalk
 * fetches the days through the two callbacks given to it, and the first of them reads the chosen
 * sport at the moment of the call. A change of user or of sport therefore goes through the same
 * restart, which empties the walk before it loads again. Member count, membership and price are
 * fetched beside the walk, and their failures are only logged.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { ShownPage } from '@app/core/screens/shown-page';
import { BASKETBALL } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListEnd } from '@app/ui/lists/list-end';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { StartedCountPipe } from '@app/ui/pipes/started-count-pipe';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Tabs } from '@app/ui/strips/tabs';
import { openVipPurchase, VipService } from '@app/vip';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';
import { WIND_MARK } from '../catalog/model-types';
import { DayWalk } from '../list/day-walk';
import { HOST } from './unlock-way';
import type { WindMarkDay, WindMarkMatch } from './wind-mark-info';
import { WindMarkComponent } from './wind-mark';
import { WindMarkService } from './wind-mark-service';

/**
 * The comparison is strict: at 200 the title is still hidden, at 201 it shows.
 */
const TITLE_FROM = 200;
const ON_SALE = 7;
const FOR_WIND_MARKS = 1;
/**
 * Length of the offered membership in days to its unit; a length not listed here, such as 90, is
 * shown as '季'.
 */
const UNITS: Partial<Record<number, string>> = { 365: '年', 30: '月' };

/** The experts' wind marks of both sports day by day, and the membership that unlocks them. */
@Component({
  selector: 'page-wind-mark-list',
  imports: [
    DateFormatPipe,
    EmptyBlock,
    Icon,
    IonContent,
    IonFooter,
    IonHeader,
    IonRefresher,
    ListEnd,
    NavPushDirective,
    PageBar,
    RfcDirective,
    ScrollToTopDirective,
    SpecialModelIconComponent,
    StartedCountPipe,
    Tabs,
    VmoxRefresherContentComponent,
    WindMarkComponent,
  ],
  templateUrl: './wind-mark-list-page.html',
  styleUrl: './wind-mark-list-page.css',
})
export class WindMarkListPage extends ShownPage implements OnInit {
  readonly #windMarks = inject(WindMarkService);
  readonly #vip = inject(VipService);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #statistics = inject(StatisticsService);
  protected readonly type = WIND_MARK;
  protected readonly from = HOST.dayList;
  protected readonly tabs = ['足球', '篮球'];

  readonly qiuFlag = input<string>();
  /**
   * Follows the page's input but can be set by the tabs; a later change of `qiuFlag` replaces the
   * tapped choice. A missing or unreadable flag becomes NaN and so means football.
   */
  protected readonly sport = linkedSignal<number>(() => (Number(this.qiuFlag()) === BASKETBALL ? 2 : 1));

  /**
   * The first callback loads one day, the second tells how many days back the walk may go.
   */
  protected readonly walk = new DayWalk<WindMarkMatch, Pick<WindMarkDay, 'windMark'>>(
    async date => {
      const { match, ...day } = await this.#windMarks.queryWindMarkByDate(date, this.sport());
      // A refused answer and a day without matches both give undefined `matchs`. The other fields,
      // among them `windMark`, are passed on as they came.
      return { ...day, matchs: day.success && match?.length ? match : undefined };
    },
    async () => {
      // Awaited first, so that the number of days is read after the unlock info has been asked
      // for.
      await this.#vip.initUnlockInfo();
      return this.#vip.windMarkDaysBack();
    },
  );

  /** What is asked for again after a failure. */
  protected readonly whole = { state: this.walk.state, refresh: () => this.doRefresh() };
  protected readonly isVip = computed(() => this.#root.isVip());
  protected readonly isVipNow = computed(() => this.#root.isVipNow() !== 0);
  protected readonly vipInfo = computed(() => this.#root.getVipInfo());
  protected readonly lookTime = this.#vip.windMarksPerDay;
  /**
   * Undefined until the first count arrives; a failed later count leaves the old number.
   */
  protected readonly vipCount = signal<number | undefined>(undefined);
  protected readonly offer = signal<{ price: number; unit: string; perDay: string } | undefined>(undefined);
  protected readonly showTitle = signal(false);

  constructor() {
    super();
    // Starts over from an empty walk, so the days loaded for one user do not stay for the next.
    forEachUser(() => this.#begin(), { shown: this.shown });
  }

  ngOnInit(): void {
    void this.doRefresh();
  }

  /**
   * Only the walk is awaited, so the pull indicator does not wait for the count, the membership or
   * the price. `pull` is missing when the code itself asks for the refresh.
   */
  protected async doRefresh(pull?: Event): Promise<void> {
    void this.#countVipMember();
    // Only a user who is logged in has membership data to ask for.
    if (this.#login.isLogin()) this.#vip.refreshVipInfo().catch((error: unknown) => console.error(error));
    // The price is asked for until one has been found, then kept for the life of the page.
    if (!this.offer()) void this.#queryVipPrice();
    try {
      await this.walk.refresh();
    } catch (error) {
      void tellFailure(this.#alert, error);
    } finally {
      // Runs after a failure too; otherwise the pull indicator would keep turning.
      await (pull?.target as HTMLIonRefresherElement | undefined)?.complete();
    }
  }

  /**
   * Tabs count from 0 and sports from 1, so tab 1 is sport 2, basketball. The tap is reported even
   * when that sport is already shown.
   */
  protected changeType(tab: number, content: IonContent): void {
    this.#statistics.reportTap(tab ? 'zjfxbpage-lq' : 'zjfxbpage-zq');
    if (tab + 1 === this.sport()) return;
    void content.scrollToTop();
    // Must come before the restart, because the walk's loader reads the sport when it asks for a
    // day.
    this.sport.set(tab + 1);
    this.#begin();
  }

  protected onScroll(top: number): void {
    this.showTitle.set(top > TITLE_FROM);
  }

  protected reloadDay(key: string): void {
    this.walk.reload(key).catch((error: unknown) => console.error(error));
  }

  /**
   * Once the purchase call is over, the membership is read anew, and a member's free unlocks are
   * asked for again. The result lands in the service's `freeIsUsed`, not on this page.
   */
  protected async goVipDetail(): Promise<void> {
    if (this.#login.checkAndToLogin()) return;
    await openVipPurchase(this.#alert, { from: FOR_WIND_MARKS });
    // The buttons follow the membership by themselves.
    if (this.isVipNow()) await this.#windMarks.getWindMarkUnlockInfo();
  }

  /**
   * Clearing comes first, so rows of the former sport or user are gone while the new ones load.
   */
  #begin(): void {
    this.walk.clear();
    void this.doRefresh();
  }

  async #countVipMember(): Promise<void> {
    try {
      this.vipCount.set(await this.#vip.countVipMember());
    } catch (error) {
      console.error(error);
    }
  }

  async #queryVipPrice(): Promise<void> {
    try {
      const { isSuccess, vipPrice, day2 } = await this.#vip.getVipPageInfoOf640(ON_SALE);
      // A missing or zero length is turned away here, which also keeps the division sound. A price
      // of 90 for 30 days gives the unit '月' and "3.00" a day.
      if (isSuccess && vipPrice && day2)
        this.offer.set({ price: vipPrice, unit: UNITS[day2] ?? '季', perDay: (vipPrice / day2).toFixed(2) });
    } catch (error) {
      console.error(error);
    }
  }
}
