import type { Routes } from '@angular/router';

export const dataFootballRoutes: Routes = [
  { path: 'data', loadComponent: () => import('./home/data-index-page').then(m => m.DataIndexPage) },
  { path: 'data/league-list', loadComponent: () => import('./league-list/league-list-page').then(m => m.LeagueListPage) },
  { path: 'data/league-data/:leagueId', loadComponent: () => import('./league/league-data-page').then(m => m.LeagueDataPage) },
];
