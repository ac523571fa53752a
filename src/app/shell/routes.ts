import type { Routes } from '@angular/router';

export const shellRoutes: Routes = [{ path: 'start', loadComponent: () => import('./start/start-page').then(m => m.StartPage) }];
