/*
 * Maps two paths to their pages, whose code is loaded when first visited.
 */
import type { Routes } from '@angular/router';

export const accountRoutes: Routes = [
  { path: 'register', loadComponent: () => import('./register/register-page').then(m => m.RegisterPage) },
  { path: 'retrieve', loadComponent: () => import('./retrieve/find-password-page').then(m => m.FindPasswordPage) },
];
