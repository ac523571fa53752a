import { inject, Injectable } from '@angular/core';

import { wait } from '../dates/wait';
import { DownloadService } from './download-service';

/** Draws a part of the screen into a picture. */
@Injectable({ providedIn: 'root' })
export class PageCaptureService {
  readonly #download = inject(DownloadService);

  /** A PNG data address, or nothing when the element draws nothing. */
  async captureElement(element: HTMLElement | undefined): Promise<string | undefined> {
    if (!element) throw '没有ele';
    const copy = this.cloneUselyEle(element);
    try {
      const { domToPng } = await import('modern-screenshot');
      await wait(200);
      return (await domToPng(copy, { scale: Math.max(2, devicePixelRatio) })) || undefined;
    } finally {
      this.clearContainer(copy);
    }
  }

  /** Puts a copy behind the page, where it is laid out without being seen. */
  cloneUselyEle(element: HTMLElement): HTMLElement {
    const copy = element.cloneNode(true) as HTMLElement;
    const container = document.createElement('div');
    container.style.cssText = `position: relative; z-index: -1; width: ${element.offsetWidth}px`;
    container.append(copy);
    document.body.append(container);
    return copy;
  }

  clearContainer(copy: HTMLElement): void {
    copy.parentElement?.remove();
  }

  saveBase64Img(picture: string, prefix: string): Promise<{ path?: string }> {
    return this.#download.saveBase64Img(picture, prefix);
  }
}
