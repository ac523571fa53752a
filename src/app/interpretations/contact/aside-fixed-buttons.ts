import { Component, inject, input } from '@angular/core';

import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { openFeedbackForm } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';

import { openServiceContact } from './service-contact-modal';

/** The way to the customer service, floating over a page. */
@Component({
  selector: 'aside-fixed-buttons',
  imports: [Icon],
  template: `<button class="k-fab" aria-label="联系客服" (click)="showCustomerService()"><k-icon name="headset-outline" /></button>`,
  host: { class: 'asideFixedBtn', '[style.bottom.px]': 'bottom()' },
})
export class AsideFixedButtonsComponent {
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  /** Pixels from the bottom of the content. */
  readonly bottom = input(20);

  protected async showCustomerService(): Promise<void> {
    const wantsToWrite = await openServiceContact(this.#alert);
    if (wantsToWrite && !this.#login.checkAndToLogin()) await openFeedbackForm(this.#alert);
  }
}
