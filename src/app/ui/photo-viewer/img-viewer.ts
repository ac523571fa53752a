import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

import { DownloadService } from '@app/core/pictures/download-service';
import { type PhotoItem, PhotoViewerService } from '@app/core/pictures/photo-viewer-service';
import { AlertService } from '@app/core/overlays/alert-service';

const EMOJI = 'zenqo_emoji';

/** On a picture or a block of rich text: a tap opens its pictures in the viewer, a long press offers to save one. */
@Directive({
  selector: '[imgViewer]',
  host: { '(touchstart)': 'start($event)', '(touchmove)': 'cancel()', '(touchcancel)': 'cancel()', '(touchend)': 'end($event)' },
})
export class ImgViewerDirective {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #viewer = inject(PhotoViewerService);
  readonly #download = inject(DownloadService);
  readonly #alert = inject(AlertService);
  #press?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.cancel());
  }

  start(event: Event): void {
    this.cancel();
    this.#press = setTimeout(() => {
      this.#press = undefined;
      const src = addressOf(event.target);
      if (src.includes('http')) void this.#offerToSave(src);
    }, 500);
  }

  cancel(): void {
    clearTimeout(this.#press);
    this.#press = undefined;
  }

  end(event: Event): void {
    if (this.#press === undefined) return;
    this.cancel();
    const src = addressOf(event.target);
    if (!src || src.includes(EMOJI)) return;
    event.stopPropagation();
    // Else the click that follows would land on the viewer.
    if (event.cancelable) event.preventDefault();
    this.#viewer.show(src, this.#items());
  }

  #items(): PhotoItem[] {
    return [...this.#element.querySelectorAll('img')]
      .map(picture => ({
        src: addressOf(picture),
        width: picture.naturalWidth || picture.width,
        height: picture.naturalHeight || picture.height,
      }))
      .filter(({ src }) => src && !src.includes(EMOJI));
  }

  async #offerToSave(src: string): Promise<void> {
    try {
      await this.#alert.showActionSheet('保存图片');
      await this.#download.downloadByImageUrl(src);
    } catch (error) {
      if (error !== 0) console.error('picture not saved', error);
    }
  }
}

/** As written in the page: a picture that ships with the app has no host in its address. */
const addressOf = (target: EventTarget | null): string => (target instanceof HTMLImageElement ? (target.getAttribute('src') ?? '') : '');
