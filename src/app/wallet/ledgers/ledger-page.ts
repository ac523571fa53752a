/*
 * Loads wallet movements page by page for a chosen period and keeps the totals of each period
 * seen. It starts with 7 days; another choice asks the list for its first page again, and what the
 * list requests goes through #load to the subclass's query. Subclasses supply the texts, the query
 * and the target of a tap.
 */
import { Directive, inject, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { LedgerAnswer, LedgerRow } from '../money-types';

/** Of the ledger's template. */
export const LEDGER_IMPORTS = [
  IonHeader,
  IonContent,
  IonRefresher,
  VmoxRefresherContentComponent,
  RefreshListDirective,
  PageBar,
  Icon,
  ListState,
  ListEnd,
  DateFormatPipe,
];

const PERIODS = [
  { days: 7, text: '1周' },
  { days: 14, text: '2周' },
  { days: 30, text: '1个月' },
  { days: 90, text: '3个月' },
];

interface Totals {
  add: string;
  deduct: string;
}

/** What came in and went out in a period. Coins and cash differ in words, unit and where a tap leads. */
@Directive()
export abstract class LedgerPage implements OnInit {
  protected readonly nav = inject(NavService);
  protected readonly alertService = inject(AlertService);

  protected abstract readonly heading: string;
  protected abstract readonly unit: string;
  protected abstract readonly empty: string;
  protected abstract query(days: number, page: number): Promise<LedgerAnswer>;
  protected abstract open(row: LedgerRow): void;

  protected readonly periods = PERIODS;
  protected readonly showDay = signal(false);
  /** By period, since the answers of two may come in any order. */
  protected readonly totals = signal<Partial<Record<number, Totals>>>({});
  /**
   * Keyed by period and list page, so that periods don't mix. If page 1 of 30 days answers with
   * nextPage 4, the key 30/2 holds 4, and the list's page 2 is requested as 4.
   */
  readonly #nextPages = new Map<string, number>();
  protected readonly list = new PagedList<LedgerRow, number>((page, days) => this.#load(page, days));

  /**
   * The first load can't run in the constructor: a subclass's fields, such as the service its
   * query uses, are set only after the base constructor ends.
   */
  ngOnInit(): void {
    this.#show(7);
  }

  ionViewWillLeave(): void {
    this.showDay.set(false);
  }

  protected choose(days: number): void {
    this.showDay.set(false);
    // Choosing the current period again just closes the choice, without a request.
    if (days !== this.list.choice()) this.#show(days);
  }

  protected periodText(days: number): string {
    return PERIODS.find(period => period.days === days)?.text ?? '';
  }

  #show(days: number): void {
    this.list.first(days).catch((error: unknown) => tellFailure(this.alertService, error));
  }

  async #load(page: number, days: number): Promise<{ rows: LedgerRow[]; hasNext: unknown }> {
    // The server names the page that follows.
    const answer = await this.query(days, this.#nextPages.get(`${days}/${page}`) ?? page);
    if (page === 1) {
      const totals = { add: String(answer.addMoney ?? 0), deduct: String(answer.deductMoney ?? 0) };
      // Spreading the known totals keeps those of other periods, so a late answer for 7 days can't
      // replace the totals of 30.
      this.totals.update(known => ({ ...known, [days]: totals }));
    }
    // A nextPage of 0 or none adds no entry; without one the list's own page number is sent.
    if (answer.nextPage) this.#nextPages.set(`${days}/${page + 1}`, answer.nextPage);
    return { rows: answer.memberGildoWallets ?? answer.memberWallets ?? [], hasNext: answer.isHasNext };
  }
}
