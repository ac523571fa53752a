import type { Routes } from '@angular/router';

export const shellRoutes: Routes = [];
