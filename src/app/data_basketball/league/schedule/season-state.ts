import type { BkLeagueInfo } from '../../records';

/** Whether a season is the league's current one or newer. Once the newest has ended, none is. */
export function isCurrentSeason({ seasonList = [], currMatchSeason }: BkLeagueInfo, seasonName: string, now = Date.now()): boolean {
  const names = seasonList.map(({ name }) => name);
  const place = (name = ''): number => Math.max(0, names.lastIndexOf(name));
  const ends = Date.parse((seasonList[0]?.endTime ?? '').replaceAll('-', '/'));
  return place(currMatchSeason) >= place(seasonName) && ends > now;
}
