import type { Routes } from '@angular/router';

const loadHome = () => import('./home/special-data-index-page').then(m => m.SpecialDataIndexPage);

export const modelsRoutes: Routes = [
  { path: 'special', pathMatch: 'full', loadComponent: loadHome },
  { path: 'special/index', loadComponent: loadHome },
  { path: 'special/list', loadComponent: () => import('./list/special-list-page').then(m => m.SpecialV3ListPage) },
];
