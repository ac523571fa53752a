import type { Routes } from '@angular/router';

export const shellRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'start' },
  { path: 'start', loadComponent: () => import('./start/start-page').then(m => m.StartPage) },
];
