import type { Routes } from '@angular/router';

export const vipRoutes: Routes = [];
