/*
 * Talks to the server about notes to an expert and keeps the time of the last look on the device.
 * Lists and checks pass through NOTE_FIELDS, so callers can compare levels and flags as numbers.
 * The count of new notes depends on the stored time: getCache reads it for the request, and
 * setCache moves it on.
 */
import { inject, Injectable } from '@angular/core';

import { accepted, type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';
import { withTypes } from '@app/core/http/typed-fields';
import { RootService } from '@app/core/root/root-service';
import { StorageService } from '@app/core/storage/storage-service';
import type { PageRecord } from '@app/core/user-center/records';

import { NOTE_FIELDS, type NoteCheck, type TjInterNote } from './note-types';

/** What readers write to the user, an expert, and when he looked at it last. */
@Injectable({ providedIn: 'root' })
export class ExpertNoteService {
  readonly #http = inject(AppHttp);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);

  async queryNoteList(page: number): Promise<PageRecord<TjInterNote>> {
    const answer = this.#http.get<PageRecord<TjInterNote>>(path`/api/expert/noteList/${page}`);
    return withTypes(await whenAccepted(answer), NOTE_FIELDS);
  }

  /** Since the last look. */
  queryNewExpertNoteCount(): Promise<ApiAnswer & { count?: number; expertMsgCount?: number }> {
    return whenAccepted(this.#http.get('/api/expert/queryNewExpertNoteCount', { params: { beginTime: this.getCache() } }));
  }

  async submitReply(noteId: number, content: string, display: number, reply: number): Promise<ApiAnswer> {
    // The answer is handed on as it came: the caller has to look for a refusal itself.
    return this.#http.post('/api/expert/replyTjInterNote', { noteId, content, display, reply });
  }

  async checkTjInterNote(noteId: number): Promise<NoteCheck> {
    return withTypes(await this.#http.get<NoteCheck>(path`/api/expert/checkTjInterNote/${noteId}`), NOTE_FIELDS);
  }

  async changeTjInterNoteDisplay(noteId: number, display: number): Promise<void> {
    accepted(await this.#http.post<ApiAnswer>('/api/expert/changeTjInterNoteDisplay', { noteId, display }));
  }

  setCache(): void {
    const key = this.#key;
    if (key) this.#storage.set(key, Date.now());
  }

  /** Nothing on the very first look, which starts the time. */
  getCache(): number | undefined {
    const key = this.#key;
    // Without a user there is no key, so nothing is stored and the time is 0, not undefined.
    if (!key) return 0;
    // A missing value becomes 0 or NaN, both falsy. The first call then stores the present time
    // and returns undefined; the next one returns that time.
    const time = Number(this.#storage.get(key));
    if (!time) this.setCache();
    return time || undefined;
  }

  /** Several accounts may share a phone. */
  get #key(): string | undefined {
    const user = this.#root.userInfo;
    // User 7 gets the key '7expert-note-num'.
    return user && `${user.id ?? ''}expert-note-num`;
  }
}
