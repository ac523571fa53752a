/*
 * Turns a match of the sample world into the row that lists show, with names, ranks, score and
 * odds as ready texts. The row takes its changing part from the live score, which can also be
 * asked for alone. Football and basketball differ in the order of sides and in their extra fields,
 * and a lottery list may swap the sides as well, so every text has to follow the same swap. The
 * world is only read here.
 */
import type { LiveScore } from '../../../src/app/core/sports/bt-data-service.ts';
import type { SportsMatch } from '../../../src/app/core/sports/match-row.ts';
import type { Board } from '../../world/board.ts';
import { dayText, hourText } from '../../world/days.ts';
import type { Team } from '../../world/leagues.ts';
import { ballLine, type OddsLine } from '../../world/odds.ts';
import type { Total } from '../../world/play.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';

export { ballLine };

/** What differs between the lists that show a match. */
export interface RowOptions {
  /**
   * Chooses the lottery number in a football row: 405 takes that game's number, anything else the
   * one of 407. Basketball ignores it.
   */
  game?: number;
  /** The bookmaker, 0 the average. */
  company?: number;
  /** The list follows the lottery, which names some pairs the other way round. */
  lottery?: boolean;
}

/** The sample world has all of this for every match. */
export type WholeMatch = SportsMatch & Required<Pick<SportsMatch, 'matchDate' | 'matchTime' | 'leagueName' | 'homeId' | 'awayId'>>;

export function matchRow(sports: Sports, match: Match, options: RowOptions = {}): WholeMatch {
  const turned = !!options.lottery && match.turned;
  // Swapped once here, so that ids, names, logos and ranks below all follow. The scores and odds
  // get the swap passed on and apply it themselves.
  const { home, away } = turned ? { home: match.away, away: match.home } : match;
  const { league, sport } = match;
  // Without a rank football says 0, basketball nothing.
  const rank = (team: Team): number | string => sports.rank(team) || (sport === 1 ? 0 : '');
  const row: WholeMatch = {
    matchId: match.matchId,
    qtMatchId: String(match.qtMatchId),
    ...liveScore(sports, match, options.lottery),
    matchDate: dayText(match.kickOff),
    matchTime: hourText(match.kickOff),
    matchNoCn: numberIn(match, options.game),
    jcDanguan: Number(match.single),
    leagueId: league.id,
    leagueName: league.name,
    stageName: match.stage ?? '',
    middle: Number(match.neutral),
    homeId: home.id,
    homeName: home.name,
    homeLogo: home.logo,
    homeRank: rank(home),
    awayId: away.id,
    awayName: away.name,
    awayLogo: away.logo,
    awayRank: rank(away),
    showTurnTips: turned,
    ...oddsTexts(match, sports.odds(match, options.company)?.live, turned),
  };
  // Only tied league matches in basketball show the state of the series, away side first: a series
  // of [2, 1] becomes "1-2".
  if (sport === 2) return { ...row, bigScore: league.kind === 'league' && match.tie ? sports.seriesOf(match).toReversed().join('-') : '' };
  // The first leg, where there is one. It goes into the row only once it is finished, which is
  // state 2.
  const before = sports.before(match);
  return {
    ...row,
    leagueType: league.kind === 'league' ? 1 : 2,
    round: league.kind === 'league' ? match.round : 0,
    relatedJson:
      before && sports.stateOf(before.match) === 2 ? JSON.stringify({ round: '首回合', finalScore: before.total.join(':') }) : '',
  };
}

const BREAK = 14;

/** The part of a row that changes while a match is played. */
export function liveScore(sports: Sports, match: Match, lottery = false): LiveScore {
  const board = sports.board(match);
  // Totals are held home side first. Football [2, 1] gives "2:1" and, turned, "1:2"; basketball
  // [100, 98] gives "98:100" and, turned, "100:98". A part not played yet gives an empty text, so
  // the later ones keep their places.
  const texts = (totals: (Total | undefined)[], sign = ':'): string[] =>
    totals.map(total => {
      if (!total) return '';
      // Football names the home side first, basketball the away side.
      return (match.sport === 2) === (lottery && match.turned) ? total.join(sign) : total.toReversed().join(sign);
    });
  if (match.sport === 2) {
    const [first, second, third, fourth] = board.parts;
    // Quarters of [25, 20] and [22, 30] make a half of [47, 50]. It stays empty until the second
    // quarter has a score.
    const half: Total | undefined = first && second && [first[0] + second[0], first[1] + second[1]];
    const total = first && board.total;
    return {
      status: board.status,
      remainTime: board.clock,
      score: first ? texts([first, second, third, fourth, half, total]) : [],
      extraScore: texts(board.overtimes),
    };
  }
  // One text per side, red cards before yellow: "1-3" is one red and three yellow.
  const cards = [0, 1].map(side => `${board.reds[side] ?? 0}-${board.yellows[side] ?? 0}`);
  return {
    status: board.status,
    elapsedTime: board.status === BREAK ? '比赛中-中场' : board.clock,
    score: texts(board.parts),
    corner: texts([board.corners], '-')[0],
    card: lottery && match.turned ? cards.reverse() : cards,
    note: noteOf(sports, match, board),
  };
}

/** How a tie was decided, for matches that went on after ninety minutes or began with a lead. */
function noteOf(sports: Sports, match: Match, { status, parts }: Board): string | undefined {
  const before = sports.before(match);
  const [, full, extra, penalties] = parts;
  // No note for a match decided in ninety minutes without a first leg, nor before the score of
  // those ninety minutes exists.
  if (!full || !(before || extra || penalties)) return undefined;
  const steps = [`90分钟[${full.join(':')}]`];
  // Put in front, so that the steps read in the order they were played.
  if (before) steps.unshift(`首回合[${before.total.join(':')}]`);
  if (extra) steps.push(`120分钟[${extra.join(':')}]`);
  if (penalties) steps.push(`点球[${penalties.join(':')}]`);
  // The score after extra time replaces the one after ninety minutes; the two are not added up.
  const played = extra ?? full;
  const sum: Total = [played[0] + (before?.total[0] ?? 0), played[1] + (before?.total[1] ?? 0)];
  // Penalties decide before the sum does. A first leg of 1:2 and a second of 2:1 make 3:3, and
  // penalties of 4:3 then name the home side.
  const [home, away] = penalties ?? sum;
  if (status === 2) steps.push(`${home > away ? match.home.name : match.away.name}${before ? '晋级' : '胜'}`);
  return JSON.stringify({ note: steps.join(','), ...(before && { matchId: before.match.matchId, aggScore: sum.join(':') }) });
}

/**
 * A match without a number in that game gets an empty text.
 */
function numberIn({ lottery, sport }: Match, game = 0): string {
  if (sport === 2) return lottery[406] ?? '';
  return (game === 405 ? lottery[405] : lottery[407]) ?? '';
}

function oddsTexts({ sport }: Match, odds: OddsLine | undefined, turned: boolean): Partial<SportsMatch> {
  // Without odds nothing is added, and the row simply lacks these fields.
  if (!odds) return {};
  const prices = (values: number[]): string[] => values.map(value => value.toFixed(2));
  const europe = prices(odds.europe);
  const [home, , away] = odds.handicap;
  const [more, line, fewer] = odds.total;
  const [first = '', last = ''] = prices([home, away]);
  // The line is seen from the home side, so swapping the sides turns its sign: 1.5 becomes -1.5.
  const given = turned ? -odds.handicap[1] : odds.handicap[1];
  if (sport === 2) {
    // The away side stands first; the line is what the home side gets.
    const sides = turned ? [first, String(-given), last] : [last, String(-given), first];
    return {
      oddsLet: sides.join(';'),
      bigsmall: [more.toFixed(2), line, fewer.toFixed(2)].join(';'),
      oddsEurope: (turned ? europe : europe.reverse()).join(';'),
    };
  }
  // Reversing in place is fine, since prices made a new array and the odds themselves stay as they
  // are.
  if (turned) europe.reverse();
  // Whole balls only, signed as what the home side gets: 1.5 ends up as "-1", -1.5 as "+1", and
  // 0.75 as an empty text.
  const balls = Math.trunc(given);
  return {
    oddsEurope: europe.join(';'),
    oddsAsia: (turned ? [last, ballLine(given), first] : [first, ballLine(given), last]).join(';'),
    bigsmall: [more.toFixed(2), ballLine(line), fewer.toFixed(2)].join(';'),
    oddsBeidan: [...europe, balls ? (balls > 0 ? `-${balls}` : `+${-balls}`) : ''].join(';'),
  };
}

/**
 * The place in the list is the line in half balls, so the words reach from 0 to 4 balls.
 */
const BALLS = ['平手', '半球', '一球', '球半', '两球', '两球半', '三球', '三球半', '四球'];

/** A handicap in words, as the filter lists it. */
export function ballWords(line: number): string {
  // A line of 1.25 gives 2.5, which lies between 一球 and 球半 and is written with both. Lines of 0.25
  // and 0.75 have short forms of their own, and a negative line gets 受 in front.
  const size = Math.abs(line) * 2;
  const [low = '', high = ''] = [BALLS[Math.floor(size)], BALLS[Math.ceil(size)]];
  const between = size === 0.5 ? '平/半' : size === 1.5 ? '半/一' : `${low}/${high}`;
  return (line < 0 ? '受' : '') + (low === high ? low : between);
}
