import { inject } from '@angular/core';

import { forEachUser } from '@app/core/login/for-each-user';
import { afterAbsence } from '@app/core/screens/after-absence';
import { UserCenterService } from '@app/core/user-center/user-center-service';

/**
 * Renews figures that only those who pay for them see: after a long pause, and after each login. A guest would get none, so
 * what is there stays until a lapsed login is renewed. Call it in the constructor.
 */
export function renewPaid(renew: () => Promise<void>): void {
  const users = inject(UserCenterService);
  afterAbsence(async () => {
    await users.checkLogin();
    await renew();
  });
  forEachUser(() => users.isLogin() && renew().catch(console.error));
}
