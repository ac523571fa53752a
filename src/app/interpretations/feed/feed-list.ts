import { inject, signal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { Id } from '@app/core/sports/sport';

/** The videos of a feed by their ids. A page that failed is asked for again. */
export class FeedList {
  readonly #alert = inject(AlertService);
  readonly #load: (page: number) => Promise<readonly Id[]>;
  readonly #ids = signal<readonly Id[]>([]);
  #page = 0;
  #hasNext = true;

  readonly ids = this.#ids.asReadonly();
  readonly failed = signal(false);

  /** An empty page ends the feed. */
  constructor(load: (page: number) => Promise<readonly Id[]>) {
    this.#load = load;
  }

  /** Begins with videos that are known; `page` is the last one they came from. */
  startWith(ids: readonly Id[], page = 0): void {
    this.#ids.set(ids);
    this.#page = page;
  }

  /** For loaders whose answer says that there are no more. */
  end(): void {
    this.#hasNext = false;
  }

  readonly next = oneAtATime(async () => {
    if (!this.#hasNext) return;
    this.failed.set(false);
    try {
      const ids = await this.#load(this.#page + 1);
      this.#page++;
      this.#hasNext &&= ids.length > 0;
      // New videos push older ones to the next page.
      const known = new Set(this.#ids().map(String));
      this.#ids.update(all => [...all, ...ids.filter(id => !known.has(String(id)))]);
    } catch (error) {
      this.failed.set(true);
      void tellFailure(this.#alert, error, 'short');
    }
  });
}
