/*
 * Turns the ties of a season's draw into the rows of a bracket. The season is looked up from the
 * request, drawOf supplies the ties, and series flattens each into one row. An unknown season and
 * a season without ties both end in NONE.
 */
import type { BracketSlot } from '../../../src/app/data_basketball/league/ranking/bracket-slots.ts';
import type { Ask } from '../../answering.ts';
import { drawOf, winsOf, type Tie } from '../../world/league-seasons.ts';
import type { Sports } from '../../world/sports.ts';
import { NONE, seasonOf } from './season-of.ts';

const [OPEN, OVER] = [1, 2];

export function basketballDraw(sports: Sports, body: Ask['body']): object {
  const found = seasonOf(sports, body);
  const ties = found ? drawOf(sports, found.league, found.season) : [];
  return ties.length ? { code: 1, msg: '', list: ties.map(tie => series(sports, tie)) } : NONE;
}

/** A single game tells its points, a series the games won. */
function series(sports: Sports, { round, number, name, isThird, matches, winner }: Tie): BracketSlot {
  const [first] = matches;
  // A state of 0 means not begun. Until some match has another state both scores stay empty, which
  // also hides the 0:0 of a tie without matches.
  const hasBegun = matches.some(match => sports.stateOf(match));
  // In a league, three games of which the home side won two give 2 and 1. In a cup, the first
  // match's points are shown, such as 88 and 80.
  const [home, away] = first?.league.kind === 'league' ? winsOf(sports, matches) : first ? sports.board(first).total : [0, 0];
  return {
    roundNum: round,
    roundName: name,
    number,
    groupNum: isThird ? 2 : 1,
    homeTeamId: first?.home.id ?? 0,
    homeTeamName: first?.home.name ?? '',
    homeTeamLogo: first?.home.logo ?? '',
    awayTeamId: first?.away.id ?? 0,
    awayTeamName: first?.away.name ?? '',
    awayTeamLogo: first?.away.logo ?? '',
    homeScore: hasBegun ? String(home) : '',
    awayScore: hasBegun ? String(away) : '',
    winnerTeamId: winner?.id ?? 0,
    minMatchTime: first?.kickOff,
    stateId: winner ? OVER : OPEN,
    matchIds: matches.map(({ matchId }) => matchId).join(),
  };
}
