import { computed, DestroyRef, inject, signal } from '@angular/core';

import { isYes } from '../http/typed-fields';

/** One page of a list as its loader hands it over. */
export interface ListPage<Row, Choice = never> {
  rows: readonly Row[];
  /** As the server writes it. */
  hasNext: unknown;
  /** The choice as the server completed it: the day it took where none was named. */
  choice?: Choice;
}

/** Loads one page. `isNewest` tells after an answer whether the list still waits for it: for what else hangs on the answer. */
export type PageLoader<Row, Choice = void, Extra = unknown> = (
  page: number,
  choice: Choice,
  isNewest: () => boolean,
) => Promise<ListPage<Row, Choice> & Extra>;

export interface ListOptions<Row> {
  /** At another choice the old rows go at once. */
  empties?: boolean;
  /** Where rows come and go while the list is read: none is shown twice. */
  idOf?(row: Row): unknown;
}

/** `waiting` and `failed` only while there are no rows to show. */
export type LoadState = 'waiting' | 'rows' | 'empty' | 'failed';

/**
 * The engine of every paged list; overtaken answers are dropped. It holds the choice and its rows together, so that no row
 * stands under a label it doesn't belong to: take the label from `choice`, and keep no copy. While another choice loads the
 * old rows stay, marked as leaving, and when it fails the earlier choice returns with them. With `empties` they go at once,
 * and the new choice stands over an empty list until it can be loaded. Create it with the component: it ends with it.
 */
export class PagedList<Row, Choice = void, Extra = unknown> {
  readonly #load: PageLoader<Row, Choice, Extra>;
  readonly #options: ListOptions<Row>;
  readonly #rows = signal<readonly Row[]>([]);
  readonly #choice = signal<Choice>(undefined as Choice);
  readonly #loading = signal<'first' | 'next' | undefined>(undefined);
  readonly #hasNext = signal(false);
  readonly #outcome = signal<'none' | 'loaded' | 'failed'>('none');
  readonly #nextFailed = signal(false);
  readonly #loaded = signal<{ choice: Choice; head: ListPage<Row, Choice> & Extra } | undefined>(undefined);
  #page = 0;
  #gone = 0;
  #run = 0;
  /** Does again what the user has changed since the first page was asked for. */
  #edits: (() => void)[] = [];

  readonly rows = this.#rows.asReadonly();
  /** What the rows were chosen by: the filter, the day, the tab. */
  readonly choice = this.#choice.asReadonly();
  /** What the rows on screen were chosen by: the one before, while another choice is being loaded. */
  readonly loadedChoice = computed(() => this.#loaded()?.choice);
  /** The first page on screen as its loader handed it over, with whatever else stands in it. */
  readonly head = computed(() => this.#loaded()?.head);
  readonly loading = computed(() => this.#loading() !== undefined);
  /** The rows on screen belong to the choice before. */
  readonly isLeaving = computed(() => this.#loading() === 'first' && !isSame(this.#loaded()?.choice, this.#choice()));
  readonly loadingNext = computed(() => this.#loading() === 'next');
  readonly hasNext = this.#hasNext.asReadonly();
  /** The last page asked for failed: the end of the list asks again at the next scroll, not by itself. */
  readonly nextFailed = this.#nextFailed.asReadonly();
  readonly state = computed<LoadState>(() => {
    if (this.#rows().length > 0) return 'rows';
    if (this.#loading() || this.#outcome() === 'none') return 'waiting';
    return this.#outcome() === 'failed' ? 'failed' : 'empty';
  });

  constructor(load: PageLoader<Row, Choice, Extra>, options: ListOptions<Row> = {}) {
    this.#load = load;
    this.#options = options;
    inject(DestroyRef).onDestroy(() => this.#run++);
  }

  /** Loads the first page of a choice. Rejects with the loader's failure; an overtaken answer changes nothing. */
  async first(choice: Choice): Promise<void> {
    const run = ++this.#run;
    const isNewest = (): boolean => run === this.#run;
    if (this.#options.empties && !isSame(this.#loaded()?.choice, choice)) this.#clear();
    this.#choice.set(choice);
    this.#loading.set('first');
    this.#edits = [];
    this.#nextFailed.set(false);
    const gone = this.#gone;
    try {
      const page = await this.#load(1, choice, isNewest);
      if (!isNewest()) return;
      this.#page = 1;
      this.#gone -= gone;
      this.#loaded.set({ choice: page.choice ?? choice, head: page });
      this.#choice.set(page.choice ?? choice);
      this.#rows.set(page.rows);
      for (const edit of this.#edits) edit();
      // A list that begins with nothing has ended, whatever the server says.
      this.#hasNext.set(isYes(page.hasNext) && page.rows.length > 0);
      this.#outcome.set('loaded');
    } catch (error) {
      if (!isNewest()) return;
      const loaded = this.#loaded();
      if (loaded) this.#choice.set(loaded.choice);
      else this.#outcome.set('failed');
      throw error;
    } finally {
      if (isNewest()) this.#loading.set(undefined);
    }
  }

  /** Drops the rows and whatever is on its way; they were meant for somebody else. The list stands at `choice` then. */
  clear(choice: Choice = this.#choice()): void {
    this.#run++;
    this.#choice.set(choice);
    this.#rows.set([]);
    this.#loaded.set(undefined);
    this.#loading.set(undefined);
    this.#hasNext.set(false);
    this.#nextFailed.set(false);
    this.#outcome.set('none');
  }

  refresh(): Promise<void> {
    return this.first(this.#choice());
  }

  /** For who comes back from a page where a row may have changed: loads all that he had, so that he keeps his place. */
  async revisit(): Promise<void> {
    const [run, pages, choice] = [this.#run, this.#page, this.#choice()];
    const isNewest = (): boolean => run === this.#run && pages === this.#page;
    const loaded: ListPage<Row, Choice>[] = [];
    try {
      while (loaded.length < pages && isNewest()) loaded.push(await this.#load(loaded.length + 1, choice, isNewest));
    } catch (error) {
      console.error('It stays as it was', error);
      return;
    }
    if (!pages || !isNewest()) return;
    this.#rows.set(loaded.flatMap(({ rows }) => rows));
    this.#hasNext.set(isYes(loaded.at(-1)?.hasNext));
  }

  /** Loads the page after the last one. Does nothing while another page loads or when there is none. */
  async next(): Promise<void> {
    if (this.loading() || !this.#hasNext()) return;
    const run = ++this.#run;
    const isNewest = (): boolean => run === this.#run;
    this.#loading.set('next');
    this.#nextFailed.set(false);
    const gone = this.#gone;
    const number = Math.max(1, this.#page + 1 - Math.ceil(gone / (this.head()?.rows.length || 1)));
    try {
      const page = await this.#load(number, this.#choice(), isNewest);
      if (!isNewest()) return;
      this.#page = number;
      this.#gone -= gone;
      const idOf = (row: Row): unknown => this.#options.idOf?.(row) ?? row;
      const known = new Set(this.#rows().map(idOf));
      this.#rows.update(rows => [...rows, ...page.rows.filter(row => !known.has(idOf(row)))]);
      this.#hasNext.set(isYes(page.hasNext));
    } catch (error) {
      if (!isNewest()) return;
      this.#nextFailed.set(true);
      throw error;
    } finally {
      if (isNewest()) this.#loading.set(undefined);
    }
  }

  /** Replaces the rows for which `change` gives another record; the others keep theirs and are not redrawn. */
  update(change: (row: Row) => Row): void {
    const rows = this.#rows();
    const changed = rows.map(change);
    if (changed.some((row, i) => row !== rows[i])) this.#rows.set(changed);
  }

  /** The same for what the user has just changed himself: a first page still on its way is older, and gets the change too. */
  edit(change: (row: Row) => Row): void {
    this.#edits.push(() => this.update(change));
    this.update(change);
  }

  /** Moves or removes rows. */
  arrange(change: (rows: readonly Row[]) => readonly Row[]): void {
    this.#rows.update(change);
  }

  /** The server no longer lists so many of the loaded rows: the others move up, and the next page begins earlier. Needs `idOf`. */
  shortened(by = 1): void {
    this.#gone += by;
  }

  #clear(): void {
    this.#rows.set([]);
    this.#hasNext.set(false);
    this.#loaded.set(undefined);
    this.#outcome.set('none');
  }
}

const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other);
