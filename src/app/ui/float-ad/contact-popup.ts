/*
 * Shows the contact card in a dialog over a shade, and offers a function that opens it through the
 * alert service. The shade, the close button and the card's saved event all end in the same
 * method, which asks the service to take the dialog away.
 */
import { Component, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';

import { ContactCard } from '../contact-card/contact-card';
import { Icon } from '../icon/icon';

/** The customer service's WeChat account, under the advert's title. */
@Component({
  selector: 'contact-popup',
  imports: [ContactCard, Icon],
  template: `
    <div class="k-shade" (click)="close()"></div>
    <section class="k-confirm" role="dialog" aria-modal="true" [attr.aria-label]="heading()">
      <button class="k-icon-btn" aria-label="关闭" (click)="close()"><k-icon name="close" /></button>
      <h3 class="k-confirm-title">{{ heading() }}</h3>
      <contact-card (saved)="close()" />
    </section>
  `,
  styles: `
    .k-icon-btn {
      position: absolute;
      top: 4px;
      right: 4px;
      color: var(--k-text-3);
    }
    .k-confirm-title {
      margin-inline: var(--k-5);
    }
  `,
  host: { class: 'k-middle' },
})
export class ContactPopup {
  readonly #alert = inject(AlertService);

  readonly heading = input('');
  /**
   * openContactPopup passes only the heading; close hands this on as it stands, undefined
   * included.
   */
  readonly modalId = input<string>();

  close(): void {
    void this.#alert.closeDialog(this.modalId());
  }
}

/**
 * Takes the service as an argument, so that it can be called from a click handler, where inject()
 * would throw.
 */
export async function openContactPopup(alert: AlertService, heading: string): Promise<void> {
  await alert.createModal(ContactPopup, { heading });
}
