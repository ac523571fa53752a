import { Component, computed, input, output, signal } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';

import { Icon } from '../../icon/icon';
import { OptionSheet } from '../../sheet/option-sheet';

/** The foot of a schedule: one round back, the list of rounds, one round on. */
@Component({
  selector: 'round-bar',
  imports: [Icon, OptionSheet, RfcDirective],
  template: `
    <button class="k-text-btn" [class.is-off]="current() <= 0" [rfc]="click()" [jsonParams]="{ type: '上一轮' }" (click)="step.emit(-1)">
      <k-icon name="chevron-back" />上一轮
    </button>
    <button class="k-pick is-on" [rfc]="click()" [jsonParams]="{ type: '切换' }" (click)="isShowRoundList.set(true)">
      <span class="k-cut">{{ round() }}</span><k-icon name="chevron-down" />
    </button>
    <button
      class="k-text-btn"
      [class.is-off]="current() === rounds().length - 1"
      [rfc]="click()"
      [jsonParams]="{ type: '下一轮' }"
      (click)="step.emit(1)"
    >
      下一轮<k-icon name="chevron-forward" />
    </button>
    @if (isShowRoundList()) {
      <option-sheet
        heading="轮次选择"
        [options]="options()"
        [current]="current()"
        [short]="true"
        (choose)="pick($event)"
        (dismiss)="isShowRoundList.set(false)"
      />
    }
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
  /** The names of all rounds, and of the one that is shown: it may not be among them. */
  readonly rounds = input.required<readonly string[]>();
  readonly round = input.required<string>();
  /** Its place; -1 when it is not among them. */
  readonly current = input.required<number>();
  /** The click key of all three; a control that is off reports too. */
  readonly click = input.required<string>();
  /** One back or on. */
  readonly step = output<-1 | 1>();
  /** The place of another round in the list. */
  readonly choose = output<number>();

  protected readonly isShowRoundList = signal(false);
  protected readonly options = computed(() => this.rounds().map(label => ({ label })));

  protected pick(place: number): void {
    this.isShowRoundList.set(false);
    if (place !== this.current()) this.choose.emit(place);
  }
}
