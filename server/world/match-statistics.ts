import type { Side } from './play.ts';
import { Random } from './random.ts';
import type { Match } from './schedule.ts';
import type { Sports } from './sports.ts';

/** What one side did in a match that is over. */
export interface SideStatistics {
  goals: number;
  corners: number;
  yellows: number;
  reds: number;
  /** Percent. */
  possession: number;
  shots: number;
  shotsOnTarget: number;
  keyPasses: number;
  dangerousAttacks: number;
  freeKicks: number;
  fouls: number;
  offsides: number;
}

export function matchStatistics(sports: Sports, match: Match): Record<Side, SideStatistics> {
  const random = new Random(`statistics ${match.matchId}`);
  const { parts, corners, yellows, reds } = sports.board(match);
  const ofHome = Math.round(50 + (match.home.strength - match.away.strength) * 15 + random.int(-6, 6));
  const [homeFouls, awayFouls] = [random.int(6, 17), random.int(6, 17)];
  const side = (place: 0 | 1, possession: number, fouls: number, suffered: number): SideStatistics => {
    const goals = parts[1]?.[place] ?? 0;
    const shotsOnTarget = goals + random.int(0, 4) + Math.round(possession / 25);
    const shots = shotsOnTarget + random.int(2, 10);
    return {
      goals,
      corners: corners[place],
      yellows: yellows[place],
      reds: reds[place],
      possession,
      shots,
      shotsOnTarget,
      keyPasses: Math.round(shots * 0.7),
      dangerousAttacks: possession + random.int(-15, 20),
      freeKicks: suffered + random.int(0, 3),
      fouls,
      offsides: random.int(0, 5),
    };
  };
  return { home: side(0, ofHome, homeFouls, awayFouls), away: side(1, 100 - ofHome, awayFouls, homeFouls) };
}
