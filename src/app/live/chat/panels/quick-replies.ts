/*
 * Offers a list of sentences in a sheet and hands the tapped one to whoever opened the dialog, as
 * the value it is closed with. It sends nothing itself.
 */
import { Component, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { Sheet } from '@app/ui/sheet/sheet';

/** Ready-made sentences; answers the one that was tapped. */
@Component({
  selector: 'quick-replies',
  imports: [Sheet],
  template: `
    <k-sheet heading="快捷发言" (dismiss)="close()">
      <div class="chips">
        @for (text of texts(); track $index) {
          <button class="k-chip" (click)="close(text)">{{ text }}</button>
        }
      </div>
    </k-sheet>
  `,
  styles: `
    .chips {
      display: flex;
      flex-wrap: wrap;
      gap: var(--k-2);
      padding-bottom: var(--k-4);
    }
    .k-chip {
      height: auto;
      min-height: var(--k-hit);
      padding: var(--k-1) var(--k-4);
      border-radius: var(--k-r-full);
    }
  `,
})
export class QuickReplies {
  readonly #alertService = inject(AlertService);
  readonly texts = input<readonly string[]>([]);
  readonly modalId = input<string>();

  /**
   * Dismissing the sheet passes no text, so the dialog closes with undefined and that can be told
   * from a choice.
   */
  protected close(text?: string): void {
    void this.#alertService.closeDialog(this.modalId(), text);
  }
}
