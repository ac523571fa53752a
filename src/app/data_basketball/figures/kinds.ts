/** One statistic: its code in the rankings of teams and of players, and its field in a player's record. */
export interface FigureKind {
  label: string;
  team: number;
  /**
   * Teams and players have separate codes for the same statistic: 助攻 is 6 for teams and 3 for
   * players. It is left out where there is no player ranking.
   */
  player?: number;
  field?: string;
  isRate?: boolean;
}

/**
 * Users of the lists hold a position, not a code, so moving an entry changes both the menu and
 * what a stored position means.
 */
const KINDS: readonly FigureKind[] = [
  { label: '得分', team: 1, player: 1, field: 'score' },
  { label: '失分', team: 2 },
  { label: '篮板', team: 3, player: 2, field: 'rebound' },
  { label: '前板', team: 4, player: 11, field: 'attack' },
  { label: '后板', team: 5, player: 12, field: 'defend' },
  { label: '助攻', team: 6, player: 3, field: 'helpAttack' },
  { label: '抢断', team: 7, player: 5, field: 'rob' },
  { label: '盖帽', team: 8, player: 4, field: 'cover' },
  { label: '失误', team: 9, player: 6, field: 'misplay' },
  { label: '犯规', team: 10, player: 7, field: 'foul' },
  { label: '投篮', team: 11, player: 13, field: 'shoot' },
  { label: '投篮命中率', team: 12, player: 14, field: 'shootHitRate', isRate: true },
  { label: '罚球', team: 13, player: 15, field: 'punishBall' },
  { label: '罚球命中率', team: 14, player: 16, field: 'punishBallHitRate', isRate: true },
  { label: '三分', team: 15, player: 17, field: 'three' },
  { label: '三分命中率', team: 16, player: 18, field: 'threeHitRate', isRate: true },
  { label: '两分', team: 17, player: 19, field: 'two' },
  { label: '两分命中率', team: 18, player: 20, field: 'twoHitRate', isRate: true },
];

export const TEAM_KINDS = KINDS;
/**
 * Drops 失分, which has no player code, so positions shift against TEAM_KINDS: 篮板 is at 2 there and
 * at 1 here.
 */
export const PLAYER_KINDS = KINDS.filter(({ player }) => player);
