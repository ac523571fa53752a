import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

import { ScreenOrientation } from '@app/platform/screen-orientation';

/** A provider's page in a frame. It asks for the whole screen by the messages "toFull" and "cancelFull". */
@Directive({
  selector: 'iframe[mediaFrame]',
  host: {
    frameborder: '0',
    marginwidth: '0',
    marginheight: '0',
    scrolling: 'no',
    allow: 'autoplay',
    allowfullscreen: '',
    webkitallowfullscreen: '',
    mozallowfullscreen: '',
    '(window:message)': 'obey($event)',
  },
})
export class MediaFrame {
  readonly #frame = inject<ElementRef<HTMLIFrameElement>>(ElementRef).nativeElement;
  readonly #orientation = inject(ScreenOrientation);
  #isFull = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      if (this.#isFull) void this.#orientation.portrait();
    });
  }

  protected obey({ data, source }: MessageEvent<unknown>): void {
    if ((data !== 'toFull' && data !== 'cancelFull') || !this.#isOurs(source)) return;
    this.#isFull = data === 'toFull';
    void (this.#isFull ? this.#orientation.landscape() : this.#orientation.portrait());
  }

  /** From the page in this frame, or from a frame inside it. */
  #isOurs(source: MessageEventSource | null): boolean {
    let sender = source as Window | null;
    while (sender && sender !== this.#frame.contentWindow && sender !== sender.parent) sender = sender.parent;
    return sender !== null && sender === this.#frame.contentWindow;
  }
}
