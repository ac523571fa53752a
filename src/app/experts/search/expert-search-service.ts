/*
 * Sends the search requests for experts and keeps the latest search words in local storage. The
 * two queries share one helper that unwraps the list and converts its fields. The words live in
 * one stored object that is read anew on each call, so the service holds no copy that could go
 * stale.
 */
import { inject, Injectable } from '@angular/core';

import { EXPERT_FIELDS } from '@app/core/experts/expert-info';
import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { withTypes } from '@app/core/http/typed-fields';
import { StorageService } from '@app/core/storage/storage-service';

import type { ExpertSearchRow, HotUserRow } from './search-types';

const KEY = 'search';
/**
 * With eight words stored, a new one goes to the front and the oldest drops out.
 */
const MOST_WORDS = 8;

/** Searches for experts and remembers the words. */
@Injectable({ providedIn: 'root' })
export class ExpertSearchService {
  readonly #http = inject(AppHttp);
  readonly #storage = inject(StorageService);

  async searchUser(keyWord: string, type: string, pn: number): Promise<ExpertSearchRow[]> {
    return this.#list('/api/search/searchUser', { keyWord, type, pn });
  }

  async queryHotUser(type: string): Promise<HotUserRow[]> {
    return this.#list('/api/search/hotUser', { type });
  }

  /** Reports that a result was opened. */
  addClick(memberId: number, userLevel?: number): void {
    // A mere report: it runs silently, nobody waits for it, and a failure is swallowed so that it
    // can't disturb the opening of the page.
    this.#http.get('/api/search/addClick', { params: { memberId, userLevel }, silent: true }).catch(() => undefined);
  }

  /** The newest first. */
  getHistoryWord(): string[] {
    return this.#cache().words ?? [];
  }

  /** A word that is known already keeps its place. */
  cacheWord(word: string): void {
    const words = this.getHistoryWord();
    if (word && !words.includes(word)) this.#save([word, ...words].slice(0, MOST_WORDS));
  }

  clearHistoryWord(): void {
    // Saves an empty list instead of removing the entry, which keeps whatever else is stored under
    // the key.
    this.#save([]);
  }

  #cache(): { words?: string[] } {
    return this.#storage.getObject(KEY) ?? {};
  }

  #save(words: string[]): void {
    // Merges into the stored object, so fields other than `words` survive.
    this.#storage.setObject(KEY, { ...this.#cache(), words });
  }

  /**
   * An answer without `list` gives an empty array, so callers never have to deal with undefined.
   */
  async #list<Row>(address: string, params: Record<string, string | number>): Promise<Row[]> {
    const { list = [] } = accepted(await this.#http.get<ApiAnswer & { list?: Row[] }>(address, { params }));
    return withTypes(list, EXPERT_FIELDS);
  }
}
