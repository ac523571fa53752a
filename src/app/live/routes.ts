/*
 * Exports an empty route list, which adds no path to a router.
 */
import type { Routes } from '@angular/router';

export const liveRoutes: Routes = [];
