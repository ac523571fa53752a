import type { Routes } from '@angular/router';

export const matchDetailBasketballRoutes: Routes = [];
