import { bkStatusText, MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL, type RaceType } from '@app/core/sports/sport';
import type { MatchRow } from '@app/matches';

interface Side {
  name: string;
  logo?: string;
  score: string;
}

/** A match as the live view shows it: football's home side first, basketball's away side. Scores come in the same order. */
export interface LiveView {
  match: MatchRow;
  status: string;
  first: Side;
  last: Side;
  /** The large score of the cards, none before there is one. */
  score?: [first: string, last: string];
  half: string;
  isHalfTime: boolean;
  isOver: boolean;
}

const [HALF, NOW] = [0, 1];
const [BK_HALF, BK_TOTAL] = [4, 5];

export function liveView(match: MatchRow, raceType: RaceType): LiveView {
  const isBasketball = raceType === BASKETBALL;
  const status = Number(match.status);
  const isHalfTime = MatchStatus.matchMidfield(status, raceType);
  const pair = (place: number): [string, string] => {
    const [first = '', last = ''] = (match.score?.[place] ?? '').split(':');
    return [first || '-', last || '-'];
  };
  const now = pair(isBasketball ? BK_TOTAL : NOW);
  const half = pair(isBasketball ? BK_HALF : HALF);
  const home = { name: match.homeName, logo: match.homeLogo };
  const away = { name: match.awayName, logo: match.awayLogo };
  const [first, last] = isBasketball ? [away, home] : [home, away];
  return {
    match,
    status: isBasketball ? bkStatusText(status, match.remainTime) : minuteOf(match, status, isHalfTime),
    first: { ...first, score: now[0] },
    last: { ...last, score: now[1] },
    score: match.score?.length ? (isHalfTime && !isBasketball ? half : now) : undefined,
    half: half.join(' - '),
    isHalfTime,
    isOver: MatchStatus.matchComplete(status, raceType),
  };
}

function minuteOf({ elapsedTime = '' }: MatchRow, status: number, isHalfTime: boolean): string {
  if (isHalfTime) return '中场';
  if (MatchStatus.matchComplete(status)) return '完场';
  return `${elapsedTime}${MatchStatus.matching(status) ? '′' : ''}`;
}

/** What fills the media area: nothing yet, the player, or a card with the score. */
export type MediaMode = 'none' | 'player' | 'card';

/** While nothing speaks for another one the mode stays. */
export function mediaMode({ match, isHalfTime, isOver }: LiveView, raceType: RaceType, hasVideo: boolean, before: MediaMode): MediaMode {
  if (isHalfTime || isOver) return 'card';
  return hasVideo && MatchStatus.matching(Number(match.status), raceType) ? 'player' : before;
}
