/*
 * Shows highlights as a row of buttons that scrolls sideways, each with a picture, the minute, an
 * event icon and a title. The component doesn't play anything itself: a tap sends out the index of
 * the button, and the parent decides what to open. The picture is the cover, or the gif itself
 * when the cover is missing or empty, and loads lazily, so those far off to the side needn't be
 * fetched at once.
 */
import { Component, input, output } from '@angular/core';

import { isGoal } from '@app/core/sports/match-event';
import type { EventGif } from '@app/ui/match/event-gif-viewer/event-gif';
import { MatchEventIconComponent } from '@app/ui/match/match-event-icon/match-event-icon';

/** The highlights of a match side by side. */
@Component({
  selector: 'event-gif-strip',
  imports: [MatchEventIconComponent],
  template: `
    @for (gif of list(); track gif.eventId ?? $index) {
      <button (click)="open.emit($index)">
        <span class="picture">
          <img alt="" loading="lazy" [src]="gif.cover || gif.gif" />
          <svg class="k-ico" aria-hidden="true"><use href="#play" /></svg>
        </span>
        <span class="moment">
          <match-ft-event-icon [type]="gif.eventType" />{{ gif.eventTime }}’
          @if (gif.score && isGoal(gif)) {
            <b>{{ gif.score }}</b>
          }
        </span>
        <span class="k-cut">{{ gif.title }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--k-2);
      overflow: auto hidden;
      overscroll-behavior: contain;
      scrollbar-width: none;
    }
    button {
      flex: none;
      display: grid;
      gap: 2px;
      width: 136px;
      padding: 0;
      border: 0;
      background: none;
      font: inherit;
      font-size: var(--k-fs-meta);
      text-align: left;
      color: var(--k-text-2);
    }
    .picture {
      position: relative;
      display: grid;
      place-items: center;
      height: 77px;
      overflow: hidden;
      border-radius: var(--k-r-m);
      background: var(--k-press);
      color: var(--k-on-night);
    }
    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .k-ico {
      position: relative;
      box-sizing: content-box;
      padding: 6px;
      border-radius: 50%;
      background: var(--k-shade);
      font-size: 16px;
    }
    .moment {
      display: flex;
      align-items: center;
      gap: var(--k-1);
      margin-top: 2px;
      color: var(--k-text);
    }
    b {
      margin-left: auto;
      font-weight: var(--k-strong);
      color: var(--k-green);
    }
  `,
  host: { class: 'k-card' },
})
export class EventGifStrip {
  /**
   * The index sent by `open` counts in this list as given, so the parent has to look it up in the
   * same list and the same order.
   */
  readonly list = input.required<readonly EventGif[]>();
  /** The place of the tapped one. */
  readonly open = output<number>();
  /**
   * Held as a member because the template can't reach an import. The score appears only for a
   * goal, and only when the highlight has one.
   */
  protected readonly isGoal = isGoal;
}
