/*
 * Runs `PayService` against mocked HTTP, browser, Alipay, LianLian and WeChat services, with its
 * storages left as they are. A table sends SDK answers through `directPay` and compares the status
 * and message that come out. The web payment test follows an order id from `directPay`, which
 * keeps it under a suffix, to `checkPayStatus`, which reads it and drops it once paid. The mocks
 * are shared by all tests, so they are reset and the service injected anew before each one.
 */
import { TestBed } from '@angular/core/testing';

import { BrowserService } from '@app/core/browser/browser-service';
import { AppHttp } from '@app/core/http/app-http';
import { WechatService } from '@app/core/sharing/wechat-service';
import { pluginError } from '@app/platform/development-payment';
import { AlipayService, LianLianService } from '@app/platform/payment-sdks';

import { PayService } from './pay-service';
import { PayStatus } from './payment-types';

const get = vi.fn();
const openUrl = vi.fn();
const alipay = { pay: vi.fn() };
const lianLian = { pay: vi.fn() };
const wechat = { isInstalled: vi.fn(), sendPaymentRequest: vi.fn() };
let pay: PayService;

beforeEach(() => {
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { get } },
      { provide: BrowserService, useValue: { openUrl } },
      { provide: AlipayService, useValue: alipay },
      { provide: LianLianService, useValue: lianLian },
      { provide: WechatService, useValue: wechat },
    ],
  });
  pay = TestBed.inject(PayService);
  // Has to come after the reset, which would wipe it. The WeChat rows thus start from an installed
  // app, and only the "not installed" row overrides it.
  wechat.isInstalled.mockResolvedValue(true);
});

const { success, error, cancel, noSupport, timeOut } = PayStatus;

// The third column holds functions because the table is built before `beforeEach` resets the
// mocks: an answer set right here would be gone. The codes come as text and as numbers, since
// `directPay` compares them through `Number`: '8000' counts as paid just as 9000 does.
it.each([
  ['Alipay', 1, () => alipay.pay.mockResolvedValue({ resultStatus: '8000' }), success, ''],
  ['Alipay, given up', 1, () => alipay.pay.mockResolvedValue({ resultStatus: 6001 }), cancel, '您已取消支付'],
  ['Alipay, refused', 1, () => alipay.pay.mockResolvedValue({ resultStatus: 4000 }), error, '支付失败'],
  ['Alipay, not known yet', 1, () => alipay.pay.mockResolvedValue({ resultStatus: '6004' }), timeOut, '支付失败'],
  [
    'Alipay, given up with an error',
    1,
    () => alipay.pay.mockRejectedValue(pluginError('', undefined, { resultStatus: 6001 })),
    cancel,
    '您已取消支付',
  ],
  ['Alipay, no SDK', 1, () => alipay.pay.mockRejectedValue({ msg: 'none here' }), error, 'none here'],
  ['WeChat', 4, () => wechat.sendPaymentRequest.mockResolvedValue(undefined), success, ''],
  ['WeChat, given up', 4, () => wechat.sendPaymentRequest.mockRejectedValue(pluginError('用户点击取消并返回')), cancel, '您已取消支付'],
  ['WeChat, failed', 4, () => wechat.sendPaymentRequest.mockRejectedValue({ code: 7 }), error, '{"code":7}'],
  ['WeChat, not installed', 4, () => wechat.isInstalled.mockResolvedValue(false), error, '请先安装微信后充值'],
  ['a bank card', 5, () => lianLian.pay.mockResolvedValue(undefined), success, ''],
  ['a card that fails', 5, () => lianLian.pay.mockRejectedValue(pluginError('银行系统维护', '9999')), error, '银行系统维护'],
  ['a card that is refused', 5, () => lianLian.pay.mockRejectedValue(pluginError('', '1503')), noSupport, '暂不支持该银行卡支付'],
])('settles as the channel says: %s', async (_, way, answer, status, msg) => {
  answer();
  // Turns a rejection into a value, so paid and unpaid rows share one comparison. No order id is
  // passed, so nothing is stored.
  const settled = await pay.directPay(way, 'order').catch((reason: unknown) => reason);
  expect(settled).toEqual({ status, msg });
});

describe('a web payment', () => {
  it('opens its page after the caller has heard of it, and is known as paid once the server says so', async () => {
    vi.useFakeTimers();
    const order = pay.directPay(57, 'https://pay.test/1', 31, 7);
    await expect(order).rejects.toMatchObject({ status: PayStatus.redirect });
    // `directPay` opens the page from a `setTimeout`, which the fake clock holds back until
    // `runAllTimers`.
    expect(openUrl).not.toHaveBeenCalled();
    vi.runAllTimers();
    expect(openUrl).toHaveBeenCalledWith('https://pay.test/1');

    // Without a suffix the storage key is another one than for 7, so no order is found.
    await expect(pay.checkPayStatus()).rejects.toBeNull();
    // 1 leaves the order pending and stored; '2' is paid as text too and removes it. The third
    // check therefore rejects with null without asking the server.
    get.mockResolvedValueOnce(1).mockResolvedValueOnce('2');
    await expect(pay.checkPayStatus(7)).rejects.toMatchObject({ status: PayStatus.pending });
    await expect(pay.checkPayStatus(7)).resolves.toMatchObject({ status: success });
    await expect(pay.checkPayStatus(7)).rejects.toBeNull();
    expect(get).toHaveBeenCalledWith('/api/check/pay/status', { params: { id: '31' } });
  });
});

it('offers a channel under the number that is remembered, also where a server writes it as text', async () => {
  get.mockResolvedValue({ isSuccess: true, list: [{ payPlatform: '2', memberChargeWayGroup: { chargeWayIndex: '4' } }] });
  const { list } = await pay.queryPayConfig('tj');
  expect(list).toEqual([{ payPlatform: 2, memberChargeWayGroup: { chargeWayIndex: 4 } }]);
});
