/*
 * Writes short Chinese sentences about a coming match out of what its teams have played before.
 * Earlier matches come from pastMatches, resultsOf turns them into pairs seen from one team, and
 * the counts and sums over those pairs choose and fill the sentences. One function gives tagged
 * clues for a single side, the other a forecast for the match as a whole. Both serve football and
 * the other sport, switching their wording on match.sport.
 */
import type { TeamClueEntry } from '../../../src/app/match_detail_football/intelligence/intelligence.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import type { Team } from '../../world/leagues.ts';
import type { Match } from '../../world/match.ts';
import { pastMatches } from '../../world/past-matches.ts';
import type { Side } from '../../world/play.ts';
import { roundOfDay } from '../../world/schedule.ts';
import type { Sports } from '../../world/sports.ts';
import { average } from './past-match-rows.ts';

const FAVOURABLE = 1;
const UNFAVOURABLE = 2;
const NEUTRAL = 0;
/** Of the match's own competition. */
const LAST_SIX = { count: 6, league: 1 };
/**
 * Rest of up to TIRED days speaks against a team. RESTED is also how far daysOfRest looks back;
 * between the two bounds, at 4 to 6 days, no clue is given.
 */
const TIRED = 3;
const RESTED = 6;

/** Own and other goals or points. */
const resultsOf = (sports: Sports, matches: Match[], team: Team): [own: number, other: number][] =>
  matches.map(match => {
    // A match without a result counts as 0:0, so it adds to neither wins nor losses.
    const [home, away] = sports.resultOf(match) ?? [0, 0];
    return match.home === team ? [home, away] : [away, home];
  });

const sumOf = (results: [number, number][]): number => results.reduce((sum, [own]) => sum + own, 0);

/** Days since a team's match before this one; nothing when it has rested. */
function daysOfRest(sports: Sports, match: Match, team: Team): number | undefined {
  const leagues = sports.leagues.filter(({ sport, teams }) => sport === match.sport && teams.includes(team));
  // Searches backwards from the day before, so the nearest match wins: with matches 2 and 5 days
  // earlier the answer is 2. It goes by the schedule of the team's leagues, not by results.
  return Array.from({ length: RESTED }, (_, ago) => ago + 1).find(ago => {
    const day = dayOfNumber(dayNumber(match.day) - ago);
    return leagues.some(league => roundOfDay(league, day).some(({ home, away }) => home === team || away === team));
  });
}

/** What speaks for a team and against it, told from what it has played before. */
export function cluesOf(sports: Sports, match: Match, side: Side): TeamClueEntry[] {
  const team = match[side];
  const clues: [contentType: number, content: string][] = [];

  const ground = match.neutral ? '场比赛' : side === 'home' ? '个主场' : '个客场';
  // On neutral ground the sides mean nothing, so matches at home and away both count there.
  const there = resultsOf(sports, pastMatches(sports, match, [team], { ...LAST_SIX, sameSides: !match.neutral }), team);
  const won = there.filter(([own, other]) => own > other).length;
  const lost = there.filter(([own, other]) => own < other).length;
  // More than half is needed: 3 wins of 6 say nothing, 4 do. With no matches 0 > 0 fails, so an
  // empty list gives no clue.
  if (won > there.length / 2) clues.push([FAVOURABLE, `${match.league.name}近${there.length}${ground}赢下${won}场。`]);
  if (lost > there.length / 2) clues.push([UNFAVOURABLE, `${match.league.name}近${there.length}${ground}输掉${lost}场。`]);

  const rest = daysOfRest(sports, match, team);
  // The search starts at 1 day, so a falsy value means that no match was found, not a rest of 0
  // days.
  if (!rest) clues.push([FAVOURABLE, `${RESTED}天以上没有比赛，体能储备充足。`]);
  else if (rest <= TIRED) clues.push([UNFAVOURABLE, `距上一场比赛只有${rest}天，主力的恢复时间不多。`]);

  const past = pastMatches(sports, match, [team], LAST_SIX);
  const [verb, unit] = match.sport === 1 ? ['打进', '球'] : ['得到', '分'];
  if (past.length)
    clues.push([
      NEUTRAL,
      `${match.league.name}近${past.length}场场均${verb}${average(sumOf(resultsOf(sports, past, team)), past.length)}${unit}。`,
    ]);
  return clues.map(([contentType, content]) => ({ home: Number(side === 'home'), contentType, content }));
}

/** What to expect of a match, in two sentences. */
export function forecastOf(sports: Sports, match: Match): string[] {
  const { home, away, league } = match;
  const unit = match.sport === 1 ? '球' : '分';
  const scored = (team: Team): number => sumOf(resultsOf(sports, pastMatches(sports, match, [team], LAST_SIX), team));
  const [ofHome, ofAway] = [scored(home), scored(away)];
  // Seen from the home team, which the sentence names; draws show in the number of meetings alone.
  const meetings = resultsOf(sports, pastMatches(sports, match, [home, away], LAST_SIX), home);
  const won = meetings.filter(([own, other]) => own > other).length;
  const lost = meetings.filter(([own, other]) => own < other).length;
  return [
    ofHome === ofAway
      ? `${league.name}近${LAST_SIX.count}场两队都拿下${ofHome}${unit}，进攻不相上下。`
      : `${league.name}近${LAST_SIX.count}场${home.name}拿下${ofHome}${unit}，${away.name}拿下${ofAway}${unit}，${(ofHome > ofAway ? home : away).name}的进攻更稳定。`,
    meetings.length
      ? `两队在${league.name}近${meetings.length}次交锋，${home.name}${won}胜${lost}负，可作参考。`
      : `两队在${league.name}没有交过手，上半场大概率以试探为主。`,
  ];
}
