import type { Routes } from '@angular/router';

export const serviceCenterRoutes: Routes = [];
