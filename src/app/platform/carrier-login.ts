import { Injectable } from '@angular/core';

import { ShellPlugin } from './shell-plugin';

export interface CarrierLoginOptions {
  /** Addresses behind the page's agreement line. */
  protocol: string;
  privacy: string;
  /** Whether the agreement starts ticked. */
  privacyState: boolean;
  /** Which other sign-ins the page offers. */
  qq: boolean;
  wx: boolean;
  wb: boolean;
}

interface CarrierLoginPlugin {
  /**
   * Shows the carrier's page. `result` is a JSON text with the `token` that the server logs the user in with, "wx", "qq"
   * or "wb" when he chose that sign-in, "0|" and a message when it failed, "1" when he wants the SMS form, "700000" when
   * he left the page. After another sign-in the page stays, for messages, until `close`. Rejects when it can't be shown.
   */
  login(options: CarrierLoginOptions): Promise<{ result: string }>;
  close(): Promise<void>;
  /** A message on the carrier's page, above which the app cannot draw. */
  message(options: { msg: string }): Promise<void>;
}

const carrier = new ShellPlugin<CarrierLoginPlugin>('CarrierLogin', {
  // Another result text can be tried out by storing it under "dev_carrier_result".
  login: () => Promise.resolve({ result: localStorage.getItem('dev_carrier_result') ?? '{"token":"dev-carrier-token"}' }),
  close: () => Promise.resolve(),
  message: () => Promise.resolve(),
});

/** The carrier's own one-click login page. */
@Injectable({ providedIn: 'root' })
export class CarrierLogin {
  get present(): boolean {
    return carrier.present;
  }

  async login(options: CarrierLoginOptions): Promise<string> {
    return (await carrier.call(sdk => sdk.login(options))).result;
  }

  close(): Promise<void> {
    return carrier.call(sdk => sdk.close());
  }

  message(msg: string): Promise<void> {
    return carrier.call(sdk => sdk.message({ msg }));
  }
}
