import type { Routes } from '@angular/router';

/** Shared links have the id in their path, the app's own pages beside it. */
export const matchDetailFootballRoutes: Routes = ['match-detail/ft', 'match-detail/ft/:matchId'].map(path => ({
  path,
  data: { preload: true },
  loadComponent: () => import('./page/match-detail-football-page').then(m => m.MatchDetailFootballPage),
}));
