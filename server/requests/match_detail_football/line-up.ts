/*
 * Answers the two line-up requests of a match: both teams with their coaches, and the figures of a
 * single player.
 */
import type { LineupPlayer, MatchLineup } from '../../../src/app/match_detail_football/line-up/lineup.ts';
import type { StandIn } from '../../answering.ts';
import { lineUpOf, playerStanding, positionLetter } from '../../world/line-ups.ts';
import type { Side } from '../../world/play.ts';
import { aboutMatch } from '../shared/about-match.ts';

export function lineUp(server: StandIn): void {
  const { sports, clock } = server.world;
  const about = aboutMatch(server);
  about('getMatchLineup', match => {
    // The clock is passed in because what is told depends on the present moment; when there is
    // nothing to tell yet, the request gets no line-up.
    const told = lineUpOf(sports, match, clock.now());
    if (!told) return undefined;
    // Splits the common list of players by side. Starters get type 1 and the others type 2, and a
    // worth of 0 is sent as empty text.
    const list = (side: Side): LineupPlayer[] =>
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
    const matchLineupVO: MatchLineup = {
      homeTeamName: match.home.name,
      awayTeamName: match.away.name,
      homeCoachName: told.coaches.home,
      awayCoachName: told.coaches.away,
      homeLineupList: list('home'),
      awayLineupList: list('away'),
    };
    return { matchLineupVO };
  });
  about('getMatchLineupStanding', (match, { playerId }) => {
    // A player without figures gives a falsy value, which is passed on instead of being wrapped in
    // an object.
    const matchLineupStandingVo = playerStanding(sports, match, Number(playerId));
    return matchLineupStandingVo && { matchLineupStandingVo };
  });
}
