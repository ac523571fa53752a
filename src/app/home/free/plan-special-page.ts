/*
 * Shows free interpretations, tips and videos of one sport under tabs. The sport comes as text in
 * the `type` input and becomes the number that the title and both lists read. Each of these lists
 * is a single page of at most 50 rows, loaded when its tab is chosen, the readings also at the
 * start. The videos' component loads its own list, and a pull works on whichever list is in view.
 */
import { Component, computed, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { AllVideoJdListComponent, InterpretationListComponent, type JieduListItem } from '@app/interpretations';
import { type PlanInfo, PlanListComponent } from '@app/tips';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Tabs } from '@app/ui/strips/tabs';

import { HomeService } from '../home-service';
import { PlanSpecialService } from './plan-special-service';

/**
 * These are ids and not places: the tabs stand in the order 1, 3, 2, and 3 may be absent.
 */
const Tab = { experts: 1, redHot: 2, videos: 3 } as const;
const SHOWN = 50;
const INNER_PAGE = 1;
const LAB = 6;

/** The free area of a sport: interpretations, tips and videos that cost nothing. */
@Component({
  selector: 'page-plan-special',
  imports: [
    AllVideoJdListComponent,
    InterpretationListComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    ListState,
    PageBar,
    PlanListComponent,
    RefreshListDirective,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './plan-special-page.html',
})
export class PlanSpecialPage implements OnInit {
  readonly #service = inject(PlanSpecialService);
  readonly #home = inject(HomeService);
  readonly #alertService = inject(AlertService);
  readonly #config = inject(AppConfig);
  private readonly content = viewChild.required(IonContent);
  private readonly videos = viewChild(AllVideoJdListComponent);

  readonly type = input<string>();
  /**
   * Converted because the sports are compared as numbers with `===`. Without a `type` it is 1,
   * football.
   */
  readonly raceType = computed(() => Number(this.type() ?? 1));
  protected readonly title = computed(() => `${this.raceType() === FOOTBALL ? '足球' : '篮球'}免费专区`);
  /** The switch for videos may arrive after the page. */
  protected readonly tabs = computed(() => [
    { id: Tab.experts, label: '专家' },
    ...(this.#config.showVideo ? [{ id: Tab.videos, label: '视频解读' }] : []),
    { id: Tab.redHot, label: '战绩红人' },
  ]);
  readonly tab = signal<number>(Tab.experts);
  /**
   * The red hot tab is at place 2 with the videos and at 1 without them. A chosen tab that is not
   * in the list gives -1.
   */
  protected readonly place = computed(() => this.tabs().findIndex(({ id }) => id === this.tab()));

  /**
   * The service counts football as 0 here, but as 1 for `planList` below; basketball is 2 in both.
   * The sport is read when the load runs, not when the field is set up.
   */
  protected readonly readings = new PagedList<JieduListItem>(async () => {
    const { data } = await this.#service.queryReadings(SHOWN, this.raceType() === BASKETBALL ? 2 : 0);
    return { rows: data, hasNext: false };
  });
  protected readonly plans = new PagedList<PlanInfo>(async () => ({
    rows: await this.#service.planList(SHOWN, this.raceType()),
    hasNext: false,
  }));
  /** What a pull loads anew. */
  protected readonly pulled = computed(() => this.videos()?.list ?? (this.tab() === Tab.redHot ? this.plans : this.readings));

  /**
   * The inputs are set by now. In the constructor `type` would still be undefined, and a
   * basketball page would ask for football.
   */
  ngOnInit(): void {
    void this.#load(this.readings);
  }

  protected changeTab(tab: number): void {
    this.tab.set(tab);
    void this.content().scrollToTop();
    // The videos load by themselves.
    if (tab !== Tab.videos) void this.#load(tab === Tab.redHot ? this.plans : this.readings);
  }

  protected toPlanLab(): void {
    this.#home.stateGo(INNER_PAGE, LAB);
  }

  /**
   * Failures end here in a message. The callers drop the promise with `void`, so an error let
   * through would become an unhandled rejection.
   */
  async #load(list: Pick<PagedList<unknown>, 'first'>): Promise<void> {
    try {
      await list.first();
    } catch (error) {
      void tellFailure(this.#alertService, error, undefined, '网络异常，请稍后再试');
    }
  }
}
