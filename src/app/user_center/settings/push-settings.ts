import { inject, Injectable, signal } from '@angular/core';

import { isLost } from '@app/core/http/api-error';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { PushSetting } from '@app/core/user-center/records';
import { UserCenterService } from '@app/core/user-center/user-center-service';

const SETTING_TYPE = 8;

export type PushFlags = NonNullable<PushSetting['settingJson']>;
export type PushKind = keyof PushFlags;

const DEFAULTS: PushFlags = { vipMsg: true, couponMsg: true, otherMsg: true };

/** The kinds of push messages that the user wants, as the server keeps them. */
@Injectable()
export class PushSettings {
  readonly #service = inject(UserCenterService);
  readonly #flags = signal(DEFAULTS);
  /** What the server holds, once it has said so. */
  #stored?: PushFlags;
  #id: number | null = null;

  readonly flags = this.#flags.asReadonly();

  async load(): Promise<void> {
    const { userSetting } = await this.#service.getPushSettings(SETTING_TYPE);
    if (userSetting) {
      this.#id = userSetting.id;
      this.#flags.update(defaults => ({ ...defaults, ...parsed(userSetting.settingJson) }));
    }
    this.#stored = this.#flags();
  }

  /** They were another user's. */
  forget(): void {
    this.#flags.set(DEFAULTS);
    this.#stored = undefined;
    this.#id = null;
  }

  /** Shown at once, and taken back when the server refuses. Without the stored flags the defaults would replace them. */
  async flip(kind: PushKind): Promise<void> {
    if (!this.#stored) await this.load();
    this.#flags.update(flags => ({ ...flags, [kind]: !flags[kind] }));
    await this.#save();
  }

  /** One request at a time: a flag that changes meanwhile goes with the next. */
  readonly #save = oneAtATime(async () => {
    while (this.#stored !== this.#flags()) {
      const settingJson = this.#flags();
      try {
        const { userSetting } = await this.#service.savePushSettings({ id: this.#id, settingType: SETTING_TYPE, settingJson });
        this.#id ??= (userSetting as { id?: number } | undefined)?.id ?? null;
        this.#stored = settingJson;
      } catch (error) {
        if (this.#stored) this.#flags.set(this.#stored);
        // The server may have it all the same.
        if (isLost(error)) await this.load().catch(() => undefined);
        throw error;
      }
    }
  });
}

/** Older records hold it as a text. */
function parsed(setting: string | PushFlags): Partial<PushFlags> {
  try {
    return typeof setting === 'string' ? (JSON.parse(setting) as Partial<PushFlags>) : setting;
  } catch {
    return {};
  }
}
