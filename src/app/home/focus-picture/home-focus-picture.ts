/*
 * Draws adverts as full-width slides that turn by themselves, and opens the one that is tapped.
 * The parent hands in the pictures and whether the page is on screen, and the latter decides the
 * turning period given to the slides. A tap on the home tab goes to the statistics first, then
 * every tap goes to the home service, which leads on.
 */
import { Component, computed, inject, input } from '@angular/core';

import { StatisticsService } from '@app/core/statistics/statistics-service';
import { Slides } from '@app/ui/slides/slides';

import { HomeService } from '../home-service';
import type { HomeAdItem } from '../records';

const TURN = 3000;

/** The pictures on top of the home tab and of the tips tab. They turn while somebody looks. */
@Component({
  selector: 'home-focus-picture',
  imports: [Slides],
  template: `
    @if (pictures().length) {
      <k-slides [count]="pictures().length" [turnAfter]="turnAfter()">
        @for (picture of pictures(); track picture.id) {
          <button [attr.aria-label]="picture.firstTitle || '活动'" (click)="open(picture, $index)">
            <img alt="" decoding="async" [src]="picture.picUrl" [attr.loading]="$first ? null : 'lazy'" />
          </button>
        }
      </k-slides>
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--k-surface);
    }
    k-slides {
      --gap: 0;

      padding: var(--k-3) 0 0;
    }
    button {
      flex: 0 0 100%;
      min-height: 100px;
      padding: 0 var(--k-gutter);
      background: none;
      scroll-snap-align: start;
      scroll-snap-stop: always;
    }
    img {
      display: block;
      width: 100%;
      border-radius: var(--k-r-l);
      background: var(--k-press);
      aspect-ratio: 343 / 120;
      object-fit: cover;
    }
  `,
})
export class HomeFocusPictureComponent {
  readonly #home = inject(HomeService);
  readonly #statistics = inject(StatisticsService);

  readonly pictures = input.required<readonly HomeAdItem[]>();
  /** 1 the home tab, which reports taps; 2 the tips tab. */
  readonly from = input<1 | 2>(1);
  readonly shown = input.required<boolean>();
  /**
   * Follows `shown`, so the slides get 0 while the page is hidden and no timer has to be kept
   * here.
   */
  protected readonly turnAfter = computed(() => (this.shown() ? TURN : 0));

  /**
   * `place` counts from 0 and the report from 1, so the first picture is sent as index 1. The
   * value handed on is `responseRecommend`, while `HomeService.open` would pass `toId`; the two
   * are not interchangeable.
   */
  protected open({ redirectType, inner, responseRecommend }: HomeAdItem, place: number): void {
    if (this.from() === 1) this.#statistics.reportTap('fxjdtlb', { index: place + 1 });
    this.#home.stateGo(redirectType, inner, responseRecommend);
  }
}
