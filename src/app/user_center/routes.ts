import type { Routes } from '@angular/router';

import { userRecordGuard } from './user-record-guard';

/** Pages that work on the user's own record. */
const recordPages: Routes = [
  { path: 'user/info', loadComponent: () => import('./info/user-info-page').then(m => m.UserInfoPage) },
  { path: 'user/nickname-change', loadComponent: () => import('./info/nick-name-change-page').then(m => m.NickNameChangePage) },
  { path: 'user/signature-change', loadComponent: () => import('./info/signature-change-page').then(m => m.SignatureChangePage) },
  { path: 'user/password-change', loadComponent: () => import('./password/password-change-page').then(m => m.PasswordChangePage) },
  { path: 'user/user-info-complete', loadComponent: () => import('./real-name/user-info-complete-page').then(m => m.UserInfoCompletePage) },
  { path: 'user/phone-operation', loadComponent: () => import('./phone/phone-operation-page').then(m => m.PhoneOperationPage) },
];

export const userCenterRoutes: Routes = [
  { path: 'tabs/user', loadComponent: () => import('./home/user-center-page').then(m => m.UserCenterPage) },
  { path: 'user/settings', loadComponent: () => import('./settings/settings-page').then(m => m.SettingsPage) },
  ...recordPages.map(page => ({ ...page, canActivate: [userRecordGuard] })),
];
