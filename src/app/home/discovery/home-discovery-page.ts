import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { HomeWorldCupModuleComponent } from '@app/activities';
import { BrowserService } from '@app/core/browser/browser-service';
import { HabitType, UserHabitService } from '@app/core/habits/user-habit-service';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { whileShown } from '@app/core/screens/shown-page';
import { StartService } from '@app/core/start/start-service';
import { MsgService } from '@app/messages';
import type { FloatAd } from '@app/ui/float-ad/float-ad-rules';
import { FloatAdIconComponent } from '@app/ui/float-ad/float-ad-icon';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { DiscoveryBlocks } from '../blocks/discovery-blocks';
import type { DiscoveryHost } from '../blocks/discovery-host';
import { HomeEuroCupModuleComponent } from '../euro-cup/home-euro-cup-module';
import { HomeFocusMatchesComponent } from '../focus-matches/home-focus-matches';
import { HomeFocusPictureComponent } from '../focus-picture/home-focus-picture';
import { HomePageBase } from '../home-page-base';
import { HomeLiveComponent } from '../live/home-live';
import { ModuleStyle, raceTabsOf, replaceChildren, styleOf } from '../modules';
import { QuickMessages } from '../quick-messages/quick-messages';
import type { HomeModule, HomeTabEntry, HomeTemplate, ShownLeague } from '../records';
import { DiscoveryHeader } from './header/discovery-header';
import { LeagueTop } from './league/league-top';
import { interpretationsParams, tipHallParams } from './list-targets';
import { hasInterpretations, otherRaceByTime } from './race-choice';

type Refresher = Pick<HTMLIonRefresherElement, 'complete'>;

const FRESH = 180_000;
const MEMBERSHIP = '会员';
const MODELS = '数据模型';
const VIDEO_NEWS = -2;

/** Kinds of tabs that lead elsewhere. */
const TabKind = { live: -1, vip: -2, models: -3, worldCup: -4, videos: -5 } as const;

/** The tab 发现: what the server's editors put together, block by block. With "special" in its route a topic's page. */
@Component({
  selector: 'home-discovery',
  imports: [
    IonContent,
    IonRefresher,
    DiscoveryBlocks,
    DiscoveryHeader,
    EmptyBlock,
    FloatAdIconComponent,
    HomeEuroCupModuleComponent,
    HomeFocusMatchesComponent,
    HomeFocusPictureComponent,
    HomeLiveComponent,
    HomeWorldCupModuleComponent,
    Icon,
    LeagueTop,
    NavPopDirective,
    QuickMessages,
    ScrollToTopDirective,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './home-discovery-page.html',
  styleUrl: './home-discovery-page.css',
})
export class HomeDiscoveryPage extends HomePageBase implements DiscoveryHost {
  readonly #browser = inject(BrowserService);
  readonly #habits = inject(UserHabitService);
  readonly #messages = inject(MsgService);
  readonly #start = inject(StartService);
  readonly #route = inject(ActivatedRoute).snapshot;
  private readonly content = viewChild.required(IonContent);

  readonly special = this.#route.data['special'] === true;
  protected override readonly isAboveTabs = this.special;

  readonly homeTabList = signal<readonly HomeTabEntry[]>([]);
  readonly selectTab = signal<HomeTabEntry | undefined>(undefined);
  readonly adIcon = signal<FloatAd | undefined>(undefined);
  /** A refresh brings the same league: its head and its matches stay meanwhile. */
  readonly league = signal<ShownLeague | undefined>(undefined, {
    equal: (one, other) => one?.qtLeagueId === other?.qtLeagueId && one?.sport === other?.sport,
  });
  private readonly leagueTop = viewChild<LeagueTop>('leagueTop');
  readonly season = computed(() => this.leagueTop()?.season);
  /** The parts of the world cup's block. */
  protected readonly worldCup = signal('');
  readonly euroCup = signal('');
  /** The euro cup takes the template's interpretations into its own block, where no tab changes them. */
  protected readonly euroJdList = signal<HomeModule['tjInterpretationList']>(undefined);
  readonly refreshes = signal(0);
  /** How many templates have come. */
  readonly templates = signal(0);
  readonly failed = signal(false);
  /** Before the first template, the blocks that nearly every one has keep their place. */
  protected readonly waiting = computed(() => !this.homeModel() && !this.failed());

  protected readonly isLive = computed(() => this.selectTab()?.index === TabKind.live);
  protected readonly live = viewChild<HomeLiveComponent>('live');

  readonly jdRaceTypeTab = computed(() => raceTabsOf(this.homeModel(), 2));
  readonly planRaceTypeTab = computed(() => raceTabsOf(this.homeModel(), 1));

  /** The template to load: the server chooses one as long as there is none. */
  #templateId = (this.#route.params['id'] ?? this.#route.queryParams['id']) as number | string | undefined;
  /** The template on screen. */
  #drawn?: number;
  #refreshTime = 0;
  #run = 0;

  constructor() {
    super();
    // The broadcasts are the same for all.
    forEachUser(() => this.isLive() || void this.doRefresh(false), { shown: this.shown });
    // Not only when it has entered: at the start the answer is there already and comes with the first drawing.
    void this.toDoRefresh(true);
    whileShown(this.shown, () => {
      if (Date.now() - this.#refreshTime >= FRESH) void this.toDoRefresh(true);
      return this.#messages.setMsgAjaxTick();
    });
  }

  async toDoRefresh(useCache: boolean, refresher?: Refresher): Promise<void> {
    // Broadcasts keep themselves up to date: only a pull asks for more.
    if (this.isLive()) {
      if (!useCache) await this.live()?.doRefresh(refresher);
      return;
    }
    this.#refreshTime = Date.now();
    this.refreshes.update(count => count + 1);
    await this.doRefresh(useCache, refresher);
    void this.#start.uploadIdfaOnceInLife();
  }

  /** Loads the chosen tab's template. An answer for a tab that was left meanwhile is not shown. */
  async doRefresh(useCache: boolean, refresher?: Refresher): Promise<void> {
    const run = ++this.#run;
    const arrived = useCache && this.#templateId === undefined ? this.homeService.takeArrived() : undefined;
    if (arrived) {
      this.#take(arrived);
      return;
    }
    const tab = this.selectTab();
    const [leagueId, raceType] = tab?.outIndex ? [tab.index, tab.outIndex] : [];
    // After a failure too the page shows that it loads.
    this.failed.set(false);
    const request = this.homeService.queryTemplate(this.#templateId, true, leagueId, raceType, useCache);
    try {
      // Until the first answer waiting rows are drawn.
      const template = await (useCache && this.homeModel() ? this.withLoading(request) : request);
      if (run === this.#run) this.#take(template);
    } catch (error) {
      if (run === this.#run) this.#fail(error);
    } finally {
      void refresher?.complete();
    }
  }

  selectItem(tab: HomeTabEntry): void {
    if (tab.index === TabKind.vip) void this.nav.push('VipChannel');
    else if (tab.index === TabKind.models) void this.nav.push('SpecialDataIndexPage');
    else if (tab.index === TabKind.worldCup) this.#browser.openUrl(`${this.appConfig.h5Host}/#/hd/worldCup/index`);
    else if (tab.index === TabKind.videos) void this.nav.push('InformationPage', { id: VIDEO_NEWS });
    else if (tab.templateId !== this.selectTab()?.templateId) {
      this.#templateId = tab.templateId;
      this.selectTab.set(tab);
      this.pieces.update(pieces => ({ ...pieces, quickMessages: undefined }));
      if (tab.index === TabKind.live) this.#leaveTemplate();
      else void this.doRefresh(true);
      void this.content().scrollToTop();
    }
  }

  /** The broadcasts are no template; one that is still on its way must not take their place. */
  #leaveTemplate(): void {
    this.#run++;
    this.adIcon.set(undefined);
  }

  /** Another sport of the tips or of the interpretations, chosen by a tap. */
  async queryChildModuleData(id: number, tab: number): Promise<void> {
    const answer = await this.answered(id, this.homeService.queryChildModuleData(id, tab));
    if (answer) this.#replaceChildren(id, tab, answer.childModule);
  }

  /** Choosing a sport again and again makes it the user's own. */
  changeTabClick(tab: number): void {
    if (tab === 1 || tab === 2) this.#habits.clickTab(HabitType.raceType, tab);
  }

  toPlanList(): void {
    void this.nav.push('PlanListPage', tipHallParams(this.title(), this.planRaceTypeTab()?.tjPlanSortTab?.defaultSort));
  }

  toJdList(): void {
    void this.nav.push('JieduListPage', interpretationsParams(this.title(), this.jdRaceTypeTab()?.tjPlanSortTab?.defaultSort));
  }

  #take(template: HomeTemplate): void {
    const { templateId, homeTab, homeData, hbad, league, m = '', m2 } = template;
    if (homeTab?.leagueTypeList) {
      const { showVip, showModelData } = this.appConfig;
      const tabs = homeTab.leagueTypeList.filter(
        ({ description }) => (showVip || description !== MEMBERSHIP) && (showModelData || description !== MODELS),
      );
      this.homeTabList.set(tabs);
      this.selectTab.update(selected => tabs.find(tab => tab.templateId === templateId) ?? selected);
    }
    this.#templateId = this.#drawn = templateId;
    this.failed.set(false);
    this.adIcon.set(hbad);
    this.league.set(league && { ...league, sport: this.selectTab()?.outIndex ?? 0 });
    this.worldCup.set(m === '0' ? '' : m);
    // Once there, it stays, whatever tab comes next.
    if (m2 && m2 !== '0') this.euroCup.set(m2);
    const readings = homeData?.homeModel?.filter(module => styleOf(module) === ModuleStyle.interpretations && module.tjInterpretationList);
    this.euroJdList.set(readings?.at(-1)?.tjInterpretationList);
    this.templates.update(count => count + 1);
    this.buildHomeData(template);
    void this.#autoChangeChildTab();
  }

  #fail(error: unknown): void {
    const isOther = this.#drawn !== this.#templateId;
    this.loadFail(error, isOther);
    if (isOther) {
      this.league.set(undefined);
      this.worldCup.set('');
    }
    this.failed.set(!this.homeModel());
  }

  /** Opens the interpretations on the user's own sport, or on the one that has some at this hour. */
  async #autoChangeChildTab(): Promise<void> {
    const tabs = this.jdRaceTypeTab();
    if (!tabs) return;
    const current = tabs.tjPlanSortTab?.defaultSort;
    if (this.#habits.getDefaultTab(HabitType.raceType)) {
      const own = current === 1 && this.#habits.isBk ? 2 : current === 2 && this.#habits.isFt ? 1 : 0;
      const isOffered = tabs.tjPlanSortTab?.sortTabList?.some(({ index }) => index === own);
      if (isOffered) await this.#changeQuietly(tabs.id, own, false);
      return;
    }
    const other = otherRaceByTime(tabs.tjPlanSortTab, hasInterpretations(this.homeModel()), Date.now());
    if (other) await this.#changeQuietly(tabs.id, other.tab, other.quiet);
  }

  /** Nobody asked for it, so nobody is told when it fails, and a tap meanwhile is worth more. */
  async #changeQuietly(id: number, tab: number, onlyWithSome: boolean): Promise<void> {
    const [run, asked] = [this.#run, this.asked.get(id)];
    const answer = await this.homeService.queryChildModuleData(id, tab).catch(() => undefined);
    if (run !== this.#run || asked !== this.asked.get(id) || (onlyWithSome && !hasInterpretations(answer?.childModule))) return;
    this.#replaceChildren(id, tab, answer?.childModule);
  }

  #replaceChildren(id: number, tab: number, children: readonly HomeModule[] | undefined): void {
    const modules = this.homeModel();
    if (modules) this.buildHomeModel(replaceChildren(modules, id, tab, children));
  }
}
