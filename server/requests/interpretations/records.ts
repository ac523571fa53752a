/*
 * Builds what the app shows of articles, private texts and their matches. The lists take short
 * rows, the detail takes the whole article, and both share the helpers for game, scope and state.
 * Whether the user may read an article is decided once in the detail and handed down to the
 * builders of its matches, which then add or leave out the picks. A field that gives away a pick
 * therefore has to hang on that same flag.
 */
import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type { JieduListItem, JieduRaceItem } from '../../../src/app/interpretations/interpretation-list/jiedu-list-item.ts';
import type { JieduInfo, JieduPick, JieduRace, ZxJieduItem } from '../../../src/app/interpretations/jiedu-info.ts';
import type { Article, PrivateArticle } from '../../world/articles.ts';
import type { LotteryPick } from '../../world/fourteen.ts';
import { currentStreak, type Expert, hitRate, rating, recentRecord } from '../../world/experts.ts';
import { videoSeconds } from '../../world/media.ts';
import { Random } from '../../world/random.ts';
import { pictureUrl, sceneUrl } from '../../pictures/pictures.ts';
import type { Match } from '../../world/match.ts';
import { PLAY_NAMES } from '../../../src/app/tips/data/play-types.ts';
import { handicapOf, type Pick } from '../../world/tip-plays.ts';
import type { User } from '../../world/users.ts';
import type { World } from '../../world/world.ts';
import { returnOf, scoreOf as resultText } from '../tips/records.ts';

/**
 * The number of an article's state indexes both this list and CODES, so the two must keep the same
 * order: state 3 reads 已延期 here and 8 there.
 */
const STATES = ['未开赛', '比赛中', '已完场', '已延期'];
/** By the state of an article: put off is 8. */
const CODES = [0, 1, 2, 8];
/**
 * Keyed by raceType; gameOf comes here for types above 2 only.
 */
const LOTTERY = { 3: { gameId: 401, gameDesc: '十四场' }, 4: { gameId: 402, gameDesc: '任选9' } };
/** So long after its sale a private text is open to everyone, as the app tells those who come too late. */
const SECRET = 2 * HOUR;
/** Of an expert package: for single matches, and for the fourteen. */
export const scopeOf = ({ raceType }: Article): 1 | 2 => (raceType < 3 ? 1 : 2);

/** Two results at once on who wins are a play of their own. */
const playOf = ({ play, picked }: Pick): number => (play === 4071 && picked.length > 1 ? 4077 : play);

/**
 * A second pick makes it a combination whatever the plays are. A single pick gives its own play:
 * two results picked on 4071 send 4077 as the id, with the name still looked up under 4071. An
 * article without picks counts as 4071.
 */
function gameOf({ raceType, picks: [first, second] }: Article): { gameId: number; gameDesc: string } {
  if (raceType > 2) return LOTTERY[raceType as 3 | 4];
  if (second) return { gameId: raceType === 2 ? 4065 : 4075, gameDesc: '2串1' };
  return { gameId: first ? playOf(first) : 4071, gameDesc: PLAY_NAMES[first?.play ?? 4071] };
}

/** A row of lists. */
export function interpretationRow(world: World, article: Article, user?: User): JieduListItem {
  const { id, expert, price, title, picks, issueNo, discount } = article;
  const { articles } = world;
  // Besides the code and its text, the state decides on the discount: discountPrice goes out in
  // state 0 only, while price remains the full one.
  const state = articles.stateOf(article);
  // Only a user who has opened the article has a look; for others the time and way are left out of
  // the row.
  const look = articles.lookOf(user, id);
  return {
    tjInterpretationSimple: {
      ...gameOf(article),
      id,
      title,
      price,
      issueNo,
      raceStatus: CODES[state] ?? 0,
      raceStatusDesc: STATES[state],
      minRaceMatchTime: article.kickOff,
      createTime: article.publishTime,
      winStatus: articles.resultOf(article),
      lookerCount: world.buyers.countOf(article),
      notWinRefund: article.refundGold,
      freeType: article.freeType,
      sellType: scopeOf(article),
      vmoxMemberId: expert.id,
      ...(look && { lookedTime: look.time, lookWay: look.way }),
    },
    vmoxMember: { icon: expert.icon, nickName: expert.nickName },
    tjExpertInfo: { memberId: expert.id, duanType: expert.duanType, commentScore: rating(expert) },
    leagueScore: scoreOf(expert),
    raceList: picks.map(({ match }) => raceRow(world, match)),
    ...(discount && state === 0 && { discountPrice: discount.price }),
  };
}

/** The article itself and the picks go out only to those who may read them. */
export function interpretationDetail(world: World, user: User | undefined, article: Article): JieduInfo {
  const { id, expert, picks, lottery, price, discount, freeType, raceType } = article;
  const { articles } = world;
  const state = articles.stateOf(article);
  // This flag holds back the content, the picks of each match and the costs of a lottery plan. The
  // title, summary and matches go out regardless.
  const looked = articles.mayRead(user, article);
  // Evaluations are kept under the member's number, a space and the article's number, so whoever
  // stores one must build the same key.
  const planCommentResult = user && articles.evaluations.get(`${user.memberId} ${id}`);
  // An article without single picks still has a passType of 1. A priced article reports freeType 0
  // whatever it holds. The related expert is drawn from a Random made from the article's id, not
  // from a shared one. Recommended are up to three other articles that have not started.
  return {
    ...gameOf(article),
    id,
    title: article.title,
    shortDesc: article.summary,
    ...(looked && { content: article.content }),
    expertId: expert.id,
    vmoxMemberId: expert.id,
    expertName: expert.nickName,
    icon: expert.icon,
    expert_level: expert.level,
    qiuFlag: expert.qiuFlag,
    raceType,
    passType: Math.max(1, picks.length),
    issueNo: article.issueNo,
    raceStatus: CODES[state],
    raceMatchList: [...picks.map(pick => raceOf(world, pick, looked)), ...lottery.map(pick => lotteryRace(world, pick, looked))],
    price,
    looked,
    freeType: price > 0 ? 0 : freeType,
    canFreeRead: !!user && articles.isFreeFor(user, article),
    notWinRefund: article.refundGold,
    contentType: 1,
    sellType: scopeOf(article),
    baoyue: world.expertPushes.sells(expert),
    winStatus: articles.resultOf(article),
    createTime: article.publishTime,
    // Who bought it judges it before it is played; later he sees what he thought.
    showEvaluate: !!articles.lookOf(user, id) && (state === 0 || state === 3 || !!planCommentResult),
    canComment: looked && user?.memberId !== expert.id,
    planCommentResult,
    twoForOneInterId: articles.lookOf(user, id)?.gift,
    relateExpert: new Random(`relate ${id}`).chance(0.4) ? otherExpert(world, expert)?.id : undefined,
    recommendList: articles
      .recent(raceType, 1)
      .filter(one => one !== article && articles.stateOf(one) === 0)
      .slice(0, 3)
      .map(one => interpretationRow(world, one, user)),
    ...(raceType > 2 && looked && costsOf(lottery)),
    ...(price > 50 && { bottomTip: '本文含首发阵容公布后的临场更新' }),
    ...(discount &&
      state === 0 && {
        discountId: discount.id,
        discountPrice: discount.price,
        discount: discount.tenths,
        discountDesc: discount.words,
        couponPrice: { priceType: 5, price: discount.price },
      }),
    ...(picks.length > 0 && id % 8 === 2 && { videoCoverUrl: sceneUrl(1, id), videoSecond: videoSeconds(id) }),
    ...(id % 7 === 0 && { adResult: { picUrl: pictureUrl('banner', '专家套餐 低至5折'), redirectType: 1, inner: 95 } }),
  };
}

/** Each result of a match with each of the others is a bet of two yuan. */
function costsOf(lottery: readonly LotteryPick[]): Partial<JieduInfo> {
  // The product starts at the two yuan of one bet: matches with 1, 2 and 3 results cost 2 * 1 * 2
  // * 3 = 12. A match without results counts as one, or it would turn the whole cost into zero.
  const costOf = (plan: 'values' | 'shrinkValues' | 'handpickValues'): number =>
    lottery.reduce((cost, pick) => cost * Math.max(1, pick[plan].length), 2);
  return { cost: costOf('values'), shrinkCost: costOf('shrinkValues'), handpickCost: costOf('handpickValues') };
}

/**
 * A look is kept under the private text's own id, so having opened the article it belongs to does
 * not count. The author reads it too, and everyone does two hours after the sale: with an end at
 * 18:00, sellEnd turns true just after 18:00 and looked just after 20:00. A refund is promised
 * only where there is a price.
 */
export function privateRow(world: World, user: User | undefined, { id, article, title, price, sellEndTime }: PrivateArticle): ZxJieduItem {
  const { expert, raceType } = article;
  return {
    id,
    title,
    price,
    looked: !!world.articles.lookOf(user, id) || user?.memberId === expert.id || sellEndTime + SECRET < world.clock.now(),
    sellEnd: sellEndTime < world.clock.now(),
    sellEndTime,
    expert_level: expert.level,
    ...{ raceType, vmoxMemberId: expert.id, sellType: scopeOf(article), notWinRefund: article.refundGold && price > 0 },
  };
}

/**
 * An expert without a record gets an empty object, so readers must expect each of the numbers to
 * be missing.
 */
export function scoreOf(expert: Expert): NonNullable<JieduListItem['leagueScore']> {
  const { record } = expert;
  if (!record) return {};
  return {
    record: recentRecord(record),
    lhcount: currentStreak(record),
    d30WinRatio: hitRate(record),
    d30ProfitRatio: returnOf(expert) / 100,
  };
}

/**
 * Takes the first expert of level 4 with the same qiuFlag and a higher id, which rules out the
 * expert himself. Nobody may be left above a high id, hence the undefined.
 */
const otherExpert = ({ experts }: World, { id, qiuFlag }: Expert): Expert | undefined =>
  experts.all.find(one => one.id > id && one.qiuFlag === qiuFlag && one.level === 4);

/**
 * A match without a state counts as 0 in a row, but as 8, put off, in the races of the detail.
 */
function raceRow(world: World, match: Match): JieduRaceItem {
  return {
    raceType: match.sport,
    status: world.sports.stateOf(match) ?? 0,
    wholeScore: resultText(world, match),
    matchShortName: match.league.name,
    homeTeam: match.home.name,
    guestTeam: match.away.name,
  };
}

function race(world: World, match: Match): JieduRace {
  return {
    fxId: match.qtMatchId,
    matchName: match.league.name,
    homeTeam: match.home.name,
    guestTeam: match.away.name,
    matchTime: match.kickOff,
    status: world.sports.stateOf(match) ?? 8,
    wholeScore: resultText(world, match),
  };
}

function raceOf(world: World, pick: Pick, isOpen: boolean): JieduRace {
  const { match, play, line, choices, picked } = pick;
  const came = world.tips.cameOut(pick);
  // The picks come in the order of the choices, not in the order they were picked. One has won
  // when its code is the result that came out.
  const playList = choices
    .filter(({ code }) => picked.includes(code))
    .map(({ code, name, odds }): JieduPick => ({ raceValueDesc: name, raceSp: odds, win: code === came }));
  // Only play 4078 gets a description, and a line of exactly 0 has its own wording.
  const desc = play === 4078 ? (line === 0 ? '平手不败' : '能赢下盘口') : undefined;
  return { ...race(world, match), ...(isOpen && { gameId: playOf(pick), handicapDesc: handicapOf(pick), desc, playList }) };
}

/**
 * The rest of a lottery pick goes out as it is, so a field added to LotteryPick reaches readers
 * without a change here. The sign of the match is sent to everyone.
 */
function lotteryRace(world: World, { match, ...values }: LotteryPick, isOpen: boolean): JieduRace {
  return { ...race(world, match), scoreStatus: world.articles.signOf(match), ...(isOpen && values) };
}
