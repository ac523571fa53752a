import { inject, Injectable } from '@angular/core';

import { WebBrowser } from '@app/platform/web-browser';
import { ZenqoClient } from '@app/platform/zenqo-client';

import { AppConfig } from '../config/app-config';
import { DEPLOYMENT } from '../config/deployment';
import { Events } from '../events/events';
import { AlertService } from '../overlays/alert-service';
import { StorageService } from '../storage/storage-service';
import { urlOf } from './url-of';

/** Addresses that run code or read files instead of opening a page. */
const REFUSED_SCHEMES = ['javascript:', 'data:', 'vbscript:', 'file:', 'blob:'];

/** Opens web addresses: the product's own pages, outside links, downloads and links that start another app. */
@Injectable({ providedIn: 'root' })
export class BrowserService {
  readonly #config = inject(AppConfig);
  readonly #deployment = inject(DEPLOYMENT);
  readonly #events = inject(Events);
  readonly #storage = inject(StorageService);
  readonly #alert = inject(AlertService);
  readonly #web = inject(WebBrowser);
  readonly #client = inject(ZenqoClient);

  /** Opens an address with the client parameters; one that needs a login asks for it first and opens nothing. */
  openUrl(url: string, system = false, noNative = false): void {
    // Read from the store: the login state itself stands on requests, which stand on this service.
    const token = this.#storage.get('vmox_token');
    if (url.indexOf('login=true') > 0 && !token) {
      this.#events.publish('user:ajaxLogin');
      return;
    }
    const address = this.generateUrl(url);
    if (system || address.indexOf('system=true') > 0) this.openWithBrowser(address, true);
    else if (noNative || !this.#client.present) this.openWithBrowser(address);
    else if (isAllowed(address)) {
      this.#client.loginListener(this.#isOwnPage(address) ? token : '');
      this.#client.openBrowser(address);
    }
  }

  /** Opens one of the product's texts, to be read and left again: the page that speaks of it stays as it is. */
  openDocument(url: string): void {
    if (!this.#web.openTab(this.generateUrl(url))) this.openUrl(url);
  }

  /** Like `openUrl`, for links in content: the product's own pages also learn the channel. */
  openBrowser(url: string): void {
    const host = urlOf(this.#deployment.apiHost)?.host;
    const own = !!host && [`http://${host}`, `https://${host}`].some(start => url.includes(start));
    this.openUrl(own && !url.includes('agentId') ? this.addUrlParams(url, 'agentId', this.#config.agentId) : url);
  }

  openWithBrowser(url: string, system = false, encode = true): void {
    if (!isAllowed(url)) return;
    void this.#web.open(encode ? encodeAddress(url) : url, system).then(opened => {
      if (!opened) void this.#alert.msg('没有可以打开此链接的应用');
    });
  }

  /** The phone's own browser; in a browser build another tab, so that the app stays. */
  openUrlWithSystem(url: string): void {
    if (!isAllowed(url)) return;
    if (this.#client.present) this.#client.openSystemBrowser(url);
    else if (!this.#web.openTab(url)) this.openWithBrowser(url, true);
  }

  /** An agreement among the product's web pages. */
  documentUrl(document: 'protocol' | 'privacy'): string {
    const { h5Host, appName } = this.#config;
    return `${h5Host}/#/public/${document}?from=app&appName=${encodeURIComponent(appName)}`;
  }

  /** The address with what the product's web pages need to know of this app. */
  generateUrl(url: string): string {
    const { isIOS, appVersion, appName, agentId } = this.#config;
    const add = (address: string, name: string, value: string | number): string =>
      address.includes(`${name}=`) ? address : this.addUrlParams(address, name, value);

    const address = add(add(add(url, 'f_clientType', isIOS ? 5 : 4), 'f_cv', appVersion), 'appName', appName);
    return add(address, address.includes('agentId=') ? 'f_agentId' : 'agentId', agentId);
  }

  addUrlParams(url: string, name: string, value: string | number): string {
    return `${url}${url.indexOf('?') > 0 ? '&' : '?'}${name}=${value}`;
  }

  #isOwnPage(url: string): boolean {
    const page = urlOf(url);
    const { h5Host, apiHost, domainList } = this.#config;
    const { webDomain } = this.#deployment;
    if (!page || !/^https?:$/.test(page.protocol)) return false;
    return (
      [h5Host, apiHost, ...domainList].some(host => urlOf(host)?.origin === page.origin) ||
      (!!webDomain && `.${page.hostname}`.endsWith(`.${webDomain.toLowerCase()}`))
    );
  }
}

/** Parsed as a browser does it: blanks and line breaks inside a scheme would hide it from a comparison of texts. */
function isAllowed(url: string): boolean {
  const scheme = urlOf(url, location.href)?.protocol;
  const allowed = scheme !== undefined && !REFUSED_SCHEMES.includes(scheme);
  if (!allowed) console.error('address refused', url);
  return allowed;
}

/** Encodes what an address cannot hold, and leaves alone what is encoded already. */
const encodeAddress = (url: string): string => encodeURI(url).replace(/%25([0-9a-f]{2})/gi, '%$1');
