/*
 * Shows a fixed notice under a page bar, with a way back except inside the tabs.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '../page-bar/page-bar';

/** Stands behind every page key whose page isn't there. */
@Component({
  selector: 'pending-page',
  imports: [IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="敬请期待" [hasBack]="!isTab" /></ion-header>
    <ion-content><div class="k-empty">该页面暂未开放</div></ion-content>
  `,
})
export class PendingPage {
  /**
   * Searches the route and its ancestors once, at creation. The root route has no `routeConfig`,
   * hence the `?.`.
   */
  protected readonly isTab = inject(ActivatedRoute).snapshot.pathFromRoot.some(({ routeConfig }) => routeConfig?.path === 'tabs');
}
