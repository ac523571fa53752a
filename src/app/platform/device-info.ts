import { Injectable } from '@angular/core';
import { Device } from '@capacitor/device';
// Every start asks for it, and the plugin would fetch the browser's part only then.
import { DeviceWeb } from '@capacitor/device/dist/esm/web';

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
  const { model, manufacturer, osVersion } = await (isNative() ? Device : new DeviceWeb()).getInfo();
  return { id: isNative() ? (await Device.getId()).identifier : '', model, manufacturer, osVersion };
}
