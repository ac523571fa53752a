/*
 * Brings the consent question into the running app and passes its taps on. Agreeing and
 * disagreeing leave as outputs for the parent to act on, while a tap on one of the two documents
 * is handled here.
 */
import { Component, ElementRef, inject, output } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { BrowserService } from '@app/core/browser/browser-service';
import { AlertService } from '@app/core/overlays/alert-service';

import { consentQuestion } from './consent-question';

/** The question for consent, once the app is there to answer it. */
@Component({ selector: 'consent-popup', template: '' })
export class ConsentPopup {
  readonly #config = inject(AppConfig);
  readonly #browser = inject(BrowserService);
  readonly #alert = inject(AlertService);

  readonly agree = output();
  readonly disagree = output();

  constructor() {
    const question = consentQuestion();
    // Appending a node that already stands in the page moves it, so a question drawn before the
    // app started is not doubled.
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.append(question.element);
    // A tap that waited is answered when the outputs are connected.
    queueMicrotask(() =>
      question.onTap(tap => {
        if (tap === 'agree') this.agree.emit();
        else if (tap === 'disagree') this.disagree.emit();
        else void this.#open(tap);
      }),
    );
  }

  async #open(document: 'protocol' | 'privacy'): Promise<void> {
    if (this.#config.channel('ownPages')) {
      // Loaded only at such a tap, so the service center does not weigh on the start.
      const { openProtocol, openPrivacy } = await import('@app/service_center');
      await (document === 'protocol' ? openProtocol : openPrivacy)(this.#alert);
    } else {
      this.#browser.openUrl(this.#browser.documentUrl(document), false, true);
    }
  }
}
