import { TestBed } from '@angular/core/testing';

import { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { PushOrderInfo, PushPriceOption } from '@app/core/experts/push-types';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import type { Markup } from '@app/core/overlays/markup';
import { type Goods, PayFlow } from '@app/wallet';

import { PushOrdering } from './push-ordering';

const EXPERT = { memberId: 12, nickName: '老<b>周', duanType: 4 };
const TERM: PushPriceOption = { id: 1, saleAmount: 100, dayMatchType: 3, rssDays: 45 };

/** Says yes to `yes` questions, and no to the next. */
function order(setting: { orderInfo?: PushOrderInfo; ableBalance?: number; yes: number; term?: PushPriceOption }) {
  const questions: string[] = [];
  const push = {
    checkExpire: vi.fn().mockResolvedValue({ orderInfo: setting.orderInfo }),
    queryMemberGildoWallet: vi.fn().mockResolvedValue({ ableBalance: setting.ableBalance ?? 100 }),
    countExpertTodaySendSuccMatch: vi.fn().mockRejectedValue('down'),
    gildoPayPush: vi.fn().mockResolvedValue({ success: true }),
  };
  const confirmNew = ({ html }: Markup): Promise<{ type: string }> => {
    questions.push(html);
    return questions.length <= setting.yes ? Promise.resolve({ type: 'submit' }) : Promise.reject(new Error('closed'));
  };
  const nav = { push: vi.fn(), onThisPage: () => () => true };
  TestBed.configureTestingModule({
    providers: [
      PushOrdering,
      { provide: ExpertPushService, useValue: push },
      { provide: AlertService, useValue: { confirmNew, msg: vi.fn() } },
      { provide: NavService, useValue: nav },
      { provide: PayFlow, useValue: { fromWallet: (_: Goods, pay: () => Promise<object>) => pay() } },
    ],
  });
  const isPaid = TestBed.inject(PushOrdering).requestOrder(EXPERT, setting.term ?? TERM, 2, answer => answer);
  return { isPaid, push, nav, questions };
}

it('pays with a balance that just suffices, after naming expert, term and start', async () => {
  const { isPaid, push, questions } = order({ yes: 1 });
  expect(await isPaid).toBe(true);
  expect(push.gildoPayPush).toHaveBeenCalledWith({ expertId: 12, buyMatchType: 2, duanWei: 4, dayMatchType: 3, rssDays: 45 });
  for (const text of ['老&lt;b&gt;周', '订购月数：1个月', '自今日起计算']) expect(questions[0]).toContain(text);
});

it('pays nothing unless told to', async () => {
  const { isPaid, push } = order({ yes: 0 });
  expect(await isPaid).toBe(false);
  expect(push.gildoPayPush).not.toHaveBeenCalled();
});

it('leads to the top-up when a coin is missing', async () => {
  const { isPaid, push, nav } = order({ ableBalance: 99, yes: 1 });
  expect(await isPaid).toBe(false);
  expect(nav.push).toHaveBeenCalledWith('ChargePage');
  expect(push.gildoPayPush).not.toHaveBeenCalled();
});

it('lets one order follow those in force, but no third', async () => {
  const again = order({ orderInfo: { buyCount: 1, canReBuy: true, predictEndTime: Date.now() }, yes: 2 });
  expect(await again.isPaid).toBe(true);
  expect(again.questions[1]).not.toContain('起计算');
  TestBed.resetTestingModule();
  const third = order({ orderInfo: { buyCount: 2, predictEndTime: Date.now() }, yes: 0 });
  expect(await third.isPaid).toBe(false);
  expect(third.push.queryMemberGildoWallet).not.toHaveBeenCalled();
});
