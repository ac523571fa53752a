/*
 * Answers the requests for the figures behind a match's predictions: similar past matches, Kelly
 * values, company odds, handicap moves and exchange trades. Each of these first passes its model
 * type and match id to `opened`, which gives the match or throws, and then hands the match to a
 * function that builds the answer. Two further requests take lists of match ids, need no key and
 * sum up the teams' recent games. Histories are worked out on request by asking the odds functions
 * for a series of past times; nothing is stored here.
 */
import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type {
  BigTrade,
  CompanyOdds,
  ExchangeAnswer,
  HandicapChange,
  KellyRow,
  PredictionMoment,
} from '../../../src/app/models/catalog/detail-records.ts';
import type { GoalAverages, WinRateCounts } from '../../../src/app/models/detail/team-figures.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber, dayText, hourText } from '../../world/days.ts';
import type { Team } from '../../world/leagues.ts';
import { differences, exchange, kelly, pricesOfAverage, returnRate, three, type Prices } from '../../world/model-figures.ts';
import { ballLine, BOOKMAKERS, bookmakersOf, oddsOf } from '../../world/odds.ts';
import { pastMatches } from '../../world/past-matches.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import type { World } from '../../world/world.ts';

/**
 * The highest company number that counts as mainstream, not a limit on how many rows appear.
 */
const MAIN_COMPANIES = 5;
/**
 * Model types that have moments to show; `moments` gives an empty list for the others.
 */
const SAMPLE = 1;
const DIFFERENCE = 7;

/** The data behind the predictions. `opened` refuses whoever has no key to the match. */
export function modelDetails(server: StandIn, opened: (ask: Ask, type: number, matchId: unknown) => Match): void {
  const { sports } = server.world;
  // Ids without a match drop out, so the answer can be shorter than the request.
  const matchesOf = (ids: unknown): Match[] => (ids as unknown[]).flatMap(id => sports.matchById(id) ?? []);

  server.get('/api/model/data/getMatchPredictionDetailByPredicationId', ask => {
    // The id packs match and type together: 1234507 is type 7 of match 12345. This holds only
    // while types stay below 100.
    const id = Number(ask.query.predictionId);
    const type = id % 100;
    return moments(server.world, opened(ask, type, Math.floor(id / 100)), type);
  });
  // The type is fixed by the route and not taken from the request, so a key for another model
  // doesn't open this table.
  server.post('/api/model/data/getkellyDetail', ask => kellyTable(server.world, opened(ask, 2, ask.body.leagueMatchId), ask.body));
  server.post('/api/model/data/getOneMatchEuropeOdds', ask => europeOdds(server.world, opened(ask, 3, ask.body.matchId), ask.body));
  server.post('/api/model/data/getAsiaOddsHandicapChange', ask =>
    handicapChanges(server.world, opened(ask, 10, ask.body.matchId), ask.body),
  );
  server.post('/api/model/data/getOneAsiaDetailOdds', ask => handicaps(server.world, opened(ask, 9, ask.body.matchId)));
  // This request carries the provider's id, which has to be turned into the match's own id before
  // `opened` can compare it with the key.
  server.get('/api/model/data/queryBFMatch', ask =>
    exchangeTrades(server.world, opened(ask, 4, sports.matchOfProvider(ask.query.matchId)?.matchId)),
  );
  server.sports('getMatchPredictionKeyPoint', ({ body }) => ({
    code: 1,
    list: matchesOf(body.matchIds).map(match => goalAverages(sports, match)),
  }));
  server.sports('getTeamNearWinRateByIds', ({ body }) => ({
    code: 1,
    data: matchesOf(body.matchIds).map(match => winRates(sports, match)),
  }));
}

/**
 * Pages start at 1. With 12 rows and a size of 5, page 3 holds the last two and `totalPage` is 3;
 * with no rows it is 0.
 */
const pageOf = <Row>(rows: Row[], body: Ask['body']): { rows: Row[]; totalPage: number } => {
  const [page, size] = [Number(body.pageNo), Number(body.pageSize)];
  return { rows: rows.slice((page - 1) * size, page * size), totalPage: Math.ceil(rows.length / size) };
};

/**
 * Pairs the opening prices of each company with those at `now`. Numbers of 0 and below are left
 * out, and `mainstream` narrows the rest to 1 to 5.
 */
const companies = (match: Match, mainstream: boolean, now: number) =>
  bookmakersOf(match)
    .filter(company => company > 0 && (!mainstream || company <= MAIN_COMPANIES))
    .flatMap(company => {
      // A company without odds at that time gets no row, so callers can rely on both sets of
      // prices.
      const odds = oddsOf(match, company, now);
      return odds ? [{ name: BOOKMAKERS[company] ?? '', first: odds.opening.europe as Prices, now: odds.live.europe as Prices }] : [];
    });

function moments({ clock, models }: World, match: Match, type: number) {
  // Capped at kick-off, so that the figures stop moving once the match has begun.
  const now = Math.min(clock.now(), match.kickOff);
  let list: PredictionMoment[] = [];
  if (type === SAMPLE) {
    const [first, last] = [pricesOfAverage(match, now, 'opening'), pricesOfAverage(match, now, 'live')];
    // Needs both averages; if one is lacking, the list stays empty. Opening prices are compared
    // with past openings and the latest prices with past closings.
    const moments = first && last ? [models.past.like(match, 'opening', first), models.past.like(match, 'closing', last)] : [];
    // `dataJson` is JSON text within the JSON answer, so the reader has to parse it a second time.
    list = moments.map(dataList => ({ dataJson: JSON.stringify({ matchList: { dataList } }) }));
  } else if (type === DIFFERENCE) {
    // Twelve moments, five hours apart and oldest first: `i` = 0 lies 55 hours back and `i` = 11
    // is `now`.
    list = Array.from({ length: 12 }, (_, i) => differences(match, now - (11 - i) * 5 * HOUR)).map(([winRate, drawRate, loseRate]) => ({
      winRate: `${winRate}%`,
      drawRate: `${drawRate}%`,
      loseRate: `${loseRate}%`,
    }));
  }
  return { isSuccess: true, list };
}

function kellyTable({ clock }: World, match: Match, body: Ask['body']) {
  const [before, average] = [pricesOfAverage(match, clock.now(), 'opening'), pricesOfAverage(match, clock.now(), 'live')];
  // Every row is measured against both averages, so without one of them there is no table.
  if (!before || !average) return { isSuccess: false, code: 2, msg: '暂无数据' };
  const rows = companies(match, body.oddsProviderType === 1, clock.now()).map(({ name, first, now }): KellyRow => {
    // Each set of prices is set against the average of its own moment: opening with opening, live
    // with live.
    const [opening, current] = [kelly(first, before), kelly(now, average)];
    // The squared relative distance from the average, in ten-thousandths: a price of 2.2 against
    // an average of 2 is 0.1 apart, which gives 0.01 and so 100.
    const apart = (prices: Prices, middle: Prices): Prices =>
      three(outcome => Math.round((prices[outcome] / middle[outcome] - 1) ** 2 * 10_000));
    const [varied, varies] = [apart(first, before), apart(now, average)];
    return {
      oddsProvider: name,
      initialWinKelly: opening[0],
      initialDrawKelly: opening[1],
      initialLoseKelly: opening[2],
      initialLostRate: returnRate(first),
      immediateWinKelly: current[0],
      immediateDrawKelly: current[1],
      immediateLoseKelly: current[2],
      immediateLostRate: returnRate(now),
      initialWinVariance: varied[0],
      initialDrawVariance: varied[1],
      initialLoseVariance: varied[2],
      immediateWinVariance: varies[0],
      immediateDrawVariance: varies[1],
      immediateLoseVariance: varies[2],
    };
  });
  // Cut into pages only after the filter, so `totalPage` counts just the companies that have a
  // row.
  const { rows: matchKellyVOs, totalPage } = pageOf(rows, body);
  return { isSuccess: true, matchKellyVOs, totalPage };
}

function europeOdds({ clock }: World, match: Match, body: Ask['body']) {
  const rows = companies(match, body.isPrimary === 1, clock.now()).map(({ name, first, now }): CompanyOdds => {
    // 1 for a price that has risen, -1 for one that has fallen and 0 for no change: 2.10 going to
    // 1.90 gives -1.
    const [winUpdown, drawUpdown, loseUpdown] = three(outcome => Math.sign(now[outcome] - first[outcome]));
    // The six names depend on the order of the spread: the three opening prices, then the three
    // current ones, each as win, draw, lose.
    const [firstWinOdds, firstDrawOdds, firstLoseOdds, winOdds, drawOdds, loseOdds] = [...first, ...now].map(price => price.toFixed(2));
    return {
      providerName: name,
      firstWinOdds,
      firstDrawOdds,
      firstLoseOdds,
      winOdds,
      drawOdds,
      loseOdds,
      winUpdown,
      drawUpdown,
      loseUpdown,
    };
  });
  const { rows: oddsList, totalPage } = pageOf(rows, body);
  return { isSuccess: true, oddsList, totalPage };
}

function handicapChanges({ clock }: World, match: Match, body: Ask['body']) {
  // An end in the future is pulled back to the present, so no odds are asked for times still to
  // come.
  const end = Math.min(Number(body.endTime), clock.now());
  // Sixteen times, three hours apart and oldest first, from 45 hours before the end up to the end
  // itself. Times without odds are skipped, so fewer entries may come out.
  const list = Array.from({ length: 16 }, (_, i) => end - (15 - i) * 3 * HOUR).flatMap((time): HandicapChange[] => {
    const odds = oddsOf(match, 1, time)?.live.handicap;
    if (!odds) return [];
    const [home, line, away] = odds;
    const matchTime = `${dayText(time).slice(5)} ${hourText(time)}`;
    return [{ handicap: ballLine(line), matchTime, homeWinOdds: home.toFixed(2), awayWinOdds: away.toFixed(2) }];
  });
  return { isSuccess: true, list };
}

function handicaps({ clock }: World, match: Match) {
  const end = Math.min(clock.now(), match.kickOff);
  // Newest first, unlike the changes above: `i` = 0 is the end and `i` = 11 lies 55 hours before
  // it. The test is for `undefined` because a line of 0 is a real handicap and must stay.
  const list = Array.from({ length: 12 }, (_, i) => oddsOf(match, 629, end - i * 5 * HOUR)?.live.handicap[1]).flatMap(line =>
    line === undefined ? [] : [{ handicap: ballLine(line) }],
  );
  return { isSuccess: true, list };
}

function exchangeTrades({ clock }: World, match: Match): ExchangeAnswer {
  const now = Math.min(clock.now(), match.kickOff);
  const traded = exchange(match, now);
  // Still a success, but without `bfMatch` and `bfTradeMap`; readers have to expect both to be
  // absent.
  if (!traded) return { isSuccess: true };
  // Seeded with the match id, which ties the draws to the match. They are used up in the order
  // written, so a draw added in between would shift the values after it.
  const random = new Random(`trades ${match.matchId}`);
  const total = traded.amounts.reduce((sum, amount) => sum + amount, 0);
  const bigtrade = Array.from({ length: random.int(0, 9) }, (_, i): BigTrade => {
    const outcome = random.int(0, 2) as 0 | 1 | 2;
    // Outcomes 0, 1 and 2 leave as index types 3, 1 and 0, the codes `sum` filters by. An amount
    // is one hundredth of the total plus up to four more: a draw of 0.5 takes 300 out of 10,000.
    // Each trade falls in its own hour before `now`, which keeps the list newest first.
    return {
      tradeType: random.int(1, 2),
      indexType: [3, 1, 0][outcome] ?? 0,
      amount: Math.round(total * (0.01 + random.next() * 0.04)),
      odds: traded.odds[outcome],
      totalAmount: total,
      tradeDate: now - i * HOUR - random.int(0, HOUR),
    };
  });
  // Without a `tradeType` both directions count, so `homeBigTrade` equals `winBigBuy` plus
  // `winBigSell`.
  const sum = (indexType: number, tradeType?: number): number =>
    bigtrade
      .filter(trade => trade.indexType === indexType && (!tradeType || trade.tradeType === tradeType))
      .reduce((all, { amount }) => all + amount, 0);
  return {
    isSuccess: true,
    bfMatch: {
      homeAmount: traded.amounts[0],
      drawAmount: traded.amounts[1],
      awayAmount: traded.amounts[2],
      homeIndex: traded.indexes[0],
      drawIndex: traded.indexes[1],
      awayIndex: traded.indexes[2],
      homeBigTrade: sum(3),
      drawBigTrade: sum(1),
      awayBigTrade: sum(0),
    },
    bfTradeMap: {
      winBigBuy: sum(3, 1),
      winBigSell: sum(3, 2),
      drawBigBuy: sum(1, 1),
      drawBigSell: sum(1, 2),
      loseBigBuy: sum(0, 1),
      loseBigSell: sum(0, 2),
      bigtrade,
    },
  };
}

function goalAverages(sports: Sports, match: Match): GoalAverages {
  const [home, away] = [recent(sports, match.home, match), recent(sports, match.away, match)];
  // The second set of averages compares like with like: the home team in its home games, the
  // visitors in their away games.
  const [atHome, onTour] = [home.filter(one => one.atHome), away.filter(one => !one.atHome)];
  return {
    matchId: match.matchId,
    homeAllAvgScore: average(home.map(({ own }) => own)),
    homeAllAvgLost: average(home.map(({ other }) => other)),
    awayAllAvgScore: average(away.map(({ own }) => own)),
    awayAllAvgLost: average(away.map(({ other }) => other)),
    homeAvgScore: average(atHome.map(({ own }) => own)),
    homeAvgLost: average(atHome.map(({ other }) => other)),
    awayAvgScore: average(onTour.map(({ own }) => own)),
    awayAvgLost: average(onTour.map(({ other }) => other)),
  };
}

function winRates(sports: Sports, match: Match): WinRateCounts {
  const counts = (suffix: string, games: ReturnType<typeof recent>): object => {
    // Goal difference less the handicap: 2:0 with a line of 1 leaves 1 and is a win, while 2:1
    // leaves 0 and counts under `goPlateNum`.
    const signs = games.map(({ own, other, line }) => Math.sign(own - other - line));
    const of = (sign: number): number => signs.filter(one => one === sign).length;
    return { [`winPlateNum${suffix}`]: of(1), [`losePlateNum${suffix}`]: of(-1), [`goPlateNum${suffix}`]: of(0) };
  };
  const [home, away] = [recent(sports, match.home, match), recent(sports, match.away, match)];
  // Earlier meetings are all seen from today's home team, even those it played away.
  const met = pastMatches(sports, match, [match.home, match.away], { count: 10 }).map(past => seenBy(sports, past, match.home));
  return {
    matchId: match.matchId,
    ...counts('', met),
    ...counts('Home', home),
    ...counts('Away', away),
    ...counts(
      'HomeTong',
      home.filter(one => one.atHome),
    ),
    ...counts(
      'AwayTong',
      away.filter(one => !one.atHome),
    ),
  };
}

/** A match from the side of a team: its goals first. */
function seenBy(sports: Sports, match: Match, team: Team): { own: number; other: number; atHome: boolean; line: number } {
  // A match without a result is taken as 0:0.
  const [home, away] = sports.resultOf(match) ?? [0, 0];
  const given = sports.odds(match)?.opening.handicap[1] ?? 0;
  // The line is stated from the home side, so it changes sign for the visitors. With a line of 1,
  // a 0:1 defeat away gives 0 - 1 + 1 = 0, neither won nor lost.
  return match.home === team
    ? { own: home, other: away, atHome: true, line: given }
    : { own: away, other: home, atHome: false, line: -given };
}

/** A team's last matches. */
function recent(sports: Sports, team: Team, before: Match): ReturnType<typeof seenBy>[] {
  const last = dayNumber(before.day);
  // Starts with the day before the match and goes back forty days, so the match itself can't
  // count. Cutting after the filter gives the latest ten finished games, or fewer if the team
  // played less. Teams are compared as objects and not by name.
  return Array.from({ length: 40 }, (_, ago) => sports.matchesOf(dayOfNumber(last - 1 - ago), 1))
    .flat()
    .filter(match => (match.home === team || match.away === team) && sports.stateOf(match) === 2)
    .slice(0, 10)
    .map(match => seenBy(sports, match, team));
}

/**
 * An empty list gives 0, because the divisor falls back to 1. Five goals in three games give 1.67.
 */
const average = (values: number[]): number =>
  Math.round((values.reduce((sum, value) => sum + value, 0) / (values.length || 1)) * 100) / 100;
