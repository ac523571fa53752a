import { Component, inject, input } from '@angular/core';

import type { PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

/** Stands where a list's rows will be: waiting, nothing there, or failed with a tap to try again. */
@Component({
  selector: 'k-list-state',
  template: `
    @let state = list().state();
    @if (state !== 'rows') {
      <div class="k-empty" [class.is-loading]="state === 'waiting'">
        <svg viewBox="0 0 80 56" aria-hidden="true"><use href="#no-data" /></svg>
        @switch (state) {
          @case ('waiting') {
            {{ waiting() }}
          }
          @case ('empty') {
            {{ empty() }}
          }
          @case ('failed') {
            加载失败
            <button class="k-btn is-small is-quiet" (click)="retry()">点击重试</button>
          }
        }
      </div>
    }
  `,
})
export class ListState {
  readonly #alertService = inject(AlertService);
  readonly list = input.required<Pick<PagedList<unknown, unknown>, 'state' | 'refresh'>>();
  /** The page's own sentence. */
  readonly empty = input.required<string>();
  readonly waiting = input('数据加载中...');

  constructor() {
    // Perhaps it only failed for want of a login.
    forEachUser(() => this.list().state() === 'failed' && this.list().refresh().catch(console.error));
  }

  protected retry(): void {
    this.list()
      .refresh()
      .catch((error: unknown) => tellFailure(this.#alertService, error));
  }
}
