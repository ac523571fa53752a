import { Injectable } from '@angular/core';

import { isNative } from './bridge';
import { ShellPlugin } from './shell-plugin';

/** Rejects with a message that holds "Permissions" when the phone's settings keep the album closed. */
interface GalleryPlugin {
  /** Fetches the picture and puts it into the album, which is made when it does not exist. */
  saveFromUrl(options: { url: string; album: string }): Promise<void>;
  /** `data` is a data address; `mediaScan` makes the new file appear in the phone's gallery at once. */
  saveBase64(options: { data: string; prefix: string; mediaScan: boolean }): Promise<{ path?: string }>;
}

const gallery = new ShellPlugin<GalleryPlugin>('PhotoGallery');

/** The phone's photo gallery. On a phone every call rejects with "plugin no found" without it. */
@Injectable({ providedIn: 'root' })
export class PhotoGallery {
  get present(): boolean {
    return gallery.present;
  }

  saveFromUrl(url: string, album: string): Promise<void> {
    return gallery.call(sdk => sdk.saveFromUrl({ url, album }));
  }

  /** A browser downloads the picture. */
  async saveBase64(data: string, prefix: string): Promise<{ path?: string }> {
    if (!isNative()) {
      downloadInBrowser(data, `${prefix}.png`);
      return {};
    }
    return gallery.call(sdk => sdk.saveBase64({ data, prefix, mediaScan: true }));
  }
}

/** A browser's own download. */
export function downloadInBrowser(url: string, fileName: string): void {
  const link = document.createElement('a');
  link.href = url;
  link.download = fileName;
  link.target = '_blank';
  link.rel = 'noopener';
  document.body.append(link);
  link.click();
  link.remove();
}
