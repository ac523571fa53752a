/*
 * Maps the addresses of interpretations, replays and their video feeds to pages, each loaded on
 * first use through a dynamic import. The router tries the entries from top to bottom and takes
 * the first match, so fixed words stand before an `:id` at the same place. Lists of the user's
 * own, feedback and payment results pass UserPageGuard first; the other pages open without it.
 */
import type { Routes } from '@angular/router';

import { UserPageGuard } from '@app/core/login/login-guard';

/**
 * One page serves three payment results, and `kind` in the route's data tells them apart.
 */
const loadResult = () => import('@app/wallet').then(m => m.PaymentOutcome);

/**
 * These loaders are shared by addresses with and without an id, so both lead to the same page.
 */
const loadVideoFeed = () => import('./feed/video-jiedu-list-page').then(m => m.VideoJieduListPage);
const loadVideoExpert = () => import('./videos/expert/video-expert-home-page').then(m => m.VideoExpertHomePage);
const loadReplayFeed = () => import('./feed/video-replay-list-page').then(m => m.VideoReplayListPage);

/**
 * Moving 'video-jiedu-list/:id' above 'video-jiedu-list/expert' would make "expert" an id and open
 * the feed instead of the expert's page.
 */
export const interpretationsRoutes: Routes = [
  {
    path: 'tjInterpretation/pay-charge',
    canActivate: [UserPageGuard],
    data: { kind: 'short', ofInterpretation: true },
    loadComponent: loadResult,
  },
  {
    path: 'tjInterpretation/pay-ok',
    canActivate: [UserPageGuard],
    data: { kind: 'paid', ofInterpretation: true },
    loadComponent: loadResult,
  },
  {
    path: 'tjInterpretation/pay-error',
    canActivate: [UserPageGuard],
    data: { kind: 'failed', ofInterpretation: true },
    loadComponent: loadResult,
  },
  {
    path: 'tjInterpretation/feedback',
    canActivate: [UserPageGuard],
    // Has to stay above 'tjInterpretation/:id', which would otherwise take "feedback" for an id,
    // as it would the three payment addresses.
    loadComponent: () => import('./feedback/jiedu-detail-feedback-page').then(m => m.JieduDetailFeedbackPage),
  },
  {
    path: 'tjInterpretation/:id',
    data: { preload: true },
    // Catches whatever single segment the entries above have left over.
    loadComponent: () => import('./detail/jiedu-detail-page').then(m => m.JieduDetailPage),
  },
  { path: 'jiedu-list', pathMatch: 'full', loadComponent: () => import('./list/jiedu-list-page').then(m => m.JieduListPage) },
  { path: 'jiedu-list/:type', data: { preload: true }, loadComponent: () => import('./list/jiedu-list-page').then(m => m.JieduListPage) },
  {
    path: 'my-look-jiedu/:tab',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./own-lists/my-look-jiedu-page').then(m => m.MyLookJieduPage),
  },
  {
    path: 'my-post-jiedu/:tab',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./own-lists/my-post-jiedu-page').then(m => m.MyPostJieduPage),
  },
  {
    path: 'expert-replay/comment-detail/:id',
    loadComponent: () => import('./replays/comments/comment-detail-page').then(m => m.CommentDetailPage),
  },
  { path: 'video-jiedu-list', pathMatch: 'full', loadComponent: loadVideoFeed },
  { path: 'video-jiedu-list/expert', pathMatch: 'full', loadComponent: loadVideoExpert },
  // As copied links name him.
  { path: 'video-jiedu-list/expert/:expertId', loadComponent: loadVideoExpert },
  { path: 'video-jiedu-list/:id', loadComponent: loadVideoFeed },
  { path: 'video-replay-list', pathMatch: 'full', loadComponent: loadReplayFeed },
  { path: 'video-replay-list/:id', loadComponent: loadReplayFeed },
  // In copied links.
  { path: 'expertReplayDetail/:id', redirectTo: 'expert-replay/:id' },
  { path: 'expert-replay/:id', loadComponent: () => import('./replays/article/expert-replay-page').then(m => m.ExpertReplayPage) },
];
