/*
 * Lists two activity pages by their whole paths; each page's code is imported on demand through
 * its route.
 */
import type { Routes } from '@angular/router';

export const activitiesRoutes: Routes = [
  { path: 'euro/rank', loadComponent: () => import('./cups/euro-cup-team-rank-page').then(m => m.EuroCupTeamRankPage) },
  {
    path: 'match-packet/packet',
    loadComponent: () => import('./red-packets/match-red-packets').then(m => m.MatchRedPacketsComponent),
  },
];
