/*
 * Shows each rule as a block of markup inside a sheet, or the empty block when the list has no
 * entries. It keeps no state of its own: rules come in, and the sheet's dismissal is passed on
 * through `dismiss`.
 */
import { Component, input, output } from '@angular/core';

import { EmptyBlock } from '../../lists/empty-block';
import { Sheet } from '../../sheet/sheet';

/** How a competition is played: pieces of the server's markup, cleaned by the framework. */
@Component({
  selector: 'rule-sheet',
  imports: [EmptyBlock, Sheet],
  template: `
    <k-sheet heading="赛制" (dismiss)="dismiss.emit()">
      <div class="rules">
        @for (rule of rules(); track $index) {
          <div class="rule" [innerHTML]="rule"></div>
        } @empty {
          <k-empty-block />
        }
      </div>
    </k-sheet>
  `,
  styles: `
    /* The sheet takes at least 350 px, also for few lines. */
    .rules {
      min-height: 286px;
    }
    .rule {
      padding-bottom: var(--k-2);
      overflow-wrap: anywhere;
      color: var(--k-text-2);
    }
  `,
})
export class RuleSheet {
  readonly rules = input.required<readonly string[]>();
  /**
   * Nothing here records that the sheet was dismissed, so the owner has to listen and stop
   * rendering this component.
   */
  readonly dismiss = output();
}
