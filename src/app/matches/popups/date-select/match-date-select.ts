/*
 * Lists the entries of a day bar or an issue bar as buttons in a sheet and answers with the one
 * that is tapped. An entry that is a string is an issue number, an object is a day, and
 * `changeTime` turns both into the same `DateChoice`. Each way out passes through `close`, which
 * hands the alert service either that choice or null.
 */
import { Component, type ElementRef, inject, input, viewChild, viewChildren } from '@angular/core';

import { DateUtil } from '@app/core/dates/date-texts';
import { AlertService } from '@app/core/overlays/alert-service';
import type { Id } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

/** A day of the date bar. */
export interface MatchListDay {
  /** "MM-dd". */
  day: string;
  week: string;
  /** As the server names it. */
  date: string;
}

export interface DateSelectInputs {
  /** What the date bar steps through: days, on game 401 issue numbers. */
  dayList: readonly (MatchListDay | string)[];
  /**
   * Decides the heading alone. Whether a row is drawn as a day or as an issue depends on the type
   * of its entry.
   */
  game: Id;
  /** The place of the one that is shown. */
  dateIndex: number;
}

export interface DateChoice {
  /** The day's `date`, or the issue number. */
  item: string;
  /** Its place in `dayList`. */
  index: number;
}

@Component({
  selector: 'match-date-select',
  imports: [Icon, Sheet],
  template: `
    <k-sheet [heading]="+game() === 401 ? '请选择期数' : '请选择日期'" (dismiss)="close()">
      @for (entry of dayList(); track $index) {
        <button
          #row
          class="k-cell"
          [class.is-on]="$index === dateIndex()"
          [class.is-later]="$index > dateIndex() && typeof entry !== 'string'"
          [attr.aria-current]="$index === dateIndex()"
          (click)="changeTime(entry, $index)"
        >
          @if (typeof entry === 'string') {
            {{ entry }}
          } @else {
            {{ entry.day }} {{ entry.week }}
            @if (isCurrent(entry.day)) {
              <i class="k-tag is-brand">今天</i>
            }
          }
          <span class="k-cell-end"><k-icon name="chevron-forward" /></span>
        </button>
      }
    </k-sheet>
  `,
  styles: `
    :host {
      --sheet-body: 310px;
    }
    .k-cell {
      width: 100%;
      padding: 0 var(--k-2) 0 var(--k-3);
    }
    .k-cell::before {
      left: var(--k-3);
    }
    .k-cell.is-on {
      border-radius: var(--k-r-m);
      background: var(--k-brand-tint);
      font-weight: var(--k-strong);
      color: var(--k-brand);
    }
    .k-cell.is-later {
      color: var(--k-text-3);
    }
  `,
})
export class MatchDateSelectComponent {
  readonly #alertService = inject(AlertService);

  readonly dayList = input.required<DateSelectInputs['dayList']>();
  readonly game = input.required<Id>();
  readonly dateIndex = input.required<number>();
  readonly modalId = input<string>();

  protected readonly sheet = viewChild.required(Sheet);
  /**
   * One button per entry, in the order of `dayList`, so `dateIndex` finds its row here.
   */
  protected readonly rows = viewChildren<ElementRef<HTMLElement>>('row');

  /**
   * Brings the shown row into view as the dialog opens. With an empty list or an index outside it
   * there is no row, and `scrollTo` gets undefined.
   */
  ionViewWillEnter(): void {
    // The dialog has its size from the next frame on.
    requestAnimationFrame(() => this.sheet().scrollTo(this.rows()[this.dateIndex()]?.nativeElement, 50));
  }

  /**
   * Both texts lack the year, so '12-19' is marked on 19 December whatever year the entry belongs
   * to. An entry's `day` must have the very form that `getDateStrNoYear` gives.
   */
  protected isCurrent(day: string): boolean {
    return day === DateUtil.getDateStrNoYear(Date.now());
  }

  /**
   * An issue number is its own item, while a day answers with its `date`, not the shorter text on
   * the row. A day with `date` '2026-12-19' at place 3 gives `{ item: '2026-12-19', index: 3 }`.
   */
  protected changeTime(entry: MatchListDay | string, index: number): void {
    this.close({ item: typeof entry === 'string' ? entry : entry.date, index });
  }

  /**
   * Dismissing the sheet calls this without a choice, and the null tells the opener that nothing
   * was picked.
   */
  protected close(choice: DateChoice | null = null): void {
    void this.#alertService.closeDialog(this.modalId(), choice);
  }
}
