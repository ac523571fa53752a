import type { Routes } from '@angular/router';

export const matchDetailFootballRoutes: Routes = [];
