import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { ShownTab, whileShown } from '@app/core/screens/shown-page';
import { AllVideoJdListComponent, ReplayListComponent, type SnsMsgInfo } from '@app/interpretations';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Tabs } from '@app/ui/strips/tabs';

import { HomeVideoJdListComponent } from '../blocks/home-video-jd-list';
import { HomeService } from '../home-service';
import { styleOf } from '../modules';
import type { HomeSortTab } from '../records';
import { BrokeNewsList } from './broke-news-list';
import { daysOf } from './days';

/** Tabs that are no feeds. */
const INSIDER = -1;
const VIDEOS = -2;
/** The feed with videos after its third message, and the one that is told by days. */
const MAIN = 0;
const QUICK_NEWS = 3443;

/** The kinds of blocks that are feeds; only the last of them goes on. */
const FEEDS = [10, 19, 21, 22];
const ENDLESS = 22;

interface Feed {
  /** The block that further messages are asked of. */
  moduleId?: number;
}

/** The tab 资讯: feeds that the server names, insider news, and videos. */
@Component({
  selector: 'page-information',
  imports: [
    AllVideoJdListComponent,
    AutoScrollDirective,
    BrokeNewsList,
    HomeVideoJdListComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    RefreshListDirective,
    ReplayListComponent,
    ScrollToTopDirective,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './information-page.html',
  styleUrl: './information-page.css',
})
export class InformationPage extends ShownTab {
  readonly #home = inject(HomeService);
  readonly #nav = inject(NavService);
  readonly #alertService = inject(AlertService);
  readonly #config = inject(AppConfig);
  private readonly content = viewChild.required(IonContent);
  private readonly videos = viewChild(AllVideoJdListComponent);
  private readonly insider = viewChild(BrokeNewsList);
  protected readonly videoStrip = viewChild(HomeVideoJdListComponent);

  readonly #tabs = signal<readonly HomeSortTab[]>([]);
  /** Hidden tabs count in the click reports. */
  protected readonly tabs = computed(() =>
    this.#tabs()
      .map(({ index, name, tipsTag }, place) => ({
        index,
        label: name,
        mark: tipsTag,
        color: name === '世界杯' ? 'var(--k-red)' : undefined,
        click: 'zxlbtab',
        report: { index: place + 1, tabName: name },
      }))
      .filter(({ index }) => index !== VIDEOS || this.#config.showVideo),
  );
  /** The chosen tab: a feed by its template, or one of the two others. */
  readonly templateId = signal<number | undefined>(undefined);
  protected readonly place = computed(() => this.tabs().findIndex(({ index }) => index === this.templateId()));

  readonly list = new PagedList<SnsMsgInfo, number | undefined, Feed>((page, id) => (page === 1 ? this.#first(id) : this.#more()));
  #useCache = false;
  #typeId?: string;

  protected readonly isInsider = computed(() => this.templateId() === INSIDER && this.tabs().length > 0);
  protected readonly isVideos = computed(() => this.templateId() === VIDEOS && this.tabs().length > 0);
  protected readonly isMain = computed(() => this.list.loadedChoice() === MAIN);
  protected readonly days = computed(() => (this.list.loadedChoice() === QUICK_NEWS ? daysOf(this.list.rows()) : undefined));
  /** What a pull loads anew. */
  protected readonly pulled = computed(
    () => (this.isVideos() && this.videos()?.list) || (this.isInsider() && this.insider()?.list) || this.list,
  );

  constructor() {
    super();
    const opened = this.#nav.tabPush();
    this.#open(inject(ActivatedRoute).snapshot.queryParams);
    // The tab lives on: each link opens its own tab once, and a return from an article none.
    effect(() => {
      const push = this.#nav.tabPush();
      if (push !== opened && push?.route === 'news' && (push.params['id'] || push.params['typeId']))
        untracked(() => this.#open(push.params));
    });
    whileShown(this.shown, () => {
      if (this.list.state() === 'failed') void this.#load(this.templateId());
      return () => undefined;
    });
  }

  selectItem(index: number): void {
    this.#typeId = undefined;
    this.templateId.set(index);
    if (index >= 0) void this.#load(index, true);
    else void this.content().scrollToTop();
  }

  #open({ id, typeId }: Record<string, string | undefined>): void {
    const index = id ? Number(id) : undefined;
    // The link that made the page is told once more.
    if (index === this.templateId() && this.list.loading()) return;
    this.#typeId = index ? undefined : typeId;
    this.templateId.set(index);
    // The other tabs need no feed, but the names of the tabs.
    if (index === undefined || index >= 0 || !this.tabs().length) void this.#load(index);
  }

  async #load(id: number | undefined, useCache = false): Promise<void> {
    this.#useCache = useCache;
    try {
      await this.list.first(id);
      // Meanwhile another tab may have been chosen.
      if (this.templateId() !== id) return;
      this.templateId.set(this.list.choice());
      void this.content().scrollToTop(300);
    } catch (error) {
      if (this.templateId() === id && this.list.head()) this.templateId.set(this.list.choice());
      const { errorCode, errorMsg } = error as { errorCode?: string; errorMsg?: string };
      void this.#alertService.msg((errorCode === 'network_error' && errorMsg) || '加载异常，请稍后再试');
    }
  }

  async #first(id: number | undefined): Promise<ListPage<SnsMsgInfo, number | undefined> & Feed> {
    const useCache = this.#useCache;
    // A pull asks the server.
    this.#useCache = false;
    const { homeTab, homeData, templateId } = await this.#home.queryInformation(id, id ? undefined : this.#typeId, useCache);
    if (homeTab?.sortTabList) this.#tabs.set(homeTab.sortTabList);
    const choice = homeTab ? templateId : id;
    const modules = homeData?.homeModel ?? [];
    const last = modules.at(-1);
    // News by days stand in the last block, all others in the first.
    const module = choice === QUICK_NEWS ? last : modules[0];
    const rows = (module && FEEDS.includes(styleOf(module)) && module.snsMsgResultList) || [];
    const hasNext = !!module && module === last && styleOf(module) === ENDLESS && rows.length > 0;
    return { rows, hasNext, choice, moduleId: module?.clientModuleResult.id };
  }

  async #more(): Promise<ListPage<SnsMsgInfo, number | undefined>> {
    const { snsMsgList: rows = [] } = await this.#home.queryMoreInformation(this.list.head()?.moduleId ?? 0, this.list.rows().at(-1)?.id);
    return { rows, hasNext: rows.length > 0 };
  }
}
