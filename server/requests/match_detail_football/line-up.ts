import type { StandIn } from '../../answering.ts';
import { lineUpOf, playerStanding, positionLetter } from '../../world/line-ups.ts';
import type { Side } from '../../world/play.ts';

const NONE = { code: '2', msg: '暂无数据' };

export function lineUp({ world: { sports, clock }, ...server }: StandIn): void {
  server.sports('getMatchLineup', ({ body }) => {
    const match = sports.matchById(body.leagueMatchId);
    const told = match && lineUpOf(sports, match, clock.now());
    if (!told) return NONE;
    const list = (side: Side): object[] =>
      told.players
        .filter(player => player.side === side)
        .map(player => ({
          id: player.id,
          name: player.name,
          num: player.number,
          playerLogo: player.photo,
          type: player.starts ? 1 : 2,
          pos: player.row,
          position: positionLetter(player),
          worth: player.worth || '',
          rating: player.rating,
        }));
    const matchLineupVO = {
      homeTeamName: match.home.name,
      awayTeamName: match.away.name,
      homeCoachName: told.coaches.home,
      awayCoachName: told.coaches.away,
      homeLineupList: list('home'),
      awayLineupList: list('away'),
    };
    return { code: '1', msg: '', matchLineupVO };
  });

  server.sports('getMatchLineupStanding', ({ body }) => {
    const match = sports.matchById(body.leagueMatchId);
    const matchLineupStandingVo = match && playerStanding(sports, match, Number(body.playerId));
    return matchLineupStandingVo ? { code: '1', msg: '', matchLineupStandingVo } : NONE;
  });
}
