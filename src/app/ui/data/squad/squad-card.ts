import { Component, ViewEncapsulation } from '@angular/core';

/** People of a team: `person` with face and `name`, in a `row` with figures beside him whose widths are `--figures`. */
@Component({
  selector: 'section[squad-card]',
  template: `<ng-content />`,
  styles: `
    .squad-card .row {
      display: grid;
      grid-template-columns: minmax(0, 1fr) var(--figures);
      align-items: center;
      width: 100%;
      min-height: 56px;
      padding: 0;
      border-top: 1px solid var(--k-line);
      background: none;
      font-size: var(--k-fs-note);
      line-height: var(--k-lh);
      text-align: center;
      color: inherit;
    }
    .squad-card .row.is-head {
      min-height: 28px;
      border: 0;
      font-size: var(--head-size, var(--k-fs-meta));
      color: var(--k-text-3);
    }
    .squad-card .row > h2 {
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
      text-align: left;
      color: var(--k-text);
    }
    .squad-card .person {
      display: flex;
      align-items: center;
      gap: var(--k-2);
      min-width: 0;
      text-align: left;
    }
    .squad-card .k-face {
      flex: none;
      width: 36px;
      height: 36px;
    }
    .squad-card .name {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      flex: 1;
      min-width: 0;
      font-size: var(--k-fs-meta);
    }
    .squad-card .name > b {
      font-size: var(--k-fs-odds);
      font-weight: var(--k-strong);
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { class: 'k-card squad-card' },
})
export class SquadCard {}
