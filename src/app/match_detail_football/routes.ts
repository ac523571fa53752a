import type { Routes } from '@angular/router';

export const matchDetailFootballRoutes: Routes = [
  {
    path: 'match-detail/ft',
    loadComponent: () => import('./page/match-detail-football-page').then(m => m.MatchDetailFootballPage),
  },
];
