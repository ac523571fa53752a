/*
 * Dresses a native button of the owner as a video picture, with a play mark in the middle and the
 * length in the lower right corner. It is an attribute on the button, so focus, keyboard and click
 * stay the browser's, and the owner binds the click.
 */
import { Component, input } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';
import { SecondsPipe } from '@app/ui/pipes/seconds-pipe';

/** A text's video as a picture with its length; a tap plays it. */
@Component({
  selector: 'button[video-button]',
  imports: [Icon, SecondsPipe],
  template: ` <img alt="" [src]="cover()" /><i><k-icon name="play" /></i><span>{{ length() | seconds }}</span> `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      width: 100%;
      margin-top: var(--k-3);
      padding: 0;
      border: 0;
      border-radius: var(--k-r-m);
      overflow: hidden;
      color: var(--k-on-night);
    }
    img {
      display: block;
      width: 100%;
    }
    i {
      position: absolute;
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      border-radius: 50%;
      --k-ico: 28px;
      background: var(--k-shade);
    }
    span {
      position: absolute;
      right: var(--k-2);
      bottom: var(--k-2);
      padding: 0 var(--k-2);
      border-radius: var(--k-r-full);
      background: var(--k-shade);
      font-size: var(--k-fs-meta);
    }
    :host(.is-wide) > img {
      aspect-ratio: 16 / 9;
      object-fit: cover;
    }
  `,
  host: { 'aria-label': '播放视频' },
})
export class VideoButton {
  /**
   * The picture keeps its own shape unless the owner adds the class `is-wide`, which crops it to
   * 16:9. Its `alt` is empty because the button's label already speaks for it.
   */
  readonly cover = input.required<string>();
  /**
   * In seconds. The pipe also receives undefined when the owner has no length.
   */
  readonly length = input<number>();
}
