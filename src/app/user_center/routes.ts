import type { Routes } from '@angular/router';

export const userCenterRoutes: Routes = [
  { path: 'tabs/user', loadComponent: () => import('./plain-user/plain-user-page').then(m => m.PlainUserPage) },
];
