/*
 * Sends the empty path on to `start`, where the start page shows.
 */
import type { Routes } from '@angular/router';

import { StartPage } from './start/start-page';

export const shellRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'start' },
  { path: 'start', component: StartPage },
];
