/*
 * Lists the user's wind mark orders page by page and leads from a tapped order to where its mark
 * can be seen. PagedList holds the rows and calls the loader given to it, which turns the list's
 * own page count into the page number that the server named in its last answer. The constructor
 * starts the first load and registers a refresh and a clearing with forEachUser. A tap ends in
 * toDetail, which chooses between the match's own page and the general wind mark list.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { PageBar } from '@app/ui/page-bar/page-bar';

import type { MemberModelData } from '../catalog/model-records';
import { WIND_MARK } from '../catalog/model-types';
import { WindMarkService } from './wind-mark-service';

/**
 * The list request's `type`, a different number space from the rows' `modelType`, which toDetail
 * compares with WIND_MARK.
 */
const WIND_MARKS = 3;
/**
 * A `danType` of 1 marks an order for one match: the row gets its label, and toDetail may open
 * that match.
 */
const SINGLE = 1;

/** The wind marks that the user has bought. */
@Component({
  selector: 'my-look-windmark',
  imports: [DateFormatPipe, Icon, IonContent, IonHeader, ListEnd, ListState, PageBar],
  template: `
    <ion-header class="k-head"><page-bar heading="风向标订购记录" /></ion-header>
    <ion-content>
      <div class="orders">
        @for (order of list.rows(); track $index) {
          <button class="k-group" (click)="toDetail(order)">
            <span class="when">
              订购时间：{{ order.createTime | dateFormat: 'MM-dd HH:mm' }}
              @if (order.danType === single) {
                <i>单场解锁<k-icon name="chevron-forward" /></i>
              }
            </span>
            <span class="league">{{ order.leagueName }} {{ order.matchTime | dateFormat: 'MM-dd HH:mm' }}</span>
            @let homeFirst = order.sportType === football;
            <span class="teams">
              <b>{{ homeFirst ? order.homeTeamName : order.awayTeamName }}</b>
              <em [class.is-score]="order.wholeScore">{{ order.wholeScore || 'VS' }}</em>
              <b>{{ homeFirst ? order.awayTeamName : order.homeTeamName }}</b>
            </span>
          </button>
        }
      </div>
      <k-list-state [list]="list" empty="暂无风向标记录哦" />
      <k-list-end [list]="list" />
    </ion-content>
  `,
  styles: `
    .orders {
      padding-top: var(--k-2);
    }
    .k-group {
      display: grid;
      gap: var(--k-2);
      width: calc(100% - 2 * var(--k-3));
      padding: var(--k-3) var(--k-4);
    }
    .k-group:active {
      background: var(--k-press);
    }
    .when {
      display: flex;
      justify-content: space-between;
    }
    .when > i {
      display: flex;
      align-items: center;
    }
    .when,
    .league {
      font-size: var(--k-fs-meta);
      text-align: left;
      color: var(--k-text-3);
    }
    .teams {
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      align-items: center;
      gap: var(--k-3);
    }
    .teams > :first-child {
      text-align: right;
    }
    .teams > :last-child {
      text-align: left;
    }
    em {
      font-style: normal;
      color: var(--k-text-3);
    }
    .is-score {
      font-weight: var(--k-strong);
      color: var(--k-final);
    }
  `,
})
export class MyLookWindmark {
  readonly #windMarks = inject(WindMarkService);
  readonly #nav = inject(NavService);
  readonly #alert = inject(AlertService);
  /**
   * Shared by successive calls of the loader, because the server may name a next page other than
   * the one PagedList counts to.
   */
  #nextPage = 1;

  protected readonly single = SINGLE;
  /**
   * The template puts the home team first for football and the away team first for any other
   * sport.
   */
  protected readonly football = FOOTBALL;
  protected readonly list = new PagedList<MemberModelData>(async page => {
    // Page 1 ignores the remembered number, so a refresh starts at the top. If the first answer
    // names page 4, the call for page 2 asks the server for 4.
    const answer = await this.#windMarks.queryMemberModelDataList(WIND_MARKS, page === 1 ? 1 : this.#nextPage);
    // Written only after an answer, so a failed request leaves the number as it was and a retry
    // asks for the same page. Without a `nextPage` the plain count goes on: after page 2 comes 3.
    this.#nextPage = answer.nextPage ?? page + 1;
    return { rows: answer.memberModelDataList ?? [], hasNext: answer.isHasNext };
  });

  constructor() {
    // The user is told when the first load fails, while a failed refresh below is only logged.
    this.list.first().catch((error: unknown) => tellFailure(this.#alert, error));
    forEachUser(() => this.list.refresh().catch(console.error), { forget: () => this.list.clear() });
  }

  protected async toDetail({ modelType, danType, matchId, sportType }: MemberModelData): Promise<void> {
    // Rows of another model type are listed too, but a tap on them does nothing.
    if (modelType !== WIND_MARK) return;
    // An order without a match id cannot open a match, even with `danType` 1, so it goes to the
    // list like the orders for more than one match. With `danType` 1 and match 88 the match page
    // opens with `fxId` 88.
    if (danType !== SINGLE || !matchId) await this.#nav.push('WindMarkListPage');
    else await this.#nav.push(matchPage(sportType === FOOTBALL ? FOOTBALL : BASKETBALL), { fxId: matchId, tab: 3 });
  }
}
