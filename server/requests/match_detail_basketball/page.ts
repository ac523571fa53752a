/*
 * Answers the call for a basketball match's own details: the shared match row with the league
 * type, the season and a flag for conferences added.
 */
import type { BkMatchDetail } from '../../../src/app/match_detail_basketball/data/bk-match-detail.ts';
import type { StandIn } from '../../answering.ts';
import { conferenceOf } from '../../world/box-score.ts';
import { matchRow } from '../shared/match-rows.ts';

/** The match itself: without it no tab shows. */
export function page({ world: { sports }, ...server }: StandIn): void {
  server.sports('getBkMatchDetail', ({ body }) => {
    // The match can be asked for by its own id or, failing that, by the provider's.
    const match = sports.matchById(body.matchId) ?? sports.matchOfProvider(body.qtMatchId);
    // Covers both an unknown match and one of another sport. The codes here are strings, not
    // numbers.
    if (match?.sport !== 2) return { code: '2', msg: '比赛不存在' };
    const { league, home } = match;
    const matchDetail: BkMatchDetail = {
      ...matchRow(sports, match),
      leagueType: league.kind === 'league' ? 1 : 2,
      seasonId: sports.season(league).id,
      part: conferenceOf(home, league) ? 1 : 0,
    };
    return { code: '1', msg: '', matchDetail };
  });
}
