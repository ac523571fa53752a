import { Component, computed, input, type Signal } from '@angular/core';

import type { Loadable } from '@app/core/lists/latest-answer';
import { dimLeaving } from './dim-leaving';
import { EmptyBlock } from './empty-block';

/**
 * Stands where the rows of a paged list will be, and is gone once they are there. Put it right beside the rows: while another
 * choice loads, it dims them and says so.
 */
@Component({
  selector: 'k-list-state',
  imports: [EmptyBlock],
  template: `
    @if (isLeaving()) {
      <span class="wait">{{ waiting() }}</span>
    } @else if (list().state() !== 'rows') {
      <k-empty-block [answer]="list()" [waiting]="waiting()" [empty]="empty()" />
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
  readonly list = input.required<Loadable & { isLeaving?: Signal<boolean> }>();
  /** The page's own sentence. */
  readonly empty = input('暂无数据');
  readonly waiting = input('数据加载中...');
  protected readonly isLeaving = computed(() => this.list().state() === 'rows' && !!this.list().isLeaving?.());

  constructor() {
    dimLeaving(this.isLeaving);
  }
}
