import { Directive, ElementRef, inject, input } from '@angular/core';

import type { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

/** Pull to refresh of a paged list: loads its first page again and lets go of the refresher; the old rows stay until then. */
@Directive({ selector: 'ion-refresher[refreshList]', host: { '(ionRefresh)': 'refresh()' } })
export class RefreshListDirective {
  readonly #refresher = inject<ElementRef<HTMLIonRefresherElement>>(ElementRef).nativeElement;
  readonly #alertService = inject(AlertService);
  readonly refreshList = input.required<Pick<PagedList<unknown, unknown>, 'refresh'>>();

  protected async refresh(): Promise<void> {
    try {
      await this.refreshList().refresh();
    } catch (error) {
      void tellFailure(this.#alertService, error);
    } finally {
      await this.#refresher.complete();
    }
  }
}
