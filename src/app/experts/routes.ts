/*
 * Maps the addresses of the expert pages to components that are loaded on demand. Pages about the
 * signed-in user's own affairs also carry a login guard, while the others open without one here.
 * The order of the entries matters, as the router takes the first match.
 */
import type { Routes } from '@angular/router';

import { UserPageGuard } from '@app/core/login/login-guard';

/**
 * `expert/lab/:qiuFlag/:type` must stay above `expert/:tab/:type/:qiuFlag`. Both have four
 * segments, so with the order reversed `expert/lab/2/1` would open the list page with "lab" as its
 * tab.
 */
export const expertsRoutes: Routes = [
  { path: 'public/expertHome/:expertId', loadComponent: () => import('./home/expert-home-page').then(m => m.ExpertHomePage) },
  { path: 'expert-search', loadComponent: () => import('./search/expert-search-page').then(m => m.ExpertSearchPage) },
  {
    path: 'public/distribution',
    // The import sits inside the function, so the page's code is fetched when the route is first
    // needed; a static import would tie it to this table.
    loadComponent: () => import('./leagues/expert-league-distribution-page').then(m => m.ExpertLeagueDistributionPage),
  },
  { path: 'public/expertJdByLeague', loadComponent: () => import('./leagues/expert-league-jiedu-page').then(m => m.ExpertLeagueJieDuPage) },
  {
    path: 'leagueRecordDetail/:option',
    loadComponent: () => import('./leagues/league-record-detail-page').then(m => m.LeagueRecordDetailPage),
  },
  {
    path: 'leagueRecord/:expertId/:gameType',
    loadComponent: () => import('./leagues/league-record-page').then(m => m.LeagueRecordPage),
  },
  { path: 'expert/lab/:qiuFlag/:type', loadComponent: () => import('./rankings/expert-lab-page').then(m => m.ExpertLabPage) },
  { path: 'expert/:tab/:type/:qiuFlag', loadComponent: () => import('./rankings/expert-list-tab-page').then(m => m.ExpertListTabPage) },
  // In copied links.
  { path: 'expertArticleDetail/:id', redirectTo: 'expert-article/:id' },
  { path: 'expert-article/:id', loadComponent: () => import('./article/expert-article-page').then(m => m.ExpertArticlePage) },
  { path: 'expert-push/index', loadComponent: () => import('./push/expert-push-index-page').then(m => m.ExpertPushIndexPage) },
  { path: 'expert-push/order/:expertId', loadComponent: () => import('./push/expert-push-order-page').then(m => m.ExpertPushOrderPage) },
  { path: 'hisAttention/:expertId/:tab', loadComponent: () => import('./follows/his-follow-page').then(m => m.HisFollowPage) },
  {
    path: 'myAttention/:tab',
    canActivate: [UserPageGuard],
    // `canActivate` is asked after the route has matched, so a refusal doesn't make the router try
    // the entries below.
    loadComponent: () => import('./follows/my-follow-page').then(m => m.MyFollowPage),
  },
  {
    path: 'expert-note',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./notes/expert-note-page').then(m => m.ExpertNotePage),
  },
  {
    path: 'my-expert-month',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./months/my-expert-month-page').then(m => m.MyExpertMonthPage),
  },
  {
    path: 'expert-apply',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./apply/expert-apply-page').then(m => m.ExpertApplyPage),
  },
];
