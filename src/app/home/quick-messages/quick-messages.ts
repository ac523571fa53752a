/*
 * Shows short messages in pairs and turns to the next pair by a timer. The timer only raises a
 * counter; the current pair is that counter modulo the number of pairs, and the template draws the
 * matching slice of `items`. A tap on a line is reported first and then handed to `HomeService`.
 */
import { Component, computed, effect, inject, input, signal } from '@angular/core';

import { StatisticsService } from '@app/core/statistics/statistics-service';
import { Icon } from '@app/ui/icon/icon';

import { HomeService } from '../home-service';
import type { HomeAdItem } from '../records';

/**
 * Milliseconds that a pair stays.
 */
const TURN = 3000;

/** Short messages, two at a time. */
@Component({
  selector: 'quick-messages',
  imports: [Icon],
  template: `
    <k-icon name="newspaper-outline" />
    <div class="lines">
      @for (item of pair(); track item.id) {
        <button (click)="open(item, $index)">
          @if (item.secondTitle) {
            <i class="k-tag is-brand">{{ item.secondTitle }}</i>
          }
          <span class="k-cut">{{ item.firstTitle }}</span>
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      padding: 0 var(--k-gutter) var(--k-1);
      background: var(--k-surface);
      color: var(--k-brand);
    }
    /* As high with one line as with two. */
    .lines {
      display: flex;
      flex: 1;
      flex-direction: column;
      justify-content: center;
      min-width: 0;
      height: 68px;
    }
    button {
      display: flex;
      align-items: center;
      gap: 6px;
      width: 100%;
      height: 34px;
      padding: 0;
      background: none;
      font-size: var(--k-fs-note);
      text-align: left;
      color: var(--k-text);
      animation: come var(--k-base) var(--k-ease);
    }
    button:active {
      opacity: 0.5;
    }
    @keyframes come {
      from {
        opacity: 0;
        transform: translateY(8px);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      button {
        animation: none;
      }
    }
  `,
})
export class QuickMessages {
  readonly #home = inject(HomeService);
  readonly #statistics = inject(StatisticsService);

  readonly items = input.required<readonly HomeAdItem[]>();
  readonly shown = input.required<boolean>();
  /** The click key of a line. */
  readonly click = input('fxkblb');

  readonly #turns = signal(0);
  /**
   * Rounded up, so an odd message gets a pair to itself: 5 items make 3 pairs.
   */
  readonly #pairs = computed(() => Math.ceil(this.items().length / 2));
  /**
   * With 3 pairs, turn 7 shows pair 1. The modulo also keeps the pair in range when `items`
   * shrinks, as the counter is not reset. Without items, `|| 1` avoids a modulo by 0, which would
   * give NaN.
   */
  readonly #current = computed(() => this.#turns() % (this.#pairs() || 1));
  /**
   * Pair 1 takes the items at 2 and 3; at an odd end the slice has one.
   */
  protected readonly pair = computed(() => this.items().slice(this.#current() * 2, this.#current() * 2 + 2));

  constructor() {
    effect(onCleanup => {
      // Reads both signals' values, so the timer starts and stops with them; a single pair needs
      // none.
      if (!this.shown() || this.#pairs() < 2) return;
      const timer = setInterval(() => this.#turns.update(turns => turns + 1), TURN);
      // Runs before the effect does again and when the component goes, so there are never two
      // timers at once.
      onCleanup(() => clearInterval(timer));
    });
  }

  protected open(item: HomeAdItem, line: number): void {
    this.#statistics.reportTap(this.click(), { index: this.#current() + 1 + line });
    this.#home.open(item);
  }
}
