/*
 * Draws a video's cover picture with a round play mark and a title below. The title always takes
 * 40 pixels, two lines of 20, so covers side by side stay level when one title is short. The mark
 * is 40 pixels wide and pulled back by 20, which centres it.
 */
import { Component, input } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

/** A video in lists: its picture with a play mark, and two lines of its title. `--ratio` is the picture's shape. */
@Component({
  selector: 'video-cover',
  imports: [Icon],
  template: `
    <span
      ><img alt="" loading="lazy" decoding="async" [src]="video().videoCoverUrl" /><i><k-icon name="play" /></i
    ></span>
    <b>{{ video().title || video().shortDesc }}</b>
  `,
  styles: `
    :host,
    span,
    img {
      display: block;
    }
    span {
      position: relative;
    }
    img {
      width: 100%;
      border-radius: var(--k-r-m);
      background: var(--k-press);
      aspect-ratio: var(--ratio, 4 / 3);
      object-fit: cover;
    }
    i {
      position: absolute;
      top: 50%;
      left: 50%;
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
      margin: -20px;
      border-radius: 50%;
      background: var(--k-shade);
      color: var(--k-on-night);
    }
    b {
      display: -webkit-box;
      height: 40px;
      margin-top: 6px;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      font-size: 14px;
      font-weight: var(--k-regular);
      line-height: 20px;
    }
  `,
})
export class VideoCover {
  /**
   * Asks for these three fields alone, so rows of different lists fit. An empty title falls back
   * to `shortDesc` just as a missing one does.
   */
  readonly video = input.required<{ videoCoverUrl?: string; title?: string; shortDesc?: string }>();
}
