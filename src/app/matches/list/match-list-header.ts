/*
 * Turns the filter of the list page it is given into values for its template, and hands the user's
 * taps back to that page. It keeps no choice of its own: the computed fields follow the page's
 * `filterParams`, so they also go back when a load fails and the earlier choice returns. What a
 * sport offers comes from `LIST_CONTROLS`, picked by the page's `raceType`. The folding area needs
 * its height taken again whenever the followed matches come or go.
 */
import { Component, computed, effect, inject, input, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';

import { HabitType, UserHabitService } from '@app/core/habits/user-habit-service';
import { NavService } from '@app/core/navigation/nav-service';
import { RfcDirective } from '@app/core/statistics/rfc';
import { type ScrollContent, ScrollTabAreaDirective } from '@app/ui/gestures/scroll-tab-area';
import { Icon } from '@app/ui/icon/icon';
import { Menu } from '@app/ui/menu/menu';
import { Tabs } from '@app/ui/strips/tabs';

import type { MatchRow } from '../data/match-records';
import { ALL, FOLLOWED, isGame } from './day-list';
import { type GameTab, LIST_CONTROLS, STATUSES } from './list-controls';
import type { MatchListPageBase } from './match-list-page-base';

/** The head of a score tab: the sport, the game, the day and the status. Its first row folds away while the list scrolls. */
@Component({
  selector: 'match-list-header',
  imports: [Icon, IonHeader, Menu, RfcDirective, ScrollTabAreaDirective, Tabs],
  templateUrl: './match-list-header.html',
  styleUrl: './match-list-header.css',
})
export class MatchListHeader {
  readonly #nav = inject(NavService);
  readonly #habits = inject(UserHabitService);

  readonly page = input.required<MatchListPageBase<MatchRow>>();
  readonly content = input.required<ScrollContent>();
  private readonly scrollTabArea = viewChild.required(ScrollTabAreaDirective);

  protected readonly controls = computed(() => LIST_CONTROLS[this.page().raceType]);
  protected readonly statuses = STATUSES;
  protected readonly statusLabels = STATUSES.map(({ label }) => label);
  protected readonly filter = computed(() => this.page().filterParams());
  protected readonly gameId = computed(() => ({ gameId: this.filter().game }));
  /**
   * Is -1 while the chosen game is not among this sport's games.
   */
  protected readonly gameIndex = computed(() => this.controls().games.findIndex(({ game }) => isGame(this.filter().game, game)));
  protected readonly isFollowed = computed(() => isGame(this.filter().game, FOLLOWED));
  /**
   * `includes` compares strictly, so a game held as text would not be found among the numbers
   * without `Number`.
   */
  protected readonly canFilter = computed(() => !this.controls().unfiltered.includes(Number(this.filter().game)));
  protected readonly isFiltered = computed(() => {
    const { game, leagueIdList, asiaList, bigsmallList, simple } = this.filter();
    // Only the whole day comes in short.
    return leagueIdList.length + asiaList.length + bigsmallList.length > 0 || (isGame(game, ALL) && simple > 0);
  });
  /**
   * A filter without a status, or with one that is not listed, shows the first entry.
   */
  protected readonly status = computed(() => STATUSES.find(({ status }) => status === this.filter().statusType) ?? STATUSES[0]);
  /**
   * A `dateIndex` of -1 finds no entry and gives undefined. An issue is a plain text, so '26031'
   * reads 期数：26031期, while a day comes as an object.
   */
  protected readonly date = computed(() => {
    const entry = this.page().dateList()[this.page().dateIndex()];
    if (!entry) return undefined;
    return typeof entry === 'string' ? `期数：${entry}期` : `日期：${entry.day} ${entry.week}`;
  });

  constructor() {
    // The date bar comes and goes with the game.
    effect(onCleanup => {
      // Read only so that the effect runs again when it changes.
      this.isFollowed();
      // The wait lets the template draw first. A second change within 100 ms cancels the earlier
      // timer, so the height is taken once.
      const timer = setTimeout(() => this.scrollTabArea().resizeHeight(), 100);
      onCleanup(() => clearTimeout(timer));
    });
  }

  /** Shows the first row again. */
  unfold(): void {
    this.scrollTabArea().recoverHeight();
  }

  protected choose({ game }: GameTab): void {
    this.page().changeGame(game);
    if (game !== FOLLOWED) this.page().saveSelectTab(game);
  }

  protected toOtherSport(): void {
    const { page, raceType } = this.controls().other;
    this.#nav.popToRoot(page);
    this.#habits.clickTab(HabitType.raceType, raceType);
  }

  protected toData(): void {
    void this.#nav.push(this.controls().data.page);
  }

  protected toggleStatuses(): void {
    this.page().showStatusConfirm.update(isOpen => !isOpen);
  }
}
