import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, contentChild, input, TemplateRef } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { Choices } from '../choices/choices';
import { AutoScrollDirective } from '../gestures/auto-scroll';
import { Icon } from '../icon/icon';
import { ListEnd } from '../lists/list-end';
import { ListState } from '../lists/list-state';
import { RefreshListDirective } from '../lists/refresh-list';
import { PageBar } from '../page-bar/page-bar';
import { VmoxRefresherContentComponent } from '../refresher/vmox-refresher-content';
import { Tabs } from '../strips/tabs';
import type { RecordsPage } from './records-page';

/**
 * The screen of a `RecordsPage`; each tab stays where it was scrolled to. The page draws the rows:
 *
 *     <records-frame [page]="this" empty="暂无推荐哦">
 *       <ng-template let-rows><plan-list [list]="rows" /></ng-template>
 *     </records-frame>
 */
@Component({
  selector: 'records-frame',
  imports: [
    AutoScrollDirective,
    Choices,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    NgTemplateOutlet,
    PageBar,
    RefreshListDirective,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './records-frame.html',
  styleUrl: './records-frame.css',
  host: { class: 'ion-page' },
})
export class RecordsFrame {
  readonly page = input.required<RecordsPage<unknown>>();
  /** The page's own sentence for a tab without rows. */
  readonly empty = input.required<string>();
  /** All tabs in a list too. */
  readonly tabMenu = input(false, { transform: booleanAttribute });
  protected readonly rows = contentChild.required(TemplateRef);
}
