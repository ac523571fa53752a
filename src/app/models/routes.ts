import type { Routes } from '@angular/router';

export const modelsRoutes: Routes = [];
