/*
 * Shows one paged list of tips, driven by a single filter. Sport, tab, sorting and the answer of
 * the filter sheet all go through #show, which closes the open panel, asks for league names and
 * loads the first page. Tabs, sort name and the sign of an active filter are computed from the
 * filter the list holds. What the filter can't express is kept beside it: how leagues were marked,
 * the last play of each sport and the league names already fetched.
 */
import { Component, computed, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { Choices } from '@app/ui/choices/choices';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Segment } from '@app/ui/strips/segment';
import { Tabs } from '@app/ui/strips/tabs';

import { hasMore, type LeagueName, type PlanInfo } from '../data/plan-info';
import { type PlanFilter, PlanService } from '../data/plan-service';
import { PlanListComponent } from '../plan-list/plan-list';
import { PublishPlanEntryDirective } from '../publish/publish-plan-entry';
import { firstFilter, isFiltered, sortName, sortsFor, STATUSES, tabsOf, withPlayType } from './hall-filter';
import type { MarkedBy } from './league-marks';
import { openPlanFilter } from './plan-filter-sheet';

/** All tips on sale, by sport and play. */
@Component({
  selector: 'page-plan-list',
  imports: [
    AutoScrollDirective,
    Choices,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    NavPushDirective,
    PageBar,
    PlanListComponent,
    PublishPlanEntryDirective,
    RefreshListDirective,
    ScrollToTopDirective,
    Segment,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './plan-list-page.html',
  styleUrl: './plan-list-page.css',
})
export class PlanListPage implements OnInit {
  readonly #plans = inject(PlanService);
  readonly #alert = inject(AlertService);
  readonly #root = inject(RootService);

  /** 2 basketball, all others football. */
  readonly qiuFlag = input<string>();
  /** The play to begin with. */
  readonly type = input<string>();
  readonly notWinRefund = input<string>();

  /**
   * The filter is the list's choice and comes back to the loader with each page. An answer without
   * dataList counts as an empty page.
   */
  protected readonly list = new PagedList<PlanInfo, PlanFilter>(
    async (page, filter) => {
      const answer = await this.#plans.planList(filter, page);
      return { rows: answer.dataList ?? [], hasNext: hasMore(answer) };
    },
    { idOf: ({ planNo }) => planNo },
  );
  /**
   * Read from the list, not stored a second time, so the controls and the rows can't follow
   * different filters.
   */
  protected readonly filter = this.list.choice;
  /**
   * One signal for both panels: opening one closes the other.
   */
  protected readonly panel = signal<'sort' | 'status' | undefined>(undefined);
  protected readonly content = viewChild.required(IonContent, { read: IonContent });
  /**
   * Without user info the level counts as 0, so the user is no expert.
   */
  protected readonly isExpert = computed(() => (this.#root.userInfo?.userLevel ?? 0) > 0);
  protected readonly tabs = computed(() => tabsOf(this.filter().raceType));
  protected readonly tabNames = computed(() => this.tabs().map(({ label = '' }) => label));
  /**
   * -1 when the play has no tab, as for 4078, which an address can open although tabsOf leaves it
   * out.
   */
  protected readonly tab = computed(() => this.tabs().findIndex(({ playType }) => playType === this.filter().playType));
  protected readonly sorts = computed(() => sortsFor(this.filter()));
  protected readonly sortName = computed(() => sortName(this.filter().sortType));
  protected readonly statuses = STATUSES;
  protected readonly isFiltered = computed(() => isFiltered(this.filter()));

  /** League names as they were asked for, by sport and play. */
  readonly #leagues = signal<Record<string, readonly LeagueName[]>>({});
  /**
   * Handed to the sheet as a signal, so names that arrive after it has opened still appear there.
   * Until then the list is empty.
   */
  readonly #currentLeagues = computed(() => this.#leagues()[leaguesKey(this.filter())] ?? []);
  /**
   * With no league chosen, "others" opens the sheet with nothing marked, where "all" would mark
   * every league.
   */
  #markedBy: MarkedBy = 'others';
  /** The play last looked at of each sport. */
  readonly #playTypes: Record<number, string> = {};

  /**
   * The inputs aren't set yet in the constructor, so the first filter is built here.
   */
  ngOnInit(): void {
    // A missing or unreadable flag becomes NaN or another number and ends as football.
    const raceType = Number(this.qiuFlag()) === BASKETBALL ? BASKETBALL : FOOTBALL;
    this.#show(firstFilter(raceType, this.type(), this.notWinRefund() === 'true'));
  }

  protected toggle(panel: 'sort' | 'status'): void {
    this.panel.update(open => (open === panel ? undefined : panel));
  }

  protected changeBall(raceType: number): void {
    const filter = this.filter();
    if (raceType === filter.raceType) return;
    // Stored before the switch: who leaves football on "GG_2_1" finds it again on coming back,
    // while a sport not visited yet begins with "all".
    this.#playTypes[filter.raceType] = filter.playType;
    this.#markedBy = 'others';
    // League choices are dropped because the names are fetched per sport. withPlayType also adapts
    // the sorting: by hits in one sport becomes by returns if the other was left on two matches.
    this.#show(withPlayType({ ...filter, raceType, leagueId: [] }, this.#playTypes[raceType] ?? 'all'));
  }

  protected changeTab(place: number): void {
    const playType = this.tabs()[place]?.playType;
    // A place without a tab and the tab already open do nothing, so neither causes a request.
    if (playType && playType !== this.filter().playType) this.#show(withPlayType(this.filter(), playType));
  }

  protected change(fields: Partial<PlanFilter>): void {
    const filter = { ...this.filter(), ...fields };
    // Choosing the same value again just closes the panel. Comparing as JSON works because
    // spreading known fields over the filter keeps the order of its keys.
    if (JSON.stringify(filter) === JSON.stringify(this.filter())) this.panel.set(undefined);
    else this.#show(filter);
  }

  protected async openFilter(): Promise<void> {
    this.panel.set(undefined);
    // Asks again in case the names failed to load with the list; names already there cost no
    // request. Not awaited, so the sheet opens at once.
    void this.#loadLeagues(this.filter());
    const answer = await openPlanFilter(this.#alert, { filter: this.filter(), markedBy: this.#markedBy, leagues: this.#currentLeagues });
    // Dismissed: marks and list stay as they were.
    if (!answer) return;
    this.#markedBy = answer.markedBy;
    this.#show(answer.filter);
  }

  #show(filter: PlanFilter): void {
    this.panel.set(undefined);
    // Runs beside the list: the tips don't wait for the names, nor do they fail with them.
    void this.#loadLeagues(filter);
    // Scrolls up only once the first page is there; on failure the position stays and the error is
    // told.
    this.list.first(filter).then(
      () => this.content().scrollToTop(),
      (error: unknown) => tellFailure(this.#alert, error),
    );
  }

  async #loadLeagues(filter: PlanFilter): Promise<void> {
    const key = leaguesKey(filter);
    // An empty list counts as known too, so a play without leagues isn't asked for twice.
    if (this.#leagues()[key]) return;
    const { raceType, playType } = filter;
    // A failure is swallowed, since the tips can be shown without names. Nothing is stored then,
    // and the next call with this key tries again.
    const names = await (raceType === BASKETBALL ? this.#plans.queryLcMatchName(playType) : this.#plans.queryMatchName(playType)).catch(
      () => undefined,
    );
    // Adds to the latest record, so two answers under way for different plays don't overwrite each
    // other.
    if (Array.isArray(names)) this.#leagues.update(known => ({ ...known, [key]: names }));
  }
}

/**
 * Both parts are needed, as "all" and "GG_2_1" exist in both sports. Basketball on 4062 gives "2
 * 4062".
 */
const leaguesKey = ({ raceType, playType }: PlanFilter): string => `${raceType} ${playType}`;
