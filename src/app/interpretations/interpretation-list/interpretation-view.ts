/*
 * Turns a row of a list into the texts, flags and numbers that are shown for it. The list first
 * asks mayCostLess whether a coupon or package price is worth looking up, and passes the price it
 * has as an option. interpretationView then puts the row together, leaving the rate, the offer and
 * the matches to small helpers. Values that don't apply become undefined, an empty text or an
 * empty list.
 */
import { formatDate } from '@app/core/dates/date-format';
import { tippedScore } from '@app/core/sports/match-score';
import { BASKETBALL_RACES } from '@app/core/sports/sport';
import { wholePercent } from '@app/core/texts/whole-percent';
import type { CouponPrice } from '@app/wallet';

import type { JieduListItem, JieduRaceItem, JieduSimple } from './jiedu-list-item';

const SHORT = 'MM-dd HH:mm';
/**
 * A title of 35 signs stays whole; one of 36 becomes its first 35 and three dots.
 */
const MOST_OF_TITLE = 35;
const STREAK = 3;
/**
 * These are sold by issue: their rows name the issue and list no matches.
 */
const LOTTERY = [401, 402];
const PUSHED = 3;
const BY_RETURN = 5;
const BY_STARS = 9;
const OF_PRIVATE_PUSHES = 8;
const EURO_CUP = 12;
const COVERED = 1;

/** How something was opened. */
export const LOOK_WAYS: Record<number, string> = {
  3: '使用专家套餐查看',
  4: '使用免费券查看',
  5: '使用满减券查看',
  6: '直付+满减券查看',
  10: '买1送1赠送',
};
/**
 * Keyed by receiveStatus. A status that isn't listed gets an empty word and kind, so the row still
 * shows its time.
 */
const READ_STATES: Record<number, { word: string; kind: string }> = {
  0: { word: '未查看', kind: 'is-new' },
  1: { word: '已查看', kind: 'is-read' },
  [-1]: { word: '已过期', kind: 'is-expired' },
};
const NOTES: Record<number, string> = { 3: '此解读仅限专家粉丝免费看', 4: '此解读仅限购买过TA解读的人查看' };

export interface InterpretationViewOptions {
  from?: number;
  ratioToShow?: number;
  myPublish?: boolean;
  myLooked?: boolean;
  /**
   * Only its priceType is read here; the amount in it never replaces the price of the row.
   */
  price?: CouponPrice;
}

/** An interpretation with the texts of its row. */
export interface InterpretationView {
  item: JieduListItem;
  /**
   * Needs both contentType 3 and a receiveStatus; a pushed row without the status has none.
   */
  pushed?: { time: string; word: string; kind: string };
  /**
   * Up to two lines, in this order: when it was published, then when and how the user opened it.
   */
  times: string[];
  title: string;
  record: string;
  streak: string;
  stars: boolean;
  grade: boolean;
  /**
   * Missing when the ratio is absent or 0, so no row shows 0 percent.
   */
  rate?: { percent: number; caption: string };
  lottery: string;
  games: { league: string; first: string; score: string; last: string }[];
  result?: { word: string; isMiss: boolean };
  /**
   * The starting time while raceStatus is 0, afterwards the text that came with the row.
   */
  when: string;
  whenClass: string;
  lookers: string;
  /** Coins; 0 is free. Nothing once the match is over. */
  price?: number;
  /** The price is a memory, not an offer. */
  isBought: boolean;
  /** Why it costs less than that. */
  offer: string;
  note: string;
}

/**
 * The price stays visible at raceStatus 0 and 1, and a negative one shows as 0. A discount doesn't
 * change it but appears in `offer` beside it.
 */
export function interpretationView(item: JieduListItem, options: InterpretationViewOptions = {}): InterpretationView {
  const { tjInterpretationSimple: simple, leagueScore, raceList, receiveStatus } = item;
  const { raceStatus, winStatus, gameId } = simple;
  const isPushed = simple.contentType === PUSHED;
  // A missing gameId becomes 0, which is not in the list and so counts as no lottery.
  const isLottery = LOTTERY.includes(gameId ?? 0);
  const created = formatDate(simple.createTime, SHORT);
  // A video tip is titled by its short description; neither text stands in for the other.
  const title = (item.videoTj ? simple.shortDesc : simple.title) ?? '';
  const streak = leagueScore?.lhcount ?? 0;
  return {
    item,
    pushed:
      isPushed && receiveStatus !== undefined
        ? { time: `推单时间: ${created}`, ...(READ_STATES[receiveStatus] ?? { word: '', kind: '' }) }
        : undefined,
    times: [
      ...(options.myPublish && !isPushed ? [created + (options.from === OF_PRIVATE_PUSHES ? '推单' : '发布')] : []),
      ...(options.myLooked ? [`${formatDate(simple.lookedTime, SHORT)} 查看 ${LOOK_WAYS[simple.lookWay ?? 0] ?? ''}`] : []),
    ],
    title: title.length > MOST_OF_TITLE ? `${title.slice(0, MOST_OF_TITLE)}...` : title,
    record: leagueScore?.record ?? '',
    streak: streak >= STREAK ? `${streak}连红` : '',
    stars: options.ratioToShow === BY_STARS,
    grade: options.ratioToShow !== BY_STARS && options.from !== EURO_CUP,
    rate: rateOf(leagueScore, options.ratioToShow),
    lottery: isLottery ? `第${simple.issueNo ?? ''}期文章分析` : '',
    games: isLottery ? [] : (raceList ?? []).map(gameOf),
    result: winStatus === 2 ? { word: '红', isMiss: false } : winStatus === 1 ? { word: '黑', isMiss: true } : undefined,
    when: raceStatus === 0 ? `${formatDate(simple.minRaceMatchTime, SHORT)}开赛` : (simple.raceStatusDesc ?? ''),
    whenClass: raceStatus === 1 ? 'k-live' : raceStatus === 2 ? 'k-final' : '',
    lookers: Math.round(simple.lookerCount ?? 0).toLocaleString('en-US'),
    price: !isPushed && raceStatus <= 1 ? Math.max(0, simple.price) : undefined,
    isBought: !!options.myLooked,
    offer: offerOf(item, options.price),
    note: NOTES[simple.freeType ?? 0] ?? '',
  };
}

/**
 * Stricter than the price in the row: at raceStatus 1 the price is still shown, but no coupon is
 * looked up for it.
 */
type Priced = Pick<JieduSimple, 'raceStatus' | 'price' | 'notWinRefund' | 'contentType'>;
/** Coupons and packages lower the price only of what is still sold. */
export const mayCostLess = ({ raceStatus, price, notWinRefund, contentType }: Priced): boolean =>
  raceStatus === 0 && price > 0 && !notWinRefund && contentType !== PUSHED;

function rateOf(score: JieduListItem['leagueScore'], ratioToShow?: number): InterpretationView['rate'] {
  // Only 5 picks the return ratio; any other number, or none, gives the hit ratio. A d30WinRatio
  // of 0.575 shows as 58.
  const [ratio, caption] = ratioToShow === BY_RETURN ? [score?.d30ProfitRatio, '返奖率'] : [score?.d30WinRatio, '命中率'];
  return ratio ? { percent: wholePercent(ratio), caption } : undefined;
}

function offerOf({ discountPrice }: JieduListItem, price?: CouponPrice): string {
  // An activity goes before a package: with discountPrice 30 and a covering package the row offers
  // 30 coins. A discountPrice of 0 counts as none.
  if (discountPrice) return `活动价：${discountPrice}金币`;
  return price?.priceType === COVERED ? '套餐免费看' : '';
}

function gameOf(race: JieduRaceItem): InterpretationView['games'][number] {
  const { homeTeam = '', guestTeam = '', status, wholeScore } = race;
  const [home, guest] = [homeTeam.slice(0, 4), guestTeam.slice(0, 4)];
  // The marks for guest and home are added after the cut, so they don't use up any of the four
  // signs.
  const [first, last] = BASKETBALL_RACES.includes(race.raceType) ? [`${guest}(客)`, `${home}(主)`] : [home, guest];
  // A score that arrives before the match has started is ignored, and a started match without one
  // also shows VS.
  const score = status > 0 && wholeScore ? tippedScore(wholeScore) : 'VS';
  return { league: race.matchShortName || race.matchName || '', first, score, last };
}
