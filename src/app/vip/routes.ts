/*
 * Maps the addresses of the membership and the expert packages to pages, each imported only when
 * its route is used.
 */
import type { Routes } from '@angular/router';

import { UserPageGuard } from '@app/core/login/login-guard';

/**
 * Only the lists of a user's own orders and records carry the guard. The purchase page opens
 * without a login, which its `buy` asks for before paying.
 */
export const vipRoutes: Routes = [
  { path: 'vip/index', loadComponent: () => import('./channel/vip-channel-page').then(m => m.VipChannelPage) },
  { path: 'vip/index/:type', loadComponent: () => import('./channel/vip-channel-page').then(m => m.VipChannelPage) },
  { path: 'vip/buy', loadComponent: () => import('./purchase/vip-purchase-page').then(m => m.VipPurchasePage) },
  {
    path: 'user/vip/order',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./orders/vip-order-list-page').then(m => m.VipOrderListPage),
  },
  { path: 'hd/vip/try', loadComponent: () => import('./trial/hd-vip-try').then(m => m.HdVipTry) },
  { path: 'set-meal-list', loadComponent: () => import('./set-meal/set-meal-list-page').then(m => m.SetMealListPage) },
  {
    path: 'set-meal-record',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./set-meal/set-meal-record-page').then(m => m.SetMealRecordPageComponent),
  },
];
