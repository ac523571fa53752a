import { Injectable } from '@angular/core';
import { Device } from '@capacitor/device';

import { nativePlatform } from './bridge';

/** `photos` is reading the album, `storage` is writing files that other apps see. */
export type AndroidPermission = 'camera' | 'photos' | 'storage';

/** Runtime permissions as only Android has them; everywhere else they count as granted. */
@Injectable({ providedIn: 'root' })
export class AndroidPermissions {
  get present(): boolean {
    return nativePlatform() === 'android';
  }

  async granted(permission: AndroidPermission): Promise<boolean> {
    return !this.present || ask(permission, 'checkPermissions');
  }

  /** Asks the user unless the permission is already granted; false when it is refused. */
  async request(permission: AndroidPermission): Promise<boolean> {
    return !this.present || ask(permission, 'requestPermissions');
  }
}

async function ask(permission: AndroidPermission, question: 'checkPermissions' | 'requestPermissions'): Promise<boolean> {
  if (permission === 'camera') {
    const { Camera } = await import('@capacitor/camera');
    const states =
      question === 'checkPermissions' ? await Camera.checkPermissions() : await Camera.requestPermissions({ permissions: [permission] });
    return states.camera === 'granted';
  }
  // From Android 10 on the system's own picker shows the album, which needs no right.
  if (permission === 'photos' && ((await Device.getInfo()).androidSDKVersion ?? 0) >= 29) return true;
  const { Filesystem } = await import('@capacitor/filesystem');
  // Rejects instead of answering when the app declares no such right.
  return Filesystem[question]().then(
    ({ publicStorage }) => publicStorage === 'granted',
    () => false,
  );
}
