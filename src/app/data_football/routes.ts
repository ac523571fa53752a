import type { Routes } from '@angular/router';

export const dataFootballRoutes: Routes = [];
