/*
 * Turns a football record into the plain values that the header draws. The status is first reduced
 * to a few flags; a match without a score to show then returns early with its mark alone, and any
 * other goes on to collect the score, the minute and the scores of its parts. Nothing is stored,
 * so the result depends on the record alone.
 */
import { FT_MATCH_STATUS, MatchStatus, minuteText } from '@app/core/sports/match-status';
import { headerScore, type HeaderState, type HeaderTeam } from './header/header-types';

import type { FtMatchDetail } from '../ft-match-detail';

const CALLED_OFF = 4;
const PENALTIES = 9;

export function headerState(match: FtMatchDetail): HeaderState | undefined {
  const { matchStatus: status, wholeScore, halfScore, timeScore, penaltyScore, haveJs, score } = match;
  if (status === undefined) return undefined;
  const isPlaying = MatchStatus.matching(status);
  const isFinal = MatchStatus.matchComplete(status);
  const isOff = status === CALLED_OFF;
  // Status 8 gives true and shows the kick-off again; status 4 is kept out, so its mark stands
  // where the score would.
  const isBefore = MatchStatus.beforeMatch(status) || (MatchStatus.matchCancel(status) && !isOff);
  const small = isBefore || isOff ? undefined : wholeScore?.join('-');
  const common = { sport: 'zqbs', teams: teamsOf(match), isBefore, isPlaying, isFinal, small, longName: isBefore ? 5 : 7 } as const;
  if (isBefore || isOff || !wholeScore) return { ...common, mark: FT_MATCH_STATUS[status] ?? '', minute: '', parts: [] };

  const goals = (part: readonly number[] | undefined): string => `[${part?.join('-') ?? ''}]`;
  const parts: HeaderState['parts'][number][] = [];
  // Not before half-time.
  if (score?.[0]) parts.push({ name: '半', goals: goals(halfScore) });
  // The third entry alone is not enough: haveJs is false when the note names no extra time.
  if (haveJs && score?.[2]) parts.push({ name: '加时', goals: goals(timeScore) });
  if (score?.[3]) parts.push({ name: '点', goals: goals(penaltyScore), isLive: isPlaying });
  return {
    ...common,
    mark: isFinal || status === PENALTIES ? (FT_MATCH_STATUS[status] ?? '') : '',
    minute: isPlaying ? minuteText(match.elapsedTime) : '',
    score: headerScore(wholeScore),
    parts,
  };
}

function teamsOf(match: FtMatchDetail): [HeaderTeam, HeaderTeam] {
  // A rank of 3 becomes '[3]', while a missing or empty one gives an empty string instead of empty
  // brackets.
  const team = (id: HeaderTeam['id'], name: string, logo: string | undefined, rank: HeaderTeam['id']): HeaderTeam => ({
    id,
    name: name ?? '',
    logo,
    rank: rank ? `[${rank}]` : '',
    report: { teamName: name, teamId: id },
  });
  return [
    team(match.homeTeamId, match.homeTeamName, match.homeTeamLogo, match.homeRank),
    team(match.awayTeamId, match.awayTeamName, match.awayTeamLogo, match.awayRank),
  ];
}
