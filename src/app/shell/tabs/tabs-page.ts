/*
 * Builds the entries of the tab bar and keeps track of the tab on show. A change comes in through
 * tabsDidChange, which updates the current route, remembers it in RootTabs for a later return, and
 * moves the scores tab between football and basketball. The list of tabs is computed from that
 * last choice. Entering and leaving the page also tells the rest of the app whether the tabs are
 * visible.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';

import { AppConfig } from '@app/core/config/app-config';
import { UserHabitService } from '@app/core/habits/user-habit-service';
import { type PageKey, PageRegistry } from '@app/core/navigation/pages';
import { TabsShown } from '@app/core/screens/shown-page';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { RfcDirective } from '@app/core/statistics/rfc';
import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';

import { StartPopups } from '../popups/start-popups';
import { IonTabs } from './ion-tabs';
import { RootTabs } from './root-tabs';

/**
 * Runs while the module loads; routeOf further down can be called already because function
 * declarations are hoisted.
 */
const FOOTBALL_ROUTE = routeOf('ZqMatchListPage');
const BASKETBALL_ROUTE = routeOf('BkMatchListPage');

interface Tab {
  route: string;
  label: string;
  icon: IconName;
  filled: IconName;
  /** Its name in the click reports. */
  click?: string;
}

/** The tab bar and the pages in it. */
@Component({
  selector: 'tabs-page',
  imports: [NgTemplateOutlet, IonTabs, IonTabBar, IonTabButton, Icon, RfcDirective, StartPopups],
  templateUrl: './tabs-page.html',
})
export class TabsPage {
  readonly #tabsShown = inject(TabsShown);
  readonly #start = inject(AppStartConfirm);
  readonly #rootTabs = inject(RootTabs);

  /**
   * Starts from the route that RootTabs kept, so a page built anew marks the tab shown last rather
   * than the first one.
   */
  protected readonly current = signal<string>(this.#rootTabs.last);
  /** One tab holds the scores of both sports: it leads to the list that was opened last. */
  readonly #scores = signal<string>(inject(UserHabitService).isBk ? BASKETBALL_ROUTE : FOOTBALL_ROUTE);
  readonly #isYyb = inject(AppConfig).isYyb;

  protected readonly tabs = computed((): Tab[] => [
    { route: routeOf('HomePage'), label: '发现', icon: 'compass-outline', filled: 'compass', click: 'fxtab' },
    { route: this.#scores(), label: '比分', icon: 'football-outline', filled: 'football', click: 'bftab' },
    { route: routeOf('HomePlan'), label: this.#isYyb ? '推荐' : '专家', icon: 'ribbon-outline', filled: 'ribbon', click: 'zjtab' },
    { route: routeOf('InformationPage'), label: '资讯', icon: 'newspaper-outline', filled: 'newspaper', click: 'zxtab' },
    { route: routeOf('UserCenterPage'), label: '我的', icon: 'person-outline', filled: 'person' },
  ]);

  ionViewDidEnter(): void {
    // The effect in StartUp waits for this flag to remove the pitch element a second later.
    this.#start.pageInit = true;
    this.#tabsShown.shown.set(true);
  }
  ionViewWillLeave(): void {
    this.#tabsShown.shown.set(false);
  }

  protected tabsDidChange(route: string): void {
    // Other routes leave the scores tab alone: after basketball and then home, it still leads to
    // basketball.
    if (route === FOOTBALL_ROUTE || route === BASKETBALL_ROUTE) this.#scores.set(route);
    this.current.set(route);
    this.#rootTabs.last = route;
  }
}

function routeOf(tab: PageKey): string {
  // A page without a routerLink gives an empty route.
  return PageRegistry[tab].routerLink ?? '';
}
