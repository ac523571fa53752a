import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, output } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { BrowserService } from '@app/core/browser/browser-service';
import { AlertService } from '@app/core/overlays/alert-service';

/** Asks for consent on the first launch. */
@Component({
  selector: 'consent-popup',
  imports: [NgTemplateOutlet],
  templateUrl: './consent-popup.html',
  styleUrl: './consent-popup.css',
})
export class ConsentPopup {
  readonly #config = inject(AppConfig);
  readonly #browser = inject(BrowserService);
  readonly #alert = inject(AlertService);

  readonly agree = output();
  readonly disagree = output();
  protected readonly appName = this.#config.appName;

  protected toProtocol(event: Event): void {
    event.preventDefault();
    void this.#open('protocol');
  }

  protected toPrivacy(event: Event): void {
    event.preventDefault();
    void this.#open('privacy');
  }

  async #open(document: 'protocol' | 'privacy'): Promise<void> {
    if (this.#config.channel('ownPages')) {
      const { openProtocol, openPrivacy } = await import('@app/service_center');
      await (document === 'protocol' ? openProtocol : openPrivacy)(this.#alert);
    } else {
      this.#browser.openUrl(this.#browser.documentUrl(document), false, true);
    }
  }
}
