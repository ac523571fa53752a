import type { Route, Routes } from '@angular/router';

import { accountRoutes } from './account/routes';
import { activitiesRoutes } from './activities/routes';
import { dataBasketballRoutes } from './data_basketball/routes';
import { dataFootballRoutes } from './data_football/routes';
import { expertsRoutes } from './experts/routes';
import { homeRoutes } from './home/routes';
import { interpretationsRoutes } from './interpretations/routes';
import { matchDetailBasketballRoutes } from './match_detail_basketball/routes';
import { matchDetailFootballRoutes } from './match_detail_football/routes';
import { matchesRoutes } from './matches/routes';
import { messagesRoutes } from './messages/routes';
import { modelsRoutes } from './models/routes';
import { serviceCenterRoutes } from './service_center/routes';
import { shellRoutes } from './shell/routes';
import { tipsRoutes } from './tips/routes';
import { userCenterRoutes } from './user_center/routes';
import { vipRoutes } from './vip/routes';
import { walletRoutes } from './wallet/routes';
import { TabsPage } from './shell/tabs/tabs-page';
import { PageRegistry, type RouteEntry } from './core/navigation/pages';

/** False in production builds, which then leave out what it guards. */
declare const ngDevMode: boolean;

/** The pages of all areas, each with its whole path. Those under "tabs/" open inside the tab bar. */
const areaPages: Routes = [
  ...accountRoutes,
  ...activitiesRoutes,
  ...dataBasketballRoutes,
  ...dataFootballRoutes,
  ...expertsRoutes,
  ...homeRoutes,
  ...interpretationsRoutes,
  ...matchDetailBasketballRoutes,
  ...matchDetailFootballRoutes,
  ...matchesRoutes,
  ...messagesRoutes,
  ...modelsRoutes,
  ...serviceCenterRoutes,
  ...shellRoutes,
  ...tipsRoutes,
  ...userCenterRoutes,
  ...vipRoutes,
  ...walletRoutes,
];

const loadPending = () => import('./ui/pending-page/pending-page').then(m => m.PendingPage);

/** Page keys whose page isn't built yet open one plain page that says so. */
const pendingPages: Routes = [...new Set(Object.values(PageRegistry).flatMap(pathOf))]
  .filter(path => !areaPages.some(page => page.path === path))
  .map(path => ({ path, loadComponent: loadPending }));

const pages = [...areaPages, ...pendingPages].sort(byPlaceholder);

export const routes: Routes = [
  ...pages.filter(page => !inTabs(page)),
  {
    path: 'tabs',
    component: TabsPage,
    children: pages.filter(inTabs).map(page => ({ ...page, path: page.path?.slice('tabs/'.length) })),
  },
  // Campaigns stand on the product's web pages. In a browser these have the app's own address.
  { path: 'hd', children: [{ path: '**', loadComponent: loadPending }] },
  ...(ngDevMode ? [{ path: 'dev/kit', loadComponent: () => import('./ui/kit-page/kit-page').then(m => m.KitPage) }] : []),
  // The web site's activities, and whatever an old link names.
  { path: '**', loadComponent: loadPending },
];

/** A registry link as a router path: none for a key without a link. */
function pathOf({ routerLink, isTab }: RouteEntry): string[] {
  if (routerLink === undefined) return [];
  return [(isTab ? 'tabs/' : '') + routerLink.replace(/^\//, '').replace(/\{(\w+)\}/g, ':$1')];
}

function inTabs(page: Route): boolean {
  return !!page.path?.startsWith('tabs/');
}

/** The router takes the first match: a fixed path stands before one that has a placeholder at the same place. */
function byPlaceholder(a: Route, b: Route): number {
  const key = ({ path = '' }: Route): string => path.replace(/:\w+/g, '\uffff');
  return key(a) < key(b) ? -1 : 1;
}
