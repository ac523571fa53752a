/** Stands in for a payment SDK. Orders of the stand-in servers are the address that settles them. */
export async function paidInDevelopment(order = ''): Promise<boolean> {
  const paid = confirm('模拟支付：确定支付吗？');
  if (paid) await fetch(order, { method: 'POST' });
  return paid;
}
