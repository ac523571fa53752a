/*
 * Puts both guards before a guest, with one page of the app already open, and checks which
 * addresses they let through. Whenever they refuse, the login page must have been asked for
 * exactly once, with the refused address as the way on.
 */
import { TestBed } from '@angular/core/testing';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';

import { AppConfig } from '../config/app-config';
import { NavService } from '../navigation/nav-service';
import { LoginCache } from './login-cache';
import { LoginGuard, UserPageGuard } from './login-guard';

it.each([
  ['a page of his own', LoginGuard, false, false],
  ['a page of his own', LoginGuard, true, true],
  ['a page about money', UserPageGuard, false, false],
  ['a page about money', UserPageGuard, true, false],
] as const)('asks a guest for a login before %s, and leads on to it; open on an iPhone (%#)', (_name, guard, isIOS, opens) => {
  const goLoginPage = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AppConfig, useValue: { isIOS } },
      { provide: LoginCache, useValue: { isLogin: () => false, goLoginPage } },
      { provide: NavService, useValue: { isOpen: (url: string) => url === '/userGildoDetail' } },
    ],
  });
  const enter = (url: string) => TestBed.runInInjectionContext(() => guard({} as ActivatedRouteSnapshot, { url } as RouterStateSnapshot));
  // Back to what lies open the way is free, also when the login has lapsed.
  expect(enter('/userGildoDetail')).toBe(true);
  // Only LoginGuard with isIOS true lets this page open: its `||` ends there, and goLoginPage is
  // never reached. UserPageGuard doesn't look at isIOS.
  expect(enter('/userDrawMoney')).toBe(opens);
  expect(goLoginPage.mock.calls).toEqual(opens ? [] : [[{ backUrl: '/userDrawMoney' }]]);
});
