import { TestBed } from '@angular/core/testing';

import { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { PushOrderInfo, PushPriceOption } from '@app/core/experts/push-types';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import type { Markup } from '@app/core/overlays/markup';
import { Cashier, type Sale } from '@app/wallet';

import { PushOrdering } from './push-ordering';

const EXPERT = { memberId: 12, nickName: '老<b>周', duanType: 4 };
const TERM: PushPriceOption = { id: 1, saleAmount: 100, dayMatchType: 3, rssDays: 45 };

const SALE = { name: 'pushes', sold: 'push' } as Sale;

/** Says yes to `yes` questions, and no to the next. */
function order(setting: { orderInfo?: PushOrderInfo; ableBalance?: number; yes: number; term?: PushPriceOption; isFound?: boolean }) {
  const questions: string[] = [];
  const push = {
    checkExpire: vi.fn().mockResolvedValue({ orderInfo: setting.orderInfo }),
    queryMemberGildoWallet: vi.fn().mockResolvedValue({ ableBalance: setting.ableBalance ?? 100 }),
    countExpertTodaySendSuccMatch: vi.fn().mockRejectedValue('down'),
  };
  const confirmNew = ({ html }: Markup): Promise<{ type: string }> => {
    questions.push(html);
    return questions.length <= setting.yes ? Promise.resolve({ type: 'submit' }) : Promise.reject(new Error('closed'));
  };
  const cashier = { pay: vi.fn().mockResolvedValue(undefined), find: vi.fn().mockResolvedValue(!!setting.isFound) };
  const nav = { push: vi.fn(), onThisPage: () => () => true };
  TestBed.configureTestingModule({
    providers: [
      PushOrdering,
      { provide: ExpertPushService, useValue: push },
      { provide: AlertService, useValue: { confirmNew, msg: vi.fn() } },
      { provide: NavService, useValue: nav },
      { provide: Cashier, useValue: cashier },
    ],
  });
  const ordered = TestBed.inject(PushOrdering).requestOrder(EXPERT, setting.term ?? TERM, SALE, answer => answer);
  return { ordered, push, pay: cashier.pay, nav, questions };
}

it('pays with a balance that just suffices, after naming expert, term and start', async () => {
  const { ordered, pay, questions } = order({ yes: 1 });
  await ordered;
  expect(pay).toHaveBeenCalledWith(SALE, { price: 100 });
  for (const text of ['老&lt;b&gt;周', '订购月数：1个月', '自今日起计算']) expect(questions[0]).toContain(text);
});

it('pays nothing unless told to', async () => {
  const { ordered, pay } = order({ yes: 0 });
  await ordered;
  expect(pay).not.toHaveBeenCalled();
});

it('leads to the top-up when a coin is missing', async () => {
  const { ordered, pay, nav } = order({ ableBalance: 99, yes: 1 });
  await ordered;
  expect(nav.push).toHaveBeenCalledWith('ChargePage');
  expect(pay).not.toHaveBeenCalled();
});

it('lets one order follow those in force, but no third', async () => {
  const again = order({ orderInfo: { buyCount: 1, canReBuy: true, predictEndTime: Date.now() }, yes: 2 });
  await again.ordered;
  expect(again.pay).toHaveBeenCalledOnce();
  expect(again.questions[1]).not.toContain('起计算');
  TestBed.resetTestingModule();
  const third = order({ orderInfo: { buyCount: 2, predictEndTime: Date.now() }, yes: 0 });
  await third.ordered;
  expect(third.push.queryMemberGildoWallet).not.toHaveBeenCalled();
});

it('offers no second order to who learns that the first one has arrived', async () => {
  const { ordered, questions } = order({ orderInfo: { buyCount: 1, canReBuy: true, predictEndTime: Date.now() }, yes: 2, isFound: true });
  await ordered;
  expect(questions).toEqual([]);
});
