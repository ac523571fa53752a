/*
 * Wraps one PhotoSwipe gallery in a component whose life it shares. The gallery opens after the
 * first render, adds its own buttons and is handed to the viewer service. When it is destroyed it
 * clears that reference, leaves full screen and tells the parent through `closed`, which can then
 * remove the component.
 */
import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, output, ViewEncapsulation } from '@angular/core';
import PhotoSwipe from 'photoswipe';

import { DownloadService } from '@app/core/pictures/download-service';
import { type PhotoItem, PhotoViewerService } from '@app/core/pictures/photo-viewer-service';
import { isNative } from '@app/platform/bridge';

/** Pictures over the whole screen, with swipe and zoom, for as long as it exists. */
@Component({
  selector: 'photo-gallery',
  template: '',
  styleUrl: './photo-gallery.css',
  encapsulation: ViewEncapsulation.None,
})
export class PhotoGalleryComponent {
  readonly #download = inject(DownloadService);
  readonly #viewer = inject(PhotoViewerService);
  readonly #screen = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly #life = inject(DestroyRef);

  readonly items = input.required<PhotoItem[]>();
  readonly index = input(0);
  readonly closed = output();

  constructor() {
    afterNextRender(() => this.#open());
    this.#life.onDestroy(() => this.#viewer.close());
  }

  #open(): void {
    // PhotoSwipe gets copies of the items, so what it writes on its slide data doesn't reach the
    // parent's objects.
    const gallery = new PhotoSwipe({
      dataSource: this.items().map(item => ({ ...item })),
      index: this.index(),
      appendToEl: this.#screen,
      bgOpacity: 1,
      spacing: 0,
      maxZoomLevel: 3,
      loop: true,
      showHideAnimationType: 'none',
      closeTitle: '关闭',
      zoomTitle: '缩放',
      errorMsg: '图片加载失败',
    });
    // PhotoSwipe fires this while `init` builds its controls, so the handler has to be registered
    // before that call.
    gallery.on('uiRegister', () => {
      gallery.ui?.registerElement({
        name: 'download-button',
        title: '保存图片',
        order: 8,
        isButton: true,
        html: drawing('M16 5v15m-6-6 6 6 6-6M7 26h18'),
        onClick: event => {
          event.stopPropagation();
          // The current slide is looked up at the tap, since swiping changes it after the button
          // is made.
          this.#download
            .downloadByImageUrl(gallery.currSlide?.data.src)
            .catch((error: unknown) => console.error('picture not saved', error));
        },
      });
      // On phones the viewer covers the screen already, and Android's web view ends full screen at once.
      if (document.fullscreenEnabled && !isNative()) {
        gallery.ui?.registerElement({
          name: 'fullscreen-button',
          title: '全屏',
          order: 9,
          isButton: true,
          html: drawing('M7 12V7h5m8 0h5v5m0 8v5h-5m-8 0H7v-5'),
          onClick: () => void (document.fullscreenElement ? document.exitFullscreen() : document.documentElement.requestFullscreen()),
        });
      }
    });
    gallery.on('destroy', () => {
      // The service must not keep a gallery that is gone.
      this.#viewer.gallery = undefined;
      if (document.fullscreenElement) void document.exitFullscreen();
      // When the component itself is being destroyed, nothing may be emitted: Angular throws on an
      // output whose owner is destroyed.
      if (!this.#life.destroyed) this.closed.emit();
    });
    gallery.init();
    this.#viewer.gallery = gallery;
  }
}

const drawing = (path: string): string =>
  `<svg class="photo-button" viewBox="0 0 32 32" width="32" height="32" aria-hidden="true"><path d="${path}"/></svg>`;
