import type { Ask, StandIn } from '../../answering.ts';
import type { Match } from '../../world/match.ts';

export const NONE = { code: '2', msg: '暂无数据' };

/** These name the match by `leagueMatchId`, all others by `matchId`. */
const BY_LEAGUE_MATCH = [
  'getTeamLeaguePointRank',
  'getMatchPointRank',
  'getMatchPointRankNew',
  'getMatchAnalysisNumberNew',
  'getMatchAnalysisAbility',
  'getMatchLineup',
  'getMatchLineupStanding',
];

/** Registers sports-data operations about one match. They have no data for a match that there is not, nor where `answer` has none. */
export const aboutMatch =
  (server: StandIn) =>
  (apiName: string, answer: (match: Match, body: Ask['body']) => object | undefined): void =>
    server.sports(apiName, ({ body }) => {
      const match = server.world.sports.matchById(body[BY_LEAGUE_MATCH.includes(apiName) ? 'leagueMatchId' : 'matchId']);
      const data = match && answer(match, body);
      return data ? { code: '1', msg: '', ...data } : NONE;
    });
