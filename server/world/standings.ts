import type { Team } from './leagues.ts';
import { SIDES, type Side, type Total } from './play.ts';
import type { Match } from './match.ts';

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

export interface Result {
  match: Match;
  total: Total;
}

export interface StandingsOptions {
  /** Home or away matches alone. */
  side?: Side;
  /** So many of each team's last matches. */
  last?: number;
}

/** Points that a league took from a team before its season, and what is said about it. */
export const DEDUCTIONS: Readonly<Record<number, { points: number; text: string } | undefined>> = {
  // 青岛海牛, 桑德兰
  609: { points: 3, text: '青岛海牛赛季初被扣除3分' },
  119: { points: 2, text: '桑德兰赛季初被扣除2分' },
};

/** The table that results make, in the order they were played. */
export function standings(teams: Team[], results: Result[], { side: only, last = Infinity }: StandingsOptions = {}): Standing[] {
  const rows = new Map<Team, Standing>(
    teams.map(team => [team, { rank: 0, team, played: 0, won: 0, drawn: 0, lost: 0, scored: 0, conceded: 0, points: 0 }]),
  );
  for (const { match, total } of results.toReversed()) {
    for (const [side, place] of SIDES) {
      const row = rows.get(match[side]);
      if (!row || (only && side !== only) || row.played >= last) continue;
      const [own, other] = [total[place], total[place ? 0 : 1]];
      row.played++;
      row.scored += own;
      row.conceded += other;
      row[own > other ? 'won' : own < other ? 'lost' : 'drawn']++;
      row.points = match.sport === 1 ? row.won * 3 + row.drawn : row.won * 2 + row.lost;
    }
  }
  if (!only && last === Infinity) for (const [{ id }, row] of rows) row.points -= DEDUCTIONS[id]?.points ?? 0;
  const isBasketball = results[0]?.match.sport === 2;
  const share = ({ won, played }: Standing): number => won / (played || 1);
  const order = (one: Standing, other: Standing): number =>
    (isBasketball ? share(other) - share(one) : other.points - one.points) ||
    other.scored - other.conceded - one.scored + one.conceded ||
    other.scored - one.scored;
  return [...rows.values()].sort(order).map((row, index) => ({ ...row, rank: index + 1 }));
}
