import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';

import { AppConfig } from '../config/app-config';
import { NavService } from '../navigation/nav-service';
import { LoginCache } from './login-cache';

/** For pages that show the user's own things. On iPhones they open for everyone: the server still refuses the data. */
export const LoginGuard: CanActivateFn = (route, state) => inject(AppConfig).isIOS || UserPageGuard(route, state);

/** For pages about the user's money: they open with a login only, on every phone. */
export const UserPageGuard: CanActivateFn = (_route, { url }) => {
  const login = inject(LoginCache);
  // Without the way back, who declines to renew a lapsed login could not leave the page above.
  if (login.isLogin() || inject(NavService).isOpen(url)) return true;
  login.goLoginPage({ backUrl: url });
  return false;
};
