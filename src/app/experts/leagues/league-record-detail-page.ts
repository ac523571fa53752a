/*
 * Pages through an expert's tips for one league, play and span of days, all packed into one route
 * option. Each page unpacks the option again, derives the sport from the play code and reshapes
 * the answer into rows, a flag for more and a name. That name travels with the rows to the head of
 * the list, from which the title is computed.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { hasMore, type PlanInfo, PlanListComponent } from '@app/tips';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

/** Codes of basketball plays begin with it. */
const BASKETBALL_GAME = '406';

/** An expert's tips of one league and one play over some days. */
@Component({
  selector: 'page-league-record-detail',
  imports: [
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    PageBar,
    PlanListComponent,
    RefreshListDirective,
    VmoxRefresherContentComponent,
  ],
  template: `
    <ion-header class="k-head is-lined"><page-bar [heading]="title()" /></ion-header>
    <ion-content>
      <ion-refresher slot="fixed" [refreshList]="list"><vmox-refresher-content /></ion-refresher>
      <plan-list [list]="list.rows()" [sortType]="1" />
      <k-list-state [list]="list" empty="暂时没有推荐" />
      <k-list-end [list]="list" />
    </ion-content>
  `,
})
export class LeagueRecordDetailPage implements OnInit {
  readonly #users = inject(UserCenterService);
  readonly #alert = inject(AlertService);

  /** Expert, league, play and days, joined by "-". */
  readonly option = input.required<string>();

  protected readonly list = new PagedList<PlanInfo, void, { name: string }>(page => this.#load(page));
  /**
   * Until a head is there, the title is the bare "推荐".
   */
  protected readonly title = computed(() => `${this.list.head()?.name ?? ''}推荐`);

  ngOnInit(): void {
    // Loading waits for this hook because a required input cannot be read in the constructor.
    this.list.first().catch((error: unknown) => tellFailure(this.#alert, error, 'short'));
  }

  async #load(page: number): Promise<ListPage<PlanInfo> & { name: string }> {
    // The order must match what LeagueRecordPage joins. "9-12-5-30" is expert 9, league 12, play 5
    // and 30 days; no part may contain a hyphen itself, and missing ones become empty strings.
    const [expertId = '', leagueId = '', gameId = '', days = ''] = this.option().split('-');
    const qiuFlag = gameId.includes(BASKETBALL_GAME) ? 2 : 1;
    const answer = await this.#users.queryLeagueRecordDetail<PlanInfo>(page, expertId, leagueId, gameId, qiuFlag, days);
    // An answer without a page counts as no rows, and the paging fields that are left decide
    // whether more follow.
    const { dataList = [], ...rest } = answer.page ?? {};
    // Either word may be missing; only strings are joined, so that the heading never reads
    // "undefined".
    const words = [answer.league, answer.gameType].filter(word => typeof word === 'string');
    return { rows: dataList, hasNext: hasMore(rest), name: words.join('') };
  }
}
