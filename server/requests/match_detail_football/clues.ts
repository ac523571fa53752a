import { DAY } from '../../../src/app/core/dates/spans.ts';
import type { TeamClueEntry } from '../../../src/app/match_detail_football/intelligence/intelligence.ts';
import type { Team } from '../../world/leagues.ts';
import type { Match } from '../../world/match.ts';
import { pastMatches } from '../../world/past-matches.ts';
import type { Side } from '../../world/play.ts';
import type { Sports } from '../../world/sports.ts';
import { average } from './past-match-rows.ts';

const FAVOURABLE = 1;
const UNFAVOURABLE = 2;
const NEUTRAL = 0;
const LOOKED_AT = 6;
const TIRED = 3;
const RESTED = 6;

/** Own and other goals or points. */
const resultsOf = (sports: Sports, matches: Match[], team: Team): [own: number, other: number][] =>
  matches.map(match => {
    const [home, away] = sports.resultOf(match) ?? [0, 0];
    return match.home === team ? [home, away] : [away, home];
  });

const sumOf = (results: [number, number][]): number => results.reduce((sum, [own]) => sum + own, 0);

/** What speaks for a team and against it, told from what it has played before. */
export function cluesOf(sports: Sports, match: Match, side: Side): TeamClueEntry[] {
  const team = match[side];
  const isFootball = match.sport === 1;
  const clues: [contentType: number, content: string][] = [];

  const ground = match.neutral ? '场比赛' : side === 'home' ? '个主场' : '个客场';
  const there = resultsOf(sports, pastMatches(sports, match, [team], { count: LOOKED_AT, sameSides: !match.neutral }), team);
  const won = there.filter(([own, other]) => own > other).length;
  const lost = there.filter(([own, other]) => own < other).length;
  if (won > there.length / 2) clues.push([FAVOURABLE, `近${there.length}${ground}赢下${won}场。`]);
  if (lost > there.length / 2) clues.push([UNFAVOURABLE, `近${there.length}${ground}输掉${lost}场。`]);

  const past = pastMatches(sports, match, [team], { count: LOOKED_AT });
  const rest = Math.round((match.kickOff - (past[0]?.kickOff ?? 0)) / DAY);
  if (past.length && rest <= TIRED) clues.push([UNFAVOURABLE, `距上一场比赛只有${Math.max(1, rest)}天，主力的恢复时间不多。`]);
  if (past.length && rest >= RESTED) clues.push([FAVOURABLE, `距上一场比赛已有${rest}天，体能储备充足。`]);

  const scored = sumOf(resultsOf(sports, past, team));
  if (past.length)
    clues.push([
      NEUTRAL,
      `近${past.length}场场均${isFootball ? '打进' : '得到'}${average(scored, past.length)}${isFootball ? '球' : '分'}。`,
    ]);
  return clues.map(([contentType, content]) => ({ home: Number(side === 'home'), contentType, content }));
}

/** What to expect of a match, in two sentences. */
export function forecastOf(sports: Sports, match: Match): string[] {
  const { home, away } = match;
  const unit = match.sport === 1 ? '球' : '分';
  const [ofHome, ofAway] = [home, away].map(team =>
    sumOf(resultsOf(sports, pastMatches(sports, match, [team], { count: LOOKED_AT }), team)),
  );
  const meetings = resultsOf(sports, pastMatches(sports, match, [home, away], { count: LOOKED_AT }), home);
  const won = meetings.filter(([own, other]) => own > other).length;
  const lost = meetings.filter(([own, other]) => own < other).length;
  return [
    `近${LOOKED_AT}场${home.name}拿下${ofHome ?? 0}${unit}，${away.name}拿下${ofAway ?? 0}${unit}，${(ofHome ?? 0) >= (ofAway ?? 0) ? home.name : away.name}的进攻更稳定。`,
    meetings.length
      ? `两队近${meetings.length}次交锋，${home.name}${won}胜${lost}负，可作参考。`
      : '两队此前没有交过手，上半场大概率以试探为主。',
  ];
}
