/*
 * Shows one sport's free tips as an endless list with tabs to change the sport. The route's sport
 * picks the first tab, and each later tab change goes through the same method, which starts the
 * list over at its first page. The paged list holds the chosen sport itself, so the tab strip, the
 * rows, the refresher and the end marker read one shared state and the page keeps no copy of it.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { hasMore, type PlanInfo, PlanListComponent, PlanService, PublishPlanEntryDirective } from '@app/tips';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Tabs } from '@app/ui/strips/tabs';

/** The laboratory: free tips of users who want to become experts. */
@Component({
  selector: 'page-expert-lab',
  imports: [
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    PageBar,
    PlanListComponent,
    PublishPlanEntryDirective,
    RefreshListDirective,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  template: `
    <ion-header class="k-head is-lined">
      <page-bar heading="Velqo实验室">
        <button class="k-icon-btn" aria-label="发布推荐" publishPlanEntry expertType="lab"><k-icon name="create-outline" /></button>
      </page-bar>
      <k-tabs [tabs]="['足球', '篮球']" [current]="list.choice() - 1" (currentChange)="show($event + 1)" />
    </ion-header>
    <ion-content>
      <ion-refresher slot="fixed" [refreshList]="list"><vmox-refresher-content /></ion-refresher>
      <plan-list [list]="list.rows()" [sortType]="1" />
      <k-list-state [list]="list" empty="暂无推荐哦" />
      <k-list-end [list]="list" />
    </ion-content>
  `,
})
export class ExpertLabPage implements OnInit {
  readonly #plans = inject(PlanService);
  readonly #alert = inject(AlertService);

  readonly qiuFlag = input<string>();

  /**
   * The second argument is the choice last given to `first`, so further pages ask for the same
   * sport. An answer without `dataList` counts as a page with no rows.
   */
  protected readonly list = new PagedList<PlanInfo, number>(
    async (page, raceType) => {
      const answer = await this.#plans.testPlanList({ playType: 'all', status: 0, sortType: 1, raceType }, page);
      return { rows: answer.dataList ?? [], hasNext: hasMore(answer) };
    },
    { empties: true },
  );

  ngOnInit(): void {
    // The route parameter is text, hence `Number`. A missing or unknown value becomes NaN or some
    // other number and falls back to football.
    this.show(Number(this.qiuFlag()) === BASKETBALL ? BASKETBALL : FOOTBALL);
  }

  /**
   * Not awaited by its callers, so a rejected load must be caught here. The tab strip counts from
   * 0 and the sports from 1, so the second tab arrives as 2.
   */
  protected show(sport: number): void {
    this.list.first(sport).catch((error: unknown) => tellFailure(this.#alert, error, 'short'));
  }
}
