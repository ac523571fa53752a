/*
 * Draws a row of tabs between two arrows and emits the index that was tapped. It keeps no choice
 * of its own: the mark moves only when the parent passes a new current. Whenever that happens, an
 * effect calls the scroll directive on the strip. The parent can therefore turn a choice down by
 * leaving current as it is.
 */
import { Component, effect, input, output, viewChild } from '@angular/core';

import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { ScrollPreventRefreshDirective } from '@app/ui/gestures/scroll-prevent-refresh';
import { Icon } from '@app/ui/icon/icon';

/** Days or groups between two arrows. The page decides whether a choice holds. */
@Component({
  selector: 'cup-strip',
  imports: [AutoScrollDirective, Icon, ScrollPreventRefreshDirective],
  template: `
    <button class="k-icon-btn" aria-label="上一个" [disabled]="current() < 1" (click)="choose.emit(current() - 1)">
      <k-icon name="chevron-back" />
    </button>
    <div class="strip" role="tablist" auto-scroll scrollPreventRefresh>
      @for (item of items(); track $index) {
        @let isOn = $index === current();
        <button role="tab" [class.is-on]="isOn" [class.active]="isOn" [attr.aria-selected]="isOn" (click)="choose.emit($index)">
          {{ item.name }}
          @if (item.note) {
            <small>{{ item.note }}</small>
          }
        </button>
      }
    </div>
    <button class="k-icon-btn" aria-label="下一个" [disabled]="current() >= items().length - 1" (click)="choose.emit(current() + 1)">
      <k-icon name="chevron-forward" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
    }
    .k-icon-btn {
      flex: none;
    }
    .k-icon-btn:disabled {
      color: var(--k-text-off);
    }
    .strip {
      display: flex;
      flex: 1;
      gap: var(--k-1);
      min-width: 0;
      overflow-x: auto;
      overscroll-behavior-x: contain;
      scrollbar-width: none;
    }
    .strip > button {
      flex: none;
      width: calc((100% - 3 * var(--k-1)) / 4);
      min-height: var(--k-hit);
      border-radius: var(--k-r-m);
      background: none;
      font-size: var(--k-fs-note);
      line-height: 1.3;
      color: var(--k-text-2);
    }
    .strip > .is-on {
      background: var(--k-brand-tint);
      font-weight: var(--k-strong);
      color: var(--k-brand);
    }
    small {
      display: block;
      font-size: var(--k-fs-tag);
      font-weight: var(--k-regular);
    }
  `,
})
export class CupStrip {
  /**
   * The note stands in small type under the name. Four items fill the width, as each takes a
   * quarter of what three gaps leave; more of them scroll.
   */
  readonly items = input.required<readonly { name: string; note?: string }[]>();
  /** -1 for none. */
  readonly current = input.required<number>();
  /**
   * A tap on the tab that is already on emits too, so the receiver has to cope with its own index.
   * The arrows stay within the items: at -1 the left one is off and the right one emits 0, and
   * with no items both are off.
   */
  readonly choose = output<number>();
  private readonly strip = viewChild.required(AutoScrollDirective);

  constructor() {
    effect(() => {
      // The value is not used here; reading it makes the effect run again when the choice changes.
      this.current();
      this.strip().autoScroll();
    });
  }
}
