import { InjectionToken } from '@angular/core';

/** The record that ships beside the app as `app-config.js` and is read before anything else. */
export interface DeploymentRecord {
  apiHost: string;
  h5Host: string;
  sportDataHost: string;
  domainList: string[];
  ip: string;
  env: string;
  agentId: string;
  packageId: string;
  appVersion: string;
  publicKey: string;
  extraHost: string;
  webDomain: string;
  testHost: string;
  recordNo: string;
  /** Where anyone can look up that number. */
  recordPage?: string;
  shareImage: string;
  /** Serves the league logos that have fixed addresses. */
  imageHost?: string;
  contact: { tel: string; telStr: string; email: string; wxNumber: string; name: string; qrCode: string };
  companies: Record<string, string>;
}

export const DEPLOYMENT = new InjectionToken<DeploymentRecord>('deployment record', {
  providedIn: 'root',
  factory: () => (globalThis as unknown as { AppConfig: DeploymentRecord }).AppConfig,
});
