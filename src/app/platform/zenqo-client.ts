import { Injectable } from '@angular/core';

import { ShellPlugin } from './shell-plugin';

export interface ClientSetup {
  uuid: string;
  agentId: string | number;
  platform: string;
  appVersion: string;
  token: string;
  apiHost: string;
}

/** A view of the shell's own that the user has asked for; `name` "url" opens `url` as a link to the app. */
export interface ClientView {
  name: string;
  url?: string;
}

interface ZenqoClientPlugin {
  init(setup: ClientSetup): Promise<void>;
  /** The token is for pages on the product's own hosts; the bridge gives it to no other page. */
  loginListener(options: { token: string }): Promise<void>;
  openBrowser(options: { url: string }): Promise<void>;
  openSystemBrowser(options: { url: string }): Promise<void>;
  copyToPasteBoard(options: { text: string }): Promise<void>;
  /** The iOS advertising id; may be all zeros. */
  getIdfa(): Promise<{ value: string }>;
  /** A plain track id, or a JSON text that holds `taskid`. */
  getTrackId(options: { packageId: string }): Promise<{ value: string }>;
  /** Moves the app to the background without ending it. */
  hideApp(): Promise<void>;
  addListener(event: 'viewChange', listener: (payload: { view: ClientView }) => void): Promise<unknown>;
}

const client = new ShellPlugin<ZenqoClientPlugin>('ZenqoClient');

/**
 * The bridge of the maker's own app shells, absent everywhere else. Without it the calls that read nothing back
 * do nothing, and the others reject with "plugin no found"; `present` tells callers that have a way around it.
 */
@Injectable({ providedIn: 'root' })
export class ZenqoClient {
  get present(): boolean {
    return client.present;
  }

  init(setup: ClientSetup): void {
    tell(sdk => sdk.init(setup));
  }

  loginListener(token: string): void {
    tell(sdk => sdk.loginListener({ token }));
  }

  onViewChange(listener: (view: ClientView) => void): void {
    tell(sdk => sdk.addListener('viewChange', ({ view }) => listener(view)));
  }

  openBrowser(url: string): void {
    tell(sdk => sdk.openBrowser({ url }));
  }

  openSystemBrowser(url: string): void {
    tell(sdk => sdk.openSystemBrowser({ url }));
  }

  hideApp(): void {
    tell(sdk => sdk.hideApp());
  }

  copyToPasteBoard(text: string): Promise<void> {
    return client.call(sdk => sdk.copyToPasteBoard({ text }));
  }

  async getIdfa(): Promise<string> {
    return (await client.call(sdk => sdk.getIdfa())).value;
  }

  async getTrackId(packageId: string): Promise<string> {
    return (await client.call(sdk => sdk.getTrackId({ packageId }))).value;
  }
}

function tell(run: (sdk: ZenqoClientPlugin) => Promise<unknown>): void {
  if (client.present) client.call(run).catch(console.error);
}
