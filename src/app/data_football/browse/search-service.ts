/*
 * Keeps the search words of each sport in storage and asks the server for the popular searches. A
 * new word passes from cacheWord through remember, which orders and cuts the list, to addCache,
 * which writes it back under the key of the sport.
 */
import { inject, Injectable } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import type { Id } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';

import { remember } from './remember';

export interface HotSearchItem {
  name?: string;
  /** 1 a league, 2 a team, 3 a player. */
  levelType?: Id;
  id?: Id;
  leagueId?: Id;
  leagueName?: string;
  logo?: string;
}

export interface HotSearchAnswer extends ApiAnswer {
  list?: HotSearchItem[];
}

/** The words searched for last in the data library, by sport: 1 football, anything else basketball; and what others search for. */
@Injectable({ providedIn: 'root' })
export class SearchService {
  readonly #http = inject(AppHttp);
  readonly #storage = inject(StorageService);

  /**
   * A sport with nothing stored reads as an empty object, so getHistoryWord answers an empty list.
   */
  getCache(ballType: unknown): { words?: string[] } {
    return this.#storage.getObject<{ words?: string[] }>(keyOf(ballType)) ?? {};
  }

  getHistoryWord(ballType: unknown): string[] {
    return this.getCache(ballType).words ?? [];
  }

  /**
   * An empty word is not kept. A repeated one moves to the front: 'a' added to b, a gives a, b.
   */
  cacheWord(ballType: unknown, word: string): void {
    if (word)
      this.addCache(
        ballType,
        'words',
        remember(this.getHistoryWord(ballType), word, other => other === word),
      );
  }

  clearHistoryWord(ballType: unknown): void {
    this.addCache(ballType, 'words', []);
  }

  addCache(ballType: unknown, member: string, value: unknown): void {
    // The stored record is spread first, so its other members survive the write.
    this.#storage.setObject(keyOf(ballType), { ...this.getCache(ballType), [member]: value });
  }

  getHotSearch(ballType: unknown): Promise<HotSearchAnswer> {
    return this.#http.get('/api/league/hotSearch', { params: { ballType } });
  }
}

const keyOf = (ballType: unknown): string => (Number(ballType) === 1 ? 'ftDataSeach' : 'bkDataSeach');
