import { TestBed } from '@angular/core/testing';

import { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { ExpertPushInfo, PushPriceOption } from '@app/core/experts/push-types';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { Cashier, type Sale } from '@app/wallet';

import { PushOrdering } from './push-ordering';

it('lets the cashier know since when he is asked: news of an earlier payment may have come above the question', async () => {
  // Only Date is faked; promises and timers go on as usual.
  vi.useFakeTimers({ now: 1000, toFake: ['Date'] });
  const cashier = { find: () => Promise.resolve(false), pay: vi.fn(() => Promise.resolve()) };
  const push = {
    checkExpire: () => Promise.resolve({}),
    // 500 covers the price of 486, so the order gets past the balance check to the question.
    queryMemberGildoWallet: () => Promise.resolve({ ableBalance: 500 }),
    countExpertTodaySendSuccMatch: () => Promise.resolve({ count: 0 }),
  };
  const confirmNew = (): Promise<unknown> => {
    // The clock jumps while the question is open, as if the user had taken 8 seconds to answer.
    vi.setSystemTime(9000);
    return Promise.resolve({ type: 'submit' });
  };
  TestBed.configureTestingModule({
    providers: [
      PushOrdering,
      { provide: Cashier, useValue: cashier },
      { provide: ExpertPushService, useValue: push },
      { provide: AlertService, useValue: { confirmNew } },
      { provide: NavService, useValue: { onThisPage: () => () => true } },
    ],
  });
  const [expert, term] = [{ memberId: 1 } as ExpertPushInfo, { saleAmount: 486, rssDays: 30 } as PushPriceOption];
  await TestBed.inject(PushOrdering).requestOrder(expert, term, {} as Sale, answer => answer);
  vi.useRealTimers();
  // A time taken after the question would be 9000 here.
  expect(cashier.pay).toHaveBeenCalledWith({}, { price: 486 }, { began: 1000 });
});
