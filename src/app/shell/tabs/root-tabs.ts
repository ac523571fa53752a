import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { Events } from '@app/core/events/events';
import { NavService } from '@app/core/navigation/nav-service';

/** Leads back to the tab bar from any page, also from one that was opened without it. */
@Injectable({ providedIn: 'root' })
export class RootTabs {
  readonly #events = inject(Events);
  readonly #nav = inject(NavService);
  readonly #controller = inject(NavController);

  /** The route of the tab shown last. */
  last = 'home';

  install(): void {
    this.#events.subscribe('selectRootTab', (tab, params) => {
      const opened =
        typeof tab === 'string' && tab !== '' && Number.isNaN(Number(tab))
          ? this.#nav.openPage(tab, params)
          : this.#controller.navigateRoot(`/${this.#nav.tabsPrefix}/${this.last}`);
      opened.catch((error: unknown) => console.error(error));
    });
  }
}
