import { DestroyRef, effect, EnvironmentInjector, inject, type Signal } from '@angular/core';

import { RootService } from '../root/root-service';

interface Screen {
  /** Takes away what was loaded for the user before, if there was one; what was typed or opened stays. */
  forget?: () => void;
  /** While hidden, a screen only forgets, and loads when it is shown again. */
  shown?: Signal<boolean>;
}

/**
 * Loads anew what a screen shows of its user: after each login, once the user's record is there or has failed to come, when
 * he has bought the membership, and when nobody is logged in any more. A login that the same user renews takes nothing away.
 * Call it in the constructor.
 */
export function forEachUser(load: () => unknown, { forget, shown }: Screen = {}): void {
  const root = inject(RootService);
  let user = root.userInfo?.id;
  /** What is on screen may be his still when nobody is logged in. */
  let lastKnown = user;
  let rights: number | undefined = root.rights();

  let isGone = false;
  // A screen may just have been made, and have no inputs yet.
  const soon = (act: () => unknown): void => queueMicrotask(() => isGone || act());

  // It lives outside the page: the effects of a page that is left rest.
  const run = effect(
    () => {
      const [newUser, newRights] = [root.userInfo?.id, root.rights()];
      if (newUser !== user) {
        if (forget && lastKnown !== undefined && newUser !== lastKnown) soon(forget);
        user = newUser;
        lastKnown = newUser ?? lastKnown;
        rights = undefined;
      }
      if (newRights === rights || shown?.() === false) return;
      rights = newRights;
      soon(load);
    },
    { injector: inject(EnvironmentInjector), manualCleanup: true },
  );
  inject(DestroyRef).onDestroy(() => {
    isGone = true;
    run.destroy();
  });
}
