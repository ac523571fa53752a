import { DestroyRef, effect, ElementRef, EnvironmentInjector, inject, Injectable, signal, untracked } from '@angular/core';

import { AppLifecycle } from '@app/platform/app-lifecycle';

import { MINUTE } from '../dates/spans';
import { untilShown } from './until-shown';

/** Nothing that was loaded longer ago is taken for new; a payment in another app takes less. */
const LONG = 15 * MINUTE;

/** The first request of a phone that wakes up often gets lost: it is sent once more after a moment. */
const PAUSES_MS = [5000, 0];

/** Knows when the app was laid aside for long, or over midnight. */
@Injectable({ providedIn: 'root' })
export class Absence {
  readonly #ended = signal(0);
  /** How often that was so. */
  readonly ended = this.#ended.asReadonly();
  readonly #isAway = signal(false);
  /** The phone lies aside now, or shows another app. */
  readonly isAway = this.#isAway.asReadonly();
  readonly #entered = signal(0);
  /** How often a page has come on top, or was pulled down for what is new. */
  readonly entered = this.#entered.asReadonly();

  constructor() {
    const app = inject(AppLifecycle);
    let left = Date.now();
    app.onPause(() => {
      left = Date.now();
      this.#isAway.set(true);
    });
    app.onResume(() => {
      this.#isAway.set(false);
      const isAnotherDay = new Date(left).toDateString() !== new Date().toDateString();
      if (isAnotherDay || Date.now() - left >= LONG) onceOnline(() => this.#ended.update(count => count + 1));
    });
    // Ionic's own events; they don't bubble.
    for (const event of ['ionViewDidEnter', 'ionRefresh'])
      document.addEventListener(event, () => this.#entered.update(count => count + 1), { capture: true });
  }
}

/** Without a line every screen would only complain, and go on telling of yesterday once the line is back. */
function onceOnline(act: () => void): void {
  if (navigator.onLine) act();
  else addEventListener('online', act, { once: true });
}

/**
 * Renews what goes by the clock once the app is taken up again after long, or on another day; a page that is covered then
 * does so when it is shown. Streams, open panels and typed text stay: the page wasn't left. When `renew` rejects it is called
 * once more, and nobody is told. Call it in the constructor.
 */
export function afterAbsence(renew: () => unknown): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const absence = inject(Absence);
  let known = absence.ended();
  // It lives outside the page: the effects of a page that is covered rest.
  const run = effect(
    () => {
      const ended = absence.ended();
      absence.entered();
      if (ended === known || host.closest('.ion-page-hidden')) return;
      known = ended;
      void untracked(() => untilShown(renew, PAUSES_MS));
    },
    { injector: inject(EnvironmentInjector), manualCleanup: true },
  );
  inject(DestroyRef).onDestroy(() => run.destroy());
}
