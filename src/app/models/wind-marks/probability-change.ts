/*
 * Shows a dialog with a table of the win, draw and lose rates that one wind mark had over time.
 * openProbabilityChange is the way in, as the component itself is not exported; it hands over the
 * mark's id and whether the handicap names apply. The id feeds the request for the records, and
 * the table appears once there is at least one, with the empty block in its place until then.
 */
import { Component, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { outcomeNames } from './wind-mark-info';
import { WindMarkService } from './wind-mark-service';

/** How the trend of one wind mark moved, in the server's order. */
@Component({
  selector: 'page-probability-change',
  imports: [DateFormatPipe, EmptyBlock],
  template: `
    <button class="k-shade" aria-label="关闭" (click)="close()"></button>
    <section class="k-confirm" role="dialog" aria-modal="true" aria-label="变化轨迹">
      <h3 class="k-confirm-title">变化轨迹</h3>
      <div class="k-confirm-text">
        @if (records.value()?.length) {
          <table>
            <thead>
              <tr>
                <th>时间</th>
                @for (name of names(useRq()); track name) {
                  <th>{{ name }}</th>
                }
              </tr>
            </thead>
            <tbody>
              @for (record of records.value(); track $index) {
                <tr>
                  <td>{{ record.createTime | dateFormat: 'MM-dd HH:mm' }}</td>
                  <td>{{ record.winRate }}%</td>
                  <td>{{ record.drawRate }}%</td>
                  <td>{{ record.loseRate }}%</td>
                </tr>
              }
            </tbody>
          </table>
        } @else {
          <k-empty-block [answer]="records" />
        }
      </div>
      <div class="k-confirm-acts"><button class="k-btn" (click)="close()">我知道了</button></div>
    </section>
  `,
  styles: `
    .k-confirm {
      width: 320px;
    }
    .k-confirm-text {
      max-height: 50vh;
      overflow-y: auto;
    }
    th,
    td {
      padding: var(--k-2) 0;
      border-bottom: 1px solid var(--k-line);
    }
    th:first-child {
      width: 34%;
    }
  `,
  host: { class: 'k-middle' },
})
class ProbabilityChange {
  readonly #windMarks = inject(WindMarkService);
  readonly #alert = inject(AlertService);
  readonly windMarkId = input.required<number>();
  /** The rates are about the outcomes with the handicap. */
  readonly useRq = input(false);
  /**
   * openProbabilityChange does not pass it; close() hands it on to name the dialog that is to go.
   */
  readonly modalId = input('');

  /**
   * The header takes the names in the order win, draw, lose, and the cells of each row are written
   * out in that same order, so the two must change together.
   */
  protected readonly names = outcomeNames;
  /**
   * An answer without records becomes an empty list, which makes the template fall to the empty
   * block; that block gets the whole LatestAnswer, not just its value.
   */
  protected readonly records = new LatestAnswer(
    this.windMarkId,
    async id => (await this.#windMarks.queryProbabilityChange(id)).probabilityChangeRecords ?? [],
  );

  protected close(): void {
    void this.#alert.closeDialog(this.modalId());
  }
}

/**
 * Both inputs travel by name in the object, so renaming one in the component means renaming it
 * here. `windMarkId` is a required input, and reading it unset would throw.
 */
export async function openProbabilityChange(alert: AlertService, windMarkId: number, useRq: boolean): Promise<void> {
  await alert.createModal(ProbabilityChange, { windMarkId, useRq }, true, 'probability-change');
}
