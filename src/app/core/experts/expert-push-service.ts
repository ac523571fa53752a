/*
 * Loads what screens need to sell and list monthly orders of experts, and shows two popups that
 * explain them. Most requests pass through `accepted` or `whenAccepted`, so that a refusal rejects
 * instead of looking like data. Some answers then go through `withTypes` with `PUSH_FIELDS`. The
 * popups keep their rows in the service after the first load and open through the alert service,
 * provided the user is still on the page that asked.
 */
import { inject, Injectable } from '@angular/core';

import { accepted, type ApiAnswer, whenAccepted } from '../http/answers';
import { AppHttp } from '../http/app-http';
import { path } from '../http/paths';
import { withTypes } from '../http/typed-fields';
import { NavService } from '../navigation/nav-service';
import { AlertService } from '../overlays/alert-service';
import { type Markup, markup, popupMarkup } from '../overlays/markup';
import {
  type BaoYueFilter,
  type BaoYueOrders,
  type MatchPriceRow,
  PUSH_FIELDS,
  type PushBuyNotice,
  type PushedMatch,
  type PushExpertRow,
  type PushMenu,
  type PushOrder,
  type PushOrderInfo,
} from './push-types';

const PAGE_SIZE = 20;

/** Experts who send matches every day to those who order them by the month. */
@Injectable({ providedIn: 'root' })
export class ExpertPushService {
  readonly #http = inject(AppHttp);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  /**
   * Kept for as long as the service lives. A failed load leaves it unset, so the next popup asks
   * again.
   */
  #matchPrices?: MatchPriceRow[];
  #notices?: PushBuyNotice[];

  readonly priceDesc = '金币';

  /** 1 football, 2 basketball. */
  async queryExpertPushList(qiuFlag: number): Promise<PushExpertRow[]> {
    const answer = this.#http.get<{ list?: PushExpertRow[] }>(path`/api/push/list/${qiuFlag}`);
    // An answer without a list counts as no experts; a refusal rejects before that.
    return withTypes((await whenAccepted(answer)).list ?? [], PUSH_FIELDS);
  }

  async queryExpertPushMenu(expertId: string | number): Promise<PushMenu> {
    return withTypes(await whenAccepted(this.#http.get<PushMenu>(path`/api/push/menu/${expertId}`)), PUSH_FIELDS);
  }

  /** The user's orders of this expert that are in force. */
  checkExpire(expertId: string | number): Promise<{ orderInfo?: PushOrderInfo }> {
    return whenAccepted(this.#http.get(path`/api/push/checkExpire/${expertId}`));
  }

  countExpertTodaySendSuccMatch(expertId: string | number): Promise<{ count?: number }> {
    return this.#http.get(path`/api/push/countExpertTodaySendSuccMatch/${expertId}`);
  }

  queryMatchPrice(): Promise<MatchPriceRow[]> {
    return whenAccepted(this.#http.get('/api/push/match/price'));
  }

  queryMatchPriceBuyInfo(): Promise<PushBuyNotice[]> {
    return whenAccepted(this.#http.get('/api/push/match/buyInfo'));
  }

  queryMemberGildoWallet(): Promise<{ ableBalance?: number | string }> {
    return whenAccepted(this.#http.get('/api/user/queryMemberGildoWallet'));
  }

  async gildoPayPush(order: PushOrder): Promise<ApiAnswer> {
    return accepted(await this.#http.post<ApiAnswer>('/api/push/charge', order));
  }

  /** The user's orders, the newest first. */
  async queryMyBaoYueExpertList(pageNo: number, filter: BaoYueFilter): Promise<BaoYueOrders> {
    // The page number travels in the path, the page size and the filter in the body.
    const body = { pageSize: PAGE_SIZE, ...filter };
    const answer = await this.#http.post<BaoYueOrders>(path`/api/query/queryMyBaoYueExpertList/${pageNo}`, body);
    return withTypes(accepted(answer, '网络异常，请稍后再试'), PUSH_FIELDS);
  }

  /** What the expert has sent the user today. */
  async queryPrivatePushToday(expertMemberId: string | number): Promise<PushedMatch[]> {
    const params = { expertMemberId };
    return (await whenAccepted(this.#http.get<{ list?: PushedMatch[] }>('/api/query/queryPrivatePushToday', { params }))).list ?? [];
  }

  async showMatchPrice(): Promise<void> {
    // Taken before the wait: by the time the prices arrive the user may have left, and the popup
    // would open over another screen. The rows are kept even then.
    const isHere = this.#nav.onThisPage();
    const rows = (this.#matchPrices ??= await this.queryMatchPrice());
    if (!isHere()) return;
    // Turns the rows on their side: each price row becomes a column, with its description in the
    // upper line and its price below.
    const cells = (of: (row: MatchPriceRow) => Markup): Markup[] => rows.map(row => markup`<td>${of(row)}</td>`);
    const names = cells(({ description }) => markup`${description}`);
    const prices = cells(({ price }) => markup`<em>${price}${this.priceDesc}</em>`);
    const body = markup`<p>包月场次的单场价格根据专家级别确定</p><small>包月价格=单场价格*每天推送场次*天数</small><table><tr>${names}</tr><tr>${prices}</tr></table>`;
    await this.#alert.confirmNew(notice('单场价格表', body));
  }

  async showPushBuyAlert(): Promise<void> {
    const isHere = this.#nav.onThisPage();
    const lines = (this.#notices ??= await this.queryMatchPriceBuyInfo());
    if (!isHere()) return;
    const body = lines.map(({ info, aKey }, place) => {
      const line = markup`${place + 1}、${info}`;
      return markup`<li>${aKey ? markup`<em>${line}</em>` : line}</li>`;
    });
    // A popup that rejects is ignored here, but a failed load above still reaches the caller.
    await this.#alert.confirmNew(notice('专家包月订购须知', markup`<ul>${body}</ul>`)).catch(() => undefined);
  }
}

/**
 * Gives both popups their single button. As a constant below the class it is set once the module
 * has loaded, before a method of the service runs.
 */
const notice = (title: string, body: Markup): Markup =>
  popupMarkup({ title, body, buttons: [{ text: '我知道了', answer: 'close', main: true }], corner: true });
