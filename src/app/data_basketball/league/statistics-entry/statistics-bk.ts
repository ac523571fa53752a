/*
 * Shows the statistics cards of one league and opens the page of the chosen one. The card list is
 * fixed, apart from one card that depends on the league having conferences. The season name
 * travels along both to the cards' report data and to the opened page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import type { Id } from '@app/core/sports/sport';
import { StatisticsCards } from '@app/ui/data/league-statistics/statistics-cards';

/**
 * Here page is the path segment used by open, and click is only the tail of an event name: sfctj
 * becomes lqzlk-liansai-lqls-tj-sfctj.
 */
const CARDS = [
  { page: 'sfc', title: '胜分差统计', line: '胜多胜少，买胜分差必看', icon: 'stats-chart-outline', click: 'sfctj' },
  { page: 'bkb', title: '背靠背统计', line: '背靠背比赛大数据，给你好看', icon: 'repeat-outline', click: 'bkktj' },
  { page: 'ds', title: '单双统计', line: '压比赛单双又一神器', icon: 'aperture-outline', click: 'dstj' },
].map(card => ({ ...card, click: `lqzlk-liansai-lqls-tj-${card.click}` }));

/** The play statistics of a league, one card for each kind. */
@Component({
  selector: 'statistics-bk',
  imports: [StatisticsCards],
  template: `<statistics-cards [cards]="cards()" [report]="report()" (choose)="open($event)" />`,
})
export class StatisticsBkComponent {
  readonly #nav = inject(NavController);
  readonly leagueId = input.required<Id>();
  readonly seasonName = input.required<string>();
  /** Games on days in a row are counted for leagues in two conferences. */
  readonly hasConferences = input.required<boolean>();

  protected readonly cards = computed(() => CARDS.filter(({ page }) => page !== 'bkb' || this.hasConferences()));
  protected readonly report = computed(() => ({ seasonName: this.seasonName(), leagueId: this.leagueId() }));

  protected open(page: string): void {
    // The object after the path becomes matrix parameters, so the season name is attached to the
    // last segment instead of a query string.
    void this.#nav.navigateForward([`/data/bk/league/statistics/${page}/${this.leagueId()}`, { seasonName: this.seasonName() }]);
  }
}
