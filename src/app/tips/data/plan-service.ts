import { inject, Injectable, signal } from '@angular/core';

import { accepted, type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';
import { markup } from '@app/core/overlays/markup';
import { RootService } from '@app/core/root/root-service';
import type { Id } from '@app/core/sports/sport';
import { ContentPayments, type DirectPayOrder, type OrderAnswer } from '@app/wallet';

import type { LeagueName, PlanInfo, PlanLooker, PlanNote, PlanPage } from './plan-info';
import { asPlan } from './plan-types';

/** What the tip hall asks for. */
export interface PlanFilter {
  /** "all", "4071&4076" for single matches, "GG_2_1" for two, or one play's code. */
  playType: string;
  /** 0 not started, 1 in play, 2 finished. */
  status: number;
  sortType: number;
  /** 1 football, 2 basketball. */
  raceType: number;
  /** None: all. */
  leagueId: string[];
  /** 1 all, 2 paid, 3 free. */
  amountMode: number;
  /** 0 all, 1 ordinary ones, 2 those sold before the pick is published. */
  publishType: number;
  /** Only tips whose price comes back when they miss. */
  notWinRefund: boolean;
  /** Only tips that their experts play themselves. */
  ownBuyAmount: boolean;
}

/** Paying by coins: a refusal comes with the coins there are. */
export interface PlanPayAnswer extends ApiAnswer {
  model?: { ableBalance?: number };
  ableBalance?: number;
}

/** Every request about tips. */
@Injectable({ providedIn: 'root' })
export class PlanService {
  readonly #http = inject(AppHttp);
  readonly #payments = inject(ContentPayments);
  readonly #root = inject(RootService);
  readonly #opened = signal<ReadonlySet<string>>(new Set());
  readonly #replies = signal<ReadonlyMap<string, string>>(new Map());

  planList(filter: PlanFilter, page: number): Promise<PlanPage> {
    return whenAccepted(this.#http.post(path`/api/plan/list/${page}`, filter));
  }

  /** The laboratory's tips. */
  testPlanList(filter: object, page: number): Promise<PlanPage> {
    return whenAccepted(this.#http.post(path`/api/labPlan/list/${page}`, filter));
  }

  /** What the user has opened. */
  myLookPlanList(filter: { searchIndex?: number; dateIndex?: number; raceTypeId?: number }, page: number): Promise<PlanPage> {
    return whenAccepted(this.#http.post(path`/api/plan/queryMyLookedPlan/${page}`, filter));
  }

  async planDetail(planNo: Id): Promise<PlanInfo> {
    const plan = asPlan(await whenAccepted<PlanInfo>(this.#http.get(path`/api/plan/look/${planNo}`)));
    if (plan.isLooked) this.#opened.update(opened => new Set(opened).add(this.#mark(plan)));
    return plan;
  }

  /** Also when the user opened it after its row was loaded. */
  isOpened(plan: PlanInfo): boolean {
    return !!plan.isLooked || this.#opened().has(this.#mark(plan));
  }

  #mark({ planNo }: PlanInfo): string {
    return `${planNo} of ${this.#root.userInfo?.id}`;
  }

  queryPlanNote(planNo: Id, page: number): Promise<{ noteList?: PlanNote[]; page?: PlanPage }> {
    return whenAccepted(this.#http.get(path`/api/plan/note/${planNo}/${page}`));
  }

  createPlanNote(planNo: Id, content: string, expertMemberId: Id): Promise<ApiAnswer> {
    return this.#http.post('/api/plan/note/create', { expertMemberId, content, planNo });
  }

  async replyPlanNote(noteId: Id, content: string): Promise<ApiAnswer> {
    const answer = accepted(await this.#http.post<ApiAnswer>('/api/plan/note/reply', { content, noteId }));
    this.#replies.update(replies => new Map(replies).set(String(noteId), markup`${content}`.html));
    return answer;
  }

  /** The expert's answer, also when he gave it after the note was loaded. Markup. */
  replyOf({ id, replyMessage }: PlanNote): string | undefined {
    return replyMessage || this.#replies().get(String(id));
  }

  /** Football leagues that have tips. */
  queryMatchName(playType = 'all'): Promise<LeagueName[]> {
    return whenAccepted(this.#http.post('/api/tjRace/matchNameListNew', { playType }));
  }

  /** Basketball leagues that have tips. */
  queryLcMatchName(playType = 'all'): Promise<LeagueName[]> {
    return whenAccepted(this.#http.post('/api/lcRace/matchNameListNew', { playType }));
  }

  pagePlanLooker(planId: Id, page: number): Promise<PlanPage<PlanLooker>> {
    return whenAccepted(this.#http.get(path`/api/plan/pagePlanLooker/${planId}/${page}`));
  }

  /** Buys with coins. */
  payPlan(planNo: Id): Promise<PlanPayAnswer> {
    return this.#http.get(path`/api/plan/pay/${planNo}`);
  }

  /** Buys with a coupon or the discount card. */
  payPlanWithCoupon(planNo: Id, feeId: Id): Promise<ApiAnswer> {
    return this.#http.get('/api/uc/plan/offer/pay', { params: { planNo, feeId } });
  }

  /** Opens a tip that was shared. */
  payShareFreePlan(planNo: Id): Promise<ApiAnswer> {
    return this.#http.get(path`/api/plan/payShareFree/${planNo}`);
  }

  /** Makes an order; `Cashier` pays it. */
  derectPay(order: DirectPayOrder): Promise<OrderAnswer> {
    return this.#payments.derectPay(order);
  }

  /** 2 once the order is paid. */
  payStatus(playType: number, planNo: Id): Promise<number | string> {
    return this.#payments.payStatus(playType, planNo);
  }
}
