import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';

import { AppConfig } from '../config/app-config';
import { LoginCache } from './login-cache';

/** For pages that show the user's own things. On iPhones they open for everyone: the server still refuses the data. */
export const LoginGuard: CanActivateFn = (_route, { url }) => {
  const login = inject(LoginCache);
  if (inject(AppConfig).isIOS || login.isLogin()) return true;
  login.goLoginPage({ backUrl: url });
  return false;
};
