import { Directive, ElementRef, inject, input } from '@angular/core';

import type { PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

/**
 * Pull to refresh of a paged list: loads its first page again and lets go of the refresher; the old rows stay until then.
 * A login does the same: whatever a page lets its user pull for is his.
 */
@Directive({ selector: 'ion-refresher[refreshList]', host: { '(ionRefresh)': 'refresh()' } })
export class RefreshListDirective {
  readonly #refresher = inject<ElementRef<HTMLIonRefresherElement>>(ElementRef).nativeElement;
  readonly #alertService = inject(AlertService);
  /** The newest answer; it fails as the list does. */
  answer?: Promise<void>;
  readonly refreshList = input.required<Pick<PagedList<unknown, unknown>, 'refresh'> & { clear?: () => void }>();

  constructor() {
    const login = inject(LoginCache);
    // Without a login the server may refuse it, and that would ask for one.
    const ifLogin = (act: () => unknown) => () => login.isLogin() && act();
    forEachUser(
      ifLogin(() => this.refreshList().refresh().catch(console.error)),
      { forget: ifLogin(() => this.refreshList().clear?.()) },
    );
  }

  protected async refresh(): Promise<void> {
    try {
      await (this.answer = this.refreshList().refresh());
    } catch (error) {
      void tellFailure(this.#alertService, error);
    } finally {
      await this.#refresher.complete();
    }
  }
}
