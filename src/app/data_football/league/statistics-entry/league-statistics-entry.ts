import { Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { RfcDirective } from '@app/core/statistics/rfc';
import { codeText } from '@app/ui/pipes/code-text-pipe';

import type { Id } from '../../records';

const CARDS = [
  { page: 'bqc-detail', title: '半全场统计', line: `神奇走势，${codeText('M2')}半全场必看`, icon: 'repeat-outline', click: 'bqctj' },
  { page: 'jqs-detail', title: '进球数统计', line: '进球数规律，一目了然', icon: 'football-outline', click: 'jqstj' },
  { page: 'ds-detail', title: '单双统计', line: '压比赛单双又一神器', icon: 'aperture-outline', click: 'dstj' },
  { page: 'jsq-detail', title: '净胜球统计', line: '赢多赢少，大有看头', icon: 'stats-chart-outline', click: 'jsqtj' },
] as const;

/** The play statistics of a league, one card for each kind. */
@Component({
  selector: 'league-statistics-entry',
  imports: [RfcDirective],
  template: `
    @for (card of cards; track card.page) {
      <button class="k-group" [rfc]="'zqzlk-liansai-zqls-tj-' + card.click" (click)="goToDetaile(card.page)">
        <span
          ><b>{{ card.title }}</b
          >{{ card.line }}</span
        >
        <svg class="k-ico" aria-hidden="true"><use [attr.href]="'#' + card.icon" /></svg>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      overflow-y: auto;
      padding-top: var(--k-3);
    }
    .k-group {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: calc(100% - 2 * var(--k-3));
      min-height: 92px;
      padding: var(--k-3) var(--k-6) var(--k-3) var(--k-4);
      font-size: var(--k-fs-note);
      text-align: left;
      color: var(--k-text-3);
    }
    .k-group:active {
      background: var(--k-press);
    }
    b {
      display: block;
      margin-bottom: 2px;
      font-size: var(--k-fs-title);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .k-ico {
      font-size: 34px;
      color: var(--k-brand);
    }
  `,
})
export class LeagueStatisticsEntryComponent {
  readonly #nav = inject(NavController);
  readonly leagueId = input.required<Id>();
  protected readonly cards = CARDS;

  protected goToDetaile(page: string): void {
    void this.#nav.navigateForward([`/data/statistics-detail/${page}`, { leagueId: this.leagueId() }]);
  }
}
