/*
 * Binds the purchase logic to the running app: it hands out one object of functions for the user,
 * the clock, stored questions, the payment channels, the return from a payment page and the
 * loading overlay. The functions share the services injected at the start, and busy keeps its
 * router subscription from one call to the next.
 */
import { inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import type { Subscription } from 'rxjs';

import { wait } from '@app/core/dates/wait';
import { Events } from '@app/core/events/events';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { StorageService } from '@app/core/storage/storage-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { WebBrowser } from '@app/platform/web-browser';

import { ORDER_KEY, PayService } from './pay-service';
import type { PayResult } from './payment-types';
import type { Ports, Question } from './purchase';

const QUESTION_KEY = 'open_payment ';
/** How the keys begin under which payments without an end are kept. */
export const OPEN_PAYMENT_KEYS = [QUESTION_KEY, ORDER_KEY];
/** Longer than an answer and all looks may take. */
const LOADING_MS = 30_000;

/** What a purchase meets in the running app. */
export function appPorts(): Ports {
  // These inject calls need an injection context, so appPorts has to run in a constructor or a
  // field initializer, as in Cashier.
  const [pay, storage, root, alert] = [inject(PayService), inject(StorageService), inject(RootService), inject(AlertService)];
  const users = inject(UserCenterService);
  const [events, router, lifecycle, browser] = [inject(Events), inject(Router), inject(AppLifecycle), inject(WebBrowser)];
  // Doubles as the mark that the overlay stands: open while it shows, closed once a navigation or
  // a later call has ended it.
  let moved: Subscription | undefined;
  return {
    user: () => root.userInfo?.id,
    identify: () => users.index(),
    now: () => Date.now(),
    wait,
    questions: {
      get: key => storage.getObject<Question>(QUESTION_KEY + key) ?? undefined,
      set: (key, question) => storage.setObject(QUESTION_KEY + key, question),
      remove: key => {
        storage.remove(QUESTION_KEY + key);
        pay.removeCache(key);
      },
    },
    // A rejection is turned into an ordinary result, so the caller reads a status in both cases
    // and needs no catch.
    open: (chargeWayIndex, key, id, keptAs) => pay.directPay(chargeWayIndex, key, id, keptAs).catch((error: unknown) => error as PayResult),
    // False means not known to be paid: a failed request ends here just like an unpaid order.
    isPaid: keptAs =>
      pay.checkPayStatus(keptAs).then(
        () => true,
        () => false,
      ),
    comesBack: isHere => {
      // Replaced while the promise is being built, before the return reads it. The listeners call
      // it through arrows and so reach the final version, which drops them all together.
      let forget = (): void => undefined;
      const end = new Promise<void>(resolve => {
        const paid = events.subscribe('h5ChargeComplete', () => forget());
        const moved = router.events.subscribe(() => isHere() || forget());
        const ends = [lifecycle.onResume(() => forget()), browser.onClosed(() => forget())];
        forget = () => {
          ends.forEach(stop => stop());
          paid.unsubscribe();
          moved.unsubscribe();
          resolve();
        };
      });
      return { end, forget };
    },
    busy: (isBusy, mayGoOn = false) => {
      // Read before the unsubscribe below, which would make it false and leave the overlay
      // standing.
      const isShown = !!moved && !moved.closed;
      moved?.unsubscribe();
      if (isBusy) {
        // Whoever could tap it away would choose something else meanwhile. The page that comes next is free.
        void alert.loading(LOADING_MS, '', mayGoOn);
        // Unsubscribing here also keeps a later busy(false) from hiding an overlay that the next
        // page has opened.
        moved = router.events.subscribe(event => {
          if (!(event instanceof NavigationStart)) return;
          alert.hideLoading();
          moved?.unsubscribe();
        });
      } else if (isShown) alert.hideLoading();
    },
  };
}
