import { inject, Injectable, Injector, type Type } from '@angular/core';

import { Consent } from '@app/core/start/consent';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { isNative } from '@app/platform/bridge';
import { PushSdk } from '@app/platform/push';
import { WebBrowser } from '@app/platform/web-browser';

/** Where links, notifications and copied commands come in. They are rare, so what opens them loads with the first one. */
@Injectable({ providedIn: 'root' })
export class OutsideEntries {
  readonly #lifecycle = inject(AppLifecycle);
  readonly #push = inject(PushSdk);
  readonly #browser = inject(WebBrowser);
  readonly #consent = inject(Consent);
  readonly #injector = inject(Injector);

  /**
   * In a browser events stand in for what only a phone hands in. A link that opens the app:
   * `dispatchEvent(new CustomEvent('dev-url', { detail: 'velqo://open?stateName=MyFollowPage' }))`;
   * 'dev-command' with a text is a copied command. Notifications come in by 'dev-push'.
   */
  listen(): void {
    this.#lifecycle.onUrl(url => {
      this.#browser.close();
      this.takeUrl(url);
    });
    if (isNative()) return;
    const on = (name: string, take: (text: string) => void): void =>
      addEventListener(name, event => take(String((event as CustomEvent<unknown>).detail)));
    on('dev-url', url => this.takeUrl(url));
    on('dev-command', text => {
      this.#use(
        () => import('./command-parse-service').then(m => m.CommandParseService),
        commands => void commands.parseCommand(text).catch(() => console.warn('no command', text)),
      );
    });
  }

  takeUrl(url: string): void {
    this.#use(
      () => import('./scheme-urls').then(m => m.SchemeUrls),
      urls => urls.take(url),
    );
  }

  startPush(): void {
    if (!this.#push.present) return;
    this.#use(
      () => import('./push-messages').then(m => m.PushMessages),
      messages => messages.start(),
    );
  }

  /** A browser would ask its user for the clipboard at every visit, so only phones are looked at. */
  checkClipboard(delay: number): void {
    if (!isNative() || !this.#consent.given) return;
    setTimeout(() => {
      this.#use(
        () => import('./clipboard-commands').then(m => m.ClipboardCommands),
        commands => void commands.check(),
      );
    }, delay);
  }

  #use<T>(load: () => Promise<Type<T>>, run: (service: T) => void): void {
    load().then(
      service => run(this.#injector.get(service)),
      (error: unknown) => console.error(error),
    );
  }
}
