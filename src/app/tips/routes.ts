/*
 * Ties the addresses of the plan pages to components that are loaded lazily. The three payment
 * addresses share one component and differ only in the `kind` of their route data. Routes are
 * tried from top to bottom and the first match wins, so their order matters where patterns
 * overlap.
 */
import type { Routes } from '@angular/router';

import { UserPageGuard } from '@app/core/login/login-guard';

const loadResult = () => import('@app/wallet').then(m => m.PaymentOutcome);

/**
 * The fixed addresses under `plan/` must stay above `plan/:id`, which has two segments as well:
 * below it, `plan/feedback` would open the detail page with the id "feedback", and without the
 * guard.
 */
export const tipsRoutes: Routes = [
  { path: 'plan/pay-charge', canActivate: [UserPageGuard], data: { kind: 'short' }, loadComponent: loadResult },
  { path: 'plan/pay-ok', canActivate: [UserPageGuard], data: { kind: 'paid' }, loadComponent: loadResult },
  { path: 'plan/pay-error', canActivate: [UserPageGuard], data: { kind: 'failed' }, loadComponent: loadResult },
  {
    path: 'plan/feedback',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./feedback/plan-detail-feedback-page').then(m => m.PlanDetailFeedbackPage),
  },
  {
    path: 'plan/look-list/:planId',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./lookers/plan-looker-page').then(m => m.PlanLookerPage),
  },
  { path: 'plan/:id', data: { preload: true }, loadComponent: () => import('./detail/plan-detail-page').then(m => m.PlanDetailPage) },
  { path: 'plan-list', pathMatch: 'full', loadComponent: () => import('./hall/plan-list-page').then(m => m.PlanListPage) },
  { path: 'plan-list/:qiuFlag/:type', loadComponent: () => import('./hall/plan-list-page').then(m => m.PlanListPage) },
  {
    path: 'my-look-plan/:tab',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./own-lists/my-look-plan-page').then(m => m.MyLookPlanPage),
  },
  {
    path: 'my-post-plan/:expertId/:tab',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./own-lists/my-post-plan-page').then(m => m.MyPostPlanPage),
  },
];
