/** The words of the payment app, such as "您已取消支付". */
export const CHANNEL = 'channel';
/** More than a line: the seller's own popup or page. */
export const SCREEN = 'screen';
/** Asks whether to look once more. */
export const QUESTION = 'question';

interface Told {
  paid?: string;
  /** When an earlier payment has arrived, maybe for another offer than the one that he looks at. */
  later?: string;
  /** When the server refuses it. Otherwise its own words are told, or coins are offered where they lack. */
  denied?: typeof SCREEN;
  /** When the payment app reports an error. */
  refused?: string;
  givenUp?: typeof CHANNEL;
  /** When the user is back from a payment page of which nothing is known. An answer that got lost is always told. */
  unknown?: typeof QUESTION | typeof SCREEN;
}

const EARLIER = '您之前的订单已支付成功';

/**
 * What the user is told at which end of a purchase; nothing where nothing stands. The names are those by which the server
 * offers the channels; the last three have no pay sheet.
 */
export const TOLD = {
  /** A tip. */
  tj: { paid: SCREEN, denied: SCREEN, refused: CHANNEL, givenUp: CHANNEL },
  /** An interpretation, also one without a page of its own. */
  jd: { paid: '购买解读成功', refused: CHANNEL, givenUp: CHANNEL, unknown: SCREEN },
  /** The membership. */
  vip: { paid: SCREEN, later: EARLIER, refused: '购买会员失败!' },
  /** A package of views. */
  setMeal: { paid: SCREEN, later: EARLIER, refused: CHANNEL, givenUp: CHANNEL },
  /** The subscription to a model. */
  special1: { paid: '恭喜您成功订阅', refused: '购买失败!', unknown: QUESTION },
  /** One match of a model. */
  special2: { paid: '恭喜您解锁成功!', refused: '解锁风向标失败!', unknown: QUESTION },
  windMark: { paid: '恭喜您解锁成功', refused: '解锁风向标失败!', unknown: QUESTION },
  push: { paid: '订购成功', later: EARLIER },
  coins: { paid: SCREEN, later: EARLIER, refused: SCREEN },
  withdrawal: { paid: SCREEN },
} as const satisfies Record<string, Told>;

export type Sold = keyof typeof TOLD;
export const toldOf = (sold: Sold): Told => TOLD[sold];

/** What is asked when the coins don't suffice, yes and no. Nothing: a page says it. */
export function tooFewCoins(sold: Sold, price: number, balance?: number): [text: string, yes?: string, no?: string] | undefined {
  if (sold === 'tj') return undefined;
  if (sold === 'vip') return ['本次订单因余额不足支付失败，请先购买金币', '购买金币', '放弃'];
  if (sold !== 'setMeal') return ['金币余额不足，是否前往充值'];
  const own = balance ? `\n您账户余额：${balance}金币` : '';
  return [`订购套餐需：${price}金币${own}\n金币余额不足，请先购买金币`, '去买金币'];
}
