/*
 * Lists the bought packages by scope, status and period. The `filter` signal drives the controls,
 * and a change to it goes through `change` and `#show`, which sets the signal and loads the first
 * page. `PagedList` calls the loader with the filter and a page number, and the loader also
 * refreshes the saving shown. If a load fails, the filter returns to the one whose rows are still
 * on screen. The scope in the address is applied in `ngOnInit`, before the view's entry starts the
 * first load.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { withTypes } from '@app/core/http/typed-fields';
import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Segment } from '@app/ui/strips/segment';
import { Tabs } from '@app/ui/strips/tabs';

import { ExpireCountdownPipe } from './expire-countdown-pipe';
import { MealFigure } from './meal-figure';
import {
  SCOPE_TABS,
  scopeDesc,
  scopeOf,
  SET_MEAL_FIELDS,
  type SetMealRecordItem,
  type SetMealRecordPage,
  type SetMealScope,
} from './set-meal-types';

/**
 * Spread into the request as it stands, so renaming a field changes what the server is sent.
 */
interface Filter {
  scope: SetMealScope;
  status: number;
  /** Days back. */
  time: number;
}

/**
 * Indexed by the status code of a record, so the order matters; the empty text fills place 0.
 */
const STATUS = ['', '未使用', '使用中', '已用完', '已过期', '已退款'];
/**
 * The position in this list is not the status: the second entry has index 1 and status 2.
 * `statusIndex` and `changeState` translate between the two.
 */
const FILTERS = [
  { status: 0, text: '全部' },
  { status: 2, text: '使用中' },
  { status: 3, text: '已使用' },
];
const PERIODS = [
  { time: 7, text: '近1周' },
  { time: 14, text: '近2周' },
  { time: 30, text: '近1个月' },
  { time: 90, text: '近3个月' },
];
/** Told when the server names no saving. */
const SAVING = 1266;

/** The expert packages that the user bought. */
@Component({
  selector: 'page-set-meal-record',
  imports: [
    DateFormatPipe,
    ExpireCountdownPipe,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    MealFigure,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    Segment,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './set-meal-record-page.html',
  styleUrl: './set-meal-record-page.css',
})
export class SetMealRecordPageComponent implements OnInit {
  readonly #userCenter = inject(UserCenterService);
  readonly #alert = inject(AlertService);
  /** Of the address. */
  readonly scope = input<string>();

  protected readonly tabs = SCOPE_TABS;
  protected readonly periods = PERIODS;
  protected readonly statusTexts = FILTERS.map(({ text }) => text);
  protected readonly statusDesc = STATUS;
  protected readonly scopeDesc = scopeDesc;
  /**
   * Scope 1 is a placeholder until `ngOnInit`. The 7 has to be one of `PERIODS`, or the period
   * would have no text.
   */
  protected readonly filter = signal<Filter>({ scope: 1, status: 0, time: 7 });
  protected readonly showTimeFilter = signal(false);
  protected readonly saveMoney = signal(SAVING);
  protected readonly list = new PagedList<SetMealRecordItem, Filter>(async (pageNo, filter) => {
    const answer = await this.#userCenter.getSetMealRecordList({ ...filter, pageNo, pageSize: 10 });
    const { data = [], hasNext, saveMoney } = withTypes(accepted(answer as SetMealRecordPage), SET_MEAL_FIELDS);
    // With `||` a saving of 0 falls back to the default as well, not just a missing one.
    this.saveMoney.set(saveMoney || SAVING);
    return { rows: data, hasNext };
  });

  /**
   * Inputs have no value yet while the fields are set up, so the scope is read here. Anything but
   * 2, a missing value included, becomes 1.
   */
  ngOnInit(): void {
    this.filter.update(filter => ({ ...filter, scope: scopeOf(this.scope()) }));
  }

  /**
   * Runs on every entry, so coming back from another page loads the first page again under the
   * current filter.
   */
  ionViewDidEnter(): void {
    void this.#show(this.filter());
  }

  protected periodText(): string {
    return PERIODS.find(({ time }) => time === this.filter().time)?.text ?? '';
  }

  protected statusIndex(): number {
    return FILTERS.findIndex(({ status }) => status === this.filter().status);
  }

  /**
   * An index without an entry falls back to 0, which stands for all.
   */
  protected changeState(index: number): void {
    this.change({ status: FILTERS[index]?.status ?? 0 });
  }

  /**
   * Tabs count from 0 and scopes from 1: tab 1 is scope 2.
   */
  protected changeScope(tab: number): void {
    this.change({ scope: scopeOf(tab + 1) });
  }

  /**
   * Comparing as JSON works because the spread keeps the key order of `before`. Choosing the value
   * already set, such as 7 days on 7 days, loads nothing and leaves the period panel open.
   */
  protected change(part: Partial<Filter>): void {
    const before = this.filter();
    const filter = { ...before, ...part };
    if (JSON.stringify(filter) === JSON.stringify(before)) return;
    this.showTimeFilter.set(false);
    void this.#show(filter);
  }

  /**
   * 10 views with 4 used leave 6. Without a used count the result is 0, not 10, and a result that
   * is no number becomes 0 too.
   */
  protected left({ lookCount, lookedCount }: SetMealRecordItem): number {
    return lookCount - (lookedCount ?? lookCount) || 0;
  }

  /**
   * Sets the filter before waiting, so the controls move at once. Failures are handled in here,
   * which lets the callers drop the promise.
   */
  async #show(filter: Filter): Promise<void> {
    this.filter.set(filter);
    try {
      await this.list.first(filter);
    } catch (error) {
      // The rows on screen are those of the filter before.
      this.filter.set(this.list.choice());
      void tellFailure(this.#alert, error);
    }
  }
}
