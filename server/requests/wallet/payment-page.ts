import type { Order } from '../../world/wallet.ts';

/** The page of a payment channel: pays or gives up, then leads back to the app. */
export const paymentPage = ({ title, yuan, paid }: Order): string => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>收银台</title>
<style>
  body { max-width: 320px; margin: 15vh auto; font: 16px sans-serif; text-align: center; }
  b { display: block; margin: 8px 0 32px; font-size: 36px; }
  button { width: 100%; height: 48px; margin-bottom: 12px; border: 0; border-radius: 12px; font: inherit; }
  #pay { background: #26348c; color: #fff; }
</style>
<p>${title}</p>
<b>￥${yuan.toFixed(2)}</b>
${paid ? '<p>该订单已支付</p>' : '<button id="pay">确认支付</button>'}
<button id="back">返回</button>
<script>
  // In a window of its own there is nothing to go back to.
  const back = () => (history.length > 1 ? history.back() : close());
  document.getElementById('back').onclick = back;
  const pay = document.getElementById('pay');
  if (pay) pay.onclick = async () => {
    pay.disabled = true;
    await fetch('', { method: 'POST' });
    back();
  };
</script>
</html>`;
