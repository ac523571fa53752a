import type { Routes } from '@angular/router';

export const userCenterRoutes: Routes = [];
