import type { Routes } from '@angular/router';

export const tipsRoutes: Routes = [];
