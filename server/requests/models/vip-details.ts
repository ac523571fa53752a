/*
 * Registers the routes behind the detail pages of the models and of the betting exchange, and
 * builds their answers from the simulated world. A route first resolves its match, mostly through
 * a helper that runs the membership check before the lookup, then hands the match, possibly
 * undefined, to a builder. The builders read odds and figures at one moment, the present or
 * kick-off if that has passed, and reshape them into the field names of the answer. Lists are cut
 * into pages at the end, after filtering and sorting. Nothing is stored between requests.
 */
import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type { BigTrade } from '../../../src/app/models/catalog/detail-records.ts';
import type {
  CompanyOddsAnswer,
  DispersionAnswer,
  InjuryAnswer,
  KellyRowsAnswer,
  KellySummaryAnswer,
  SameOddsAnswer,
  VipExchangeAnswer,
} from '../../../src/app/models/vip/catalog/vip-records.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { dayText } from '../../world/days.ts';
import { injuriesOf } from '../../world/injuries.ts';
import { exchange, figuresOf, kelly, type Prices, pricesOfAverage, returnRate, three } from '../../world/model-figures.ts';
import { ballLine, BOOKMAKERS, bookmakersOf, oddsOf } from '../../world/odds.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import { betIdOf, matchOfBet } from '../../world/second-ids.ts';
import { streaksBefore } from '../../world/streaks.ts';
import type { World } from '../../world/world.ts';

const PAGE_SIZE = 10;
const TRADES = 15;
/**
 * Company ids from 1 up to this one count as mainstream, so the rule depends on how the bookmakers
 * are numbered.
 */
const MAIN_COMPANIES = 5;
/**
 * Compared with leagueName as exact text, so the spelling must match that of the past matches.
 */
const BIG_LEAGUES = ['英超', '西甲', '法甲', '德甲', '意甲'];
/**
 * Result codes by outcome index: home 3, draw 1, away 0. Both the random trades and the counts of
 * same odds rely on this order.
 */
const RESULTS = [3, 1, 0];

/** What the models know of one match. `members` refuses everybody else. */
export function vipModelDetails(server: StandIn, members: (ask: Ask) => void): void {
  const { models, sports } = server.world;
  // The result of members is ignored, so it has to throw to refuse somebody. It runs before the
  // lookup, so a refused user does not learn whether the match exists. The id comes from the query
  // unless the caller passes another.
  const asked = (ask: Ask, id: unknown = ask.query.matchId): Match | undefined => {
    members(ask);
    return sports.matchById(id);
  };
  /** The page of the exchange knows a match by the provider's id or the exchange's own. */
  const exchanged = (ask: Ask): Match | undefined => {
    members(ask);
    // The exchange's own id is tried first; an id that does not resolve as one is looked up as the
    // provider's.
    const betted = matchOfBet(ask.query.matchId);
    return betted ? sports.matchById(betted) : sports.matchOfProvider(ask.query.matchId);
  };

  server.get('/api/vip/specialData/queryKellyDetail', (ask): KellySummaryAnswer => {
    const match = asked(ask);
    // Spreading an undefined match adds nothing, so an unknown match still answers with success,
    // just without data.
    return { isSuccess: true, ...(match && { data: { data: figuresOf(2, match, timeOf(server.world, match), models.past) } }) };
  });
  server.get('/api/vip/specialData/kellyDetailEuropeOdds/:page', ask => kellyRows(server.world, asked(ask), Number(ask.path.page)));
  server.get('/api/vip/specialData/queryDiscreteDetail', ask => dispersion(server.world, asked(ask)));
  server.get('/api/vip/specialData/queryOneMatchEuropeOdds/:page', ask =>
    companyOdds(server.world, asked(ask), ask.query.primary === '1', Number(ask.path.page)),
  );
  // This route is a POST and takes the match id from the body instead of the query.
  server.post('/api/vip/specialData/querySameOddsDetail', ask => sameOdds(server.world, asked(ask, ask.body.matchId), ask.body));
  server.get('/api/vip/specialData/queryRecordDetail', ask => {
    const match = asked(ask);
    // Here an unknown match is reported as a failure, unlike in the Kelly summary.
    return { isSuccess: !!match, ...(match && { data: streaksBefore(sports, match) }) };
  });
  server.get('/api/vip/specialData/queryInjurySocialDetail', ask => injuries(server.world, asked(ask)));
  // Open to everybody, unlike the pages of the model.
  server.get('/api/matchcenter/queryBFMatch', ask => exchangePage(server.world, sports.matchOfProvider(ask.query.matchId), 1));
  // Serves the first page of trades; the trade records route below serves the page asked for.
  server.get('/api/matchcenter/queryBFMatchForNew', ask => exchangePage(server.world, exchanged(ask), 1, ask.query.orderBy));
  server.get('/api/matchcenter/queryBFMatchTradeRecords', ask =>
    exchangePage(server.world, exchanged(ask), Number(ask.query.pageNo), ask.query.orderBy),
  );
}

/**
 * Pages count from 1. With 25 rows and a size of 10, page 2 holds rows 11 to 20 and has more,
 * since 25 > 20; page 3 holds the last five and has none. A page past the end is empty.
 */
const pageOf = <Row>(rows: Row[], page: number, size = PAGE_SIZE): { rows: Row[]; more: boolean } => ({
  rows: rows.slice((page - 1) * size, page * size),
  more: rows.length > page * size,
});

/**
 * Stops at kick-off, so the figures of a started or finished match stay as they were when it
 * began.
 */
const timeOf = ({ clock }: World, { kickOff }: Match): number => Math.min(clock.now(), kickOff);

/**
 * Opening and current 1X2 prices for each bookmaker of the match. Id 0 is left out, and so is a
 * company without odds at that moment, so there can be fewer rows than bookmakers.
 */
const companies = (world: World, match: Match, mainstream = false) =>
  bookmakersOf(match)
    .filter(company => company > 0 && (!mainstream || company <= MAIN_COMPANIES))
    .flatMap(company => {
      const odds = oddsOf(match, company, timeOf(world, match));
      return odds ? [{ company, first: odds.opening.europe as Prices, now: odds.live.europe as Prices }] : [];
    });

function kellyRows(world: World, match: Match | undefined, page: number): KellyRowsAnswer {
  const before = match && pricesOfAverage(match, timeOf(world, match), 'opening');
  const average = match && pricesOfAverage(match, timeOf(world, match), 'live');
  // Both averages are divisors or references below; without them the answer is an empty list that
  // still counts as success.
  if (!before || !average) return { isSuccess: true, kellyDetailResult: { matchKellyVOs: [] }, hasNext: false };
  const { rows, more } = pageOf(companies(world, match), page);
  // Squared relative distance from the average, times 10,000. A price of 2.20 against an average
  // of 2.00 is 10% off: 0.1 squared is 0.01, which gives 100. Squaring drops the sign, so 1.80
  // gives 100 as well.
  const apart = (prices: Prices, middle: Prices): Prices =>
    three(outcome => Math.round((prices[outcome] / middle[outcome] - 1) ** 2 * 10_000));
  // Opening prices are measured against the opening average and current ones against the current
  // average; mixing them would show market movement as a difference between bookmakers.
  const matchKellyVOs = rows.map(({ company, first, now }) => {
    const [initialWinKelly, initialDrawKelly, initialLoseKelly] = kelly(first, before);
    const [immediateWinKelly, immediateDrawKelly, immediateLoseKelly] = kelly(now, average);
    const [initialWinVariance, initialDrawVariance, initialLoseVariance] = apart(first, before);
    const [immediateWinVariance, immediateDrawVariance, immediateLoseVariance] = apart(now, average);
    return {
      oddsProvider: BOOKMAKERS[company] ?? '',
      ...{ initialWinKelly, initialDrawKelly, initialLoseKelly, initialLostRate: returnRate(first) },
      ...{ immediateWinKelly, immediateDrawKelly, immediateLoseKelly, immediateLostRate: returnRate(now) },
      ...{ initialWinVariance, initialDrawVariance, initialLoseVariance },
      ...{ immediateWinVariance, immediateDrawVariance, immediateLoseVariance },
    };
  });
  return { isSuccess: true, kellyDetailResult: { matchKellyVOs }, hasNext: more };
}

function dispersion(world: World, match: Match | undefined): DispersionAnswer {
  const spread = match && figuresOf(3, match, timeOf(world, match), world.models.past).predictionLsJsonDo;
  if (!spread) return { isSuccess: true, discreteListResult: { discreteNumberVOs: [] } };
  // Without an average the empty array leaves these prices undefined, while the dispersion values
  // are still sent.
  const [startedWinOdds, startedDrawOdds, startedLostOdds] = pricesOfAverage(match, timeOf(world, match), 'opening') ?? [];
  const [winOdds, drawOdds, lostOdds] = pricesOfAverage(match, timeOf(world, match), 'live') ?? [];
  const discreteSimpleVO = {
    ...{ startedWinOdds, startedDrawOdds, startedLostOdds, winOdds, drawOdds, lostOdds },
    startedWinDiscreteVal: spread.firstWinLs,
    startedDrawDiscreteVal: spread.firstDrawLs,
    startedLostDiscreteVal: spread.firstLoseLs,
    winDiscreteVal: spread.winLs,
    drawDiscreteVal: spread.drawLs,
    lostDiscreteVal: spread.loseLs,
  };
  return { isSuccess: true, discreteListResult: { discreteNumberVOs: [{ discreteSimpleVO }] } };
}

function companyOdds(world: World, match: Match | undefined, mainstream: boolean, page: number): CompanyOddsAnswer {
  // An unknown match becomes an empty list, so the page has no rows and no successor.
  const { rows, more } = pageOf(match ? companies(world, match, mainstream) : [], page);
  const europeOddsList = rows.map(({ company, first, now }) => {
    // The destructuring relies on the order of the spread: three opening prices, then three
    // current ones.
    const [firstWinOdds, firstDrawOdds, firstLoseOdds, winOdds, drawOdds, loseOdds] = [...first, ...now].map(price => price.toFixed(2));
    // 1 for a risen price, -1 for a fallen one, 0 for no change: 1.90 to 1.85 gives -1. It
    // compares the numbers and not the rounded texts, so a tiny move can show a direction beside
    // two equal texts.
    const [winUpdown, drawUpdown, loseUpdown] = three(outcome => Math.sign(now[outcome] - first[outcome]));
    return {
      providerName: BOOKMAKERS[company] ?? '',
      isPrimary: Number(company <= MAIN_COMPANIES),
      ...{ firstWinOdds, firstDrawOdds, firstLoseOdds, winOdds, drawOdds, loseOdds, winUpdown, drawUpdown, loseUpdown },
    };
  });
  return { isSuccess: true, europeOddsList, isHasNext: more };
}

function sameOdds(world: World, match: Match | undefined, { providerId, oddsType, leagueType, num }: Ask['body']): SameOddsAnswer {
  // Number() accepts the provider id as text or number. oddsType and leagueType are compared
  // strictly further down, so they have to arrive as numbers.
  const odds = match && oddsOf(match, Number(providerId), timeOf(world, match));
  if (!odds) return { isSuccess: false, msg: '暂无数据' };
  // Past matches are found by their 1X2 prices whatever oddsType is; that only decides how their
  // results are judged and which line is shown. League type 1 keeps the big leagues, 2 the league
  // of this match, and others keep all. The limit num applies after this filter.
  const result = (when: 'opening' | 'closing') => {
    const line = odds[when === 'opening' ? 'opening' : 'live'];
    const dataList = world.models.past
      .like(match, when, line.europe as Prices)
      .filter(({ leagueId, leagueName }) =>
        leagueType === 1 ? BIG_LEAGUES.includes(leagueName) : leagueType !== 2 || leagueId === match.league.id,
      )
      .slice(0, Number(num))
      .map(sample => {
        // Accepts both 2:1 and 2-1; a missing side counts as 0.
        const [home = 0, away = 0] = sample.finalResult.split(/[:-]/).map(Number);
        // Above zero becomes result 3, below zero 0, and exactly zero 1. A 2:1 is a lead of 1 in
        // plain results, 0 against a handicap line of 1, and 0.5 against a total of 2.5. The
        // middle entry of handicap and total is the line, not a price.
        const lead = oddsType === 2 ? home - away - line.handicap[1] : oddsType === 3 ? home + away - line.total[1] : home - away;
        const { matchTime, matchId, leagueId, leagueName, homeTeamName, awayTeamName, finalResult, halfResult } = sample;
        const row = { matchId, leagueId, leagueName, homeTeamName, awayTeamName, finalResult, halfResult };
        return { ...row, matchTime: dayText(Number(matchTime)), result: lead > 0 ? 3 : lead < 0 ? 0 : 1 };
      });
    // Counts in the order of RESULTS, which the three names depend on: results 3, 3 and 0 give 2,
    // 0 and 1.
    const [homeWinNum, drawNum, awayWinNum] = RESULTS.map(code => dataList.filter(sample => sample.result === code).length);
    const shown = oddsType === 2 ? line.handicap : oddsType === 3 ? line.total : line.europe;
    // Only the middle value of a handicap goes through ballLine; the rest get two decimals, so a
    // total of 2.5 reads 2.50.
    const [homeWinOdds, drawOdds, awayWinOdds] = shown.map((value, i) => (oddsType === 2 && i === 1 ? ballLine(value) : value.toFixed(2)));
    return { homeWinNum, drawNum, awayWinNum, homeWinOdds, drawOdds, awayWinOdds, matchList: { dataList } };
  };
  const [first, now] = [result('opening'), result('closing')];
  // The 1X2 answer holds the result directly, the other two types wrap it in a further result
  // field.
  return oddsType === 1
    ? { isSuccess: true, firstSameOddsDetailResult: first, sameOddsDetailResult: now }
    : { isSuccess: true, firstSameOddsDetailResult: { result: first }, sameOddsDetailResult: { result: now } };
}

function injuries(world: World, match: Match | undefined): InjuryAnswer {
  if (!match) return { isSuccess: false, msg: '暂无数据' };
  // Sent as JSON text inside the JSON answer, so the reader has to parse it a second time.
  const injuryData = JSON.stringify(injuriesOf(world.sports, match));
  return {
    isSuccess: true,
    data: { injuryData, homeTeamName: match.home.name, awayTeamName: match.away.name, updateTime: timeOf(world, match) - HOUR },
  };
}

const trades = (world: World, match: Match, total: number, odds: Prices, orderBy: string | undefined): BigTrade[] => {
  // Seeded by the match alone, not by page or order, so separate requests cut their pages from the
  // same draws. Adding or reordering draws below changes the trades of a match.
  const random = new Random(`big trades ${match.matchId}`);
  // Trade i lies between i and i + 1 hours back, so the list starts out newest first. Amounts are
  // a small share of the total: a draw of 0.5 on 1,000,000 gives 0.7%, or 7,000.
  const all = Array.from({ length: random.int(0, 40) }, (_, i): BigTrade => {
    const outcome = random.int(0, 2) as 0 | 1 | 2;
    return {
      tradeType: random.int(1, 2),
      indexType: RESULTS[outcome] ?? 0,
      amount: Math.round(total * (0.002 + random.next() * 0.01)),
      odds: odds[outcome],
      totalAmount: total,
      tradeDate: timeOf(world, match) - i * HOUR - random.int(0, HOUR),
    };
  });
  // Sorts by amount, largest first, for the text '2' only; otherwise the order by time stays.
  return orderBy === '2' ? all.toSorted((one, other) => other.amount - one.amount) : all;
};

const exchangePage = (world: World, match: Match | undefined, pageNo: number, orderBy?: string): VipExchangeAnswer => {
  const traded = match && exchange(match, timeOf(world, match));
  if (!traded) return { isSuccess: true };
  const [homeAmount, drawAmount, awayAmount] = traded.amounts;
  const all = trades(world, match, homeAmount + drawAmount + awayAmount, traded.odds, orderBy);
  const { rows: bigtrade, more: hasNext } = pageOf(all, pageNo, TRADES);
  // Sums over all trades, not just the page shown, so the totals stay the same while paging.
  // Without a tradeType, buys (1) and sells (2) are added together.
  const sum = (indexType: number, tradeType?: number): number =>
    all
      .filter(trade => trade.indexType === indexType && (!tradeType || trade.tradeType === tradeType))
      .reduce((whole, { amount }) => whole + amount, 0);
  const [homeOdds, drawOdds, awayOdds] = traded.odds;
  const [homeIndex, drawIndex, awayIndex] = traded.indexes;
  return {
    isSuccess: true,
    bfMatch: {
      matchBetId: betIdOf(match),
      matchStatus: world.sports.stateOf(match),
      ...{ homeAmount, drawAmount, awayAmount, homeOdds, drawOdds, awayOdds, homeIndex, drawIndex, awayIndex },
      ...{ homeBigTrade: sum(3), drawBigTrade: sum(1), awayBigTrade: sum(0) },
    },
    bfTradeMap: {
      ...{ winBigBuy: sum(3, 1), winBigSell: sum(3, 2), drawBigBuy: sum(1, 1), drawBigSell: sum(1, 2) },
      ...{ loseBigBuy: sum(0, 1), loseBigSell: sum(0, 2), bigtrade, hasNext },
    },
  };
};
