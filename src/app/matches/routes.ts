/*
 * Maps the match paths to lazily imported pages and sends the old game paths on to the football
 * list, so that tabs/match/game/407 becomes /tabs/match?game=407.
 */
import { inject } from '@angular/core';
import { Router, type Routes } from '@angular/router';

export const matchesRoutes: Routes = [
  {
    path: 'tabs/match',
    loadComponent: () => import('./football/zq-match-list-page').then(m => m.ZqMatchListPage),
    data: { preload: true },
  },
  {
    path: 'tabs/match-bk',
    loadComponent: () => import('./basketball/bk-match-list-page').then(m => m.BkMatchListPage),
    data: { preload: true },
  },
  // Old links name the game in the path.
  {
    path: 'tabs/match/game/:game',
    // Angular runs this function in an injection context, which is why inject works here.
    redirectTo: ({ params }) => inject(Router).createUrlTree(['/tabs/match'], { queryParams: { game: params['game'] as string } }),
  },
];
