import { inject, Injectable } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';

import { remember } from './remember';

/** A league or cup that was opened; the names are those of the stored record. */
export interface RecentLeagueEntry {
  matchId: Id;
  matchLogo?: string | null;
  matchName?: string;
}

interface RecentLeagues {
  matchs?: RecentLeagueEntry[];
}

/** The leagues opened last, by sport: 1 football, anything else basketball. */
@Injectable({ providedIn: 'root' })
export class RecentBorwseService {
  readonly #storage = inject(StorageService);

  /** Without `matchs` at the very first time. */
  getCache(ballType: unknown): RecentLeagues {
    const key = keyOf(ballType);
    if (!this.#storage.get(key)) {
      this.#storage.setObject(key, { matchs: [] });
      return {};
    }
    return this.#storage.getObject<RecentLeagues>(key) ?? {};
  }

  cacheMatch(ballType: unknown, matchId: Id | null | undefined, matchLogo?: string | null, matchName?: string): void {
    if (!matchId) return;
    const entry = { matchId, matchLogo, matchName };
    const same = (other: RecentLeagueEntry): boolean => String(other.matchId) === String(matchId);
    this.addCache(ballType, 'matchs', remember(this.getCache(ballType).matchs, entry, same));
  }

  clearHistoryMatch(ballType: unknown): void {
    this.addCache(ballType, 'matchs', []);
  }

  addCache(ballType: unknown, member: string, value: unknown): void {
    const key = keyOf(ballType);
    this.#storage.setObject(key, { ...this.#storage.getObject<object>(key), [member]: value });
  }
}

const keyOf = (ballType: unknown): string => (Number(ballType) === 1 ? 'ftMatch' : 'bkMatch');
