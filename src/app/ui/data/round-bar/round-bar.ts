import { Component, input, output } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';

import { Icon } from '../../icon/icon';

/** The foot of a schedule: one round back, the list of rounds, one round on. */
@Component({
  selector: 'round-bar',
  imports: [Icon, RfcDirective],
  template: `
    <button class="k-text-btn" [class.is-off]="isFirst()" [rfc]="click()" [jsonParams]="{ type: '上一轮' }" (click)="step.emit(-1)">
      <k-icon name="chevron-back" />上一轮
    </button>
    <button class="k-pick is-on" [rfc]="click()" [jsonParams]="{ type: '切换' }" (click)="pick.emit()">
      <span class="k-cut">{{ round() }}</span><k-icon name="chevron-down" />
    </button>
    <button class="k-text-btn" [class.is-off]="isLast()" [rfc]="click()" [jsonParams]="{ type: '下一轮' }" (click)="step.emit(1)">
      下一轮<k-icon name="chevron-forward" />
    </button>
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      grid-template-columns: auto minmax(0, 1fr) auto;
      padding: 0 var(--k-2) var(--ion-safe-area-bottom, 0px);
      border-top: 1px solid var(--k-line);
      background: var(--k-surface);
    }
    .k-pick {
      justify-content: center;
      margin: 0;
      font-size: var(--k-fs-body);
    }
  `,
})
export class RoundBar {
  readonly round = input.required<string>();
  readonly isFirst = input(false);
  readonly isLast = input(false);
  /** The click key of all three; a control that is off reports too. */
  readonly click = input.required<string>();
  readonly step = output<-1 | 1>();
  readonly pick = output();
}
