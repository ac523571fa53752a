import { Component, computed, input, output } from '@angular/core';

import { MediaFrame } from './media-frame';
import { SafeResourceUrlPipe } from './safe-resource-url-pipe';

/** The animation of a match: a provider's page, as wide as its place and in the proportions it is laid out for. */
@Component({
  selector: 'match-live-cartoon',
  imports: [MediaFrame, SafeResourceUrlPipe],
  template: `
    @if (cartoonUrl() | safeResourceUrl; as url) {
      <iframe
        mediaFrame
        id="fb-cartoon"
        title="动画直播"
        [src]="url"
        [style.--ratio]="proportions()"
        (load)="cartoonOnload.emit($event)"
      ></iframe>
    }
  `,
  styleUrl: './media-frame.css',
})
export class MatchLiveCartoonComponent {
  /** 1 football, 2 basketball. */
  readonly cartoonType = input<1 | 2>(1);
  readonly cartoonUrl = input<string>();
  readonly originalWidth = input<number>();
  readonly originalHeight = input<number>();
  readonly cartoonOnload = output<Event>();

  protected readonly proportions = computed(
    () => `${this.originalWidth() || 375} / ${this.originalHeight() || (this.cartoonType() === 2 ? 210 : 231)}`,
  );
}
