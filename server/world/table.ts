import { basketballResult } from './basketball-play.ts';
import { dayNumber, dayOfNumber } from './days.ts';
import { footballResult } from './football-play.ts';
import type { League, Team } from './leagues.ts';
import { SIDES, type Side } from './play.ts';
import { roundOfDay, seasonOf } from './schedule.ts';

export interface Standing {
  rank: number;
  team: Team;
  played: number;
  won: number;
  drawn: number;
  lost: number;
  scored: number;
  conceded: number;
  points: number;
}

/** The season's table after the matches of a day; of home or away matches alone when a side is given. */
export function tableAfter(league: League, day: string, seed: number, only?: Side): Standing[] {
  const rows = new Map<Team, Standing>(
    league.teams.map(team => [team, { rank: 0, team, played: 0, won: 0, drawn: 0, lost: 0, scored: 0, conceded: 0, points: 0 }]),
  );
  const last = dayNumber(day);
  for (let number = dayNumber(seasonOf(league, day).from); number <= last; number++) {
    for (const match of roundOfDay(league, dayOfNumber(number))) {
      const result = league.sport === 1 ? footballResult(match, seed) : basketballResult(match, seed);
      if (!result) continue;
      for (const [side, place] of SIDES) {
        if (only && side !== only) continue;
        const row = rows.get(match[side]);
        const [own, other] = [result[place], result[place ? 0 : 1]];
        if (!row) continue;
        row.played++;
        row.scored += own;
        row.conceded += other;
        row[own > other ? 'won' : own < other ? 'lost' : 'drawn']++;
        row.points = league.sport === 1 ? row.won * 3 + row.drawn : row.won * 2 + row.lost;
      }
    }
  }
  const order = (one: Standing, other: Standing): number =>
    other.points - one.points || other.scored - other.conceded - one.scored + one.conceded || other.scored - one.scored;
  return [...rows.values()].sort(order).map((row, index) => ({ ...row, rank: index + 1 }));
}
