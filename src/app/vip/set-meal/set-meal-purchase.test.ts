/*
 * Runs taps on a package against faked collaborators and checks where they end: in a sale, an
 * offer of coins, a question or nothing. The fakes are shared by the tests and get their answers
 * inside each test, in the order in which `getSetMeal` asks for them. What counts is which of
 * `offerCoins`, `sell`, `ask` and `createModal` was reached. The last two tests leave the purchase
 * aside and check the wording of a duration and the number conversion of the real
 * `SetMealService`.
 */
import { TestBed } from '@angular/core/testing';

import { AppConfig } from '@app/core/config/app-config';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Cashier, PayService } from '@app/wallet';

import { VipService } from '../vip-service';
import { getExpireTime, SetMealPurchase } from './set-meal-purchase';
import { SetMealService } from './set-meal-service';

const service = { getSetMealCount: vi.fn() };
const cashier = { sell: vi.fn(), offerCoins: vi.fn(), find: vi.fn(), watch: vi.fn() };
/**
 * `opened` is a plain number that no reset touches. A value left by an earlier test does no harm,
 * since a tap compares it with what it read at its own start.
 */
const alert = { opened: 0, msg: vi.fn(), ask: vi.fn<(text: string) => Promise<boolean>>(), createModal: vi.fn() };
const queryPayConfig = vi.fn();
const getVipWealConfig = vi.fn();
/**
 * Ten views keep this package clear of the membership reminder, which waits for exactly 3. The
 * price to reach is 100, the discounted amount, not 180.
 */
const MEAL = { id: 5, name: '10次', lookCount: 10, totalAmount: 180, discountAmount: 100, buyNum: 1, expireDays: 30 };
const told = () => alert.ask.mock.calls.join();

// After the reset `cashier.find` answers undefined, so a tap goes on as if no earlier purchase had
// turned up. The page counts as current and the user as logged in unless a test says otherwise. A
// new `SetMealPurchase` per test also brings back its first tap.
beforeEach(() => {
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [
      SetMealPurchase,
      { provide: SetMealService, useValue: service },
      { provide: AlertService, useValue: alert },
      { provide: PayService, useValue: { queryPayConfig } },
      { provide: Cashier, useValue: cashier },
      { provide: UserCenterService, useValue: {} },
      { provide: VipService, useValue: { getVipWealConfig } },
      { provide: NavService, useValue: { push: vi.fn(), onThisPage: () => () => true } },
      { provide: LoginCache, useValue: { checkAndToLogin: () => false } },
      { provide: AppConfig, useValue: { showVip: true } },
    ],
  });
});

it('tells of a shortage before the panel when no channel could help', async () => {
  const purchase = TestBed.inject(SetMealPurchase);
  // One coin short of 100, so the payment channels are asked for. An empty list means that nothing
  // could fill the gap.
  service.getSetMealCount.mockResolvedValue({ isSuccess: true, balance: 99 });
  queryPayConfig.mockResolvedValue({ isSuccess: true, list: [] });
  await purchase.getSetMeal(MEAL, 1, vi.fn());
  expect(cashier.offerCoins).toHaveBeenCalledWith(expect.objectContaining({ sold: 'setMeal' }), 100, 99);
  expect(cashier.sell).not.toHaveBeenCalled();

  // A single channel is enough, whatever it holds: the same 99 coins now lead to the sale.
  queryPayConfig.mockResolvedValue({ isSuccess: true, list: [{}] });
  await purchase.getSetMeal(MEAL, 1, vi.fn());
  expect(cashier.sell).toHaveBeenCalledWith(expect.objectContaining({ price: 100 }), expect.anything());
});

it('asks first when views of this scope are left', async () => {
  const purchase = TestBed.inject(SetMealPurchase);
  // 100 coins meet the price exactly, so no channel is queried. Scope 2 reads `sfcResult`; the
  // same sum under `jcResult` would raise no question.
  service.getSetMealCount.mockResolvedValue({ isSuccess: true, balance: 100, sfcResult: { sum: 4 } });
  alert.ask.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await purchase.getSetMeal(MEAL, 2, vi.fn());
  expect([told(), cashier.sell.mock.calls.length]).toEqual([expect.stringContaining('还可查看4次'), 0]);
  await purchase.getSetMeal(MEAL, 2, vi.fn());
  expect(cashier.sell).toHaveBeenCalledOnce();
});

it('sells no second one to who was not told of the first', async () => {
  service.getSetMealCount.mockResolvedValue({ isSuccess: true, balance: 100, jcResult: { sum: 12 } });
  alert.ask.mockResolvedValue(true);
  // The first tap ends at `find`, before the count is even requested.
  cashier.find.mockResolvedValueOnce(true);
  await TestBed.inject(SetMealPurchase).getSetMeal(MEAL, 1, vi.fn());
  expect(cashier.sell).not.toHaveBeenCalled();
  // The page tells of it while the tap still asks.
  service.getSetMealCount.mockImplementationOnce(() => {
    // Raising `opened` while the count is on its way stands for a dialog that appeared meanwhile.
    // The tap then stops before its own question, which is why `ask` stays at 0 although 12 views
    // are left.
    alert.opened++;
    return Promise.resolve({ isSuccess: true, balance: 100, jcResult: { sum: 12 } });
  });
  await TestBed.inject(SetMealPurchase).getSetMeal(MEAL, 1, vi.fn());
  expect([alert.ask.mock.calls.length, cashier.sell.mock.calls.length]).toEqual([0, 0]);
});

it('tells of the membership once, before the first small package', async () => {
  const purchase = TestBed.inject(SetMealPurchase);
  service.getSetMealCount.mockResolvedValue({ isSuccess: true, balance: 100 });
  getVipWealConfig.mockResolvedValue({ isSuccess: true });
  const small = { ...MEAL, lookCount: 3 };
  await purchase.getSetMeal(small, 1, vi.fn());
  // The first tap shows the reminder and ends without asking for the count. The modal answers
  // undefined here, so no page is opened, and the second tap goes through to the sale.
  expect([service.getSetMealCount.mock.calls.length, alert.createModal.mock.calls.length]).toEqual([0, 1]);
  await purchase.getSetMeal(small, 1, vi.fn());
  expect(cashier.sell).toHaveBeenCalledOnce();
});

// 30 is the last value told in days. Above it months are rounded down: 45 / 30 = 1.5 becomes 1.
it.each([
  [30, '30天'],
  [45, '1个月'],
  [90, '3个月'],
])('words %i days as %s', (expireDays, text) => expect(getExpireTime({ expireDays })).toBe(text));

it('sells a package at a price that a server writes as text', async () => {
  const get = (): Promise<object> => Promise.resolve({ data: [{ ...MEAL, lookCount: '3', discountAmount: '28', pkgExpertType: '2' }] });
  // Drops the providers of `beforeEach`, whose fake would otherwise stand in for the service under
  // test. Only the HTTP layer is faked here.
  TestBed.resetTestingModule().configureTestingModule({ providers: [{ provide: AppHttp, useValue: { get } }] });
  const meal = { ...MEAL, lookCount: 3, discountAmount: 28, pkgExpertType: 2 };
  expect(await TestBed.inject(SetMealService).getSetMealList(1, 1)).toEqual({ data: [meal] });
});
