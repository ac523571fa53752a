/*
 * Draws one basketball match as three rows: headings, away side and home side. All three walk the
 * same columns from quartersOf, so a heading, its points and its mark stay in line. The mark
 * serves as the class name that picks the colours in the styles. When there are no columns, only
 * the team names remain.
 */
import { Component, computed, input } from '@angular/core';

import type { MatchRow } from '@app/matches';
import { quartersOf } from './quarters';

/** A basketball match by quarter, the away side above. */
@Component({
  selector: 'quarter-table',
  template: `
    <table>
      <tr>
        <th></th>
        @for (quarter of quarters(); track quarter.name) {
          <th [class]="quarter.mark">{{ quarter.name }}</th>
        }
      </tr>
      <tr>
        <td>{{ match().awayName }}</td>
        @for (quarter of quarters(); track quarter.name) {
          <td [class]="quarter.mark">{{ quarter.away }}</td>
        }
      </tr>
      <tr>
        <td>{{ match().homeName }}</td>
        @for (quarter of quarters(); track quarter.name) {
          <td [class]="quarter.mark">{{ quarter.home }}</td>
        }
      </tr>
    </table>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--k-2) var(--k-gutter);
      background: var(--k-surface);
    }
    table {
      width: 100%;
      border-collapse: collapse;
      table-layout: fixed;
      font-size: var(--k-fs-odds);
      text-align: center;
    }
    tr {
      height: 36px;
      border-bottom: 1px solid var(--k-line);
    }
    th {
      font-size: var(--k-fs-meta);
      font-weight: var(--k-regular);
      color: var(--k-text-3);
    }
    tr > :first-child {
      width: 26%;
      overflow: hidden;
      font-size: var(--k-fs-note);
      text-align: left;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    .is-now {
      background: var(--k-brand-tint);
      color: var(--k-brand);
    }
    .is-live {
      font-weight: var(--k-strong);
      color: var(--k-live);
    }
    .is-final {
      font-weight: var(--k-strong);
      color: var(--k-final);
    }
  `,
})
export class QuarterTable {
  readonly match = input.required<MatchRow>();
  /**
   * Worked out again when another row object comes in; a change inside the same object would go
   * unseen. The template tracks columns by name, which works because '1th' to '4th', the two
   * overtimes and the total all differ within a match.
   */
  protected readonly quarters = computed(() => quartersOf(this.match()));
}
