import type { Routes } from '@angular/router';

export const expertsRoutes: Routes = [];
