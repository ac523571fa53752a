import type { Id } from './sport';

// What happens in a football match, by the numbers of the servers.
export const GOAL = 1;
export const RED_CARD = 2;
export const YELLOW_CARD = 3;
export const PENALTY_GOAL = 7;
export const OWN_GOAL = 8;
export const SECOND_YELLOW = 9;
export const CHANGE = 11;
export const PENALTY_MISSED = 13;
// The kicks of a shoot-out.
export const KICK_SCORED = 29;
export const KICK_MISSED = 30;

/** What they are called, in the order of the legend. */
export const EVENT_NAMES: ReadonlyMap<number, string> = new Map([
  [GOAL, '进球'],
  [PENALTY_GOAL, '点球'],
  [OWN_GOAL, '乌龙球'],
  [KICK_MISSED, '点球未进'],
  [RED_CARD, '红牌'],
  [YELLOW_CARD, '黄牌'],
  [SECOND_YELLOW, '两黄变红'],
  [CHANGE, '换人'],
]);

/** It counts into the score. */
export const isGoal = ({ eventType }: { eventType?: Id }): boolean => [GOAL, PENALTY_GOAL, OWN_GOAL].includes(Number(eventType));
