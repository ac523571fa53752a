import { inject, Injectable } from '@angular/core';

import { urlOf } from '@app/core/browser/url-of';
import { AppConfig } from '@app/core/config/app-config';
import { DEPLOYMENT } from '@app/core/config/deployment';
import { AppHttp } from '@app/core/http/app-http';

interface HostList {
  domainList?: string[];
  ip?: string;
}

/** Finds an API host that answers, before anything else is asked of one. */
@Injectable({ providedIn: 'root' })
export class HostCheck {
  readonly #config = inject(AppConfig);
  readonly #deployment = inject(DEPLOYMENT);
  readonly #http = inject(AppHttp);

  /** Test environments and the ports of local runs have one host only. */
  get isNeeded(): boolean {
    return !['daily', 'beta'].includes(this.#config.env) && !['8100', '8101', '8102', '8103'].includes(location.port);
  }

  /** When no host serves, the fallback server may know newer ones. */
  async run(): Promise<void> {
    for (const host of this.#config.domainList) {
      const answer = await this.#http
        .get2<(HostList & { success?: boolean }) | undefined>(host + '/api/check/domain')
        .catch(() => undefined);
      if (answer?.success !== true) continue;
      this.#config.setHost(host);
      this.#store(answer);
      return;
    }
    const fallback = await this.#http.get2<HostList | undefined>(this.#config.ip + '/info.json').catch(() => undefined);
    const first = fallback && this.#store(fallback)[0];
    if (first) this.#config.setHost(first);
  }

  /** The list is asked first at every later launch and gets the login token, so only plain hosts of our own scheme enter it. */
  #store({ domainList, ip }: HostList): string[] {
    const scheme = new URL(this.#deployment.apiHost).protocol;
    const hosts = (Array.isArray(domainList) ? domainList : []).filter(host => {
      const url = urlOf(host);
      return url?.protocol === scheme && url.origin === host;
    });
    if (hosts.length > 0) this.#config.setDomainList(hosts, ip || this.#config.ip);
    return hosts;
  }
}
