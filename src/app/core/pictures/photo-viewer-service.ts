import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** One picture of the gallery, with its size in pixels. */
export interface PhotoItem {
  src: string;
  width: number;
  height: number;
}

export interface PhotoRequest {
  src: string;
  content: PhotoItem[];
}

/** Asks the one full-screen viewer of the app to show pictures. */
@Injectable({ providedIn: 'root' })
export class PhotoViewerService {
  readonly subject = new Subject<PhotoRequest>();
  /** The open gallery, while there is one. */
  gallery?: { close(): void };

  /** Shows the items, beginning with the one at `src`; without items that picture alone. */
  show(src: string, items: PhotoItem[] = []): void {
    this.subject.next({ src, content: items });
  }

  close(): void {
    this.gallery?.close();
  }
}
