/*
 * Lays out a statistics page: a bar with the title, the season's button with further choices
 * beside it, the scrolling content, and a bar of filters below. The chosen season and filter
 * belong to the owner, who passes them in and must update them when `chooseSeason` or
 * `chooseFilter` emits. The only state kept here is whether the season picker is open.
 */
import { Component, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { Icon } from '../../icon/icon';
import { PageBar } from '../../page-bar/page-bar';
import { OptionSheet, type SheetOption } from '../../sheet/option-sheet';
import { FilterBar, type FilterOption } from '../../strips/filter-bar';

/**
 * The frame of a league's statistics: title, season and its picker, which matches count. What it holds is the content;
 * further choices beside the season take the attribute `frameChoice`.
 */
@Component({
  selector: 'statistics-frame',
  imports: [FilterBar, Icon, IonContent, IonHeader, OptionSheet, PageBar],
  template: `
    <ion-header class="k-head is-lined">
      <page-bar>
        <h1 class="k-bar-title" barTitle>
          <span class="k-cut">{{ heading() }}</span>
        </h1>
      </page-bar>
      <div class="choices">
        <button class="k-pick is-on" [attr.aria-expanded]="picking()" (click)="picking.set(!picking())">
          {{ season() }}<k-icon name="chevron-down" />
        </button>
        <ng-content select="[frameChoice]" />
      </div>
    </ion-header>
    <ion-content>
      @if (note()) {
        <p class="note">{{ note() }}</p>
      }
      <ng-content />
    </ion-content>
    <filter-bar [options]="filters()" [current]="filter()" (choose)="chooseFilter.emit($event)" />
    @if (picking()) {
      <option-sheet
        heading="请选择赛季"
        [options]="seasons()"
        [current]="seasonPlace()"
        (choose)="pick($event)"
        (dismiss)="picking.set(false)"
      />
    }
  `,
  styles: `
    .k-bar-title {
      inset: 0 52px;
    }
    .k-bar-title > span {
      max-width: 100%;
    }
    .choices {
      display: flex;
      justify-content: center;
      gap: var(--k-4);
      margin-top: -8px;
    }
    .k-pick {
      margin: 0;
    }
    .note {
      padding: var(--k-2) var(--k-gutter);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
  host: { class: 'ion-page' },
})
export class StatisticsFrame {
  readonly heading = input.required<string>();
  /** The chosen season as its control shows it. */
  readonly season = input.required<string>();
  readonly seasons = input.required<readonly SheetOption[]>();
  /**
   * The number of the current season among `seasons`. It marks the current option in the sheet and
   * is what `pick` compares with, so it must change together with `season`, which is only the
   * button's text.
   */
  readonly seasonPlace = input.required<number>();
  readonly filters = input.required<readonly FilterOption[]>();
  /**
   * The filter bar's choice is passed on unchecked, so `chooseFilter` emits whatever the bar
   * emits, and the marked filter changes only when the owner sets this input.
   */
  readonly filter = input.required<number>();
  /** What the page shows, above all else. */
  readonly note = input('');
  readonly chooseSeason = output<number>();
  readonly chooseFilter = output<number>();
  /**
   * Toggled by the season's button and cleared by a choice or a dismissal. The sheet exists only
   * while this is true.
   */
  protected readonly picking = signal(false);

  /**
   * Closes the sheet in either case, also when the current season is picked again.
   */
  protected pick(place: number): void {
    this.picking.set(false);
    // Choosing the same season emits nothing, which spares the owner a needless change. With
    // `seasonPlace` 0, picking 2 emits 2, while picking 0 merely closes the sheet.
    if (place !== this.seasonPlace()) this.chooseSeason.emit(place);
  }
}
