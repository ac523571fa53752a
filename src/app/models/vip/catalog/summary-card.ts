/*
 * Draws one wide button holding a heading and, when figures are given, their summary table. The
 * parent supplies the model number, the figures and the permission to go on. A click goes back to
 * the parent as an event, because the card itself neither loads nor navigates.
 */
import { Component, computed, input, output } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

import { type Summary, SummaryTable } from '../../catalog/summary-table';
import { DISPERSION } from './vip-model-types';

/** A model's few figures of a match; the whole card leads on to its details. */
@Component({
  selector: 'summary-card',
  imports: [Icon, SummaryTable],
  template: `
    <button [disabled]="!mayGoOn()" (click)="goOn.emit()">
      <span class="k-sec">
        {{ heading() }}
        @if (mayGoOn()) {
          <span class="k-sec-note">更多 <k-icon name="chevron-forward" /></span>
        }
      </span>
      @if (table(); as table) {
        <summary-table [table]="table" />
      }
    </button>
  `,
  styles: `
    button {
      display: block;
      width: 100%;
      padding-bottom: var(--k-4);
      text-align: left;
      color: inherit;
      background: none;
    }
  `,
})
export class SummaryCard {
  readonly type = input.required<number>();
  readonly table = input<Summary>();
  /**
   * False unless the parent sets it. The button is then disabled and emits no click, and the "更多"
   * note is hidden.
   */
  readonly mayGoOn = input(false);
  readonly goOn = output();

  protected readonly heading = computed(() => (this.type() === DISPERSION ? '离散值' : '基础数据'));
}
