import { Component, computed, effect, type ElementRef, input, linkedSignal, untracked, viewChild } from '@angular/core';

import { ScrollPreventRefreshDirective } from '../gestures/scroll-prevent-refresh';

/**
 * Pages side by side that a finger moves, with a dot for each: `<k-slides [count]="pages().length">` around elements that
 * snap (`scroll-snap-align: start`).
 */
@Component({
  selector: 'k-slides',
  imports: [ScrollPreventRefreshDirective],
  template: `
    <div class="track" scrollPreventRefresh #track (scroll)="current.set(round(track.scrollLeft / track.clientWidth))"><ng-content /></div>
    @if (count() > 1) {
      <div class="dots">
        @for (page of pages(); track page) {
          <button [class.is-on]="page === current()" [attr.aria-label]="'第' + (page + 1) + '页'" (click)="show(page)"></button>
        }
      </div>
    }
  `,
  styleUrl: './slides.css',
})
export class Slides {
  /** How many pages there are. */
  readonly count = input.required<number>();
  /** The one that it opens on. */
  readonly first = input(0);
  /** Milliseconds after which the next one comes by itself; 0 while nobody looks. */
  readonly turnAfter = input(0);
  protected readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  protected readonly current = linkedSignal({ source: this.count, computation: () => 0 });
  protected readonly pages = computed(() => Array.from({ length: this.count() }, (_, page) => page));
  protected readonly round = Math.round;

  constructor() {
    effect(onCleanup => {
      const [track, first] = [this.track().nativeElement, untracked(this.first)];
      if (!first) return;
      // In a dialog it has no width before that is presented.
      const shown = new ResizeObserver(() => {
        if (!track.clientWidth) return;
        track.scrollTo({ left: first * track.clientWidth });
        shown.disconnect();
      });
      shown.observe(track);
      onCleanup(() => shown.disconnect());
    });
    effect(onCleanup => {
      const [wait, count, current] = [this.turnAfter(), this.count(), this.current()];
      if (!wait || count < 2) return;
      // In a circle it goes on even when the browser didn't move.
      const timer = setInterval(() => untracked(() => this.show((current + 1) % count)), wait);
      onCleanup(() => clearInterval(timer));
    });
  }

  protected show(page: number): void {
    const track = this.track().nativeElement;
    track.scrollTo({ left: page * track.clientWidth, behavior: 'smooth' });
  }
}
