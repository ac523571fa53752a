/*
 * Lays the projected elements in a row that scrolls sideways, and lights the dot of the page in
 * view. Scrolling calls `follow`, which sets `current`, and the template compares each dot with
 * it. One page alone gets no dots.
 */
import { Component, computed, input, signal } from '@angular/core';

/** Pages side by side that snap into place, with a dot for each. Put in as many elements as `count` says. */
@Component({
  selector: 'panel-pages',
  template: `
    <div class="pages" (scroll)="follow($event)"><ng-content /></div>
    @if (dots().length > 1) {
      <div class="dots" aria-hidden="true">
        @for (dot of dots(); track dot) {
          <i [class.is-on]="dot === current()"></i>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .pages {
      display: flex;
      overflow-x: auto;
      overscroll-behavior: contain;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
    }
    .dots {
      display: flex;
      justify-content: center;
      gap: 6px;
      height: 16px;
      align-items: center;
    }
    i {
      width: 6px;
      height: 6px;
      border-radius: 50%;
      background: var(--k-line-strong);
    }
    .is-on {
      background: var(--k-brand);
    }
  `,
})
export class PanelPages {
  readonly count = input.required<number>();
  protected readonly dots = computed(() => Array.from({ length: this.count() }, (_, i) => i));
  protected readonly current = signal(0);

  protected follow({ target }: Event): void {
    const { scrollLeft, clientWidth } = target as HTMLElement;
    // This counts on pages as wide as the row. Rounding moves the dot halfway: at a width of 360,
    // an offset of 170 gives 0 and one of 190 gives 1. A width of 0 is replaced by 1, since 0 / 0
    // would be NaN and light no dot.
    this.current.set(Math.round(scrollLeft / (clientWidth || 1)));
  }
}
