import { CHANGE, EVENT_NAMES, isGoal, KICK_MISSED, KICK_SCORED } from '@app/core/sports/match-event';
import { MatchStatus } from '@app/core/sports/match-status';
import type { Id } from '@app/core/sports/sport';
import type { EventGif } from '@app/ui/match/event-gif-viewer/event-gif';

import type { FtMatchDetail } from '../ft-match-detail';

/** An event as the service tells it. */
export interface MatchEvent {
  eventId?: Id;
  eventType: number;
  /** The minute. */
  elapsedTime?: Id;
  /** 1 the home side, 0 the away side. */
  home?: unknown;
  /** Whose event it is, sometimes several ids with commas. */
  playerId?: Id | null;
  playerName?: string | null;
}

/** An event with the texts that its row shows. */
export interface TimelineEvent extends MatchEvent {
  isHome: boolean;
  /** Goals: the score after it, who scored and who helped. */
  score?: string;
  goalName?: string;
  helpName?: string;
  /** Changes: who came on and who went off. */
  upName?: string;
  downName?: string;
  /** What it is called, such as "黄牌". */
  tip?: string;
  /** A kick of the shoot-out that went in: the score of the shoot-out after it. */
  ptScore?: string;
  /** The place of its highlight in their list. */
  gifIndex?: number;
}

/** Tells the score after 90 minutes (-1) or after extra time (-2); empty while that is open. */
export interface ScoreMarker {
  eventType: -1 | -2;
  text: string;
}

export type TimelineRow = TimelineEvent | ScoreMarker;

/** The kicks of both sides with the same number. One may not have been taken. */
export interface ShootOutRow {
  home?: TimelineEvent;
  away?: TimelineEvent;
}

export interface Timeline {
  /** The latest first. */
  eventList: TimelineRow[];
  /** The last pair first. */
  penaltyScoreEventList: ShootOutRow[];
}

export const isMarker = (row: TimelineRow): row is ScoreMarker => row.eventType < 0;

const isKick = ({ eventType }: MatchEvent): boolean => eventType === KICK_SCORED || eventType === KICK_MISSED;

/** What has happened in a match, from the service's events, the latest first, and its highlights. */
export function timelineOf(events: readonly MatchEvent[], gifs: readonly EventGif[], match: FtMatchDetail): Timeline {
  if (!events.length) return { eventList: [], penaltyScoreEventList: [] };
  const told = tell([...events].reverse(), gifs);

  const rows: TimelineRow[] = [...told];
  const afterNinety = told.findIndex(({ elapsedTime }) => Number(elapsedTime) > 90);
  const ninety: ScoreMarker = { eventType: -1, text: `90分钟 ${match.wholeScore?.join('-') ?? ''}` };
  if (afterNinety >= 0) {
    rows.splice(afterNinety, 0, ninety);
    // A shoot-out may follow the 90 minutes at once.
    const hasExtraTime = match.matchStatus !== 13 && (!match.score || !!match.score[2]);
    rows.push({ eventType: -2, text: hasExtraTime ? `加时赛 ${match.timeScore?.join('-') ?? ''}` : '' });
  } else {
    // Also of a match that was broken off.
    const isOpen = [1, 11, 12, 14].includes(match.matchStatus ?? 0) || MatchStatus.matchCancel(match.matchStatus);
    rows.push(isOpen ? { ...ninety, text: '' } : ninety);
  }
  return {
    eventList: rows.filter(row => isMarker(row) || !isKick(row)).reverse(),
    penaltyScoreEventList: shootOut(told.filter(isKick)),
  };
}

/** Counts goals and kicks through the match and takes the names apart. */
function tell(events: readonly MatchEvent[], gifs: readonly EventGif[]): TimelineEvent[] {
  const goals = [0, 0] as [home: number, away: number];
  const kicks = [0, 0] as [home: number, away: number];
  return events.map(event => {
    const type = Number(event.eventType);
    const isHome = Number(event.home) === 1;
    const side = isHome ? 0 : 1;
    const name = event.playerName ?? '';
    const gif = gifs.findIndex(({ eventId }) => eventId !== undefined && String(eventId) === String(event.eventId));
    const told: TimelineEvent = { ...event, eventType: type, isHome, tip: EVENT_NAMES.get(type), gifIndex: gif < 0 ? undefined : gif };
    if (isGoal(event)) {
      goals[side]++;
      return { ...told, ...scorerAndHelper(name), score: goals.join(':') };
    }
    if (type === KICK_SCORED) {
      kicks[side]++;
      return { ...told, ptScore: kicks.join(':') };
    }
    return type === CHANGE ? { ...told, ...changed(name) } : told;
  });
}

/** The server writes who helped in brackets: "name(…: name)". */
function scorerAndHelper(name: string): Pick<TimelineEvent, 'goalName' | 'helpName'> {
  const helpName = /.\(([^()]*[:：][^()]*)\)/.exec(name)?.[1];
  return helpName ? { goalName: name.slice(0, name.indexOf('(')), helpName } : { goalName: name };
}

/** The server writes a change as "on↑off↓". */
function changed(name: string): Pick<TimelineEvent, 'upName' | 'downName'> {
  if (!name.includes('↑')) return { upName: name };
  const downName = /↑([^↓]*)↓/.exec(name)?.[1];
  return { upName: name.slice(0, name.lastIndexOf('↑')), downName };
}

function shootOut(kicks: readonly TimelineEvent[]): ShootOutRow[] {
  const home = kicks.filter(({ isHome }) => isHome);
  const away = kicks.filter(({ isHome }) => !isHome);
  return Array.from({ length: Math.max(home.length, away.length) }, (_, n) => ({ home: home[n], away: away[n] })).reverse();
}
