/*
 * Lists the user's membership orders page by page, with state, name and length. Entering the page
 * loads the first part through `PagedList`; the refresher, the empty state and the list end in the
 * template all work on that same list. The fetch function turns the server's answer into the rows
 * and the flag for more that the list expects.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { DAY } from '@app/core/dates/spans';
import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { VipOrderPage, VipOrderRecord } from '../vip-types';

/**
 * Keyed by the order's status. A status that isn't here gives undefined, and the template then
 * leaves the label out.
 */
const STATES: Record<number, { text: string; color: string } | undefined> = {
  1: { text: '未使用', color: 'var(--k-blue)' },
  2: { text: '使用中', color: 'var(--k-green)' },
  3: { text: '已到期', color: 'var(--k-text-2)' },
  4: { text: '暂停', color: 'var(--k-amber)' },
  5: { text: '已退款', color: 'var(--k-text-2)' },
};

/** The orders of the user's membership. */
@Component({
  selector: 'page-vip-order-list',
  imports: [
    DateFormatPipe,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    PageBar,
    RefreshListDirective,
    VmoxRefresherContentComponent,
  ],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="会员订购记录" /></ion-header>
    <ion-content>
      <ion-refresher slot="fixed" [refreshList]="list"><vmox-refresher-content /></ion-refresher>
      <div class="orders">
        @for (order of list.rows(); track $index) {
          @let state = states[order.status];
          <section class="k-group">
            <p class="top">
              订购时间：{{ order.createTime | dateFormat: 'yyyy-MM-dd HH:mm' }}
              @if (state) {
                <span [style.color]="state.color">{{ state.text }}</span>
              }
            </p>
            <h2>{{ order.vipOrderName }}</h2>
            <p class="note">
              {{ length(order) }}
              @if (order.endTime) {
                有效期：{{ order.endTime | dateFormat: 'yyyy-MM-dd' }}
              }
            </p>
          </section>
        }
      </div>
      <k-list-state [list]="list" empty="暂无订购记录哦" />
      <k-list-end [list]="list" />
    </ion-content>
  `,
  styles: `
    .orders {
      padding-top: var(--k-2);
    }

    .k-group {
      padding: 0 var(--k-4) var(--k-3);
    }

    .top {
      display: flex;
      align-items: center;
      justify-content: space-between;
      height: 40px;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }

    h2 {
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
      color: var(--k-red);
    }

    .note {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class VipOrderListPage {
  readonly #userCenter = inject(UserCenterService);
  readonly #alert = inject(AlertService);
  readonly vipMemberId = input('');

  /**
   * Puts the module constant within reach of the template, which can read only members of the
   * class.
   */
  protected readonly states = STATES;
  protected readonly list = new PagedList<VipOrderRecord>(async page => {
    // The member id is read on each fetch, not when the list is built, because an input has no
    // bound value yet at construction.
    const answer = (await this.#userCenter.queryVipOrderRecord(page, this.vipMemberId())) as VipOrderPage | undefined;
    // A missing answer or list shows as no orders instead of an error, and without `isNext` the
    // list gets no word of a further page. A rejected request is not caught here but passes to the
    // list.
    return { rows: answer?.pageList ?? [], hasNext: answer?.isNext };
  });

  /**
   * Ionic calls this on each entry, also on coming back to a page kept in the stack, so the first
   * page is asked for anew each time. A failure ends in a message.
   */
  ionViewDidEnter(): void {
    this.list.first().catch(() => this.#alert.msg('查询失败，请稍后再试'));
  }

  protected length({ month, startTime, endTime }: VipOrderRecord): string {
    // Months win if they are given: 3 reads "3个月". `Number` lets a numeric string count too, while
    // 0 or a missing value falls through to the dates.
    if (Number(month)) return `${month}个月`;
    // Rounded, because a period may end just short of a full day: 7 days less one second still
    // reads "7天". Without both dates the length is left blank.
    return startTime && endTime ? `${Math.round((endTime - startTime) / DAY)}天` : '';
  }
}
