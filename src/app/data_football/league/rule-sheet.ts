/*
 * Shows the given rules in a sheet, or an empty block when they are missing or an empty string. It
 * doesn't close itself: the sheet's dismiss is passed on, and the host has to remove the
 * component.
 */
import { Component, input, output } from '@angular/core';

import { EmptyBlock } from '@app/ui/lists/empty-block';
import { Sheet } from '@app/ui/sheet/sheet';

/** How a competition is played: markup of the server, cleaned by the framework. */
@Component({
  selector: 'rule-sheet',
  imports: [EmptyBlock, Sheet],
  template: `
    <k-sheet heading="赛制" (dismiss)="dismiss.emit()">
      @if (rule()) {
        <div class="rule" [innerHTML]="rule()"></div>
      } @else {
        <k-empty-block />
      }
    </k-sheet>
  `,
  styles: `
    .rule {
      padding-bottom: var(--k-4);
      overflow-wrap: anywhere;
      color: var(--k-text-2);
    }
  `,
})
export class RuleSheet {
  readonly rule = input<string>();
  readonly dismiss = output();
}
