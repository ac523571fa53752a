/*
 * Maps the addresses of the user center to pages that are loaded lazily. Some routes are open,
 * some sit behind LoginGuard, and the pages that work on the user's record are listed apart and
 * receive userRecordGuard when they are spread into the exported list. Three further addresses
 * only redirect to the user tab.
 */
import type { Routes } from '@angular/router';

import { LoginGuard } from '@app/core/login/login-guard';

import { userRecordGuard } from './user-record-guard';

/**
 * Shared by the coupon list routes with and without :num, so both open the same component. The
 * import sits inside the function, so nothing is fetched until one of them is visited.
 */
const loadCoupons = () => import('./coupons/coupon-list-page').then(m => m.CouponListPage);

/** Pages that work on the user's own record. */
const recordPages: Routes = [
  { path: 'user/info', loadComponent: () => import('./info/user-info-page').then(m => m.UserInfoPage) },
  { path: 'user/nickname-change', loadComponent: () => import('./info/nick-name-change-page').then(m => m.NickNameChangePage) },
  { path: 'user/signature-change', loadComponent: () => import('./info/signature-change-page').then(m => m.SignatureChangePage) },
  { path: 'user/password-change', loadComponent: () => import('./password/password-change-page').then(m => m.PasswordChangePage) },
  { path: 'user/user-info-complete', loadComponent: () => import('./real-name/user-info-complete-page').then(m => m.UserInfoCompletePage) },
  { path: 'user/phone-operation', loadComponent: () => import('./phone/phone-operation-page').then(m => m.PhoneOperationPage) },
];

/**
 * The redirects need pathMatch 'full': as a prefix, 'user' would also match user/settings and the
 * other addresses below it. The record pages are copied with their guard added, so a new entry in
 * recordPages is guarded without naming the guard itself.
 */
export const userCenterRoutes: Routes = [
  // Addresses that links from outside may carry.
  ...['user', 'user/center', 'tabs/user/center'].map(path => ({ path, pathMatch: 'full' as const, redirectTo: '/tabs/user' })),
  { path: 'tabs/user', loadComponent: () => import('./home/user-center-page').then(m => m.UserCenterPage) },
  { path: 'user/settings', loadComponent: () => import('./settings/settings-page').then(m => m.SettingsPage) },
  {
    path: 'user/coupon-list',
    canActivate: [LoginGuard],
    loadComponent: loadCoupons,
  },
  { path: 'user/coupon-list/:num', canActivate: [LoginGuard], loadComponent: loadCoupons },
  { path: 'user/coupon-rule', loadComponent: () => import('./coupons/coupon-rule-page').then(m => m.CouponRulePage) },
  {
    path: 'user/push-setting',
    canActivate: [LoginGuard],
    // The router runs canActivate before it loads the component, so a refused visit doesn't fetch
    // the page.
    loadComponent: () => import('./settings/push-setting-page').then(m => m.PushSettingPage),
  },
  { path: 'user/about-us', loadComponent: () => import('./settings/about-us-page').then(m => m.AboutUsPage) },
  {
    path: 'user/feedback-list',
    canActivate: [LoginGuard],
    loadComponent: () => import('./feedback/feedback-list-page').then(m => m.FeedbackListPage),
  },
  { path: 'user/customer-help', loadComponent: () => import('./customer-help/customer-help-page').then(m => m.CustomerHelpPage) },
  { path: 'user/my-live', canActivate: [LoginGuard], loadComponent: () => import('./my-live/my-live-page').then(m => m.MyLivePage) },
  ...recordPages.map(page => ({ ...page, canActivate: [userRecordGuard] })),
];
