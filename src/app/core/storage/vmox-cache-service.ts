import { inject, Injectable } from '@angular/core';

import { toDecimal2 } from './money';
import { StorageService } from './storage-service';

export interface RecentLogin {
  phone: string;
  imageUrl: string;
}

/** A record under one storage key, read and written field by field. */
class RecordCache {
  readonly #key = 'vmox_userInfo';
  readonly #storage = inject(StorageService);

  save(field: string, value: unknown): Record<string, unknown> {
    const record = { ...this.loadAll(), [field]: value };
    this.#storage.setObject(this.#key, record);
    return record;
  }

  load(field: string): unknown {
    return this.loadAll()?.[field] ?? null;
  }

  loadAll(): Record<string, unknown> | null {
    return this.#storage.getObject(this.#key);
  }

  clear(): void {
    this.#storage.setObject(this.#key, {});
  }
}

/** The accounts that logged in here last, newest first. */
class LoginList {
  readonly #key = 'vmox_loginData';
  readonly #storage = inject(StorageService);

  save(account: string, imageUrl: string): RecentLogin[] {
    const others = this.loadRecentData().filter(entry => String(entry.phone) !== String(account));
    const list = [{ phone: account, imageUrl }, ...others].slice(0, 5);
    this.#storage.setObject(this.#key, list);
    return list;
  }

  /** The number before may open somebody else's account by now. */
  changePhone(from: string, to: string): void {
    const list = this.loadRecentData().map(entry => (String(entry.phone) === from ? { ...entry, phone: to } : entry));
    this.#storage.setObject(this.#key, list);
  }

  loadRecentData(): RecentLogin[] {
    return this.#storage.getObject<RecentLogin[]>(this.#key) ?? [];
  }
}

/** The cached user and the recent logins. */
@Injectable({ providedIn: 'root' })
export class VmoxCacheService {
  readonly userInfoCache = new RecordCache();
  readonly loginCache = new LoginList();
  readonly toDecimal2 = toDecimal2;
}
