/*
 * Answers the request for the head of a football match page: teams, league, score and status.
 * `page` finds the match and `detail` gathers its fields from the match, the live score and the
 * ranks.
 */
import type { FtMatchDetail } from '../../../src/app/match_detail_football/ft-match-detail.ts';
import type { StandIn } from '../../answering.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { liveScore } from '../shared/match-rows.ts';

/** The match itself: without it no tab shows. */
export function page({ world: { sports }, ...server }: StandIn): void {
  server.sports('getMatchInfoById', ({ body }) => {
    // The match's own id goes first; the provider's id is tried only when that finds nothing.
    const match = sports.matchById(body.leagueMatchId) ?? sports.matchOfProvider(body.qtMatchId);
    // A basketball match is answered like one that doesn't exist.
    return match?.sport === 1 ? { code: '1', msg: '', leagueMatchVO: detail(sports, match) } : { code: '2', msg: '比赛不存在' };
  });
}

function detail(sports: Sports, match: Match): FtMatchDetail {
  const { league, home, away } = match;
  const { status, elapsedTime, score } = liveScore(sports, match);
  // A rank of 0 becomes an empty text, and the number of game 407 is preferred to that of 405.
  return {
    leagueMatchId: match.matchId,
    qtMatchId: match.qtMatchId,
    matchStatus: status,
    elapsedTime,
    score,
    matchTime: match.kickOff,
    matchNoCn: match.lottery[407] ?? match.lottery[405] ?? '',
    leagueId: league.id,
    leagueName: league.name,
    leagueType: league.kind === 'league' ? 1 : 2,
    leagueSeasonId: sports.season(league).id,
    middle: Number(match.neutral),
    homeTeamId: home.id,
    homeTeamName: home.name,
    homeTeamLogo: home.logo,
    homeRank: sports.rank(home) || '',
    awayTeamId: away.id,
    awayTeamName: away.name,
    awayTeamLogo: away.logo,
    awayRank: sports.rank(away) || '',
  };
}
