/*
 * Works out how long each side of a coming match has kept getting the same result. For both teams
 * it takes their past matches, grades each one in three ways, counts the runs per market and
 * writes the first matches out as samples. The counting reads from the front of the list, so the
 * newest match has to come first.
 */
import type { StreakDetail, StreakRecord, StreakSample } from '../../src/app/models/vip/catalog/vip-records.ts';
import type { Team } from './leagues.ts';
import { ballLine, oddsOf } from './odds.ts';
import { pastMatches } from './past-matches.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';

const LOOKED_AT = 24;
const SHOWN = 10;
/**
 * Parts of the field names, in the order of the three grades that results returns; the index here
 * picks the grade.
 */
const MARKETS = ['', 'Asia', 'Bs'] as const;

/** How a match ended for a team: by goals, with the handicap, and by the number of goals. 3, 1 or 0. */
function results(sports: Sports, match: Match, team: Team): [number, number, number] {
  const [home, away] = sports.board(match).parts[1] ?? [0, 0];
  const odds = oddsOf(match, 0, match.kickOff)?.live;
  const result = (lead: number): number => (lead > 0 ? 3 : lead < 0 ? 0 : 1);
  const sign = match.home === team ? 1 : -1;
  // With a handicap of 1, a 2:1 home win leaves 2 - 1 - 1 = 0 and grades 1 for both teams. The
  // goals take no sign, because their sum is the same for either side.
  return [
    result(sign * (home - away)),
    result(sign * (home - away - (odds?.handicap[1] ?? 0))),
    result(home + away - (odds?.total[1] ?? 2.5)),
  ];
}

/** The run that still goes on, and the longest before it. */
function runOf(all: number[]): { type: number; now: number; longest: number } {
  // An empty list gives type 1 with both counts 0.
  const [type = 1] = all;
  const end = all.findIndex(result => result !== type);
  const now = end < 0 ? all.length : end;
  let [run, longest] = [0, 0];
  // The rest starts with a different result, so the current run is not counted again: 3, 3, 0, 3,
  // 3, 3, 1 gives now 2 and longest 3.
  for (const result of all.slice(now)) {
    run = result === type ? run + 1 : 0;
    longest = Math.max(longest, run);
  }
  return { type, now, longest };
}

/** The streaks of both teams before a match, with the matches that they are made of. */
export function streaksBefore(sports: Sports, match: Match): StreakDetail {
  const detail: StreakDetail = {};
  for (const [side, team] of [
    ['home', match.home],
    ['away', match.away],
  ] as const) {
    const past = pastMatches(sports, match, [team], { count: LOOKED_AT });
    const all = past.map(one => results(sports, one, team));
    MARKETS.forEach((market, kind) => {
      const { type, now, longest } = runOf(all.map(one => one[kind] ?? 1));
      // A single match is no streak yet.
      const fields: StreakRecord = {
        [`${side}${market}NowNum`]: now > 1 ? now : 0,
        [`${side}${market}ExtremeNum`]: Math.max(longest, 2),
        [`${side}${market}Type`]: type,
      };
      Object.assign(detail, fields);
    });
    // The runs are counted over up to 24 matches, so one can be longer than the list shown.
    detail[`${side}Matchs`] = past.slice(0, SHOWN).map(one => sample(sports, one, team));
  }
  return detail;
}

function sample(sports: Sports, match: Match, team: Team): StreakSample {
  const odds = oddsOf(match, 0, match.kickOff)?.live;
  const [outcome, handicap, goals] = results(sports, match, team);
  // Prices of 1.8, 3.4 and 4.2 with grade 3 become "1.80;3.40;4.20;3". A missing price leaves its
  // place empty, so the grade stays fourth.
  const text = ([first, line, last]: readonly (number | undefined)[], result: number, isBall: boolean): string =>
    [first?.toFixed(2), isBall ? ballLine(line ?? 0) : line?.toFixed(2), last?.toFixed(2), result].join(';');
  return {
    matchId: match.matchId,
    matchDate: match.day,
    leagueName: match.league.name,
    homeName: match.home.name,
    awayName: match.away.name,
    homeId: match.home.id,
    awayId: match.away.id,
    score: sports
      .board(match)
      .parts.slice(0, 2)
      .map(total => total?.join(':') ?? ''),
    ...(odds && {
      oddsEurope: text(odds.europe, outcome, false),
      oddsAsia: text(odds.handicap, handicap, true),
      bigsmall: text(odds.total, goals, true),
    }),
  };
}
