import { inject, Injectable, signal } from '@angular/core';

import { type PushPayload, PushSdk } from '@app/platform/push';

/** Push notifications: registration, what was tapped, and whether the phone shows them. */
@Injectable({ providedIn: 'root' })
export class XgPushService {
  readonly #sdk = inject(PushSdk);
  readonly #pushOpened = signal(false);

  /** The system lets the app show notifications, as far as the last check knows. */
  get pushOpened(): boolean {
    return this.#pushOpened();
  }

  /** Completes with the push token, or with nothing when there is none. Every opened notification goes to the handler. */
  async pushInit(account: string, opened: (payload: PushPayload) => void): Promise<string | undefined> {
    if (!this.#sdk.present) return undefined;
    this.#sdk.onTap(payload => setTimeout(() => opened(payload), 50)).catch(logged);
    this.#sdk.launchPayload().then(payload => setTimeout(() => opened(payload), 500), logged);
    this.checkNotifySetting().catch(logged);
    const token = await this.registerPush(account).catch(logged);
    if (!token) console.error('获取token失败');
    return token || undefined;
  }

  registerPush(account: string): Promise<string | undefined> {
    return this.#sdk.register(account);
  }

  /** Without the push service nothing can be switched on, so nothing is said to be off. */
  async checkNotifySetting(): Promise<boolean> {
    try {
      const allowed = await this.#sdk.notificationsAllowed();
      this.#pushOpened.set(allowed);
      return allowed;
    } catch (error) {
      this.#pushOpened.set(!this.#sdk.present);
      throw error;
    }
  }

  toNotificationSetting(): Promise<void> {
    return this.#sdk.openNotificationSettings();
  }

  toPermissionSetting(): Promise<void> {
    return this.#sdk.openPermissionSettings();
  }
}

function logged(error: unknown): undefined {
  console.error(error);
}
