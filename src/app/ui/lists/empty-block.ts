import { Component, computed, inject, input, output } from '@angular/core';

import type { Loadable } from '@app/core/lists/latest-answer';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

/** Stands where something would be shown: it is on its way, there is none, or it failed, with a tap to try again. */
@Component({
  selector: 'k-empty-block',
  template: `
    <div class="k-empty" [class.is-loading]="state() === 'waiting'">
      <svg viewBox="0 0 80 56" aria-hidden="true"><use href="#no-data" /></svg>
      @switch (state()) {
        @case ('waiting') {
          {{ waiting() }}
        }
        @case ('failed') {
          加载失败
          <button class="k-btn is-small is-quiet" (click)="again()">点击重试</button>
        }
        @default {
          {{ empty() }}
        }
      }
    </div>
  `,
})
export class EmptyBlock {
  readonly #alertService = inject(AlertService);
  /** What is missing here. */
  readonly answer = input<Loadable>();
  /** For pages that load by themselves: how far they are, and `retry` to ask again. */
  readonly loading = input(false);
  readonly failed = input(false);
  readonly retry = output();
  readonly waiting = input('数据加载中…');
  /** The page's own sentence. */
  readonly empty = input('暂无数据');
  protected readonly state = computed(() => (this.loading() ? 'waiting' : this.failed() ? 'failed' : this.answer()?.state()));

  constructor() {
    const login = inject(LoginCache);
    forEachUser(() => {
      // Perhaps it only failed, or came without what members see, for want of a login. Still without one it would ask for it.
      const mayHoldMore = this.state() === 'failed' || (!!this.answer() && this.state() !== 'waiting');
      if (login.isLogin() && mayHoldMore) this.#ask().catch(console.error);
    });
  }

  protected again(): void {
    this.#ask().catch((error: unknown) => tellFailure(this.#alertService, error));
  }

  async #ask(): Promise<void> {
    this.retry.emit();
    await this.answer()?.refresh();
  }
}
