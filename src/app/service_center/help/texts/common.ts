/*
 * Gathers general questions whose answers all come from the shared ones, so a change there also
 * shows in the other help texts using them.
 */
import type { HelpText } from '../question';
import { buyCoins, noPayout, paymentWays, register, viewInterpretation, viewTip } from './shared-answers';

export const help: HelpText = {
  title: '常见问题',
  questions: [
    { title: '如何注册账号？', answer: register },
    { title: '如何充值金币？', answer: buyCoins },
    { title: '充值金币支持哪些支付方式？', answer: paymentWays },
    { title: '金币可以提现吗？', answer: noPayout },
    { title: '如何查看专家解读？', answer: viewInterpretation },
    { title: '如何查看推荐？', answer: viewTip },
  ],
};
