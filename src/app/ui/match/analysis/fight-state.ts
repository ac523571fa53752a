/*
 * Picks one of three views from two flags, asking `loading` first: while it is true a failure
 * stays hidden, and with both flags false there are simply no matches.
 */
import { Component, input, output } from '@angular/core';

/** Stands where past matches would: waiting, there are none, or they could not be loaded. */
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
      @if (failed()) {
        加载失败
        <button class="k-btn is-small is-quiet" (click)="retry.emit()">点击重试</button>
      } @else {
        暂无数据
      }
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
  readonly failed = input(false);
  /**
   * Loads nothing itself: the parent has to send the request again and set the flags.
   */
  readonly retry = output();
}
