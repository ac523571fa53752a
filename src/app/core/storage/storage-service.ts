import { Injectable } from '@angular/core';

import { KeyValueStore } from './key-value-store';

/** What survives a restart. */
@Injectable({ providedIn: 'root' })
export class StorageService extends KeyValueStore {
  constructor() {
    super(() => localStorage);
  }

  get(key: string): string {
    return this.text(key);
  }

  /** `kept` is how the keys begin that stay. */
  clearAllBut(...kept: string[]): void {
    for (const key of Object.keys(localStorage)) if (!kept.some(start => key.startsWith(start))) this.remove(key);
  }
}

/** What lasts until the app is closed. */
@Injectable({ providedIn: 'root' })
export class SessionStorageService extends KeyValueStore {
  constructor() {
    super(() => sessionStorage);
  }

  get(key: string): string | false {
    return this.text(key) || false;
  }
}
