/*
 * Lets the user pick one league in a sheet and returns it through a promise. Taps change a local
 * choice; confirming closes the dialog with it, while cancelling or dismissing closes it with
 * undefined.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { Sheet } from '../sheet/sheet';

const LEAGUES = ['英超', '西甲', '意甲', '德国杯', '法甲', '中超', '阿根廷甲', '爱尔兰超', '澳大利亚杯'];

/** A choice from below, as the app's pickers and filters are built. */
@Component({
  selector: 'sample-sheet',
  imports: [Sheet],
  template: `
    <k-sheet heading="赛事筛选" (dismiss)="close()">
      <div class="k-letter">主流</div>
      <div class="k-chips">
        @for (league of leagues; track league) {
          <button class="k-chip" [class.is-on]="league === choice()" (click)="choice.set(league)">
            <span class="k-cut">{{ league }}</span><i>8</i>
          </button>
        }
      </div>
      <button class="k-btn is-plain" sheetFoot (click)="close()">取消</button>
      <button class="k-btn" sheetFoot (click)="close(choice())">确定</button>
    </k-sheet>
  `,
})
class SampleSheet {
  readonly #alertService = inject(AlertService);
  readonly chosen = input('');
  readonly modalId = input<string>();
  protected readonly leagues = LEAGUES;
  /**
   * Starts from the league passed in and can be overwritten by a tap. A new value of the input
   * would reset it.
   */
  protected readonly choice = linkedSignal(this.chosen);

  protected close(league?: string): void {
    // The id tells the service which dialog to close; openSampleSheet itself does not pass one.
    void this.#alertService.closeDialog(this.modalId(), league);
  }
}

export function openSampleSheet(alertService: AlertService, inputs: { chosen: string }): Promise<string | undefined> {
  return alertService.createModal<string>(SampleSheet, inputs);
}
