import { type ApplicationConfig, isDevMode, provideAppInitializer, provideCheckNoChangesConfig } from '@angular/core';
import { provideRouter, RouteReuseStrategy, withComponentInputBinding, withHashLocation, withPreloading } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { iosTransitionAnimation } from '@ionic/core/components';

import { routes } from './app.routes';
import { provideIonic } from './ionic';
import { IdlePreloading } from './core/navigation/idle-preloading';
import { LOGIN_POPUPS, type LoginPopup } from './core/start/login-popups';
import { followHeaders } from './platform/status-bar';
import { insertIconSprite } from './ui/icon/icon';

const newCoupons: LoginPopup = async injector => {
  const { CouponService } = await import('./wallet/coupons/coupon-service');
  await injector.get(CouponService).showNewCouponConfirm();
  return true;
};

const membership: LoginPopup = async injector => {
  const { VipConfirm } = await import('./vip/notices/vip-confirm');
  return injector.get(VipConfirm).confirmWhenAppStartOrLogin();
};

export const appConfig: ApplicationConfig = {
  providers: [
    // Reports screens that show an older value than the one they were given.
    isDevMode() ? provideCheckNoChangesConfig({ exhaustive: true, interval: 500 }) : [],
    provideAppInitializer(insertIconSprite),
    provideAppInitializer(followHeaders),
    provideIonic({
      mode: 'ios',
      useSetInputAPI: true,
      // The shell handles the phone's back button alone, so that one press does one thing.
      hardwareBackButton: false,
      // It is in the first file anyway; left to itself the first page that opens would ask for it anew.
      navAnimation: iosTransitionAnimation,
    }),
    provideRouter(routes, withHashLocation(), withComponentInputBinding(), withPreloading(IdlePreloading)),
    { provide: LOGIN_POPUPS, useValue: { coupons: newCoupons, vip: membership } },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
  ],
};
