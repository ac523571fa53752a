/*
 * Holds the shapes of a team's squad and transfers, and the functions that put them into lists and
 * texts. Values come in ten thousands (万) and change to 亿 from 10,000 upwards; whatever is
 * missing, zero or unknown becomes a dash.
 */
import type { Id } from '@app/core/sports/sport';

export interface SquadPlayer {
  playerId: Id;
  playerName?: string;
  icon?: string;
  countryName?: string;
  countryLogo?: string;
  shirtNum?: Id;
  position?: string;
  played?: number;
  playedBench?: number;
  goalsfor?: number;
  assist?: number;
  saves?: number;
  clearances?: number;
  /** In ten thousands of euros, as the other values of a squad. */
  worth?: Id;
}

export interface TeamSquad {
  coach?: string;
  coachLogo?: string;
  coachCountry?: string;
  coachCountryLogo?: string;
  allWorth?: Id;
  averageAge?: Id;
  /** Each -1 when the service doesn't know it. */
  totalPlayers?: number;
  foreignPlayers?: number;
  nationalPlayers?: number;
  players?: SquadPlayer[];
}

export interface TransferRecord {
  playerId: Id;
  playerName?: string;
  playerLogo?: string;
  playerCountry?: string;
  playerCountryLogo?: string;
  age?: number;
  playerPosition?: string;
  transferTime?: number;
  /** The other club. */
  teamName?: string;
  type?: string;
  money?: number;
  /**
   * The team page sorts transfers by this text, 转入 or 转出.
   */
  status?: string;
}

/**
 * The word is searched for within a player's position. The keepers' is the single 门, which finds
 * 门将 as well as 守门员.
 */
const POSITIONS = [
  { name: '前锋', word: '前锋', keeper: false },
  { name: '中场', word: '中场', keeper: false },
  { name: '后卫', word: '后卫', keeper: false },
  { name: '守门员', word: '门', keeper: true },
];

/** A player who can do two things stands in both lists. */
export function byPosition(players: readonly SquadPlayer[]): { name: string; keeper: boolean; players: SquadPlayer[] }[] {
  return POSITIONS.map(({ name, word, keeper }) => ({ name, keeper, players: players.filter(({ position }) => position?.includes(word)) }));
}

const BIG = 10_000;
/**
 * Rounds to two places. The tiny addition lifts halves that binary fractions leave just short:
 * 10050 gives 1.005, times 100 is 100.49999999999999, which would round to 1 and not 1.01.
 */
const inBig = (worth: number): string =>
  (Math.round((worth / BIG) * 100 + 1e-9) / 100).toLocaleString('en-US', { maximumFractionDigits: 2 });

/** The whole squad: its figure and the unit, which stands smaller. */
export function squadWorth(worth: Id | undefined): [figure: string, unit: string] {
  const whole = parseInt(String(worth ?? ''));
  // Written as a negation so that NaN, from a missing or unreadable worth, ends here too.
  if (!(whole > 0)) return ['-', ''];
  return whole < BIG ? [`€${whole}`, '万'] : [`€${inBig(whole)}`, '亿'];
}

export function playerWorth(worth: Id | undefined): string {
  const value = Number(worth ?? 0);
  if (!(value > 0)) return '-';
  // Below the limit the text is cut at its point and not rounded: "1500.50" gives 1500万.
  return value < BIG ? `${String(worth).split('.')[0]}万` : `${inBig(value)}亿`;
}

/**
 * Zero, a missing fee and NaN all read as a dash.
 */
export const fee = (money: number | undefined): string => (Number(money) ? `${money}万` : '-');

/**
 * The service's -1 for an unknown count fails the comparison, as does 0.
 */
export const count = (value: number | undefined): string => (Number(value) > 0 ? String(value) : '-');
