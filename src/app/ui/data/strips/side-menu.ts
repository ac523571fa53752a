/*
 * Sets a column of tabs beside projected content and reports taps by place. The menu doesn't keep
 * the choice itself: a tap only emits `choose`, and the highlight moves when the parent passes the
 * new place back through `current`.
 */
import { Component, type ElementRef, input, output, viewChild } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';

export interface SideMenuItem {
  label: string;
  /** What a tap reports, where the menu has a click key. */
  report?: object;
}

/** Kinds of statistics down the left side, the list of the chosen one beside them. Both scroll on their own. */
@Component({
  selector: 'side-menu',
  imports: [RfcDirective],
  template: `
    <div class="menu" role="tablist" aria-orientation="vertical">
      @for (item of items(); track $index) {
        @if (click(); as click) {
          <button
            role="tab"
            [rfc]="click"
            [jsonParams]="item.report"
            [class.is-on]="$index === current()"
            [attr.aria-selected]="$index === current()"
            (click)="choose.emit($index)"
          >
            {{ item.label }}
          </button>
        } @else {
          <button role="tab" [class.is-on]="$index === current()" [attr.aria-selected]="$index === current()" (click)="choose.emit($index)">
            {{ item.label }}
          </button>
        }
      }
    </div>
    <div class="list" #list><ng-content /></div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 92px minmax(0, 1fr);
      height: 100%;
      background: var(--k-surface);
    }
    .menu,
    .list {
      min-height: 0;
      overflow-y: auto;
      padding-bottom: var(--ion-safe-area-bottom, 0px);
      scrollbar-width: none;
    }
    .menu {
      background: var(--k-well);
    }
    button {
      display: block;
      width: 100%;
      min-height: 48px;
      padding: 0 var(--k-1) 0 var(--k-gutter);
      background: none;
      font-size: 14px;
      text-align: left;
      color: var(--k-text-2);
    }
    .is-on {
      background: var(--k-surface);
      font-weight: var(--k-strong);
      color: var(--k-brand);
    }
  `,
})
export class SideMenu {
  readonly items = input.required<readonly SideMenuItem[]>();
  readonly current = input.required<number>();
  /**
   * Chooses between two forms of the same tab: with a key the button carries the `rfc` directive
   * and the item's `report`, without one it is a plain button. Both emit `choose`, so a change to
   * one form usually belongs in the other as well.
   */
  readonly click = input<string>();
  readonly choose = output<number>();
  /**
   * The box around the projected content, not the menu. It stands outside the template's
   * conditions, so the required query is met as soon as the view exists; reading it earlier
   * throws.
   */
  protected readonly list = viewChild.required<ElementRef<HTMLElement>>('list');

  /**
   * For the parent to call, for instance after another kind was chosen. The box stays the same
   * element when `current` changes, and nothing here resets its scroll position by itself.
   */
  toTop(): void {
    this.list().nativeElement.scrollTo(0, 0);
  }
}
