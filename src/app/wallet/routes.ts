/*
 * Maps the wallet's paths to pages whose code is fetched by dynamic import when the route is first
 * opened, so none of them weighs on the start of the app. Charging passes LoginGuard, while the
 * ledgers and withdrawals pass UserPageGuard before their page is loaded.
 */
import type { Routes } from '@angular/router';

import { LoginGuard, UserPageGuard } from '@app/core/login/login-guard';

export const walletRoutes: Routes = [
  { path: 'pay/userChargeGildo', canActivate: [LoginGuard], loadComponent: () => import('./charge/charge-page').then(m => m.ChargePage) },
  {
    path: 'userGildoDetail',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./ledgers/coin-ledger-page').then(m => m.CoinLedgerPage),
  },
  {
    path: 'userMoneyDetail',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./ledgers/cash-ledger-page').then(m => m.CashLedgerPage),
  },
  {
    path: 'userDrawMoney',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./withdrawal/draw-money-page').then(m => m.DrawMoneyPage),
  },
  {
    path: 'userDrawMoneyDetail/:id',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./withdrawal/draw-detail-page').then(m => m.DrawDetailPage),
  },
];
