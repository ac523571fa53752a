import { inject, Injectable, signal } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';

import type { OddsProvider } from '../companies';

const KEY = 'provider_top_list_cache';
export const MOST_PINNED = 10;

/** The companies that the user wants to see first, in his order: one list for all matches. */
@Injectable({ providedIn: 'root' })
export class PinnedCompanies {
  readonly #storage = inject(StorageService);
  readonly #list = signal(this.#stored());
  readonly list = this.#list.asReadonly();

  save(companies: readonly OddsProvider[]): void {
    this.#storage.setObject(KEY, companies);
    this.#list.set(companies);
  }

  #stored(): readonly OddsProvider[] {
    const stored = this.#storage.getObject<unknown>(KEY);
    return Array.isArray(stored) ? (stored as OddsProvider[]) : [];
  }
}

/** The row that stands first without them, then the pinned companies in their order, then the others. */
export function pinnedFirst<T extends { providerId: Id }>(rows: readonly T[], pinned: readonly { providerId: Id }[]): readonly T[] {
  const found = pinned.flatMap(({ providerId }) => rows.find(row => String(row.providerId) === String(providerId)) ?? []);
  const [first, ...others] = rows.filter(row => !found.includes(row));
  return first ? [first, ...found, ...others] : found;
}
