import { computed, inject, type Signal } from '@angular/core';

import { LoginCache } from '@app/core/login/login-cache';
import { RootService } from '@app/core/root/root-service';

/** Whether somebody is logged in, for templates: the token's store itself tells nobody when it changes. */
export function loginState(): Signal<boolean> {
  const login = inject(LoginCache);
  const root = inject(RootService);
  return computed(() => [root.appInfo, root.userInfo].length > 0 && login.isLogin());
}
