import type { Routes } from '@angular/router';

export const activitiesRoutes: Routes = [];
