import type { Routes } from '@angular/router';

export const homeRoutes: Routes = [
  { path: 'tabs/home', loadComponent: () => import('./discovery/home-discovery-page').then(m => m.HomeDiscoveryPage) },
];
