import { Injectable } from '@angular/core';
import { Device } from '@capacitor/device';
// Every start asks for it. Left to itself a browser would fetch this part only then.
import '@capacitor/device/dist/esm/web';

import { isNative } from './bridge';

export interface DeviceDetails {
  /** Empty in a browser. */
  id: string;
  model: string;
  manufacturer: string;
  osVersion: string;
}

@Injectable({ providedIn: 'root' })
export class DeviceInfo {
  #details?: Promise<DeviceDetails>;

  /** Read once in a launch. */
  read(): Promise<DeviceDetails> {
    return (this.#details ??= readDevice());
  }
}

async function readDevice(): Promise<DeviceDetails> {
  const { model, manufacturer, osVersion } = await Device.getInfo();
  return { id: isNative() ? (await Device.getId()).identifier : '', model, manufacturer, osVersion };
}
