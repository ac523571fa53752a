/*
 * Listens to the photo service and keeps the pictures to show in `opened`. Setting it creates the
 * gallery, and undefined removes it, whether that comes from `close` or from the gallery's own
 * `closed` event.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { type PhotoItem, PhotoViewerService } from '@app/core/pictures/photo-viewer-service';

import { PhotoGalleryComponent } from './photo-gallery';

/** The app's one full-screen viewer. It stands in the root screen and loads the gallery when the first picture is opened. */
@Component({
  selector: 'photo-viewer',
  imports: [PhotoGalleryComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @defer (when opened()) {
      @if (opened(); as photos) {
        <photo-gallery [items]="photos.items" [index]="photos.index" (closed)="opened.set(undefined)" />
      }
    }
  `,
})
export class PhotoViewerComponent {
  readonly opened = signal<{ items: PhotoItem[]; index: number } | undefined>(undefined);

  constructor() {
    inject(PhotoViewerService)
      .subject.pipe(takeUntilDestroyed())
      .subscribe(({ src, content }) => {
        // A picture that isn't in the list gives -1, which becomes 0, so the viewer starts at the
        // first one. With an empty list the tapped picture is shown alone, at an assumed 600 by
        // 600.
        const index = content.findIndex(item => item.src === src);
        if (content.length > 0) this.open(content, Math.max(index, 0));
        else this.open([{ src, width: 600, height: 600 }], 0);
      });
  }

  open(items: PhotoItem[], index: number): void {
    this.opened.set({ items, index });
  }

  close(): void {
    this.opened.set(undefined);
  }
}
