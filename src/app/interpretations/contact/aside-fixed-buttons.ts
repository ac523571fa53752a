import { Component, inject } from '@angular/core';

import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { openFeedbackForm } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';

import { openServiceContact } from './service-contact-modal';

/** The way to the customer service, in a page's header: at the side of the text, where its name has it, it covered what was read. */
@Component({
  selector: 'aside-fixed-buttons',
  imports: [Icon],
  template: `<button class="k-icon-btn" aria-label="联系客服" (click)="showCustomerService()"><k-icon name="headset-outline" /></button>`,
})
export class AsideFixedButtonsComponent {
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);

  protected async showCustomerService(): Promise<void> {
    const wantsToWrite = await openServiceContact(this.#alert);
    if (wantsToWrite && !this.#login.checkAndToLogin()) await openFeedbackForm(this.#alert);
  }
}
