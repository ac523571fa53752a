/*
 * Decides which matches a model's list has something to say about, and builds the list entry for a
 * match. Both start from the average prices at opening and now: without them a match is no news,
 * and its entry carries only the general match data. For the rest, the model's type picks a
 * builder from a table, which gets the world, match, prices and time bundled together. Most
 * builders pack their figures as JSON text into a single field of the entry, and return an empty
 * object when there are no figures.
 */
import type { VipSpecialMatch } from '../../../src/app/models/vip/catalog/vip-records.ts';
import { injuriesOf } from '../../world/injuries.ts';
import type { Match } from '../../world/match.ts';
import { chances, exchange, figuresOf, type Prices, pricesOfAverage } from '../../world/model-figures.ts';
import { betIdOf } from '../../world/second-ids.ts';
import { streaksBefore } from '../../world/streaks.ts';
import type { World } from '../../world/world.ts';

const EXCHANGE = 6;
const MOVES = 10;
const INJURIES = 11;
const ALL_STREAKS = 12;
/**
 * Kinds 7 to 9 each cover one market and 12 covers all three. The list serves both the news check
 * and the table of builders.
 */
const STREAKS = [7, 8, 9, ALL_STREAKS];
/** Shorter streaks are no news. */
const LONG = 3;
/** Of a favourite's chance: smaller changes are no news. */
const MOVED = 0.03;

interface Odds {
  before: Prices;
  now: Prices;
}

interface Asked {
  world: World;
  match: Match;
  odds: Odds;
  time: number;
}

/**
 * Gives both sets of prices or nothing, so callers need not handle half a pair.
 */
export const prices = ({ clock }: World, match: Match): Odds | undefined => {
  const [before, now] = [pricesOfAverage(match, clock.now(), 'opening'), pricesOfAverage(match, clock.now(), 'live')];
  return before && now && { before, now };
};
/** The favourite at first, and by how much its chance has changed. */
const move = ({ before, now }: Odds): { outcome: 0 | 1 | 2; change: number } => {
  // The lowest price marks the favourite. On a tie indexOf takes the first, so home comes before
  // draw and draw before away.
  const outcome = before.indexOf(Math.min(...before)) as 0 | 1 | 2;
  // A relative change: a chance going from 0.50 to 0.52 gives 0.04, not 0.02. The outcome stays
  // the opening favourite even if another one has overtaken it since.
  return { outcome, change: chances(now)[outcome] / chances(before)[outcome] - 1 };
};
/**
 * Gives a match one fixed kind from 7 to 9: id 10 leaves 1 when divided by 3, so its kind is 8.
 */
const streakKind = ({ matchId }: Match): number => 7 + (matchId % 3);
const hasStreak = (world: World, match: Match, type: number): boolean => {
  const kind = streakKind(match);
  // A list of one kind takes only matches of that kind, while type 12 takes any.
  if (type !== ALL_STREAKS && type !== kind) return false;
  // The kind picks the field names: 8 reads homeAsiaNowNum and awayAsiaNowNum, 7 the names without
  // a market.
  const market = (['', 'Asia', 'Bs'] as const)[kind - 7] ?? '';
  const streaks = streaksBefore(world.sports, match);
  // One long streak on either side is enough; a missing number counts as 0.
  return Math.max(streaks[`home${market}NowNum`] ?? 0, streaks[`away${market}NowNum`] ?? 0) >= LONG;
};

/** Whether a model has something to say of the match. */
export function isNews(world: World, match: Match, type: number): boolean {
  // A match needs a lottery number under 407 or 405, whatever the model.
  const odds = match.lottery[407] || match.lottery[405] ? prices(world, match) : undefined;
  if (!odds) return false;
  // The absolute value lets a falling chance count as much as a rising one.
  if (type === MOVES) return Math.abs(move(odds).change) >= MOVED;
  // Types outside STREAKS need nothing beyond lottery number and prices.
  return !STREAKS.includes(type) || hasStreak(world, match, type);
}

function sameOdds({ match, odds, time, world }: Asked): Partial<VipSpecialMatch> {
  const same = figuresOf(1, match, time, world.models.past).predictionSameOddsJsonDo;
  if (!same) return {};
  // The f in front marks opening values; the order of the two spreads has to match the names.
  const [fhomeWinOdds, fdrawOdds, fawayWinOdds, homeWinOdds, drawOdds, awayWinOdds] = [...odds.before, ...odds.now];
  const { firstWinNum: fhomeWinNum, firstDrawNum: fdrawNum, firstLoseNum: fawayWinNum } = same;
  const { winNum: homeWinNum, drawNum, loseNum: awayWinNum } = same;
  const texts = { fhomeWinOdds, fdrawOdds, fawayWinOdds, homeWinOdds, drawOdds, awayWinOdds };
  return { tongpeiData: JSON.stringify({ ...texts, fhomeWinNum, fdrawNum, fawayWinNum, homeWinNum, drawNum, awayWinNum }) };
}

function kellyBlock({ match, time, world }: Asked): Partial<VipSpecialMatch> {
  // Renames only: the Fc figures become variances, and the first ones become initial.
  const kelly = figuresOf(2, match, time, world.models.past).predictionKellyJsonDo;
  if (!kelly) return {};
  const block = {
    ...{ initialWinKelly: kelly.firstWinKelly, initialDrawKelly: kelly.firstDrawKelly, initialLoseKelly: kelly.firstLoseKelly },
    ...{ initialWinVariance: kelly.firstWinFc, initialDrawVariance: kelly.firstDrawFc, initialLoseVariance: kelly.firstLoseFc },
    ...{ immediateWinKelly: kelly.winKelly, immediateDrawKelly: kelly.drawKelly, immediateLoseKelly: kelly.loseKelly },
    ...{ immediateWinVariance: kelly.winFc, immediateDrawVariance: kelly.drawFc, immediateLoseVariance: kelly.loseFc },
    ...{ initialLostRate: kelly.firstRate, immediateLostRate: kelly.rate },
  };
  return { kailiData: JSON.stringify(block) };
}

function dispersion({ match, time, world }: Asked): Partial<VipSpecialMatch> {
  const spread = figuresOf(3, match, time, world.models.past).predictionLsJsonDo;
  if (!spread) return {};
  const block = {
    ...{
      startedWinDiscreteVal: spread.firstWinLs,
      startedDrawDiscreteVal: spread.firstDrawLs,
      startedLostDiscreteVal: spread.firstLoseLs,
    },
    ...{ winDiscreteVal: spread.winLs, drawDiscreteVal: spread.drawLs, lostDiscreteVal: spread.loseLs },
  };
  return { lisanData: JSON.stringify(block) };
}

function traded({ match, time }: Asked): Partial<VipSpecialMatch> {
  const traded = exchange(match, time);
  if (!traded) return {};
  // Whole hundredths, so 2.35 is sent as 235; rounding removes the floating-point remainder.
  const hundred = (values: Prices): number[] => values.map(value => Math.round(value * 100));
  const [homeOdds, drawOdds, awayOdds] = hundred(traded.odds);
  const [homeIndex, drawIndex, awayIndex] = hundred(traded.indexes);
  return {
    bifaData: JSON.stringify({ homeOdds, drawOdds, awayOdds, homeIndex, drawIndex, awayIndex, matchBetId: betIdOf(match) }),
  };
}

function moves({ odds, time }: Asked): Partial<VipSpecialMatch> {
  // change is sent without its sign below, so the direction has to be read from the two sets of
  // prices.
  const { outcome, change } = move(odds);
  // Prices go out as whole ten-thousandths: 1.85 becomes 18500.
  const tenThousand = (values: Prices): number[] => values.map(value => Math.round(value * 10_000));
  const [firstHomeWin, firstDraw, firstAwayWin] = tenThousand(odds.before);
  const [homeWin, draw, awayWin] = tenThousand(odds.now);
  // homeAway turns the outcome index round: home 0 becomes 2, draw stays 1, away 2 becomes 0.
  const modelYdMatchVo = {
    ...{ homeAway: 2 - outcome, firstHomeWin, firstDraw, firstAwayWin, homeWin, draw, awayWin },
    ...{ changeValue: Math.abs(change), updateTime: time },
  };
  return { modelData: JSON.stringify({ modelYdMatchVo }) };
}

function streaks({ match, world }: Asked): Partial<VipSpecialMatch> {
  // JSON.stringify drops undefined fields, so this keeps the two match lists out of the text.
  const extremeRecor = { ...streaksBefore(world.sports, match), homeMatchs: undefined, awayMatchs: undefined };
  // dataType is the match's own kind, so in the list of type 12 it tells which market the streak
  // belongs to.
  return { dataType: streakKind(match), modelData: JSON.stringify({ extremeRecor }) };
}

/**
 * Keys are the types of the lists, which differ from the numbers figuresOf takes: 1 leads to
 * dispersion, which asks for 3, and 3 to sameOdds, which asks for 1. A type without an entry adds
 * no figures.
 */
const FIGURES: Record<number, (asked: Asked) => Partial<VipSpecialMatch>> = {
  1: dispersion,
  2: kellyBlock,
  3: sameOdds,
  [EXCHANGE]: traded,
  [MOVES]: moves,
  [INJURIES]: ({ world, match }) => ({ modelData: JSON.stringify(injuriesOf(world.sports, match)) }),
  ...Object.fromEntries(STREAKS.map(type => [type, streaks])),
};

/** A match as the list of a model shows it. */
export function matchOfModel(world: World, match: Match, type: number): VipSpecialMatch {
  const odds = prices(world, match);
  // Capped at kick-off, so the figures of a started match no longer move.
  const time = Math.min(world.clock.now(), match.kickOff);
  // The score comes from the second part or, if there is none, the first: 2 and 1 become 2:1. With
  // neither it stays undefined.
  const { parts, status, clock: elapsedTime } = world.sports.board(match);
  return {
    matchId: match.matchId,
    matchNo: match.lottery[407] ?? match.lottery[405],
    leagueName: match.league.name,
    matchTime: match.kickOff,
    homeTeamName: match.home.name,
    homeTeamLogo: match.home.logo,
    awayTeamName: match.away.name,
    awayTeamLogo: match.away.logo,
    status,
    score: (parts[1] ?? parts[0])?.join(':'),
    elapsedTime,
    ...(odds && FIGURES[type]?.({ world, match, odds, time })),
  };
}
