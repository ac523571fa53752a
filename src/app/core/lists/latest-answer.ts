import { computed, DestroyRef, effect, inject, type Signal, signal, untracked } from '@angular/core';

import type { LoadState } from './paged-list';

/** What a screen needs to know of something that is loaded, to stand in for it: see `k-empty-block`. */
export interface Loadable {
  readonly state: Signal<LoadState>;
  refresh(): Promise<void>;
}

/** The same with what came. */
export interface Loaded<T> extends Loadable {
  readonly value: Signal<T | undefined>;
}

/**
 * What a screen shows for its inputs and choices: a season, a filter, a round. Another choice takes the old value away and
 * loads its own, and a late answer never stands under another choice's name. Without a choice nothing is asked for.
 * Like Angular's `resource`, but a refresh that fails keeps what is shown. Create it with the component: it ends with it,
 * and what comes later changes nothing and is told nowhere.
 */
export class LatestAnswer<T, Choice = unknown> implements Loaded<T> {
  readonly #choice: () => Choice | undefined;
  readonly #load: (choice: Choice, isNewest: () => boolean) => Promise<T | undefined>;
  readonly #value = signal<T | undefined>(undefined);
  readonly #progress = signal<'none' | 'loading' | 'loaded' | 'failed'>('none');
  #run = 0;

  readonly value = this.#value.asReadonly();
  readonly loading = computed(() => this.#progress() === 'loading');
  readonly state = computed<LoadState>(() => {
    const value: unknown = this.#value();
    if (value !== undefined && !(Array.isArray(value) && value.length === 0)) return 'rows';
    const progress = this.#progress();
    return progress === 'failed' ? 'failed' : progress === 'loaded' ? 'empty' : 'waiting';
  });

  /** `failed` hears of a choice that could not be loaded. */
  constructor(
    choice: () => Choice | undefined,
    load: (choice: Choice, isNewest: () => boolean) => Promise<T | undefined>,
    failed?: (error: unknown) => void,
  ) {
    this.#choice = choice;
    this.#load = load;
    inject(DestroyRef).onDestroy(() => this.#run++);
    effect(() => {
      choice();
      untracked(() => {
        this.#run++;
        this.#value.set(undefined);
        this.#progress.set('none');
        this.refresh().catch((error: unknown) => {
          console.warn(error);
          failed?.(error);
        });
      });
    });
  }

  /** What the user has just changed himself. An answer still on its way is older, and counts no more. */
  set(value: T): void {
    this.#run++;
    this.#value.set(value);
    this.#progress.set('loaded');
  }

  /** Takes away what was another user's. */
  clear(): void {
    this.#run++;
    this.#value.set(undefined);
    this.#progress.set('none');
  }

  /** Asks again for the same choice; what is shown stays until the answer, and also when it fails. */
  async refresh(): Promise<void> {
    const choice = untracked(this.#choice);
    if (choice === undefined) return;
    const run = ++this.#run;
    const isNewest = (): boolean => run === this.#run;
    this.#progress.set('loading');
    try {
      const value = await this.#load(choice, isNewest);
      if (!isNewest()) return;
      this.#value.set(value);
      this.#progress.set('loaded');
    } catch (error) {
      if (!isNewest()) return;
      this.#progress.set(this.#value() === undefined ? 'failed' : 'loaded');
      throw error;
    }
  }
}

/** Answers that need the ones before them, as one: it waits for the first that is missing, and asks again for the one that failed. */
export function inOrder(...answers: readonly [Loadable, ...Loadable[]]): Loadable {
  const current = computed(() => answers.find(({ state }) => state() !== 'rows') ?? answers[0]);
  return { state: computed(() => current().state()), refresh: () => current().refresh() };
}
