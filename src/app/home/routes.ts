/*
 * Maps the addresses of the home area to their pages. `HomeDiscoveryPage` is imported with the
 * routes and serves two addresses, told apart by `special` in the route data; the other pages are
 * fetched by `import()`.
 */
import type { Routes } from '@angular/router';

import { HomeDiscoveryPage } from './discovery/home-discovery-page';

/**
 * `pathMatch: 'full'` keeps `special-home` to exactly that address, as `special-home/free` has a
 * page of its own.
 */
export const homeRoutes: Routes = [
  { path: 'tabs/home', component: HomeDiscoveryPage },
  { path: 'tabs/plan', data: { preload: true }, loadComponent: () => import('./tips-home/home-plan-page').then(m => m.HomePlanPage) },
  { path: 'tabs/news', data: { preload: true }, loadComponent: () => import('./news/information-page').then(m => m.InformationPage) },
  { path: 'broke-news/broke-list', loadComponent: () => import('./news/broke-news-page').then(m => m.BrokeNewsPage) },
  { path: 'home-search/searchPage', loadComponent: () => import('./search/home-search-page').then(m => m.HomeSearchPage) },
  { path: 'special-home', pathMatch: 'full', data: { special: true }, component: HomeDiscoveryPage },
  { path: 'special-home/free', loadComponent: () => import('./free/plan-special-page').then(m => m.PlanSpecialPage) },
];
