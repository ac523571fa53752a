import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { PayFlow, PayService, PayStatus } from '@app/wallet';

import { SpecialService } from '../catalog/special-service';
import { ModelPayment } from './model-payment';

const alert = { createModal: vi.fn(), msg: vi.fn(), loading: vi.fn(), hideLoading: vi.fn() };
const flow = { pay: vi.fn(), askAboutPending: vi.fn() };
const pay = { checkPayStatus: vi.fn() };
const goods = {
  sheet: { page: 'special1', pageType: 1, price: 88 },
  id: 9,
  failed: '购买失败!',
  payWithCoins: vi.fn(),
  order: vi.fn(),
} as const;

const buy = (): Promise<unknown> => TestBed.inject(ModelPayment).buy(goods, new AbortController().signal);

beforeEach(() => {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: alert },
      { provide: PayFlow, useValue: flow },
      { provide: PayService, useValue: pay },
      { provide: SpecialService, useValue: { queryBalance: () => Promise.resolve({ ableBalance: 100 }) } },
    ],
  });
});

describe('with coins', () => {
  beforeEach(() => alert.createModal.mockResolvedValue({ pay: 2, offerId: 3 }));

  it('is paid with the chosen coupon', async () => {
    goods.payWithCoins.mockResolvedValue(undefined);
    expect(await buy()).toBe('paid');
    expect(goods.payWithCoins).toHaveBeenCalledWith(3);
  });

  it.each([
    [{ errorCode: 'refused', errorMsg: '金币余额不足' }, [['金币余额不足']]],
    // The login popup is on its way.
    [{ errorCode: 'no_login', errorMsg: '用户未登录' }, []],
  ])('is not paid after %o', async (error, messages) => {
    goods.payWithCoins.mockRejectedValue(error);
    expect(await buy()).toBeUndefined();
    expect(alert.msg.mock.calls).toEqual(messages);
  });
});

describe('through a channel', () => {
  beforeEach(() => {
    alert.createModal.mockResolvedValue({ pay: 1, chargeWayIndex: 2 });
    goods.order.mockResolvedValue({ isSuccess: true, key: 'k', id: 5 });
  });

  it.each([
    [PayStatus.success, 'paid', []],
    [PayStatus.error, undefined, [['购买失败!']]],
    [PayStatus.cancel, undefined, []],
    [PayStatus.pending, 'again', []],
  ])('ends status %i as %s', async (status, end, messages) => {
    flow.pay.mockResolvedValue({ status });
    flow.askAboutPending.mockResolvedValue(true);
    expect(await buy()).toBe(end);
    expect(alert.msg.mock.calls).toEqual(messages);
  });

  it('tells why there is no order', async () => {
    goods.order.mockResolvedValue({ isSuccess: false, msg: '该模型已下架' });
    expect(await buy()).toBeUndefined();
    expect(alert.msg).toHaveBeenCalledWith('该模型已下架');
    expect(flow.pay).not.toHaveBeenCalled();
  });
});

it('finds nothing where no order was left', async () => {
  pay.checkPayStatus.mockRejectedValue(null);
  expect(await TestBed.inject(ModelPayment).check(9)).toBeUndefined();
  expect(flow.askAboutPending).not.toHaveBeenCalled();
});
