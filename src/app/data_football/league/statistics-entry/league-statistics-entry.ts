/*
 * Shows a fixed set of statistics cards for a league and opens the detail page of the one that is
 * chosen.
 */
import { Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import type { Id } from '@app/core/sports/sport';
import { StatisticsCards } from '@app/ui/data/league-statistics/statistics-cards';
import { codeText } from '@app/ui/pipes/code-text-pipe';

/**
 * `page` is the last part of the card's route, so it must match a page that exists there. The
 * `map` below completes the short click names: 'bqctj' becomes 'zqzlk-liansai-zqls-tj-bqctj'.
 */
const CARDS = [
  { page: 'bqc-detail', title: '半全场统计', line: `神奇走势，${codeText('M2')}半全场必看`, icon: 'repeat-outline', click: 'bqctj' },
  { page: 'jqs-detail', title: '进球数统计', line: '进球数规律，一目了然', icon: 'football-outline', click: 'jqstj' },
  { page: 'ds-detail', title: '单双统计', line: '压比赛单双又一神器', icon: 'aperture-outline', click: 'dstj' },
  { page: 'jsq-detail', title: '净胜球统计', line: '赢多赢少，大有看头', icon: 'stats-chart-outline', click: 'jsqtj' },
].map(card => ({ ...card, click: `zqzlk-liansai-zqls-tj-${card.click}` }));

/** The play statistics of a league, one card for each kind. */
@Component({
  selector: 'league-statistics-entry',
  imports: [StatisticsCards],
  template: `<statistics-cards [cards]="cards" (choose)="goToDetaile($event)" />`,
})
export class LeagueStatisticsEntryComponent {
  readonly #nav = inject(NavController);
  readonly leagueId = input.required<Id>();
  protected readonly cards = CARDS;

  protected goToDetaile(page: string): void {
    // An object in the list of commands becomes matrix parameters of the path, as in
    // `bqc-detail;leagueId=7`, and not a query.
    void this.#nav.navigateForward([`/data/statistics-detail/${page}`, { leagueId: this.leagueId() }]);
  }
}
