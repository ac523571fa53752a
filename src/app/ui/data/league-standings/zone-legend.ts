import { Component, input } from '@angular/core';

/** What the marks before the places of a table mean. */
@Component({
  selector: 'zone-legend',
  template: `
    @for (entry of entries(); track entry.name) {
      <li [style.--zone]="'var(' + entry.colour + ')'">{{ entry.name }}</li>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--k-1) var(--k-4);
      padding: var(--k-1) var(--k-gutter) var(--k-4);
      font-size: var(--k-fs-meta);
      list-style: none;
      color: var(--k-text-2);
    }
    li {
      display: flex;
      align-items: center;
      gap: 6px;
    }
    li::before {
      content: '';
      width: 4px;
      height: 14px;
      background: var(--zone);
    }
  `,
  host: { role: 'list' },
})
export class ZoneLegend {
  /** Each with the token of its colour. */
  readonly entries = input.required<readonly { name: string; colour: string }[]>();
}
