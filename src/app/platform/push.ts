import { Injectable } from '@angular/core';
import { type PluginListenerHandle } from '@capacitor/core';

import { ShellPlugin } from './shell-plugin';

/** What a notification carries; who reads it checks it. */
export type PushPayload = Record<string, unknown>;

interface PushPlugin {
  setDebug(options: { enabled: boolean }): Promise<void>;
  /** `data` is the push token. */
  register(options: { account: string }): Promise<{ data?: string }>;
  /** The payload of the notification that launched the app; empty otherwise. */
  launchPayload(): Promise<PushPayload>;
  /** "1" when the system lets the app show notifications. */
  notificationSetting(): Promise<{ value: string }>;
  openNotificationSettings(): Promise<void>;
  openPermissionSettings(): Promise<void>;
  addListener(event: 'tap', listener: (payload: PushPayload) => void): Promise<PluginListenerHandle>;
}

/**
 * For trying it out in a browser: `dispatchEvent(new CustomEvent('dev-push', { detail: payload }))` is a tap,
 * a payload stored as JSON under "dev_push_launch" launched the app.
 */
const push = new ShellPlugin<PushPlugin>('PushSdk', {
  setDebug: () => Promise.resolve(),
  register: () => Promise.resolve({ data: 'dev-push-token' }),
  launchPayload: () => Promise.resolve(JSON.parse(localStorage.getItem('dev_push_launch') ?? '{}') as PushPayload),
  notificationSetting: () => Promise.resolve({ value: '1' }),
  openNotificationSettings: () => Promise.resolve(),
  openPermissionSettings: () => Promise.resolve(),
  addListener: (_, listener) => {
    const onEvent = (event: Event): void => listener((event as CustomEvent<PushPayload>).detail);
    addEventListener('dev-push', onEvent);
    const remove = (): Promise<void> => {
      removeEventListener('dev-push', onEvent);
      return Promise.resolve();
    };
    return Promise.resolve({ remove });
  },
});

/** The push service. Every call rejects with "plugin no found" without it. */
@Injectable({ providedIn: 'root' })
export class PushSdk {
  get present(): boolean {
    return push.present;
  }

  setDebug(enabled: boolean): Promise<void> {
    return push.call(sdk => sdk.setDebug({ enabled }));
  }

  onTap(listener: (payload: PushPayload) => void): Promise<PluginListenerHandle> {
    return push.call(sdk => sdk.addListener('tap', listener));
  }

  launchPayload(): Promise<PushPayload> {
    return push.call(sdk => sdk.launchPayload());
  }

  /** The push token, or nothing when the registration gave none. */
  async register(account: string): Promise<string | undefined> {
    return (await push.call(sdk => sdk.register({ account }))).data;
  }

  async notificationsAllowed(): Promise<boolean> {
    return (await push.call(sdk => sdk.notificationSetting())).value === '1';
  }

  openNotificationSettings(): Promise<void> {
    return push.call(sdk => sdk.openNotificationSettings());
  }

  openPermissionSettings(): Promise<void> {
    return push.call(sdk => sdk.openPermissionSettings());
  }
}
