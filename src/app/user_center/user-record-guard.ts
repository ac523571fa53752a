/*
 * Lets a route open when the user is logged in and the user record is at hand, fetching the record
 * if need be.
 */
import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';

import { UserPageGuard } from '@app/core/login/login-guard';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';

/** For pages that change the user's own record: they open once it is known, on every phone. */
export const userRecordGuard: CanActivateFn = async (route, state) => {
  // All four are injected before the first `await`, as the injection context is gone after it.
  const [alert, nav, root, service] = [inject(AlertService), inject(NavService), inject(RootService), inject(UserCenterService)];
  if (UserPageGuard(route, state) !== true) return false;
  // A page that is already open is let through without a record, so returning to it needs no
  // request.
  if (root.userInfo || nav.isOpen(state.url)) return true;
  try {
    await service.index();
    return true;
  } catch (error) {
    // The message is not awaited: the navigation is refused at once.
    void tellFailure(alert, error);
    return false;
  }
};
