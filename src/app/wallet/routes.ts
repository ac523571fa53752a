import type { Routes } from '@angular/router';

import { LoginGuard } from '@app/core/login/login-guard';

export const walletRoutes: Routes = [
  { path: 'pay/userChargeGildo', canActivate: [LoginGuard], loadComponent: () => import('./charge/charge-page').then(m => m.ChargePage) },
];
