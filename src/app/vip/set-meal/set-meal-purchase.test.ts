import { TestBed } from '@angular/core/testing';

import { AppConfig } from '@app/core/config/app-config';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import type { Markup } from '@app/core/overlays/markup';
import { type CoinPayRequest, type Goods, PayFlow, PayService } from '@app/wallet';

import { VipService } from '../vip-service';
import { getExpireTime, SetMealPurchase } from './set-meal-purchase';
import { SetMealService } from './set-meal-service';

const service = { getSetMealCount: vi.fn(), paySetMeal: vi.fn(), preDualSetMealPay: vi.fn() };
const alert = { msg: vi.fn(), show: vi.fn<(content: Markup) => Promise<unknown>>(), createModal: vi.fn() };
const queryPayConfig = vi.fn();
const getVipWealConfig = vi.fn();
const MEAL = { id: 5, name: '10次', lookCount: 10, totalAmount: 180, discountAmount: 100, buyNum: 1, expireDays: 30 };
const told = () => alert.show.mock.calls.map(([content]) => content.html).join();
const panel = () => (alert.createModal.mock.calls.at(-1)?.[1] as { request: CoinPayRequest } | undefined)?.request;

beforeEach(() => {
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [
      SetMealPurchase,
      { provide: SetMealService, useValue: service },
      { provide: AlertService, useValue: alert },
      { provide: PayService, useValue: { queryPayConfig } },
      { provide: PayFlow, useValue: { fromWallet: (_: Goods, pay: () => Promise<object>) => pay() } },
      { provide: VipService, useValue: { getVipWealConfig } },
      { provide: NavService, useValue: { push: vi.fn(), onThisPage: () => () => true } },
      { provide: LoginCache, useValue: { checkAndToLogin: () => false } },
      { provide: AppConfig, useValue: { showVip: true } },
    ],
  });
});

it('tells of a shortage before the panel when no channel could help', async () => {
  const purchase = TestBed.inject(SetMealPurchase);
  service.getSetMealCount.mockResolvedValue({ isSuccess: true, balance: 99 });
  queryPayConfig.mockResolvedValue({ isSuccess: true, list: [] });
  await purchase.getSetMeal(MEAL, 1);
  expect(told()).toContain('您账户余额：99金币');
  expect(panel()).toBeUndefined();

  queryPayConfig.mockResolvedValue({ isSuccess: true, list: [{}] });
  await purchase.getSetMeal(MEAL, 1);
  expect(panel()).toMatchObject({ price: 100, ableBalance: 99 });
});

it('asks first when views of this scope are left, and closes the panel after the purchase', async () => {
  const purchase = TestBed.inject(SetMealPurchase);
  service.getSetMealCount.mockResolvedValue({ isSuccess: true, balance: 100, sfcResult: { sum: 4 } });
  alert.show.mockResolvedValueOnce({ type: 'close' });
  await purchase.getSetMeal(MEAL, 2);
  expect([told(), panel()]).toEqual([expect.stringContaining('还可查看4次'), undefined]);
  await purchase.getSetMeal(MEAL, 1);

  const close = vi.fn();
  service.paySetMeal.mockResolvedValueOnce({ isSuccess: false, msg: '系统繁忙' });
  await panel()?.pay?.({ pay: 2 }, close);
  expect([alert.msg.mock.calls, close.mock.calls]).toEqual([[['系统繁忙']], []]);
  service.paySetMeal.mockResolvedValueOnce({ isSuccess: true });
  await panel()?.pay?.({ pay: 2 }, close);
  expect(close).toHaveBeenCalledOnce();
  expect(told()).toContain('恭喜您订购专家套餐成功');
});

it('tells of the membership once, before the first small package', async () => {
  const purchase = TestBed.inject(SetMealPurchase);
  service.getSetMealCount.mockResolvedValue({ isSuccess: true, balance: 100 });
  getVipWealConfig.mockResolvedValue({ isSuccess: true });
  const small = { ...MEAL, lookCount: 3 };
  await purchase.getSetMeal(small, 1);
  expect([service.getSetMealCount.mock.calls.length, alert.createModal.mock.calls.length]).toEqual([0, 1]);
  await purchase.getSetMeal(small, 1);
  expect(panel()).toMatchObject({ price: 100 });
});

it.each([
  [30, '30天'],
  [45, '1个月'],
  [90, '3个月'],
])('words %i days as %s', (expireDays, text) => expect(getExpireTime({ expireDays })).toBe(text));
