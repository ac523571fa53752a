/*
 * Checks how ModelPayment turns the user's choice and the outcome of a payment into 'paid',
 * 'again' or undefined, and which messages appear on the way. The payment sheet, the pay flow and
 * the balance are fakes, so each test sets the sheet's answer and the flow's result and then calls
 * the real service.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { PayFlow, PayStatus } from '@app/wallet';

import { SpecialService } from '../catalog/special-service';
import { ModelPayment } from './model-payment';

const alert = { createModal: vi.fn(), msg: vi.fn() };
const flow = { fromWallet: vi.fn(), throughChannel: vi.fn(), checkOrder: vi.fn(), askAboutPending: vi.fn() };
const goods = {
  sheet: { page: 'special1', pageType: 1, price: 88 },
  id: 9,
  name: 'model 9',
  isBought: vi.fn(),
  failed: '购买失败!',
  payWithCoins: vi.fn(),
  order: vi.fn(),
} as const;

/**
 * The signal is never aborted, so these cases run as for a user who stays on the page.
 */
const buy = (): Promise<unknown> => TestBed.inject(ModelPayment).buy(goods, new AbortController().signal);

beforeEach(() => {
  vi.clearAllMocks();
  // Runs the payment it is handed, so a rejection of payWithCoins travels through the flow into
  // the catch of buy.
  flow.fromWallet.mockImplementation((_, pay: () => Promise<unknown>) => pay());
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: alert },
      { provide: PayFlow, useValue: flow },
      { provide: SpecialService, useValue: { queryBalance: () => Promise.resolve({ ableBalance: 100 }) } },
    ],
  });
});

describe('with coins', () => {
  // `pay: 2` is the branch for coins; the channel tests below answer with 1.
  beforeEach(() => alert.createModal.mockResolvedValue({ pay: 2, offerId: 3 }));

  it('is paid with the chosen coupon', async () => {
    expect(await buy()).toBe('paid');
    expect(goods.payWithCoins).toHaveBeenCalledWith(3);
  });

  it.each([
    [{ errorCode: 'refused', errorMsg: '金币余额不足' }, [['金币余额不足']]],
    // The login popup is on its way.
    [{ errorCode: 'no_login', errorMsg: '用户未登录' }, []],
  ])('is not paid after %o', async (error, messages) => {
    // Rejects a single time, so the failure can't leak into a later test.
    goods.payWithCoins.mockRejectedValueOnce(error);
    expect(await buy()).toBeUndefined();
    expect(alert.msg.mock.calls).toEqual(messages);
  });
});

it.each([
  [PayStatus.success, 'paid', []],
  [PayStatus.error, undefined, [['购买失败!']]],
  [PayStatus.cancel, undefined, []],
  [PayStatus.pending, 'again', []],
])('through a channel ends status %i as %s', async (status, end, messages) => {
  alert.createModal.mockResolvedValue({ pay: 1, chargeWayIndex: 2 });
  flow.throughChannel.mockResolvedValue({ status });
  // The user agrees to look again, which turns the pending status into 'again'; the other statuses
  // never get to this question.
  flow.askAboutPending.mockResolvedValue(true);
  expect(await buy()).toBe(end);
  expect(alert.msg.mock.calls).toEqual(messages);
});

// An order that doesn't exist has no status, which must not be taken for a pending one.
it('finds nothing where no order was left', async () => {
  flow.checkOrder.mockResolvedValue(undefined);
  expect(await TestBed.inject(ModelPayment).check(9)).toBeUndefined();
  expect(flow.askAboutPending).not.toHaveBeenCalled();
});
