/*
 * Maps the message paths to their pages and puts the login guard before each of them. A page's
 * code is imported when its route is first opened, not when the routes are set up.
 */
import type { Routes } from '@angular/router';

import { LoginGuard } from '@app/core/login/login-guard';

const pages: Routes = [
  { path: 'message/center', loadComponent: () => import('./center/msg-center-page').then(m => m.MsgCenterPage) },
  { path: 'message/activity', loadComponent: () => import('./notices/activity-area-page').then(m => m.ActivityAreaPage) },
  { path: 'message/community', loadComponent: () => import('./community/msg-community-page').then(m => m.MsgCommunityPage) },
  { path: 'message/letter', loadComponent: () => import('./notices/msg-letter-page').then(m => m.MsgLetterPage) },
  { path: 'message/notice', loadComponent: () => import('./notices/msg-notice-page').then(m => m.MsgNoticePage) },
  { path: 'message/setting', loadComponent: () => import('./settings/msg-setting-page').then(m => m.MsgSettingPage) },
  { path: 'message/system', loadComponent: () => import('./notices/msg-system-page').then(m => m.MsgSystemPage) },
  { path: 'message/official-plan', loadComponent: () => import('./notices/official-plan-page').then(m => m.OfficialPlanPage) },
  { path: 'message/message', loadComponent: () => import('./followers/sns-message-page').then(m => m.SnsMessagePage) },
];

/**
 * Adding the guard here means that a new entry in the list can't miss it. It is spread last, so a
 * canActivate written in an entry would be replaced, not joined.
 */
export const messagesRoutes: Routes = pages.map(page => ({ ...page, canActivate: [LoginGuard] }));
