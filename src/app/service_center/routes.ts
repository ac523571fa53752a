/*
 * Maps the public addresses of the service center, the help pages and the agreements to pages that
 * load when they are visited. The help addresses share one component and differ in their text,
 * which a resolver loads before the page is shown. Some pages answer at several addresses, and one
 * agreement has a guard that can redirect to another address.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, type Route, Router, type Routes } from '@angular/router';

import { AppConfig } from '@app/core/config/app-config';

import type { HelpText } from './help/question';

const loadPrivacy = () => import('./documents/privacy-page').then(m => m.PrivacyPage);
const loadProtocol = () => import('./documents/protocol-page').then(m => m.ProtocolPage);
const loadServiceCenter = () => import('./center/service-center-page').then(m => m.ServiceCenterPage);
/**
 * Used by both push agreement addresses. The one that the guard redirects to has no guard itself,
 * so a redirected visit cannot go round in a circle.
 */
const loadPushProtocol = () => import('./documents/push-protocol-page').then(m => m.PushProtocolPage);

/** One channel has an address of its own for this agreement. */
const ownAddress: CanActivateFn = () => !inject(AppConfig).channel('iosMain') || inject(Router).parseUrl('/public/ios/push-protocol');

/** A help page with its text. */
const helpPage = (name: string, load: () => Promise<{ help: HelpText }>): Route => ({
  path: `public/${name}`,
  resolve: { help: () => load().then(({ help }) => help) },
  // The resolved `help` has to keep the name of the page's required input, since the router binds
  // route data to inputs by name.
  loadComponent: () => import('./help/help-page').then(m => m.HelpPage),
});

/**
 * No path here has parameters or is the beginning of another, so their order decides nothing.
 * `helpPage` puts 'public/' in front: 'SecureHelpPage' answers at 'public/SecureHelpPage'.
 */
export const serviceCenterRoutes: Routes = [
  helpPage('CommonHelpPage', () => import('./help/texts/common')),
  helpPage('ExpertHelpPage', () => import('./help/texts/experts')),
  helpPage('GildoHelpPage', () => import('./help/texts/coins')),
  helpPage('LoginRegisterHelpPage', () => import('./help/texts/login-register')),
  helpPage('PlaytypeHelpPage', () => import('./help/texts/play-types')),
  helpPage('SecureHelpPage', () => import('./help/texts/security')),
  helpPage('TuijianHelpPage', () => import('./help/texts/interpretations')),
  { path: 'public/service-center', loadComponent: loadServiceCenter },
  { path: 'public/serviceCenter', loadComponent: loadServiceCenter },
  { path: 'public/iosServiceCenter', loadComponent: loadServiceCenter },
  { path: 'public/expertProtocol', loadComponent: () => import('./documents/expert-protocol-page').then(m => m.ExpertProtocolPage) },
  {
    path: 'public/formalExpertProtocol',
    loadComponent: () => import('./documents/formal-expert-protocol-page').then(m => m.FormalExpertProtocolPage),
  },
  { path: 'public/gold-protocol', loadComponent: () => import('./documents/gold-protocol-page').then(m => m.GoldProtocolPage) },
  { path: 'public/ios/push-protocol', loadComponent: loadPushProtocol },
  { path: 'public/privacy', loadComponent: loadPrivacy },
  { path: 'public/protocol', loadComponent: loadProtocol },
  { path: 'public/push-protocol', canActivate: [ownAddress], loadComponent: loadPushProtocol },
  { path: 'public/service/privacy', loadComponent: loadPrivacy },
  { path: 'public/service/protocol', loadComponent: loadProtocol },
];
