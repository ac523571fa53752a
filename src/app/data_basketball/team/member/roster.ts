import { groupBy } from '@app/core/lists/group-by';
import type { BkTeamPlayerItem } from '../records';

export interface RosterGroup {
  position: string;
  players: BkTeamPlayerItem[];
}

const ORDER = ['中锋', '前锋', '后卫', '后卫/前锋', '前锋/中锋'];

const turned = (position: string): string => position.split('/').reverse().join('/');

/** The players of a team by position. Two positions count the same in either order; unknown ones stand last. */
export function rosterGroups(players: readonly BkTeamPlayerItem[]): RosterGroup[] {
  const positionOf = ({ position = '' }: BkTeamPlayerItem): string =>
    ORDER.includes(turned(position)) ? turned(position) : position || '-';
  const groups = groupBy(players, positionOf);
  const names = [...ORDER, ...[...groups.keys()].filter(name => !ORDER.includes(name))];
  return names.flatMap(position => {
    const own = groups.get(position);
    return own ? [{ position, players: own }] : [];
  });
}
