/*
 * Lets the user narrow games by venue and by number, and hands the result to the parent through
 * the `choice` model. The bar changes the venue at once; its last option opens a sheet that works
 * on the draft in `pending`, and `confirm` carries the draft over. Dismissing the sheet drops the
 * draft.
 */
import { Component, model, signal } from '@angular/core';

import { FilterBar } from '@app/ui/strips/filter-bar';
import { Sheet } from '@app/ui/sheet/sheet';

/** Which games count. */
export interface VenueChoice {
  /** 0 all games, 1 at home, 2 away. */
  homeAway: number;
  /** Only the last so many, 0 all. */
  num: number;
}

/**
 * Negative, so it can't clash with a venue value from 0 to 2.
 */
const FILTER = -1;

/** The foot of a team's games and figures; its sheet changes nothing before it is confirmed. */
@Component({
  selector: 'venue-filter',
  imports: [FilterBar, Sheet],
  template: `
    <filter-bar [options]="filters" [current]="choice().homeAway" (choose)="changeHomeAway($event)" />
    @if (pending(); as pending) {
      <k-sheet heading="筛选" (dismiss)="this.pending.set(undefined)">
        <h3>场地</h3>
        <div class="k-chips">
          @for (venue of venues; track venue.value) {
            <button
              class="k-chip"
              [class.is-on]="venue.value === pending.homeAway"
              [attr.aria-pressed]="venue.value === pending.homeAway"
              (click)="this.pending.set({ homeAway: venue.value, num: pending.num })"
            >
              {{ venue.label }}
            </button>
          }
        </div>
        <h3>场次</h3>
        <div class="k-chips">
          @for (num of [0, 15, 20]; track num) {
            <button
              class="k-chip"
              [class.is-on]="num === pending.num"
              [attr.aria-pressed]="num === pending.num"
              (click)="this.pending.set({ homeAway: pending.homeAway, num })"
            >
              {{ num ? '近' + num + '场' : '全部' }}
            </button>
          }
        </div>
        <button class="k-btn" sheetFoot (click)="confirm(pending)">确认</button>
      </k-sheet>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    h3 {
      margin: var(--k-3) 0 var(--k-2);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .k-chips {
      padding-bottom: var(--k-2);
    }
  `,
})
export class VenueFilter {
  readonly choice = model.required<VenueChoice>();
  /**
   * The draft and the open state in one: the sheet is there as long as this is set.
   */
  protected readonly pending = signal<VenueChoice | undefined>(undefined);
  protected readonly venues = [
    { label: '全部', value: 0 },
    { label: '主场', value: 1 },
    { label: '客场', value: 2 },
  ];
  /**
   * The added option opens the sheet and is not a venue, so it is missing from `venues`, which the
   * sheet offers.
   */
  protected readonly filters = [...this.venues, { label: '筛选', value: FILTER }];

  protected changeHomeAway(homeAway: number): void {
    // The draft starts as the very object in `choice`. The chips put new objects in its place and
    // must not change its fields, or the choice would shift before it is confirmed.
    if (homeAway === FILTER) this.pending.set(this.choice());
    else this.choice.update(choice => ({ ...choice, homeAway }));
  }

  protected confirm(pending: VenueChoice): void {
    // Closes the sheet whether or not anything has changed.
    this.pending.set(undefined);
    const { homeAway, num } = this.choice();
    // Compared field by field, because going from 15 to 20 and back builds a new object with equal
    // values; setting that would tell the parent of a change that isn't one.
    if (pending.homeAway !== homeAway || pending.num !== num) this.choice.set(pending);
  }
}
