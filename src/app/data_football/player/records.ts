import type { Id } from '@app/core/sports/sport';

export interface FtPlayerInfo {
  playerId?: Id;
  /** The club he plays for now. */
  teamId?: Id;
  teamName?: string;
  teamLogo?: string;
  /** Servers have several names for his name and for his photo. */
  nameCn?: string;
  nameCnShort?: string;
  playerName?: string;
  nameEn?: string;
  playerLogo?: string;
  logo?: string;
  icon?: string;
  contractUntil?: string;
  height?: Id;
  age?: Id;
  birthDate?: string;
  country?: string;
  shirtNum?: Id;
  feet?: string;
  /** In ten thousands of euros; "-" when nobody knows. */
  worth?: Id;
}

export interface PlayerMarketValue {
  /** In euros. */
  worth?: Id;
  updateTime: number;
  teamName?: string;
  teamLogo?: string;
  age?: Id;
}

/** Which matches of a player count; a new one for each choice. */
export interface PlayerSelection {
  playerId: Id;
  seasonName?: string;
  leagueIds?: Id[];
  homeAway: number;
  matchCount?: number;
}

const BIG = 10_000;

export const upToTwo = (value: number): string => value.toLocaleString('en-US', { maximumFractionDigits: 2 });

/** A player's value in ten thousands of euros. */
export function worthText(worth: Id | undefined): string {
  const value = Number(worth);
  if (!(value > 0)) return '-';
  return value < BIG ? `€${worth}万` : `€${upToTwo(value / BIG)}亿`;
}

/** A value of the market history, in euros. */
export function marketText(worth: Id | undefined): string {
  const value = Number(worth);
  if (!(value > 0)) return '-';
  return value < BIG * BIG ? `${upToTwo(value / BIG)}万欧` : `${upToTwo(value / BIG / BIG)}亿欧`;
}
