import type { Routes } from '@angular/router';

export const walletRoutes: Routes = [];
