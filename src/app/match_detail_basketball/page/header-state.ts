/*
 * Turns a basketball match into what the shared header shows. The status decides the path: a match
 * not yet begun or called off returns early without a score, and the others go on to read the
 * score list. The away team comes first in teams and points alike, and the two must stay in step.
 */
import { BK_MATCH_STATUS, MatchStatus } from '@app/core/sports/match-status';
import { headerScore, type HeaderState, type HeaderTeam } from '@app/match_detail_football';

import { type BkMatchDetail, pointsOf } from '../data/bk-match-detail';

export const CALLED_OFF = -4;
const HALF_TIME = 50;
const FIRST_HALF = [1, 2];
const BROKEN_OFF = -3;
/** Not started, to be decided, put off. */
const BEFORE = [0, -2, -5];

export function headerState(match: BkMatchDetail): HeaderState {
  const status = Number(match.status);
  const isPlaying = MatchStatus.matching(status, 2);
  // A match broken off counts as final too, so its folded score is joined by a dash, 99-100, where
  // a running one has 99:100.
  const isFinal = MatchStatus.matchComplete(status, 2) || status === BROKEN_OFF;
  const isBefore = BEFORE.includes(status);
  const common = { sport: 'lqbs', teams: teamsOf(match), isBefore, isPlaying, isFinal, longName: 5 } as const;
  if (isBefore) return { ...common, mark: BK_MATCH_STATUS[status] ?? '', minute: '', parts: [] };
  if (status === CALLED_OFF) return { ...common, mark: '比赛取消', minute: '', parts: [], hasNoMedia: true };

  const points = pointsOf(match.score?.[5]);
  // During the first two quarters the half-time score is still moving, so it is left out.
  const half = FIRST_HALF.includes(status) ? undefined : match.score?.[4];
  // When pointsOf finds no points, score, parts and small stay empty together. With 99:100 the
  // difference is 100 - 99 = 1 and the total 199.
  return {
    ...common,
    mark: BK_MATCH_STATUS[status] ?? '',
    minute: isPlaying && status !== HALF_TIME ? (match.remainTime ?? '') : '',
    score: points && headerScore(points),
    parts: points
      ? [
          // Not before half-time.
          ...(half ? [{ name: '半', goals: `(${half})` }] : []),
          { name: '差', goals: `(${points[1] - points[0]})` },
          { name: '总', goals: `(${points[0] + points[1]})` },
        ]
      : [],
    small: points && (isPlaying || isFinal) ? points.join(isPlaying ? ':' : '-') : '',
  };
}

function teamsOf(match: BkMatchDetail): [HeaderTeam, HeaderTeam] {
  // A rank that is missing or 0 leaves the side alone; 1 gives the side followed by [1].
  const rank = (side: string, place: BkMatchDetail['homeRank']): string => (place ? `${side} [${place}]` : side);
  const { awayId, awayName, homeId, homeName } = match;
  return [
    { id: awayId, name: awayName ?? '', logo: match.awayLogo, rank: rank('客', match.awayRank), report: { awayName, awayId } },
    { id: homeId, name: homeName ?? '', logo: match.homeLogo, rank: rank('主', match.homeRank), report: { homeName, homeId } },
  ];
}
