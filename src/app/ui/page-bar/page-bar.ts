import { Component, EventEmitter, input, Output } from '@angular/core';

import { NavPopDirective } from '@app/core/navigation/nav-links';

import { Icon } from '../icon/icon';

/**
 * The first row of a page's header: the way back, the title, and at the right end what stands inside the element:
 *
 *     <ion-header class="k-head is-lined"><page-bar heading="设置" /></ion-header>
 *
 * What takes the title's place, such as tabs, carries the attribute `barTitle`. `(back)` replaces leaving the page.
 */
@Component({
  selector: 'page-bar',
  imports: [Icon, NavPopDirective],
  template: `
    @if (hasBack() && back.observed) {
      <button class="k-icon-btn" aria-label="返回" (click)="back.emit()"><k-icon name="chevron-back" /></button>
    } @else if (hasBack()) {
      <button class="k-icon-btn" aria-label="返回" navPop><k-icon name="chevron-back" /></button>
    }
    @if (heading(); as heading) {
      <h1 class="k-bar-title">
        <span class="k-cut">{{ heading }}</span>
      </h1>
    }
    <ng-content select="[barTitle]" />
    <div class="k-bar-end"><ng-content /></div>
  `,
  styles: `
    .k-cut {
      max-width: 100%;
    }
  `,
  host: { class: 'k-bar' },
})
export class PageBar {
  readonly heading = input<string | undefined>();
  readonly hasBack = input(true);
  /** Not an `output()`, which can't tell whether anyone listens. */
  @Output() readonly back = new EventEmitter<void>();
}
