/*
 * Maps the addresses of the model pages to components that are fetched by dynamic import when a
 * route is first opened. Two tables of path and type become routes that share one detail page per
 * table and tell it the model through `data.type`. Both are spread into modelsRoutes, where the
 * two `looked` pages also have to pass UserPageGuard.
 */
import type { Routes } from '@angular/router';

import { UserPageGuard } from '@app/core/login/login-guard';

/**
 * Shared by `special` and `special/index`, so both addresses open the same page.
 */
const loadHome = () => import('./home/special-data-index-page').then(m => m.SpecialDataIndexPage);

/** The pages of the models differ by their data; `type` is a key of `MODEL_TYPES`. */
const detailPages: Routes = Object.entries({
  'same-odds-detail': 1,
  'kelly-detail': 2,
  'lisan-detail': 3,
  'betfair-detail': 4,
  'difference-detail': 7,
  'radar-detail': 8,
  'poisson-detail': 9,
  'unpopular-detail': 10,
  'deviation-detail': 11,
  'compass-detail': 12,
  'market-changes-detail': 13,
  'trend-detail': 14,
}).map(([path, type]) => ({
  path: `special/${path}`,
  data: { type },
  loadComponent: () => import('./detail/special-detail-page').then(m => m.SpecialDetailPage),
}));

/**
 * The types here have their own numbering and can't be exchanged with the table above: 7 is
 * injury-detail here but difference-detail there.
 */
const vipDetailPages: Routes = Object.entries({
  'same-odds-detail': 1,
  'kelly-detail': 2,
  'disperse-detail': 3,
  'betfair-detail': 4,
  'record-detail': 5,
  'injury-detail': 7,
}).map(([path, type]) => ({
  path: `vip-special/${path}`,
  data: { type },
  loadComponent: () => import('./vip/detail/vip-detail-page').then(m => m.VipDetailPage),
}));

const loadVipList = () => import('./vip/list/vip-special-v3-list-page').then(m => m.VipSpecialV3ListPage);

/**
 * `pathMatch: 'full'` limits a bare path such as `special` to exactly that address; the longer
 * ones have entries of their own.
 */
export const modelsRoutes: Routes = [
  { path: 'special', pathMatch: 'full', loadComponent: loadHome },
  { path: 'special/index', loadComponent: loadHome },
  { path: 'special/list', loadComponent: () => import('./list/special-v3-list-page').then(m => m.SpecialV3ListPage) },
  {
    path: 'special/looked',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./looked/my-look-modeldata').then(m => m.MyLookModeldata),
  },
  { path: 'special/introduce', loadComponent: () => import('./introduce/special-introduce-page').then(m => m.SpecialIntroducePage) },
  ...detailPages,
  {
    path: 'wind-mark-lis',
    pathMatch: 'full',
    loadComponent: () => import('./wind-marks/wind-mark-list-page').then(m => m.WindMarkListPage),
  },
  {
    path: 'wind-mark-lis/looked',
    canActivate: [UserPageGuard],
    loadComponent: () => import('./wind-marks/my-look-windmark').then(m => m.MyLookWindmark),
  },
  { path: 'vip-special', pathMatch: 'full', loadComponent: loadVipList },
  { path: 'vip-special/list', loadComponent: loadVipList },
  ...vipDetailPages,
  {
    path: 'vip-special/introduce',
    loadComponent: () => import('./vip/introduce/vip-special-introduce-page').then(m => m.VipSpecialIntroducePage),
  },
];
