import type { Id } from '@app/core/sports/sport';

/** What a player or a team has done in a match. */
export interface BkStatistics {
  shootHit?: number;
  shoot?: number;
  threeHit?: number;
  three?: number;
  punishBallHit?: number;
  punishBall?: number;
  /** Rebounds at the other basket, and at the own one. */
  attack?: number;
  defend?: number;
  helpAttack?: number;
  rob?: number;
  cover?: number;
  misplay?: number;
  foul?: number;
}

export interface BkPlayerRow extends BkStatistics {
  playerId: Id;
  playerName: string;
  shirtNum?: Id;
  position?: string;
  playTime?: number;
  score?: number;
  /** Began the match. */
  firstJoin?: boolean;
  /** 1 while on court. */
  onFloor?: number;
}

export interface BkMatchStanding {
  homeTeamStVo?: BkStatistics;
  awayTeamStVo?: BkStatistics;
  homeFirstPlayerStVos?: BkPlayerRow[];
  homeBackPlayerStVos?: BkPlayerRow[];
  awayFirstPlayerStVos?: BkPlayerRow[];
  awayBackPlayerStVos?: BkPlayerRow[];
  /** Line-ups, before the match. */
  homePlayers?: unknown[];
  awayPlayers?: unknown[];
}

/** A statistic of both teams as a row shows it, the away side left. */
export interface DuelRow {
  name: string;
  left: number | string;
  right: number | string;
  notes?: readonly [string, string];
  noBars?: boolean;
}

const SUMMED = [
  'score',
  'attack',
  'defend',
  'helpAttack',
  'rob',
  'cover',
  'shootHit',
  'shoot',
  'threeHit',
  'three',
  'punishBallHit',
  'punishBall',
  'misplay',
  'foul',
] as const;
export type PlayerTotals = Record<(typeof SUMMED)[number], number>;

/** Of players or of a team; figures that come as texts count too. */
export function sumPlayersData(rows: readonly Partial<Record<keyof PlayerTotals, Id>>[]): PlayerTotals {
  const sum = (name: keyof PlayerTotals): number => rows.reduce((total, row) => total + (Number(row[name]) || 0), 0);
  return Object.fromEntries(SUMMED.map(name => [name, sum(name)])) as PlayerTotals;
}

/** Starters and bench by points, then by minutes. */
export function sortedPlayers(first: readonly BkPlayerRow[] = [], bench: readonly BkPlayerRow[] = []): BkPlayerRow[] {
  const by = (field: 'score' | 'playTime', one: BkPlayerRow, other: BkPlayerRow): number => (other[field] ?? 0) - (one[field] ?? 0);
  return [...first, ...bench].sort((one, other) => by('score', one, other) || by('playTime', one, other));
}

const rebounds = ({ attack, defend }: PlayerTotals): number => attack + defend;

const LEADERS: [name: string, value: (player: PlayerTotals) => number][] = [
  ['得分', player => player.score],
  ['篮板', rebounds],
  ['助攻', player => player.helpAttack],
  ['抢断', player => player.rob],
  ['盖帽', player => player.cover],
];

/** The best of both teams in five statistics; nothing while one of them has no players. Of equals the first one counts. */
export function getLQDataMax(away: readonly BkPlayerRow[], home: readonly BkPlayerRow[]): DuelRow[] {
  return LEADERS.flatMap(([name, valueOf]) => {
    const value = (player: BkPlayerRow): number => valueOf(sumPlayersData([player]));
    const [left, right] = [away, home].map(players =>
      players.reduce<BkPlayerRow | undefined>((best, player) => (best && value(best) >= value(player) ? best : player), undefined),
    );
    if (!left || !right) return [];
    return { name, left: value(left), right: value(right), notes: [playerText(left), playerText(right)] };
  });
}

const playerText = ({ playerName, shirtNum, position }: BkPlayerRow): string =>
  [playerName, shirtNum ? `#${shirtNum}` : '', position].filter(Boolean).join(' ');

const SHOTS = [
  ['投篮', 'shootHit', 'shoot'],
  ['三分', 'threeHit', 'three'],
  ['罚球', 'punishBallHit', 'punishBall'],
] as const;
const COUNTS: [name: string, value: (team: PlayerTotals) => number][] = [
  ['篮板', rebounds],
  ['前板', team => team.attack],
  ['后板', team => team.defend],
  ['助攻', team => team.helpAttack],
  ['抢断', team => team.rob],
  ['失误', team => team.misplay],
  ['封盖', team => team.cover],
  ['犯规', team => team.foul],
];

/** What both teams have done. Shots are compared by the share that went in: without a shot there is none. */
export function teamRows(...teams: [away: BkStatistics, home: BkStatistics]): DuelRow[] {
  const [away, home] = [sumPlayersData([teams[0]]), sumPlayersData([teams[1]])];
  const shots = SHOTS.map(([name, hit, all]): DuelRow => {
    const share = (team: PlayerTotals): number => (team[all] ? (100 * team[hit]) / team[all] : 0);
    const note = (team: PlayerTotals): string => `${team[hit] || '-'}/${team[all] || (all === 'shoot' ? 0 : '-')}`;
    return {
      name,
      left: `${Math.round(share(away))}%`,
      right: `${Math.round(share(home))}%`,
      notes: [note(away), note(home)],
      noBars: !away[all] || !home[all],
    };
  });
  return [...shots, ...COUNTS.map(([name, value]) => ({ name, left: value(away), right: value(home) }))];
}
