import { Directive, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';

import { DocumentPage } from './document-page';

/** A document that the question for consent links to: the question steps aside while it is read. */
@Directive()
export abstract class PolicyPage extends DocumentPage {
  readonly #alert = inject(AlertService);
  readonly #start = inject(AppStartConfirm);
  #privacyConfirm = false;

  /** Set when the page is shown as a dialog. */
  readonly modalId = input<string>();

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    this.#privacyConfirm = this.#start.showPolicy;
    if (this.#privacyConfirm) this.#start.showPolicy = false;
  }

  ionViewDidLeave(): void {
    if (this.#privacyConfirm) this.#start.showPolicy = true;
  }

  protected override back(): void {
    if (this.modalId()) void this.#alert.closeDialog(this.modalId());
    else super.back();
  }
}
