import { Component, input } from '@angular/core';

/** Stands where rows will be that come in one answer. Paged lists have `k-list-state`. */
@Component({
  selector: 'k-empty-block',
  template: `
    <div class="k-empty" [class.is-loading]="loading()">
      <svg viewBox="0 0 80 56" aria-hidden="true"><use href="#no-data" /></svg>
      {{ loading() ? waiting() : empty() }}
    </div>
  `,
})
export class EmptyBlock {
  readonly loading = input(false);
  readonly waiting = input('数据加载中…');
  readonly empty = input('暂无数据');
}
