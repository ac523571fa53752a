/*
 * Saves a picture given by address or as data, with a loading overlay around the work. In a
 * browser the address goes straight to a download. On a phone the storage right is checked first;
 * then iOS has the server turn the address into data, while other systems hand it to the gallery
 * directly. Everything saved as data passes through `#saveData`, which names the file and explains
 * a missing right. Failures are rethrown after the overlay is told to close.
 */
import { inject, Injectable } from '@angular/core';

import { AndroidPermissions } from '@app/platform/android-permissions';
import { isNative } from '@app/platform/bridge';
import { downloadInBrowser, PhotoGallery } from '@app/platform/gallery';

import { AppConfig } from '../config/app-config';
import { formatDate } from '../dates/date-format';
import { wait } from '../dates/wait';
import type { ApiAnswer } from '../http/answers';
import { AppHttp } from '../http/app-http';
import { AlertService } from '../overlays/alert-service';

export const NO_USER_PICTURE = 'assets/img/user_img.png';
const ALBUM = 'korvelqo';

/** Saves pictures into the phone's gallery; a browser downloads them. */
@Injectable({ providedIn: 'root' })
export class DownloadService {
  readonly #config = inject(AppConfig);
  readonly #http = inject(AppHttp);
  readonly #alert = inject(AlertService);
  readonly #gallery = inject(PhotoGallery);
  readonly #permissions = inject(AndroidPermissions);

  /** Shows its own progress and outcome; rejects when nothing was saved. */
  async downloadByImageUrl(url: string | undefined, fileName?: string): Promise<void> {
    if (!url) throw '图片url为空';
    if (!isNative()) return this.#downloadInBrowser(url, fileName);

    // `loading` turns a duration of 0 into its default of 5000 ms.
    await this.#alert.loading(0, '文件保存中,请稍后...');
    await wait(50);
    let savedText = '保存图片成功';
    try {
      await this.checkPermission();
    } catch (error) {
      // A refused right closes the overlay at once and shows no toast; the caller gets the reason
      // as a plain string.
      this.#alert.hideLoading();
      throw error;
    }
    try {
      if (this.#config.isIOS) {
        // The generated name serves as prefix here, so the file name ends with the seconds as
        // well.
        await this.#saveData(await this.getBase64Url(url), this.createRandomFilename());
      } else {
        await this.#gallery.saveFromUrl(url, ALBUM);
        savedText = `图片已保存到“相册-${ALBUM}”中`;
      }
    } catch (error) {
      this.#alert.hideLoading(100);
      void this.#alert.msg('保存图片失败');
      throw error;
    }
    this.#alert.hideLoading(100);
    // Not awaited, since `msg` resolves only once the toast has gone.
    void this.#alert.msg(savedText);
  }

  /** `data` is a data address. The file's name is the prefix and the time. */
  async saveBase64Img(data: string, prefix: string): Promise<{ path?: string }> {
    await this.#alert.loading(0, '图片保存中,请稍后...');
    await wait(50);
    try {
      await this.checkPermission();
      const saved = await this.#saveData(data, prefix);
      this.#alert.hideLoading(100);
      // Longer than the 100 ms above, so the overlay has been told to close before the caller goes
      // on.
      await wait(200);
      return saved;
    } catch (error) {
      console.error('picture not saved', error);
      this.#alert.hideLoading(150);
      await wait(200);
      throw error;
    }
  }

  createRandomFilename(extension = ''): string {
    return `kvna_${formatDate(Date.now(), 'yyyy_MM_dd_HH_mm_ss')}${extension}`;
  }

  getExtFromFileUrl(url: string): string {
    if (!url) throw new Error('文件url为空');
    const path = url.split('?')[0] ?? '';
    return path.slice(path.lastIndexOf('.'));
  }

  /** Asks for the right to store files where it needs one; rejects when the user refuses. */
  async checkPermission(): Promise<void> {
    if (!(await this.#permissions.request('storage'))) throw '没有存储权限';
  }

  /** The picture as a data address, fetched by the server so that drawing and saving it is allowed. Rejects with the fallback. */
  async getBase64Url(url: string, fallback = NO_USER_PICTURE): Promise<string> {
    if (url.includes(';base64,')) return url;
    try {
      const answer = await this.#http.post<ApiAnswer & { base64?: string }>('/api/proxy/transform/url', { url });
      // Line breaks inside the data are removed: "A\r\nB\n" becomes "AB".
      if (answer.isSuccess) return (answer.base64 ?? '').replace(/[\r\n]/g, '');
    } catch (error) {
      console.error('picture not converted', url, error);
    }
    // Reached after a failed request and after an answer without success; the caller receives the
    // fallback, not the cause.
    throw fallback;
  }

  async #downloadInBrowser(url: string, fileName?: string): Promise<void> {
    void this.#alert.loading(0, '正在下载中...');
    // An empty file name also falls back to the generated one, with the extension taken from the
    // address.
    downloadInBrowser(url, fileName || this.createRandomFilename(this.getExtFromFileUrl(url)));
    await wait(500);
    this.#alert.hideLoading();
  }

  async #saveData(data: string, prefix: string): Promise<{ path?: string }> {
    try {
      // The first ten digits of the milliseconds are the seconds: 1700000000123 gives 1700000000.
      // Two saves with one prefix in the same second get the same name.
      return await this.#gallery.saveBase64(data, `${prefix}_${String(Date.now()).slice(0, 10)}`);
    } catch (error) {
      if (errorName(error).includes('Permissions')) {
        this.#alert.hideLoading(150);
        const way = this.#config.isIOS ? '请到[设置]->[Korvana]->[照片]，开启添加照片权限' : '请在系统设置中，开启存储权限';
        // Waits until the user closes the hint; only then does the error reach the caller.
        await this.#alert.confirm3(`权限不足，保存图片失败！\n${way}`);
      }
      throw error;
    }
  }
}

const errorName = (error: unknown): string => (error instanceof Error ? error.message : String(error));
