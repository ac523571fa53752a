/** An order as the server signed it for a payment SDK: a text, or a record for WeChat. */
export type SignedOrder = string | Record<string, string>;

/** Stands in for a payment SDK. Orders of the stand-in servers hold the address that settles them. */
export async function paidInDevelopment(order: SignedOrder): Promise<boolean> {
  const address = typeof order === 'string' ? order : order['prepayid'];
  if (!address) throw pluginError('没有可支付的订单');
  const paid = confirm('模拟支付：确定支付吗？');
  if (paid && !(await fetch(address, { method: 'POST' })).ok) throw pluginError('订单不存在');
  return paid;
}

/** Plugins of the phone shell always fail with such a record. */
export const pluginError = (message: string, code?: string, data?: Record<string, unknown>): object => ({ message, code, data });
