import { Directive, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';

import { DocumentPage } from './document-page';

/** A document that the question for consent links to. It may lie above the question as a dialog. */
@Directive()
export abstract class PolicyPage extends DocumentPage {
  readonly #alert = inject(AlertService);

  /** Set when the page is shown as a dialog. */
  readonly modalId = input<string>();

  protected override back(): void {
    if (this.modalId()) void this.#alert.closeDialog(this.modalId());
    else super.back();
  }
}
