import type { Routes } from '@angular/router';

export const dataBasketballRoutes: Routes = [];
