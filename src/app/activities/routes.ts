import type { Routes } from '@angular/router';

export const activitiesRoutes: Routes = [
  {
    path: 'match-packet/packet',
    loadComponent: () => import('./red-packets/match-red-packets').then(m => m.MatchRedPacketsComponent),
  },
];
