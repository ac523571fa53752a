/*
 * Shows the matches an expert sent today to a user whose order covers today, and an offer to users
 * without a bought order. For the current expert id the menu and today's matches are fetched
 * together, and the matches are kept only if a walk through the user's orders finds one that
 * counts today. The template then decides by two separate facts, the buy count and the matches
 * left, so an order just finished can show both matches and offer. The user and absence hooks and
 * the order event all reload through one function.
 */
import { Component, DestroyRef, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { Events } from '@app/core/events/events';
import { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { PushedMatch } from '@app/core/experts/push-types';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { afterAbsence } from '@app/core/screens/after-absence';
import { untilShown } from '@app/core/screens/until-shown';
import { BASKETBALL } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { monthView } from '../months/month-view';

/** The longest that orders are told back. */
const DAYS = 365;

/** The matches that an expert sent today to those who ordered him, and the way to an order. */
@Component({
  selector: 'private-push',
  imports: [DateFormatPipe, EmptyBlock, Icon, NavPushDirective],
  template: `
    <section class="k-card">
      @let found = loaded.value();
      @let order = found?.menu?.orderInfo;
      @if (!found) {
        <k-empty-block [answer]="loaded" />
      } @else {
        @let isOrdered = (order?.buyCount ?? 0) > 0;
        @if (isOrdered) {
          <p class="note">您已订购该专家的包月服务，预计有效期：{{ order?.predictEndTime | dateFormat: 'yyyy-MM-dd' }}</p>
        }
        @if (found.pushed.length > 0) {
          <h2 class="k-sec">专家今日已推{{ found.pushed.length }}场，请查看</h2>
          @for (match of found.pushed; track match.interpretationId) {
            <button class="match" navPush="JieduDetailPage" [navPushParam]="{ id: match.interpretationId }">
              <span>{{ match.matchTime | dateFormat: 'MM-dd HH:mm' }}</span>
              <b class="k-cut">{{ teamsOf(match, found.menu.expertPushInfo?.qiuFlag) }}</b>
              <k-icon name="chevron-forward" />
            </button>
          }
        } @else if (isOrdered) {
          <p class="note">专家今日推送暂未更新</p>
        }
        @if (!isOrdered) {
          <div class="k-lock">
            <k-icon name="lock-closed-outline" />
            <span>专家包月是一种私人定制推荐服务，专家根据你设定的比赛场次，每天为您推送比赛。</span>
            @if (found.menu.matchPrice; as price) {
              <span>单场价格：{{ price }}金币</span>
            }
          </div>
        }
      }
      <button class="k-btn" navPush="ExpertPushOrderPage" [navPushParam]="{ expertId: expertId() }">订购专家私推</button>
      <button class="k-text-btn" (click)="showHelp()">订阅帮助</button>
    </section>
  `,
  styles: `
    .note {
      margin-bottom: var(--k-2);
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    .match {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      width: 100%;
      min-height: var(--k-hit);
      padding: 0;
      border: 0;
      border-bottom: 1px solid var(--k-line);
      background: none;
      font: inherit;
      text-align: left;
      color: var(--k-text);
    }
    .match > span {
      flex: none;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    .match > b {
      flex: 1;
      font-weight: var(--k-strong);
    }
    .k-btn {
      margin-top: var(--k-4);
    }
    .k-text-btn {
      display: flex;
      margin: 0 auto;
    }
  `,
})
export class PrivatePush {
  readonly #push = inject(ExpertPushService);
  readonly #login = inject(LoginCache);

  readonly expertId = input.required<number>();
  /**
   * The orders are looked through only when matches came, so a day without any costs no further
   * requests. Where no order counts, the list becomes empty and the template treats it as nothing
   * sent. A failure of any of these requests fails the whole answer.
   */
  protected readonly loaded = new LatestAnswer(this.expertId, async expertId => {
    const [menu, pushed] = await Promise.all([this.#push.queryExpertPushMenu(expertId), this.#push.queryPrivatePushToday(expertId)]);
    // The server may tell everybody what was sent.
    return { menu, pushed: pushed.length > 0 && (await this.#isServedToday(expertId)) ? pushed : [] };
  });

  constructor() {
    const renew = (): void => void untilShown(() => this.loaded.refresh());
    forEachUser(renew);
    afterAbsence(renew);
    // The subscription outlives the component unless it is released, and would go on refreshing a
    // destroyed view.
    const orders = inject(Events).subscribe('PayPushOrderSuccess', renew);
    inject(DestroyRef).onDestroy(() => orders.unsubscribe());
  }

  /** An order may begin tomorrow; and with the last of its matches it is over, and no longer told with the prices. */
  async #isServedToday(expertId: number): Promise<boolean> {
    if (!this.#login.isLogin()) return false;
    for (let page = 1; ; page++) {
      // Pages are asked for one after another from 1, since only a page's own answer tells whether
      // another follows. A hit ends the walk early.
      const { expertList = [], hasNext } = await this.#push.queryMyBaoYueExpertList(page, { day: DAYS });
      // The test is against undefined because 0 counts: an order in use without matches yet has
      // today 0 and is served. Status 1, or status 3 with 0 matches, gives undefined and is not.
      if (expertList.some(order => Number(order.expertMemberId) === expertId && monthView(order).today !== undefined)) return true;
      // An empty page ends the walk even if more is announced, or the loop might never finish.
      if (!hasNext || expertList.length === 0) return false;
    }
  }

  /** Basketball names the guests first. */
  protected teamsOf({ homeTeamName, guestTeamName }: PushedMatch, sport?: number): string {
    // The array is built here, so reversing it in place leaves the match untouched. Home A and
    // guest B give "A VS B", in basketball "B VS A".
    const teams = [homeTeamName, guestTeamName];
    return (sport === BASKETBALL ? teams.reverse() : teams).join(' VS ');
  }

  protected showHelp(): void {
    this.#push.showPushBuyAlert().catch((error: unknown) => console.error('notice', error));
  }
}
