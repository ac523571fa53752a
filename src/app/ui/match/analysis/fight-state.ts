import { Component, input } from '@angular/core';

/** Stands where past matches would: waiting, or there are none. */
@Component({
  selector: 'fight-state',
  template: `
    @if (loading()) {
      @for (line of [1, 2, 3]; track line) {
        <i class="k-skel"></i>
      }
      数据加载中…
    } @else {
      <svg viewBox="0 0 80 56" aria-hidden="true"><use href="#no-data" /></svg>
      暂无数据
    }
  `,
  styles: `
    :host {
      padding: var(--k-4) 0;
      font-size: var(--k-fs-note);
    }
    svg {
      width: 60px;
    }
    .k-skel {
      width: 100%;
    }
  `,
  host: { class: 'k-empty' },
})
export class FightState {
  readonly loading = input(false);
}
