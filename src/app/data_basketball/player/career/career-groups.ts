/*
 * Sorts a player's career rows into competitions, ordered by name, for display as separate tables.
 */
import { groupBy } from '@app/core/lists/group-by';
import type { Id } from '@app/core/sports/sport';

export interface BkPlayerCareerRow {
  /** The competition. */
  name?: string;
  seasonName?: string;
  teamName?: string;
  score?: Id;
  rebound?: Id;
  assist?: Id;
  rob?: Id;
  cover?: Id;
  misplay?: Id;
  foul?: Id;
}

/** A career by competition, each with its newest season first. */
export function careerGroups(rows: readonly BkPlayerCareerRow[]): { name: string; rows: BkPlayerCareerRow[] }[] {
  // Comparing other with one reverses the text order, so 2024-2025 comes before 2023-2024; a
  // missing season name goes last.
  return [...groupBy(rows, ({ name = '' }) => name)]
    .map(([name, own]) => ({
      name,
      rows: own.sort((one, other) => (other.seasonName ?? '').localeCompare(one.seasonName ?? '')),
    }))
    .sort((one, other) => one.name.localeCompare(other.name));
}
