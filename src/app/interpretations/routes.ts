import type { Routes } from '@angular/router';

export const interpretationsRoutes: Routes = [];
