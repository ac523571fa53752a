import { Injectable } from '@angular/core';

import { ShellPlugin } from './shell-plugin';

interface AdvertisingIdPlugin {
  init(options: { certificate?: string }): Promise<void>;
  /** Blank until the SDK has found the id; "cert_error" when it refused the certificate. */
  getOaid(): Promise<{ value: string }>;
  getImei(): Promise<{ value: string }>;
}

const advertisingId = new ShellPlugin<AdvertisingIdPlugin>('AdvertisingId');

/** The Android advertising id and IMEI. Every call rejects with "plugin no found" without the SDK. */
@Injectable({ providedIn: 'root' })
export class AdvertisingIdSdk {
  get present(): boolean {
    return advertisingId.present;
  }

  init(certificate?: string): Promise<void> {
    return advertisingId.call(sdk => sdk.init({ certificate }));
  }

  async oaid(): Promise<string> {
    return (await advertisingId.call(sdk => sdk.getOaid())).value;
  }

  async imei(): Promise<string> {
    return (await advertisingId.call(sdk => sdk.getImei())).value;
  }
}
