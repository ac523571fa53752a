import type { Routes } from '@angular/router';

/** Shared links have the id in their path, the app's own pages beside it. */
export const matchDetailBasketballRoutes: Routes = ['bk-match-detail/bk', 'bk-match-detail/bk/:matchId'].map(path => ({
  path,
  loadComponent: () => import('./page/bk-match-detail-page').then(m => m.BkMatchDetailPage),
}));
