/*
 * Maps the basketball data addresses to pages, each imported when its route is first opened. The
 * router takes the first match, so fixed words such as `team`, `ranking` and `detail` must stay
 * above `:leagueId`, or they would be read as league ids.
 */
import type { Routes } from '@angular/router';

/**
 * Named because two routes each, with and without a tab, open these pages.
 */
const loadLeague = () => import('./league/league-tabs-page').then(m => m.LeagueTabsPage);
const loadStatistics = () => import('./statistics/bk-statistics-page').then(m => m.BkStatisticsPage);
const loadPlayer = () => import('./player/player-tabs-page').then(m => m.PlayerTabsPage);

/**
 * `data/bk/index` must come before `data/bk/:page`, which redirects to it. The full match of the
 * redirects lets longer paths pass on to the league routes.
 */
export const dataBasketballRoutes: Routes = [
  { path: 'bk-explanation', loadComponent: () => import('./explanation/explanation').then(m => m.ExplanationComponent) },
  { path: 'data/bk/index', loadComponent: () => import('./home/data-tab-bk-page').then(m => m.DataTabBkPage) },
  ...['data/bk', 'data/bk/:page'].map(path => ({ path, pathMatch: 'full' as const, redirectTo: '/data/bk/index' })),
  {
    path: 'data/bk/league/team/:tab',
    loadComponent: () => import('./team/teams-tabs-page').then(m => m.TeamsTabsPage),
  },
  {
    path: 'data/bk/league/ranking',
    loadComponent: () => import('./player-ranking/league-player-ranking-page').then(m => m.LeaguePlayerRankingPage),
  },
  { path: 'data/bk/league/detail', loadComponent: loadPlayer },
  { path: 'data/bk/league/detail/:tab', loadComponent: loadPlayer },
  { path: 'data/bk/league/:leagueId', loadComponent: loadLeague },
  { path: 'data/bk/league/:leagueId/:tab', loadComponent: loadLeague },
  ...['bkb', 'ds', 'sfc'].map(kind => ({
    path: `data/bk/league/statistics/${kind}/:leagueId`,
    data: { kind },
    loadComponent: loadStatistics,
  })),
  {
    path: 'data/bk/league/statistics/rf/:leagueId',
    loadComponent: () => import('./statistics/statistics-bk-rf-page').then(m => m.StatisticsBkRfPage),
  },
];
