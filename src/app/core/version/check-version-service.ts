/*
 * Asks the server for a newer app version and turns the outcome into either a short message or a
 * download question. checkVersion drives it: checkNew fetches the answer, and updateNewApp gets
 * its url once the user agrees.
 */
import { inject, Injectable } from '@angular/core';

import { AppConfig } from '../config/app-config';
import { AppHttp } from '../http/app-http';
import type { VersionAnswer } from '../http/app-update';
import { AlertService } from '../overlays/alert-service';

/** Looks for a newer version of the app when the user asks for it. */
@Injectable({ providedIn: 'root' })
export class CheckVersionService {
  readonly #http = inject(AppHttp);
  readonly #config = inject(AppConfig);
  readonly #alert = inject(AlertService);

  checkNew(): Promise<VersionAnswer> {
    return this.#http.get('/api/appVersion/checkNew', { params: { client: this.#config.isIOS ? 2 : 1 } });
  }

  async checkVersion(): Promise<void> {
    // A failed request becomes undefined here, which keeps a network failure apart from an answer
    // with isSuccess false, read below as already up to date.
    const answer = await this.checkNew().catch(() => undefined);
    if (!answer) return this.#alert.msg('检查版本时发生网络异常，请稍后再试!', 'short');
    if (!answer.isSuccess) return this.#alert.msg('已经是最新版本!', 'short');

    if (await this.#alert.ask(`发现新版本(${answer.version ?? ''})`, '立即下载', '残忍放弃')) await this.updateNewApp(answer.url ?? '');
  }

  updateNewApp(url: string): Promise<void> {
    return this.#http.updateNewApp(url);
  }
}
