import type { Routes } from '@angular/router';

export const matchesRoutes: Routes = [];
