import { Injectable } from '@angular/core';

import { toDecimal2 } from './money';

export interface RecentLogin {
  phone: string;
  imageUrl: string;
}

/** A cache that can't be kept, as in a full or closed storage, is no reason to stop a login. */
function store(key: string, text: string): void {
  try {
    localStorage.setItem(key, text);
  } catch (error) {
    console.error(error);
  }
}

/** A JSON record under one storage key, read and written field by field. */
class RecordCache {
  readonly #key: string;

  constructor(key: string) {
    this.#key = key;
  }

  save(field: string, value: unknown): Record<string, unknown> {
    const record = { ...(this.loadAll() || {}), [field]: value };
    store(this.#key, JSON.stringify(record));
    return record;
  }

  /** Null when the record lacks the field, false when there is no record. */
  load(field: string): unknown {
    const record = this.loadAll();
    return record ? (record[field] ?? null) : false;
  }

  loadAll(): Record<string, unknown> | null | false {
    const text = localStorage.getItem(this.#key);
    if (!text) return null;
    try {
      const record: unknown = JSON.parse(text);
      return typeof record === 'object' && record !== null && !Array.isArray(record) ? (record as Record<string, unknown>) : false;
    } catch {
      return false;
    }
  }

  clear(): void {
    store(this.#key, '{}');
  }
}

/** The accounts that logged in here last, newest first. */
class LoginList {
  readonly #key = 'vmox_loginData';

  save(account: string, imageUrl: string): RecentLogin[] {
    const others = (this.loadRecentData() || []).filter(entry => String(entry.phone) !== String(account));
    const list = [{ phone: account, imageUrl }, ...others].slice(0, 5);
    store(this.#key, JSON.stringify(list));
    return list;
  }

  loadRecentData(): RecentLogin[] | false {
    try {
      const list: unknown = JSON.parse(localStorage.getItem(this.#key) ?? 'null');
      return Array.isArray(list) ? (list as RecentLogin[]) : false;
    } catch {
      return false;
    }
  }
}

/** The cached user and the recent logins. */
@Injectable({ providedIn: 'root' })
export class VmoxCacheService {
  readonly userInfoCache = new RecordCache('vmox_userInfo');
  readonly loginCache = new LoginList();
  readonly toDecimal2 = toDecimal2;
}
