import { inject, Injectable } from '@angular/core';

import { AlertService } from '../overlays/alert-service';

export interface VersionAnswer {
  isSuccess?: boolean;
  version?: string;
  url?: string;
}

/** Asks whether to install a newer version, and installs it. */
@Injectable({ providedIn: 'root' })
export class AppUpdate {
  readonly #alert = inject(AlertService);
  #asking = false;

  /** One question at a time: a page with ten requests would otherwise stack ten of them. */
  async ask(message: string, checkNew: () => Promise<VersionAnswer>): Promise<void> {
    if (this.#asking) return;
    this.#asking = true;
    try {
      const answer = await checkNew();
      if (!answer.isSuccess) return;
      const question = { msg: message || '当前版本过低，请升级到最新版本！', submit: '立即升级', close: '残忍放弃' };
      const wanted = await this.#alert.alert(question).then(
        () => true,
        () => false,
      );
      if (wanted) await this.install(answer.url ?? '');
    } catch (error) {
      console.error(error);
    } finally {
      this.#asking = false;
    }
  }

  install(url: string): Promise<void> {
    return Promise.reject(new Error(`no installer for ${url}`));
  }
}
