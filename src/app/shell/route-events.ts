import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, ActivationEnd, GuardsCheckEnd, NavigationEnd, NavigationError, Router } from '@angular/router';

import { networkError } from '@app/core/http/api-error';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { Consent } from '@app/core/start/consent';
import { StatisticsService } from '@app/core/statistics/statistics-service';

/** What every change of page brings along: open dialogs close, and the page is counted, unless the user went back to it or has not agreed yet. */
@Injectable({ providedIn: 'root' })
export class RouteEvents {
  readonly #router = inject(Router);
  readonly #nav = inject(NavService);
  readonly #alert = inject(AlertService);
  readonly #statistics = inject(StatisticsService);
  readonly #consent = inject(Consent);

  install(): void {
    this.#router.events.subscribe(event => {
      // A page that is refused for want of a login leaves the user where he is, and a second tap on it the login popup open.
      if (event instanceof GuardsCheckEnd && event.shouldActivate) this.#alert.leavePage();
      // The page's code could not be loaded. Every other error is a fault of ours.
      if (event instanceof NavigationError && /import/i.test(String(event.error))) void this.#alert.msg(networkError().errorMsg);
      if (event instanceof NavigationEnd) this.#report(100, () => this.#statistics.autoReportWithUrl(event.urlAfterRedirects));
      if (event instanceof ActivationEnd && event.snapshot.firstChild === null) this.#onPage(event.snapshot);
    });
  }

  #onPage(page: ActivatedRouteSnapshot): void {
    const pattern = page.pathFromRoot.map(({ routeConfig }) => (routeConfig?.path ? '/' + routeConfig.path : '')).join('');
    const { url } = this.#router;
    this.#report(2000, () => this.#statistics.autoReportForPageUrl(url, pattern));
  }

  #report(delay: number, report: () => void): void {
    setTimeout(() => {
      if (!this.#nav.wentBack && this.#consent.given) report();
    }, delay);
  }
}
