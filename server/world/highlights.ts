/*
 * Turns a match's events into picture entries by walking through them once with a running score.
 * This relies on the events coming in order of time; the list is turned round only at the end.
 */
import { pictureUrl } from '../pictures/pictures.ts';
import { opponent } from './cast.ts';
import { goals } from './football-play.ts';
import { OWN_GOAL, RED_CARD } from './play.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';

interface Highlight {
  eventId: number;
  eventType: number;
  eventTime: string;
  /**
   * The score right after the goal, home first; empty for a red card.
   */
  score: string;
  title: string;
  cover: string;
  gif: string;
}

/** Short animated pictures of the goals and red cards so far, the latest first. Only the first teams are filmed. */
export function highlightsOf(sports: Sports, match: Match): Highlight[] {
  if (match.sport !== 1 || match.league.tier) return [];
  const score = { home: 0, away: 0 };
  const told = sports.eventsOf(match).flatMap(event => {
    const { id, type, side, minute, player = 9 } = event;
    score[side] += goals(event);
    if (!goals(event) && type !== RED_CARD) return [];
    // An own goal counts for `side`, but the player who scored it belongs to the opponent, so team
    // and name come from there.
    const team = match[type === OWN_GOAL ? opponent(side) : side];
    const name = sports.squad(team)[player]?.name ?? '';
    const what = type === RED_CARD ? '红牌离场' : type === OWN_GOAL ? '自摆乌龙' : '破门得分';
    return {
      eventId: id,
      eventType: type,
      eventTime: String(minute),
      score: goals(event) ? `${score.home}-${score.away}` : '',
      title: `${team.name} ${name}${what}`,
      cover: pictureUrl('still', `${type}-${id}`),
      gif: pictureUrl('highlight', `${type}-${id}`),
    };
  });
  return told.reverse();
}
