import type { Routes } from '@angular/router';

export const interpretationsRoutes: Routes = [
  { path: 'tjInterpretation/:id', loadComponent: () => import('./detail/jiedu-detail-page').then(m => m.JieduDetailPage) },
];
