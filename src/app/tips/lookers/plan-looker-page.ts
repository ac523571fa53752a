/*
 * Lists the users who opened a tip, newest request first page onwards, below a line with their
 * number. The loader turns each answer into rows, a total and whether more follow; the template
 * takes the total from the list's head and the users from its rows. Nothing is fetched on
 * creation: ionViewWillEnter asks for the first page, and the refresher and the list's end work on
 * the same list. A row leads to the home page of its user, by member id.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { hasMore, type PlanLooker } from '../data/plan-info';
import { PlanService } from '../data/plan-service';

/** Who bought a tip, for its expert. */
@Component({
  selector: 'page-plan-looker',
  imports: [
    DateFormatPipe,
    IonContent,
    IonHeader,
    IonRefresher,
    LevelIcon,
    ListEnd,
    ListState,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="查看推荐用户" /></ion-header>
    <ion-content class="is-plain">
      <ion-refresher slot="fixed" [refreshList]="list"><vmox-refresher-content /></ion-refresher>
      @if (list.head(); as head) {
        <p class="count">共{{ head.total }}位用户查看此方案</p>
      }
      @for (looker of list.rows(); track looker.memberId) {
        <button class="k-cell row" navPush="ExpertHomePage" [navPushParam]="{ expertId: looker.memberId }">
          <span class="k-face"
            ><user-icon [src]="looker.icon" errorSrc="assets/img/user_img.png" /><level-icon [level]="looker.level"
          /></span>
          <span class="k-cut">{{ looker.nickName }}</span>
          <span class="k-cell-end">{{ looker.lookedTime | dateFormat: 'MM-dd HH:mm' }}</span>
        </button>
      }
      <k-list-state [list]="list" empty="暂无查看的用户哦" />
      <k-list-end [list]="list" />
    </ion-content>
  `,
  styles: `
    .count {
      padding: var(--k-3) var(--k-gutter) var(--k-1);
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    .row {
      width: 100%;
      min-height: 60px;
      text-align: left;
    }
    .k-face,
    .k-cell-end {
      flex: none;
    }
  `,
})
export class PlanLookerPage {
  readonly #plans = inject(PlanService);
  readonly #alert = inject(AlertService);

  /** Not its number. */
  readonly planId = input('');

  /**
   * planId is read inside the loader, at the time of each request. While the fields are being set
   * up it would still be the empty default.
   */
  protected readonly list = new PagedList(async page => {
    const answer = await this.#plans.pagePlanLooker(this.planId(), page);
    // A missing dataList gives no rows and a missing totalCount 0, so the count line has a number
    // to show. `satisfies` checks the type of the rows without changing what PagedList infers from
    // them.
    return { rows: (answer.dataList ?? []) satisfies PlanLooker[], hasNext: hasMore(answer), total: answer.totalCount ?? 0 };
  });

  /**
   * Ionic calls this on each entry, so coming back from a user's home page starts the list again
   * at its first page. Nobody awaits the promise, which is why a failure has to be caught and told
   * here.
   */
  ionViewWillEnter(): void {
    this.list.first().catch((error: unknown) => tellFailure(this.#alert, error, 'short'));
  }
}
