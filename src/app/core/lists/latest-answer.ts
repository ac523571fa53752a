import { signal } from '@angular/core';

/**
 * What a screen shows for one choice: a season, a filter, a round. Only the answer to the newest request counts, so that a
 * late one never stands under another choice's name. When the newest brings nothing or fails, nothing is shown.
 */
export class LatestAnswer<T> {
  readonly #value = signal<T | undefined>(undefined);
  readonly #loading = signal(false);
  #run = 0;

  readonly value = this.#value.asReadonly();
  readonly loading = this.#loading.asReadonly();

  /** Rejects with the request's failure, unless a newer one has taken its place. `keep` leaves the old value until the answer. */
  async ask(request: () => Promise<T | undefined>, { keep = false } = {}): Promise<void> {
    const run = ++this.#run;
    if (!keep) this.#value.set(undefined);
    this.#loading.set(true);
    try {
      const value = await request();
      if (run === this.#run) this.#value.set(value);
    } catch (error) {
      if (run !== this.#run) return;
      this.#value.set(undefined);
      throw error;
    } finally {
      if (run === this.#run) this.#loading.set(false);
    }
  }

  /** Forgets the value and whatever is still on its way. */
  clear(): void {
    this.#run++;
    this.#value.set(undefined);
    this.#loading.set(false);
  }
}
