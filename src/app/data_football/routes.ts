/*
 * Maps the addresses of the data section to page components, each behind a dynamic import so that
 * its code can stay out of the initial bundle.
 */
import type { Routes } from '@angular/router';

/**
 * Shared by four routes that differ only in their path and in the results value of their route
 * data: ds-detail carries 'ds-detail', the same word that keys RESULT_STATISTICS.
 */
const loadResultStatistics = () => import('./statistics/result-statistics-page').then(m => m.ResultStatisticsPage);

/**
 * Only the league page takes a parameter in its path.
 */
export const dataFootballRoutes: Routes = [
  { path: 'data', loadComponent: () => import('./home/data-index-page').then(m => m.DataIndexPage) },
  { path: 'data/league-list', loadComponent: () => import('./league-list/league-list-page').then(m => m.LeagueListPage) },
  { path: 'data/league-data/:leagueId', loadComponent: () => import('./league/league-data-page').then(m => m.LeagueDataPage) },
  { path: 'data/team-data', loadComponent: () => import('./team/team-data-page').then(m => m.TeamDataPage) },
  { path: 'data/search-page', loadComponent: () => import('./search/search-page').then(m => m.SearchPage) },
  { path: 'data/players-detail', loadComponent: () => import('./player-ranking/players-detail-page').then(m => m.PlayersDetailPage) },
  { path: 'data/player-info', loadComponent: () => import('./player/player-info-page').then(m => m.PlayerInfoPage) },
  ...['bqc-detail', 'jqs-detail', 'ds-detail', 'jsq-detail'].map(results => ({
    path: `data/statistics-detail/${results}`,
    data: { results },
    loadComponent: loadResultStatistics,
  })),
  { path: 'data/statistics-detail/rqpk-detail', loadComponent: () => import('./statistics/rqpk-detail-page').then(m => m.RqpkDetailPage) },
];
