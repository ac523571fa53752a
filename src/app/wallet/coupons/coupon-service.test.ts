/*
 * Checks how coupons, packages and discount cards turn into a price, which coupons are kept and in
 * what order, and when the popup for new ones appears. HTTP answers come from a table by path and
 * the alert is a mock, while the service's own logic runs for real. Each test starts with open,
 * which fills the table, logs in and loads the coupons.
 */
import { TestBed } from '@angular/core/testing';

import { AppConfig } from '@app/core/config/app-config';
import { DAY } from '@app/core/dates/spans';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';

import { CouponService } from './coupon-service';
import type { CouponInfo } from './coupon-types';

const answers: Record<string, unknown> = {};
/**
 * Reads the table at the time of the call, so a test can swap an entry and have the next refresh
 * see it.
 */
const get = vi.fn((path: string) => Promise.resolve(answers[path]));
const show = vi.fn();

/**
 * By default valid since yesterday and for nine more days, so it is usable and outside the three
 * days that count as ending soon.
 */
const coupon = (fields: Partial<CouponInfo>): CouponInfo => ({
  id: 1,
  couponType: 2,
  validStartTime: Date.now() - DAY,
  validEndTime: Date.now() + 9 * DAY,
  ...fields,
});

async function open(coupons: CouponInfo[], counts: object = {}): Promise<CouponService> {
  Object.assign(answers, {
    '/api/query/coupon/list': { success: true, list: coupons },
    '/api/setMeal/new/count': counts,
    '/api/consume/low': { isLow: true },
  });
  // The answer 'close' makes the service note the time of the popup without opening the list of
  // coupons.
  show.mockReset().mockResolvedValue({ type: 'close' });
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { get } },
      { provide: AlertService, useValue: { show } },
    ],
  });
  TestBed.inject(AppConfig).setPlatform('android');
  // Must come before the service is used: its constructor asks for the low-spender rating when a
  // login is already there, and refreshCouponList rejects without one.
  TestBed.inject(LoginCache).loginSuccessAfter('token');
  const service = TestBed.inject(CouponService);
  await service.refreshCouponList();
  return service;
}

describe('the price after coupons', () => {
  const off3 = coupon({ worth: 3 });
  const free = coupon({ couponType: 1, useCondition: 18 });
  const card = { discountCardNum: 1, discountCardWorth: 8 };
  // For an all-free coupon useCondition is a ceiling, so 18 covers a price of 18 but not 20; for
  // an amount-off coupon it is a floor, so 20 rules out 19. A card worth 8 leaves eight tenths:
  // 41.8 * 8 / 10 = 33.44.
  it.each([
    ['more taken off than it costs', 10, [coupon({ worth: 12 })], {}, { priceType: 3, price: 0 }],
    ['a discount card before an amount-off coupon', 10, [off3], card, { priceType: 4, price: 8 }],
    ['a card price in cents', 41.8, [], card, { priceType: 4, price: 33.44 }],
    ['an all-free coupon before a card', 18, [free, off3], card, { priceType: 2, price: 0 }],
    ['too dear for the all-free coupon', 20, [free], {}, { priceType: 0, price: 20 }],
    ['too cheap for the amount-off coupon', 19, [coupon({ worth: 5, useCondition: 20 })], {}, { priceType: 0, price: 19 }],
    ['a coupon of another expert', 10, [coupon({ worth: 3, onlyExpertId: 5 })], {}, { priceType: 0, price: 10 }],
    ['an expert package', 10, [free], { jcResult: { sum: 2 } }, { priceType: 1, price: 0 }],
  ])('%s', async (_, price, coupons, counts, expected) => {
    const service = await open(coupons, counts);
    // Expert 4 of level 4 with sell type 1: the level and type let a football package count, and
    // the id rules out the coupon limited to expert 5.
    expect(service.getPriceAfterUseCoupon(4, price, 4, 1)).toEqual(expected);
  });

  it('stays as it is for users who spend enough', async () => {
    const service = await open([free]);
    service.isLowConsume = false;
    expect(service.getPriceAfterUseCoupon(4, 10, 4, 1)).toEqual({ priceType: 0, price: 10 });
  });
});

it('keeps what works here and now, the one that ends first of the best kind in front', async () => {
  const service = await open([
    coupon({ id: 1, validEndTime: Date.now() + 1000 }),
    coupon({ id: 2, couponType: 1, validEndTime: Date.now() + 7 * DAY }),
    coupon({ id: 3, couponType: 1, validEndTime: Date.now() + DAY }),
    coupon({ id: 4, onlyClientTypeArr: ['ios'], validEndTime: Date.now() + DAY }),
    coupon({ id: 5, validStartTime: Date.now() + DAY }),
  ]);
  expect(service.couponList.map(({ id }) => id)).toEqual([3, 2, 1]);
  // Counted over the whole list before unusable coupons are dropped: 1, 3 and also 4, which is for
  // another platform.
  expect(service.expiredCouponCount).toBe(3);
});

it('tells of new coupons once, and of none to a user it sees for the first time', async () => {
  const service = await open([coupon({ originType: 1, createTime: Date.now() - DAY })]);
  await expect(service.showNewCouponConfirm()).rejects.toBeUndefined();

  const createTime = Date.now() + 1000;
  answers['/api/query/coupon/list'] = {
    success: true,
    list: [coupon({ originType: 1, createTime }), coupon({ originType: 1, createTime }), coupon({ originType: 3, createTime })],
  };
  // Moves the clock past createTime, so the time noted when the popup closes is later than the
  // coupons and they stop being new.
  vi.setSystemTime(Date.now() + 2000);
  await service.showNewCouponConfirm();
  expect(show.mock.lastCall![0]).toMatchObject({ html: expect.stringContaining('<b>2</b>张优惠券') as string });
  expect(service.newMarkCount).toBe(2);

  // The popup's answer is handled after showNewCouponConfirm has resolved, so the call is repeated
  // until the noted time takes effect.
  await vi.waitFor(() => expect(service.showNewCouponConfirm()).rejects.toBeUndefined());
});
