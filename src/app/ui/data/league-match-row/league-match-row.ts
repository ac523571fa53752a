import { Component, ViewEncapsulation } from '@angular/core';

/** A match of a league in two lines: `top` tells when and where, `teams` stand around the `score`. Its owner fills it. */
@Component({
  selector: 'button[league-match-row]',
  template: `<ng-content />`,
  styles: `
    .league-match-row {
      display: block;
      width: 100%;
      padding: 6px var(--k-gutter) var(--k-2);
      border-bottom: 1px solid var(--k-line);
      background: var(--k-surface);
      text-align: left;
      color: inherit;
    }
    .league-match-row:active {
      background: var(--k-press);
    }
    .league-match-row i {
      font-style: normal;
    }
    .league-match-row .top {
      display: flex;
      align-items: center;
      gap: 6px;
      height: 22px;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .league-match-row .top > b {
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .league-match-row .handicap {
      margin-left: auto;
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .league-match-row .teams {
      display: grid;
      grid-template-columns: minmax(0, 1fr) var(--score-width, 96px) minmax(0, 1fr);
      align-items: center;
      height: 30px;
    }
    .league-match-row .teams > span {
      display: flex;
      align-items: center;
      gap: 6px;
      white-space: nowrap;
    }
    .league-match-row .teams > :first-child {
      justify-content: flex-end;
    }
    .league-match-row .is-ahead {
      font-weight: var(--k-strong);
    }
    .league-match-row .is-behind {
      color: var(--k-text-2);
    }
    .league-match-row .score {
      text-align: center;
      white-space: nowrap;
    }
    .league-match-row .score > i {
      font-size: var(--k-fs-tag);
      font-weight: var(--k-regular);
    }
    .league-match-row .is-live,
    .league-match-row .top > .is-live {
      color: var(--k-live);
    }
    .league-match-row .is-final {
      color: var(--k-final);
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { class: 'league-match-row' },
})
export class LeagueMatchRow {}
