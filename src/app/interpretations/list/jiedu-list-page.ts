import { Component, computed, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RfcDirective } from '@app/core/statistics/rfc';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { OptionSheet } from '@app/ui/sheet/option-sheet';
import { Tabs } from '@app/ui/strips/tabs';

import { InterpretationListComponent } from '../interpretation-list/interpretation-list';
import type { JieduListItem } from '../interpretation-list/jiedu-list-item';
import type { LotteryIssue } from '../jiedu-info';
import { TjInterpretationService } from '../tj-interpretation-service';
import { firstFilter, FOURTEEN, isLotteryTab, issueOf, type JieduListFilter, RACE_TABS, SORTS, toRequest, withIssue } from './jiedu-filter';
import { openJieduFilter } from './jiedu-filter-sheet';

const LIST_PAGE = 6;
const ISSUES = 7;
const LIVE = 8;

const isLive = ({ current, status }: LotteryIssue): boolean => !!current || status === LIVE;

/** All experts' interpretations, by race type; those on the lottery by issue. */
@Component({
  selector: 'page-new-jiedu-list',
  imports: [
    AutoScrollDirective,
    Icon,
    InterpretationListComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    OptionSheet,
    PageBar,
    RefreshListDirective,
    RfcDirective,
    ScrollToTopDirective,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './jiedu-list-page.html',
})
export class JieduListPage implements OnInit {
  readonly #users = inject(UserCenterService);
  readonly #interpretations = inject(TjInterpretationService);
  readonly #alert = inject(AlertService);
  readonly #statistics = inject(StatisticsService);

  /** The race type to begin with. */
  readonly type = input<string>();
  readonly issueNo = input<string>();
  readonly notWinRefund = input<string>();

  protected readonly list = new PagedList<JieduListItem, JieduListFilter>(async (page, filter) => {
    const goesByClock = page === 1 && isLotteryTab(filter.raceType) && !this.#picked.has(filter.raceType);
    const complete = goesByClock ? await this.#withCurrentIssue(filter) : filter;
    const { data, hasNext } = await this.#users.queryReadings<JieduListItem>(toRequest(complete), page);
    return { rows: data ?? [], hasNext, choice: complete };
  });
  protected readonly filter = computed(() => (this.list.choice() as JieduListFilter | undefined) ?? firstFilter(0, false));
  protected readonly from = LIST_PAGE;
  protected readonly sorts = SORTS;
  protected readonly tabNames = RACE_TABS.map(({ label }) => label);
  protected readonly tab = computed(() => RACE_TABS.findIndex(({ raceType }) => raceType === this.filter().raceType));
  protected readonly isLottery = computed(() => isLotteryTab(this.filter().raceType));
  protected readonly isPicking = signal(false);
  protected readonly issue = computed(() => issueOf(this.filter()));
  /** The lottery tabs whose issue the reader has chosen; the others show the one on sale. */
  readonly #picked = new Set<number>();
  readonly #issues = signal<readonly LotteryIssue[]>([]);
  protected readonly issueNames = computed(() => this.#issues().map(({ issueNo }) => ({ label: `第${issueNo}期` })));
  protected readonly issuePlace = computed(() => this.#issues().findIndex(({ issueNo }) => String(issueNo) === String(this.issue())));
  protected readonly content = viewChild.required(IonContent, { read: IonContent });

  ngOnInit(): void {
    void this.#show(firstFilter(Number(this.type() ?? 0) || 0, this.notWinRefund() === 'true'));
  }

  protected changeTab(place: number): void {
    const tab = RACE_TABS[place];
    if (!tab) return;
    this.#statistics.reportTap(tab.key);
    if (tab.raceType === this.filter().raceType) return;
    const filter = { ...this.filter(), raceType: tab.raceType };
    void this.#show(isLotteryTab(tab.raceType) ? { ...filter, lotteryNow: issueOf(filter) } : filter);
  }

  protected changeSort({ sortType, key }: (typeof SORTS)[number]): void {
    this.#statistics.reportTap(key, { raceType: this.filter().raceType });
    if (sortType !== this.filter().sortType) void this.#show({ ...this.filter(), sortType });
  }

  protected async openFilter(): Promise<void> {
    const filter = await openJieduFilter(this.#alert, this.filter());
    if (filter) await this.#show(filter);
  }

  protected pickIssue(place: number): void {
    this.isPicking.set(false);
    const issue = this.#issues()[place];
    if (!issue) return;
    this.#picked.add(this.filter().raceType);
    void this.#show(withIssue(this.filter(), issue.issueNo, isLive(issue)));
  }

  async #show(filter: JieduListFilter): Promise<void> {
    try {
      await this.list.first(filter);
      await this.content().scrollToTop();
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  }

  /** The one on sale now, or the one that the page was opened with. */
  async #withCurrentIssue(filter: JieduListFilter): Promise<JieduListFilter> {
    const { betGameIssue: issues = [] } = await this.#interpretations.querybetGameIssue(ISSUES);
    this.#issues.set(issues);
    const asked = filter.raceType === FOURTEEN ? issues.find(({ issueNo }) => String(issueNo) === this.issueNo()) : undefined;
    const issue = asked ?? issues.find(({ current }) => current) ?? issues[0];
    if (!issue) throw new Error('彩期数据获取异常');
    return withIssue(filter, issue.issueNo, isLive(issue));
  }
}
