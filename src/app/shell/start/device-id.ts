import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { uuid } from '@app/core/texts/uuid';
import { StorageService } from '@app/core/storage/storage-service';
import { DeviceInfo } from '@app/platform/device-info';
import { ZenqoClient } from '@app/platform/zenqo-client';

/** Finds the id by which the servers know this device. */
@Injectable({ providedIn: 'root' })
export class DeviceId {
  readonly #config = inject(AppConfig);
  readonly #client = inject(ZenqoClient);
  readonly #device = inject(DeviceInfo);
  readonly #storage = inject(StorageService);

  /** Never fails: a device without any id gets one of the app's own and keeps it. */
  async initUuid(): Promise<void> {
    this.#config.uuid = (await this.#advertisingId()) || (await this.#deviceId()) || this.#ownId();
  }

  /** Users who refuse tracking all share the id of zeros. */
  async #advertisingId(): Promise<string> {
    if (!this.#config.isIOS || !this.#client.present) return '';
    const id = await this.#client.getIdfa().catch(() => '');
    return /^[0-]*$/.test(id) ? '' : id;
  }

  async #deviceId(): Promise<string> {
    return this.#device.read().then(
      ({ id }) => id,
      () => '',
    );
  }

  #ownId(): string {
    const id = this.#storage.get('local_uuid') || 'xxx' + uuid();
    this.#storage.set('local_uuid', id);
    return id;
  }
}
