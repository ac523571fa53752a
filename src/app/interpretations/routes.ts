import type { Routes } from '@angular/router';

export const interpretationsRoutes: Routes = [
  { path: 'tjInterpretation/:id', loadComponent: () => import('./detail/jiedu-detail-page').then(m => m.JieduDetailPage) },
  { path: 'jiedu-list', pathMatch: 'full', loadComponent: () => import('./list/jiedu-list-page').then(m => m.JieduListPage) },
  { path: 'jiedu-list/:type', loadComponent: () => import('./list/jiedu-list-page').then(m => m.JieduListPage) },
];
