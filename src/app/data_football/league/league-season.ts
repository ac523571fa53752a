import type { LeagueInfoSimple, LeagueSeason } from '../records';

/** The entry a league opens on: the last that bears the current season's name, else the newest. */
export function openingSeason(seasons: readonly LeagueSeason[], current: string | undefined): LeagueSeason | undefined {
  return [...seasons].reverse().find(({ name }) => name === current) ?? seasons[0];
}

export const isSameSeason = (one: LeagueSeason | undefined, other: LeagueSeason | undefined): boolean =>
  String(one?.id) === String(other?.id) && Number(one?.seasonFlag ?? 0) === Number(other?.seasonFlag ?? 0);

/** The league as an older season had it: the record of the newest one stays as it is. */
export function inSeason(league: LeagueInfoSimple, { maxRound }: LeagueSeason): LeagueInfoSimple {
  return league.leagueType ? { ...league, sumRound: maxRound } : league;
}
