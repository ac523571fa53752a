/*
 * Renders a table of teams from lines that its owner has already sorted and worded; nothing is
 * ranked or calculated here. For each line the notes come first, then a button with place, logo,
 * name and figures, and a tap emits the line's id. A line's `colour` is wrapped into a `var(...)`
 * and set as `--zone` on both its notes and its button, which tints the notes and paints the
 * stripe at the left edge. Projected content follows the last line.
 */
import { Component, input, output } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { TeamLogo } from '@app/ui/pictures/team-logo';

/** A team's line in a table, as it is drawn. */
export interface PlaceLine {
  /**
   * Identifies the line for Angular's tracking, so it must be unique within the table. It is
   * compared with `own` as text, which lets 7 match "7", and is emitted in its original type.
   */
  id: Id;
  /**
   * Printed as given and not derived from the line's position, so two teams may share a place.
   */
  place: Id;
  name?: string;
  logo?: string;
  /** The token of where its place leads. */
  colour?: string;
  /** Over the line: the zone that begins with it, why it lost points. */
  notes?: readonly string[];
  /**
   * One cell each, in the order of the heads. An undefined figure still takes up its cell, so
   * those after it stay in their columns.
   */
  figures: readonly (Id | undefined)[];
  /** The last figure, where it looks different. */
  last?: { text: Id; look: 'is-strong' | 'is-win' | 'is-lose' | '' };
}

/** Teams by place. The owner sets `--cols`. */
@Component({
  selector: 'place-table',
  imports: [TeamLogo],
  template: `
    <div class="k-tr is-head">
      <span>{{ heading() }}</span>
      @for (head of heads(); track head) {
        <span>{{ head }}</span>
      }
    </div>
    @for (line of lines(); track line.id) {
      @let zone = line.colour ? 'var(' + line.colour + ')' : null;
      @for (note of line.notes; track $index) {
        <p class="zone" [style.--zone]="zone">{{ note }}</p>
      }
      @let isOwn = '' + line.id === '' + (own() ?? '');
      <button class="k-tr" [class.is-on]="isOwn" [class.is-own]="isOwn" [style.--zone]="zone" (click)="choose.emit(line.id)">
        <span class="team">
          <i class="k-no">{{ line.place }}</i>
          <team-logo [src]="line.logo" [size]="20" />
          <span class="k-cut">{{ line.name }}</span>
        </span>
        @for (figure of line.figures; track $index) {
          <span>{{ figure }}</span>
        }
        @if (line.last; as last) {
          <span [class]="last.look">{{ last.text }}</span>
        }
      </button>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--k-2);
    }
    .k-tr {
      position: relative;
      width: 100%;
      font-size: var(--k-fs-meta);
    }
    .k-tr.is-head {
      /* Pages that open on a team's own row keep the columns' names in sight. */
      position: var(--head-position, static);
      top: var(--head-top, 0);
      min-height: 36px;
    }
    button.k-tr {
      font-size: var(--figure-size, var(--k-fs-meta));
    }
    /* Where a place leads. */
    button.k-tr::before {
      content: '';
      position: absolute;
      inset: 0 auto 0 0;
      width: 4px;
      background: var(--zone, transparent);
    }
    .team {
      display: flex;
      align-items: center;
      gap: 5px;
      font-size: 14px;
      text-align: left;
    }
    .team > .k-no {
      flex: none;
      width: var(--place-width, 16px);
      font-size: var(--k-fs-note);
      font-style: normal;
    }
    .zone {
      padding: 3px var(--k-gutter);
      background: color-mix(in srgb, var(--zone, var(--k-text-3)) 8%, var(--k-surface));
      font-size: var(--k-fs-meta);
      color: var(--zone, var(--k-text-2));
    }
    .is-strong {
      font-weight: var(--k-strong);
    }
    .is-win {
      color: var(--k-win);
    }
    .is-lose {
      color: var(--k-lose);
    }
    :host(.is-colored) :is(.is-strong, .k-no) {
      color: var(--zone, inherit);
    }
  `,
  host: { class: 'k-table' },
})
export class PlaceTable {
  /** What the first column holds: a group's name, or the teams. */
  readonly heading = input.required<string>();
  /**
   * The names of the columns after the first, one for each figure and one more where the lines
   * have a `last`. Angular tracks them by their text, so they should differ from one another.
   */
  readonly heads = input.required<readonly string[]>();
  /**
   * Drawn in the order given. A line's notes stand directly above it, so a zone's title belongs to
   * the first line of that zone.
   */
  readonly lines = input.required<readonly PlaceLine[]>();
  /** The team on whose page the table stands. */
  readonly own = input<Id>();
  readonly choose = output<Id>();
}
