/*
 * Answers requests for the odds on one match, football or basketball: what the companies offer,
 * how one company's odds changed, and how matches with like odds ended. `odds` ties the operations
 * to handlers, which look the match up by `matchId` and ask `oddsOf` for the odds at a moment.
 * `valuesOf` turns such odds into texts in the order of the sport, and the rows and histories are
 * built from these texts. The `oddsId` given out with a company is taken apart again by
 * `oddsHistory` to find that company.
 */
import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type { StandIn } from '../../answering.ts';
import { dayText, hourText } from '../../world/days.ts';
import { BOOKMAKERS, bookmakersOf, oddsOf, type OddsLine } from '../../world/odds.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import { NONE } from '../shared/about-match.ts';
import { ballLine } from '../shared/match-rows.ts';

/** 1 europe, 2 handicap, 3 goals or points. */
type OddsKind = 1 | 2 | 3;
type Fields = Record<string, unknown>;

/**
 * How many hours before kick-off a history begins.
 */
const HOURS_OPEN = 72;
/**
 * The bound is exclusive: companies 1 to 4 count as primary, company 0 does not.
 */
const MAIN_COMPANIES = 5;

/** How the answers name the prices of a kind. Basketball names the away side first, and differs between list and history. */
const PRICES = {
  1: { 1: ['win', 'draw', 'lose'], 2: ['homeWin', 'awayWin'], 3: ['big', 'small'] },
  2: { 1: ['lose', 'win'], 2: ['awayWin', 'homeWin'], 3: ['big', 'small'] },
} as const;
/**
 * The order is that of the list's names, away before home, because `valuesOf` turns basketball
 * prices round. A history only calls them differently.
 */
const BASKETBALL_HISTORY = ['awayWin', 'homeWin'];

/** What every company offers on a match of either sport. */
export function odds(server: StandIn): void {
  server.sports('getOneMatchEuropeOdds', oddsList(server, 1));
  server.sports('getOneMatchAsiaPrimaryOdds', oddsList(server, 2));
  server.sports('getOneMatchBigSmallOdds', oddsList(server, 3));
  server.sports('getOddsProviderByMatch', companies(server));
  server.sports('getOneEuropeOddsDetail', oddsHistory(server, 1));
  server.sports('getOneAsiaDetailOdds', oddsHistory(server, 2));
  server.sports('getOneBigSmallDetailOdds', oddsHistory(server, 3));
  server.sports('getEuropeSameOddsDetail', sameOdds(server, 1));
  server.sports('getAsiaSameOddsDetail', sameOdds(server, 2));
  server.sports('getBigsmallSameOddsDetail', sameOdds(server, 3));

  // The basketball operations share the handlers above. Names and order of the prices follow the
  // sport of the match that is found, not the operation that was called.
  server.sports('getBkMatchEuropeOdds', oddsList(server, 1));
  server.sports('getBkLetMatchOddds', oddsList(server, 2));
  server.sports('getBkMatchBigSmallOdds', oddsList(server, 3));
  server.sports('getBkMatchEuropeOddsChangeDetail', oddsHistory(server, 1));
  server.sports('getBkLetMatchOddsChangeDetail', oddsHistory(server, 2));
  server.sports('getBkMatchBigsmallOddsChangeDetail', oddsHistory(server, 3));
}

/** The companies of a match with what each opened with and offers now. */
function oddsList({ world }: StandIn, kind: OddsKind) {
  return ({ body }: { body: Fields }): object => {
    const match = world.sports.matchById(body.matchId);
    const now = world.clock.now();
    // Company 0 decides for all: without odds from it at this moment the answer is `NONE`,
    // whatever the others offer.
    if (!match || !oddsOf(match, 0, now)) return NONE;
    const companies = bookmakersOf(match);
    const all = companies.map(company => companyRow(match, company, kind, now));
    // Only rows of kind 1 carry `isPrimary`, so the filter must not touch the other kinds. The
    // counts of moves below start from all companies and stay the same with or without it.
    const rows = kind === 1 && Number(body.isPrimary) === 1 ? all.filter(row => row.isPrimary) : all;
    // Missing, zero and unreadable numbers fall back to the first page and ten rows. Page 2 of ten
    // is `slice(10, 20)`.
    const [pageNo, pageSize] = [Number(body.pageNo) || 1, Number(body.pageSize) || 10];
    return {
      code: '1',
      msg: '',
      list: rows.slice((pageNo - 1) * pageSize, pageNo * pageSize),
      pageNo,
      totalPage: Math.ceil(rows.length / pageSize),
      totalCount: rows.length - 1,
      ...(kind === 1 ? movedPrices(match, all.slice(1)) : movedLines(match, companies.slice(1), kind, now)),
    };
  };
}

function companies({ world }: StandIn) {
  return ({ body }: { body: Fields }): object => {
    const match = world.sports.matchById(body.matchId);
    if (!match || !oddsOf(match, 0, world.clock.now())) return NONE;
    // The kind asked for becomes the last digit of the ids, so a company has another id for each
    // kind.
    const kind = Number(body.oddsType) as OddsKind;
    const list = bookmakersOf(match).map(company => ({
      providerId: company,
      providerName: BOOKMAKERS[company],
      oddsId: oddsId(match, company, kind),
    }));
    return { code: '1', msg: '', list };
  };
}

/** What a company changed, the latest first; the last row is what it opened with. */
function oddsHistory({ world }: StandIn, kind: OddsKind) {
  return ({ body }: { body: Fields }): object => {
    const match = world.sports.matchById(body.matchId);
    // Undoes `oddsId`: 1230042 leaves 42 after the remainder, and a tenth of that, rounded down,
    // is company 4. The last digit is not read, since the kind is fixed by the operation.
    const company = Math.floor((Number(body.oddsId) % 10_000) / 10);
    const rows = match ? changesOf(match, company, kind, world.clock.now()).map(change => changeRow(match, kind, change)) : [];
    if (!rows.length) return NONE;
    const [pageNo, pageSize] = [Number(body.pageNo) || 1, Number(body.pageSize) || 20];
    const list = rows.slice((pageNo - 1) * pageSize, pageNo * pageSize);
    return { code: '1', msg: '', list, pageNo, totalPage: Math.ceil(rows.length / pageSize), totalCount: rows.length };
  };
}

/** How a hundred matches with the same odds ended. */
function sameOdds({ world }: StandIn, kind: OddsKind) {
  return ({ body }: { body: Fields }): object => {
    const match = world.sports.matchById(body.matchId);
    const odds = match && oddsOf(match, Number(body.providerId), world.clock.now());
    if (!match || !odds) return NONE;
    // Type 1 compares by the opening odds, any other by those of now.
    const line = Number(body.type) === 1 ? odds.opening : odds.live;
    const [first, middle, last] = valuesOf(match, line, kind);
    // The text given to `Random` holds what was asked and no time, so it stays the same when the
    // question is repeated.
    const random = new Random(`same ${match.matchId} ${String(body.providerId)} ${String(body.leagueType)} ${String(body.type)} ${kind}`);
    const all = Number(body.leagueType) === 3 ? random.int(60, 100) : random.int(4, 25);
    // Wins take 35 to 55 percent, draws up to half of what is left, and the third number is the
    // remainder, so the three add up to `all`. With 80 matches and 0.5 drawn twice: 36 wins, 11
    // draws, 33 others.
    const wins = Math.round(all * (0.35 + random.next() * 0.2));
    const draws = Math.round((all - wins) * random.next() * 0.5);
    const result =
      kind === 3
        ? { bigOdds: first, handicap: middle, smallOdds: last, bigNum: wins, zouNum: draws, smallNum: all - wins - draws }
        : { homeWinOdds: first, drawOdds: middle, awayWinOdds: last, homeWinNum: wins, drawNum: draws, awayWinNum: all - wins - draws };
    return { code: '1', msg: '', result };
  };
}

/**
 * Match 123, company 4 and kind 2 give 1230042. Companies must stay below 1000, or they would run
 * into the digits of the match.
 */
const oddsId = (match: Match, company: number, kind: OddsKind): number => match.matchId * 10_000 + company * 10 + kind;

/** The values as a row shows them, the line in the middle. */
function valuesOf(match: Match, { europe, handicap, total }: OddsLine, kind: OddsKind): string[] {
  const basketball = match.sport === 2;
  const price = (value = 0): string => value.toFixed(2);
  // `toReversed` works on a copy; `reverse` would change the array inside the odds that were
  // handed in.
  if (kind === 1) return (basketball ? europe.toReversed() : europe).map(price);
  if (kind === 3) return [price(total[0]), basketball ? String(total[1]) : ballLine(total[1]), price(total[2])];
  const [home, line, away] = handicap;
  // With the away side first the line changes its sign too: 1.85, 5.5, 1.95 becomes 1.95, -5.5,
  // 1.85.
  return basketball ? [price(away), String(-line), price(home)] : [price(home), ballLine(line), price(away)];
}

/**
 * Leaves out the line for kinds 2 and 3, so that each place matches the name at the same place in
 * `PRICES`.
 */
function prices(match: Match, line: OddsLine, kind: OddsKind): string[] {
  const values = valuesOf(match, line, kind);
  return kind === 1 ? values : [values[0] ?? '', values[2] ?? ''];
}

/**
 * The share paid back if stakes are spread to return the same on every outcome. Odds of 2.00, 3.20
 * and 4.00 have inverses of 0.5, 0.3125 and 0.25, together 1.0625, which gives 94.1%.
 */
const payout = ({ europe }: OddsLine): string => `${(100 / europe.reduce((sum, odds) => sum + 1 / odds, 0)).toFixed(1)}%`;
const capital = (name: string): string => name.charAt(0).toUpperCase() + name.slice(1);

function companyRow(match: Match, company: number, kind: OddsKind, now: number): Fields {
  const odds = oddsOf(match, company, now);
  const names = { providerName: BOOKMAKERS[company], oddsId: oddsId(match, company, kind) };
  // Basketball's companies are known by their odds alone.
  const row: Fields = match.sport === 1 ? { providerId: company, ...names } : names;
  // A company without odds keeps its row, with names and id but no prices.
  if (!odds) return row;
  const [first, last] = [prices(match, odds.opening, kind), prices(match, odds.live, kind)];
  // The flags tell the direction of the latest change, not the distance from the opening: after
  // 1.90, 1.95, 1.92 the flag is -1 though the price is above its start.
  const flags = changesOf(match, company, kind, now)[0]?.flags;
  PRICES[match.sport][kind].forEach((name, i) => {
    row[`first${capital(name)}Odds`] = first[i];
    row[`${name}Odds`] = last[i];
    row[`${name}Updown`] = flags?.[i] ?? 0;
  });
  if (kind === 1) {
    const isPrimary = Number(company > 0 && company < MAIN_COMPANIES);
    // Inside this block `first` and `now` hold the names of fields and hide the prices and the
    // time of the same names.
    const [first, now] = match.sport === 1 ? ['firstLoseRation', 'loseRation'] : ['firstLossRation', 'lossRation'];
    return { ...row, isPrimary, [first]: payout(odds.opening), [now]: payout(odds.live) };
  }
  return { ...row, firstHandicap: valuesOf(match, odds.opening, kind)[1], handicap: valuesOf(match, odds.live, kind)[1] };
}

/** How many companies raised each price since they opened, and how many lowered it. */
function movedPrices({ sport }: Match, rows: Fields[]): Fields {
  // A row without prices gives `NaN`, which equals neither way and so is not counted. The
  // comparison uses the shown texts, so moves too small for two decimals don't count.
  const count = (name: string, way: 1 | -1): number =>
    rows.filter(row => Math.sign(Number(row[`${name}Odds`]) - Number(row[`first${capital(name)}Odds`])) === way).length;
  return Object.fromEntries(
    PRICES[sport][1].flatMap(name => [
      [`litre${capital(name)}ProviderNum`, count(name, 1)],
      [`drop${capital(name)}ProviderNum`, count(name, -1)],
    ]),
  );
}

/** The same of their lines, and how many pay much or little for the first side. */
function movedLines(match: Match, companies: number[], kind: 2 | 3, now: number): Fields {
  const offers = companies.flatMap(company => {
    const { opening, live } = oddsOf(match, company, now) ?? {};
    const field = kind === 2 ? 'handicap' : 'total';
    // Companies without odds drop out. `move` compares the bare lines, while `water` is the first
    // price as shown, the away side's for a basketball handicap.
    return opening && live ? { move: live[field][1] - opening[field][1], water: Number(prices(match, live, kind)[0]) } : [];
  });
  // A price from 0.85 to 0.95, both included, counts as neither high nor low.
  const count = (fits: (offer: (typeof offers)[number]) => boolean): number => offers.filter(fits).length;
  const [up, down] = [count(({ move }) => move > 0), count(({ move }) => move < 0)];
  return {
    ...(match.sport === 1 ? { upHanProviderNum: up, downHanProviderNum: down } : { upHandicap: up, downHandicap: down }),
    highWater: count(({ water }) => water > 0.95),
    lowWater: count(({ water }) => water < 0.85),
  };
}

/**
 * `values` and `flags` run in parallel, in the order of `prices`. The whole `line` is kept because
 * the payout and the handicap are worked out from it later.
 */
interface OddsChange {
  time: number;
  line: OddsLine;
  values: string[];
  flags: number[];
}

/** Looked at every hour from the opening to kick-off, and now; the latest first. */
function changesOf(match: Match, company: number, kind: OddsKind, now: number): OddsChange[] {
  // Odds stand still from kick-off on, so nothing is looked at beyond it.
  const end = Math.min(now, match.kickOff);
  const changes: OddsChange[] = [];
  // With 70.5 hours left it looks at 72 and 71 hours before kick-off, then at `end` in place of
  // 70.
  for (let hours = HOURS_OPEN; hours >= 0; hours--) {
    const time = Math.min(match.kickOff - hours * HOUR, end);
    const line = oddsOf(match, company, time)?.live;
    const values = line && prices(match, line, kind);
    // New changes go to the front, so the first entry is the one found last. At the first find
    // there is none, which makes that row count as a change with flags of 0.
    const before = changes[0]?.values;
    if (line && values?.some((value, i) => value !== before?.[i])) {
      changes.unshift({ time, line, values, flags: values.map((value, i) => (before ? Math.sign(Number(value) - Number(before[i])) : 0)) });
    }
    // All later rounds would be cut to this same moment.
    if (time === end) break;
  }
  return changes;
}

function changeRow(match: Match, kind: OddsKind, { time, line, values, flags }: OddsChange): Fields {
  const names = match.sport === 2 && kind === 1 ? BASKETBALL_HISTORY : PRICES[match.sport][kind];
  const fields = names.flatMap((name, i) => [
    [`${name}Odds`, values[i]],
    [`${name}Updown`, flags[i]],
  ]);
  const row = Object.fromEntries(fields) as Fields;
  const changedAt = `${dayText(time).slice(5)} ${hourText(time)}`;
  if (kind === 1) return { ...row, loseRation: payout(line), timestr: changedAt };
  const left = match.kickOff - time;
  // `time` never lies after kick-off, so `left` is not negative. Ninety minutes before it reads
  // 1时30分.
  const timeStr = `${Math.floor(left / HOUR)}时${Math.round((left % HOUR) / 60_000)}分`;
  return { ...row, handicap: valuesOf(match, line, kind)[1], timeStr, matchTime: changedAt };
}
