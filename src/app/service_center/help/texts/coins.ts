/*
 * Holds the questions and answers about coins, some of them shared with other help texts. Each
 * line break inside an answer starts a new line on the page, so continued lines stand without
 * indentation.
 */
import type { HelpText } from '../question';
import { buyCoins, noPayout, paymentWays } from './shared-answers';

export const help: HelpText = {
  title: '金币',
  questions: [
    {
      title: '什么是金币？',
      answer: `金币是本站的虚拟币，可用于购买专家解读、推荐、会员、数据模型、专家套餐和专家包月。`,
    },
    { title: '金币的价值是多少？', answer: `1金币等于1元人民币。` },
    { title: '如何充值金币？', answer: buyCoins },
    { title: '充值金币支持哪些支付方式？', answer: paymentWays },
    { title: '可以用手机话费充值金币吗？', answer: `不可以，目前不支持用手机话费充值金币。` },
    { title: '充值金币收取手续费吗？', answer: `不收取。您支付多少元，就得到多少金币。` },
    {
      title: '充值后金币没有到账怎么办？',
      answer: `金币到账可能有延迟，请等待约10分钟，再打开“我的”页面的“金币明细”查看。
如果银行已扣款而金币一直没有到账，款项将由银行和支付机构退回您的支付账户，一般在7个工作日内完成。
如有疑问，请联系客服：{tel}`,
    },
    {
      title: '在哪里查看金币余额和明细？',
      answer: `登录后打开“我的”页面，点击“金币明细”即可查看。`,
    },
    { title: '金币可以提现吗？', answer: noPayout },
  ],
};
