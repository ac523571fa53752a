/*
 * Narrows a list of matches by side and by number, with both choices held in two-way models that
 * the parent can bind. The bar's last entry is no side: it opens a sheet of counts instead. A
 * choice is written to its model before `changed` goes out, so a listener already reads the new
 * value.
 */
import { Component, computed, model, output, signal } from '@angular/core';

import { OptionSheet } from '../../sheet/option-sheet';
import { FilterBar } from '../../strips/filter-bar';

/**
 * Negative, so that it can't be mistaken for one of the sides 0 to 2 in the same bar.
 */
const FILTER = -1;
/**
 * The place here is also the option's place in the sheet: place 2 means 10 matches, and undefined
 * at place 0 means no limit.
 */
const COUNTS = [undefined, 5, 10, 20];

/** The foot of a team's or player's matches: at home, away, and only so many of the last. */
@Component({
  selector: 'match-filter',
  imports: [FilterBar, OptionSheet],
  template: `
    <filter-bar [options]="filters()" [current]="homeAway()" (choose)="choose($event)" />
    @if (showPop()) {
      <option-sheet
        heading="筛选"
        [options]="countOptions"
        [current]="countPlace()"
        (choose)="chooseCount($event)"
        (dismiss)="showPop.set(false)"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class MatchFilter {
  /** 0 all, 1 home, 2 away. */
  readonly homeAway = model.required<number>();
  readonly matchCount = model<number | undefined>();
  /** After either has changed. */
  readonly changed = output();
  protected readonly showPop = signal(false);

  protected readonly filters = computed(() => [
    { label: '全部', value: 0 },
    { label: '主场', value: 1 },
    { label: '客场', value: 2 },
    { label: this.matchCount() ? `近${this.matchCount()}场` : '筛选', value: FILTER },
  ]);
  protected readonly countOptions = COUNTS.map(count => ({ label: count ? `近${count}场` : '全部场次' }));
  /**
   * A count that isn't in the list gives -1, so any option picked then counts as a change.
   */
  protected readonly countPlace = computed(() => COUNTS.indexOf(this.matchCount()));

  protected choose(value: number): void {
    if (value === FILTER) {
      this.showPop.set(true);
      return;
    }
    this.homeAway.set(value);
    this.changed.emit();
  }

  protected chooseCount(place: number): void {
    // Closed before the comparison, so a tap on the current count still puts the sheet away, only
    // without `changed`.
    this.showPop.set(false);
    if (place === this.countPlace()) return;
    this.matchCount.set(COUNTS[place]);
    this.changed.emit();
  }
}
