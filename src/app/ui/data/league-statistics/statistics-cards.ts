/*
 * Lists cards as full-width buttons with title, line and icon, and emits the card's `page` when
 * one is tapped. It does not navigate itself; the owner decides what follows from the emitted
 * value. Each button also hands its click key and the shared `report` to the `rfc` directive.
 */
import { Component, input, output } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';

export interface StatisticsCard {
  /**
   * Serves as the tracking key and as the emitted value, so no two cards may have the same one.
   */
  page: string;
  title: string;
  line: string;
  /**
   * The id of an SVG symbol, without the hash: the template puts "#" in front for the `use`
   * element, so the symbol has to be present in the page.
   */
  icon: string;
  /** Its click key. */
  click: string;
}

/** The ways to a league's statistics, one card for each kind. */
@Component({
  selector: 'statistics-cards',
  imports: [RfcDirective],
  template: `
    @for (card of cards(); track card.page) {
      <button class="k-group" [rfc]="card.click" [jsonParams]="report()" (click)="choose.emit(card.page)">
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
export class StatisticsCards {
  readonly cards = input.required<readonly StatisticsCard[]>();
  /**
   * One object for all cards; what tells them apart is each card's `click`.
   */
  readonly report = input<object>();
  readonly choose = output<string>();
}
