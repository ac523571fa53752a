import { Capacitor } from '@capacitor/core';

/** What a device service rejects with where it does not exist. */
export const PLUGIN_NOT_FOUND = 'plugin no found';

/** Whether the app runs in a phone shell. In a browser every device service has a stand-in or is absent. */
export const isNative = (): boolean => Capacitor.isNativePlatform();

export const nativePlatform = (): 'ios' | 'android' | 'web' => Capacitor.getPlatform() as 'ios' | 'android' | 'web';
