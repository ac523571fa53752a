/*
 * Draws one tab's tips in a scroll area of its own, which is why the scroll position survives a
 * change of tab. The same list feeds the refresher, the rows, the empty text and the end of the
 * list. `published` switches the rows between two looks: without the expert and as published, or
 * with him and as looked at. The rule for a hidden host is needed because `display: block` would
 * otherwise beat the browser's own hiding.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import type { PagedList } from '@app/core/lists/paged-list';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/refresher-content';

import type { PlanInfo } from '../data/plan-info';
import { PlanListComponent } from '../plan-list/plan-list';

/**
 * The page compares both fields with those a list was last loaded for, so a new field has to join
 * that comparison too.
 */
export interface RecordsFilter {
  /** In days. */
  period: number;
  /** The sport, or the play. */
  kind: number;
}

/** One tab's tips. It stays where it was scrolled to while another one is shown. */
@Component({
  selector: 'records-list',
  imports: [IonContent, IonRefresher, ListEnd, ListState, PlanListComponent, RefreshListDirective, VmoxRefresherContentComponent],
  template: `
    <ion-content>
      <ion-refresher slot="fixed" [refreshList]="list()"><vmox-refresher-content /></ion-refresher>
      <plan-list [list]="list().rows()" [sortType]="1" [noHeader]="published()" [myPublish]="published()" [myLooked]="!published()" />
      <k-list-state [list]="list()" [empty]="published() ? '暂无推荐哦' : '暂无查看推荐哦'" />
      <k-list-end [list]="list()" />
    </ion-content>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
      min-height: 0;
    }
    :host([hidden]) {
      display: none;
    }
  `,
})
export class RecordsList {
  readonly list = input.required<PagedList<PlanInfo, RecordsFilter>>();
  /** What an expert published, not what a reader opened. */
  readonly published = input.required<boolean>();
}
