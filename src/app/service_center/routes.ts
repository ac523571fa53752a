import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';

import { AppConfig } from '@app/core/config/app-config';

const loadPrivacy = () => import('./documents/privacy-page').then(m => m.PrivacyPage);
const loadProtocol = () => import('./documents/protocol-page').then(m => m.ProtocolPage);
const loadPushProtocol = () => import('./documents/push-protocol-page').then(m => m.PushProtocolPage);

/** One channel has an address of its own for this agreement. */
const ownAddress: CanActivateFn = () => !inject(AppConfig).isAgent(2335034) || inject(Router).parseUrl('/public/ios/push-protocol');

export const serviceCenterRoutes: Routes = [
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
