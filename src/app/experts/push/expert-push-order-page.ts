/*
 * Shows an expert's price table, lets the user pick matches a day and a length, and starts the
 * order. One menu signal feeds nearly everything: the chosen key selects the terms, and the index
 * selects one term among them. #load fills the menu and makes the first choice, while #renew
 * replaces only the menu. PushOrdering leads through the questions and the payment; the sale built
 * here tells it what is bought and what to refresh afterwards.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { Events } from '@app/core/events/events';
import { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { ExpertPushInfo, PushMenu, PushPriceOption } from '@app/core/experts/push-types';
import type { ApiError } from '@app/core/http/api-error';
import { isYes } from '@app/core/http/typed-fields';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { untilShown } from '@app/core/screens/until-shown';
import { RfcDirective } from '@app/core/statistics/rfc';
import { BottomProtocolComponent, ProtocolAgreement } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { Cashier, type Sale } from '@app/wallet';

import { PushBenefits } from './push-benefits';
import { PushExpert } from './push-expert';
import { PushOrdering } from './push-ordering';
import { pushWare } from './push-ware';

/**
 * Milliseconds that the error text gets before the page leaves.
 */
const SHORT = 1500;
const MONTH = 30;

/** Orders an expert's matches by the month. */
@Component({
  selector: 'page-expert-push-order',
  imports: [
    BottomProtocolComponent,
    DateFormatPipe,
    DecimalPipe,
    EmptyBlock,
    Icon,
    IonContent,
    IonHeader,
    NavPushDirective,
    PageBar,
    PushBenefits,
    PushExpert,
    RfcDirective,
  ],
  providers: [PushOrdering],
  templateUrl: './expert-push-order-page.html',
  styleUrl: './expert-push-order-page.css',
})
export class ExpertPushOrderPage implements OnInit {
  readonly #push = inject(ExpertPushService);
  readonly #ordering = inject(PushOrdering);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #login = inject(LoginCache);
  readonly #events = inject(Events);

  readonly #leave = this.#nav.wayBack();

  readonly expertId = input.required<string>();

  protected readonly protoCon = new ProtocolAgreement();
  protected readonly menu = signal<PushMenu>({});
  protected readonly loading = signal(true);
  protected readonly expertInfo = computed(() => this.menu().expertPushInfo);
  /** What taps are reported with. */
  protected readonly report = computed(() => ({ name: this.expertInfo()?.nickName, duanType: this.expertInfo()?.duanType }));
  protected readonly dayMatchList = computed(() =>
    Object.entries(this.menu().monthPrice ?? {}).flatMap(([index, terms]) => {
      // The first term stands for its whole key, and a key without terms is left out. A discount
      // of 0.85 becomes 8.5, and a missing one counts as 1 and gives 10.
      const first = terms?.[0];
      return first ? [{ index, dayMatchType: first.dayMatchType, discount: Math.round((first.discount ?? 1) * 100) / 10 }] : [];
    }),
  );

  /** 1 only lottery matches of the expert's sport, 2 all. */
  protected readonly buyMatchType = signal(1);
  /** A key of the price table: how many matches a day. */
  protected readonly dayMatchType = signal('');
  /**
   * Counts within terms, where those without days are already left out, not within the raw price
   * table.
   */
  protected readonly buyMonthIndex = signal(0);
  /** Nobody can buy a number of days that isn't told. */
  protected readonly terms = computed(() => (this.menu().monthPrice?.[this.dayMatchType()] ?? []).filter(({ rssDays }) => rssDays));
  /**
   * Undefined while nothing is loaded or the key has no terms; userRequestOrder then stops.
   */
  protected readonly term = computed(() => this.terms()[this.buyMonthIndex()]);
  /** Only while a request is under way: a popup that navigation closes never answers. */
  protected readonly buying = signal(false);

  constructor() {
    // The running order belongs to one member, so it alone is forgotten; expert and prices stay.
    forEachUser(() => this.#renew().catch(console.error), { forget: () => this.menu.update(menu => ({ ...menu, orderInfo: undefined })) });
    // Gives the cashier nothing until both the expert and a term are known.
    inject(Cashier).watch(() => {
      const [expert, term] = [this.expertInfo(), this.term()];
      return expert && term && this.#sale(expert, term);
    });
  }

  ngOnInit(): void {
    void this.#load();
  }

  protected selectDayMatchType(key: string): void {
    // The key has to be set first: terms, read in the next line, is computed from it.
    this.dayMatchType.set(key);
    const chosen = this.terms().map(term => isYes(term.default));
    // The last default wins: false, true, true gives 2. Without a default lastIndexOf gives -1,
    // which becomes 0, the first term.
    this.buyMonthIndex.set(Math.max(0, chosen.lastIndexOf(true)));
  }

  protected months(days: number): number {
    return days / MONTH;
  }

  protected showHelp(): void {
    this.#push.showPushBuyAlert().catch((error: unknown) => console.error('notice', error));
  }

  protected popHome(): void {
    this.#nav.popToRoot();
  }

  protected async userRequestOrder(): Promise<void> {
    const [expert, term] = [this.expertInfo(), this.term()];
    // The agreement comes before the other conditions, so its tip shows even when no order could
    // start yet.
    if (!this.protoCon.agree) {
      this.protoCon.toShowTip();
      return;
    }
    // checkAndToLogin stands last, so it runs only when there is something to order and no request
    // is under way.
    if (!expert || !term || this.buying() || this.#login.checkAndToLogin()) return;
    // Wraps single requests, not the whole order, so buying is false while a question is open. The
    // finally frees it after a failure too.
    const request = async <T>(answer: Promise<T>): Promise<T> => {
      this.buying.set(true);
      return answer.finally(() => this.buying.set(false));
    };
    await this.#ordering.requestOrder(expert, term, this.#sale(expert, term), request);
  }

  #sale(expert: ExpertPushInfo, term: PushPriceOption): Sale {
    return {
      ...pushWare(this.#push, expert, term, this.buyMatchType()),
      sold: 'push',
      // Called with the outcome: the event goes out only for a paid order, but the menu is read
      // again either way, once the page is shown.
      renew: paid => {
        if (paid) this.#events.publish('PayPushOrderSuccess');
        // He may go on meanwhile.
        void untilShown(() => this.#renew());
      },
    };
  }

  /** The order that runs and today's prices, without touching what is chosen. */
  async #renew(): Promise<void> {
    this.menu.set(await this.#push.queryExpertPushMenu(this.expertId()));
  }

  async #load(): Promise<void> {
    try {
      const menu = await this.#push.queryExpertPushMenu(this.expertId());
      this.menu.set(menu);
      const keys = Object.keys(menu.monthPrice ?? {});
      // Object keys are text, so a default of 3 has to be compared as '3'. If no key matches, the
      // first is taken; an empty table leaves '', which has no terms.
      this.selectDayMatchType(keys.find(key => key === String(menu.default)) ?? keys[0] ?? '');
    } catch (error) {
      const text = (error as Partial<ApiError> | undefined)?.errorMsg;
      // Only an error that brings a text is shown and leads away; after any other the page stays.
      if (!text) return;
      void this.#alert.msg(text, 'short');
      setTimeout(() => void this.#leave(), SHORT);
    } finally {
      // Runs after the early return above as well, so loading ends in each case.
      this.loading.set(false);
    }
  }
}
