/*
 * Leads from a server's demand for a newer version to the installed package. `ask` checks for the
 * version, puts the question and hands the address to `install`, which can also be called
 * directly. On Android the path goes through address check, download and installer, and the app
 * exits at its end; a failed step is reported and stops the rest.
 */
import { inject, Injectable } from '@angular/core';

import { AppLifecycle } from '@app/platform/app-lifecycle';
import { FileTransferService } from '@app/platform/file-transfer';
import { PackageInstaller } from '@app/platform/installer';

import { BrowserService } from '../browser/browser-service';
import { urlOf } from '../browser/url-of';
import { AppConfig } from '../config/app-config';
import { AlertService } from '../overlays/alert-service';

const FAILED = '出错了，请尝试从应用市场安装更新！';
const LONGEST_DOWNLOAD = 30 * 60_000;

export interface VersionAnswer {
  isSuccess?: boolean;
  version?: string;
  url?: string;
}

/** Asks whether to install a newer version, and installs it. */
@Injectable({ providedIn: 'root' })
export class AppUpdate {
  readonly #alert = inject(AlertService);
  readonly #config = inject(AppConfig);
  readonly #browser = inject(BrowserService);
  readonly #files = inject(FileTransferService);
  readonly #installer = inject(PackageInstaller);
  readonly #app = inject(AppLifecycle);
  /**
   * Set before the first `await` in `ask`, so a second call in the same moment already finds it
   * true.
   */
  #asking = false;

  /** One question at a time: a page with ten requests would otherwise stack ten of them. */
  async ask(message: string, checkNew: () => Promise<VersionAnswer>): Promise<void> {
    if (this.#asking) return;
    this.#asking = true;
    try {
      const answer = await checkNew();
      if (!answer.isSuccess) return;
      const question = { msg: message || '当前版本过低，请升级到最新版本！', submit: '立即升级', close: '残忍放弃' };
      // Closing the question rejects its promise; turned into false here, a no doesn't end up in
      // the `catch` as an error.
      const wanted = await this.#alert.alert(question).then(
        () => true,
        () => false,
      );
      // Awaited, so that no new question can open while the package is still loading.
      if (wanted) await this.install(answer.url ?? '');
    } catch (error) {
      console.error(error);
    } finally {
      this.#asking = false;
    }
  }

  /** Android loads the package and hands it to the system's installer; iOS opens the address. */
  async install(url: string): Promise<void> {
    if (this.#config.isIOS) {
      this.#browser.openUrlWithSystem(url);
      return;
    }
    if (!this.#files.canDownload) return;
    const address = urlOf(url);
    // An address that can't be parsed gives undefined here and is refused together with those that
    // aren't https.
    if (address?.protocol !== 'https:') {
      console.error('installer address refused', url);
      void this.#alert.msg(FAILED, 'short');
    } else if (!this.#installer.present || !(await this.#files.hasExternalFolder())) {
      void this.#alert.msg('无法安装，请尝试从应用市场安装更新！', 'short');
    } else {
      const file = await this.#download(address.href);
      if (file) await this.#open(file);
    }
  }

  async #download(url: string): Promise<string | undefined> {
    await this.#alert.loading(LONGEST_DOWNLOAD, '下载进度：0%');
    try {
      // Rounded down, so 100% appears only when everything is loaded: 2 of 3 parts show 66%.
      return await this.#files.download(url, 'vmox.apk', (loaded, total) =>
        this.#alert.setLoadingText(`下载进度：${Math.floor((loaded / total) * 100)}%`),
      );
    } catch (error) {
      console.error('installer not loaded', error);
      void this.#alert.msg(FAILED, 'short');
      return undefined;
    } finally {
      // Runs before `install` goes on, so the progress display is closed before the installer
      // opens.
      this.#alert.hideLoading();
    }
  }

  /** The app ends only once the installer stands on the screen: until then it can still say what went wrong. */
  async #open(file: string): Promise<void> {
    try {
      await this.#installer.openOwnUpdate(file);
    } catch (error) {
      // `JSON.stringify` of an Error gives "{}", since its message isn't enumerable; the message
      // is therefore copied into a plain object.
      const reason = JSON.stringify(error instanceof Error ? { message: error.message } : error);
      await this.#alert.confirm3(`升级失败，请请尝试从应用市场安装更新，失败原因:${reason}`);
      return;
    }
    await this.#app.exit();
  }
}
