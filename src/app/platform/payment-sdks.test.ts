/*
 * Checks that both payment services unwrap a rejected plugin call into the bare text or record
 * their callers get.
 */
import { LianLianService } from './payment-sdks';
import { ShellPlugin } from './shell-plugin';
import { WechatSdk } from './wechat-sdk';

it('hands on why a payment was not made, which the bridge wraps into an error', async () => {
  // Serves one call only, so each refusal is set right before the payment it meets.
  const refuse = (message: string, code?: string): unknown =>
    vi.spyOn(ShellPlugin.prototype, 'call').mockRejectedValueOnce(Object.assign(new Error(message), { code }));
  refuse('用户点击取消并返回');
  await expect(new WechatSdk().sendPaymentRequest({})).rejects.toBe('用户点击取消并返回');
  refuse('余额不足', '1006');
  await expect(new LianLianService().pay('order')).rejects.toEqual({ msg: '余额不足', code: '1006' });
});
