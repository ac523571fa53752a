import type { Routes } from '@angular/router';

export const dataBasketballRoutes: Routes = [
  { path: 'bk-explanation', loadComponent: () => import('./explanation/explanation').then(m => m.ExplanationComponent) },
];
