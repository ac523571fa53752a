import { Component, computed, ElementRef, inject, input, type OnInit, output, signal } from '@angular/core';

import { MediaFrame } from './media-frame';
import { SafeResourceUrlPipe } from './safe-resource-url-pipe';

/** The official live video of a match: a provider's page that is told how wide it is. */
@Component({
  selector: 'match-live-video',
  imports: [MediaFrame, SafeResourceUrlPipe],
  template: `
    @if (address() | safeResourceUrl; as url) {
      <iframe mediaFrame id="fb-video" title="视频直播" [src]="url" (load)="frameOnload.emit($event)"></iframe>
    }
  `,
  styleUrl: './media-frame.css',
})
export class MatchLiveVideoComponent implements OnInit {
  readonly #parent = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly videoUrl = input<string>();
  readonly frameOnload = output<Event>();

  readonly #width = signal(0);
  protected readonly address = computed(() => {
    const [url, width] = [this.videoUrl(), this.#width()];
    return url && width ? `${url}&a=1&w=${width}` : undefined;
  });

  ngOnInit(): void {
    // Measured once: a page that is told another width loads anew.
    this.#width.set(this.#parent.parentElement?.clientWidth || innerWidth);
  }
}
