import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { XgPushService } from '@app/core/push/xg-push-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { StorageService } from '@app/core/storage/storage-service';

import { isRecord } from './scheme-url';

/** Registers for push notifications and opens what a tapped one leads to. */
@Injectable({ providedIn: 'root' })
export class PushMessages {
  readonly #push = inject(XgPushService);
  readonly #config = inject(AppConfig);
  readonly #storage = inject(StorageService);
  readonly #start = inject(AppStartConfirm);
  readonly #router = inject(PagerRouter);

  start(): void {
    if (this.#storage.get('velqo_xg_switch')) return;
    void this.#push.pushInit(this.#config.uuid || '0', payload => this.open(payload));
  }

  open(payload: unknown): void {
    const content = contentOf(payload);
    if (!content) return;
    if (!this.#start.pageInit) {
      setTimeout(() => this.open(payload), 2500);
      return;
    }
    const { redirectType, inner, responseRecommend } = content;
    this.#router.stateGo(asCode(redirectType), asCode(inner), asCode(responseRecommend));
  }
}

/** On iPhones the payload of the launch lies one level deeper; its content may be a JSON text. */
function contentOf(payload: unknown): Record<string, unknown> | undefined {
  if (!isRecord(payload)) return undefined;
  const launch = payload['UIApplicationLaunchOptionsRemoteNotificationKey'];
  const { customContent } = isRecord(launch) ? launch : payload;
  try {
    const content: unknown = typeof customContent === 'string' ? JSON.parse(customContent) : customContent;
    return isRecord(content) ? content : undefined;
  } catch {
    return undefined;
  }
}

/** A target's value may be a record where it is sent as JSON text elsewhere. */
const asCode = (value: unknown): string | number | undefined =>
  typeof value === 'string' || typeof value === 'number' ? value : isRecord(value) ? JSON.stringify(value) : undefined;
