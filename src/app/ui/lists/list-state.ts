import { Component, computed, inject, input, type Signal } from '@angular/core';

import { errorText } from '@app/core/http/api-error';
import type { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';

/**
 * Stands where the rows of a `PagedList` or the value of a `LatestAnswer` will be: waiting, nothing there, or failed with a
 * tap to try again. Put it right after the rows: while another choice loads, it dims them and says so.
 */
@Component({
  selector: 'k-list-state',
  template: `
    @let state = list().state();
    @if (isLeaving()) {
      <span class="wait">{{ waiting() }}</span>
    } @else if (state !== 'rows') {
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
  styles: `
    :host(.is-leaving) {
      position: sticky;
      z-index: 1;
      bottom: 50vh;
      display: grid;
      place-items: center;
      height: 0;
    }
    /* Quick answers need no word. */
    .wait {
      padding: var(--k-2) var(--k-4);
      border-radius: var(--k-r-l);
      background: var(--k-surface);
      box-shadow: var(--k-float);
      color: var(--k-text-2);
      animation: k-appear var(--k-base) 0.3s both;
    }
  `,
  host: { '[class.is-leaving]': 'isLeaving()' },
})
export class ListState {
  readonly #alertService = inject(AlertService);
  readonly list = input.required<Pick<PagedList<unknown, unknown>, 'state' | 'refresh'> & { isLeaving?: Signal<boolean> }>();
  /** The page's own sentence. */
  readonly empty = input('暂无数据');
  readonly waiting = input('数据加载中...');

  protected readonly isLeaving = computed(() => this.list().state() === 'rows' && !!this.list().isLeaving?.());

  protected retry(): void {
    this.list()
      .refresh()
      .catch((error: unknown) => this.#alertService.msg(errorText(error)));
  }
}
