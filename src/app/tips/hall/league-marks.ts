import type { LeagueName } from '../data/plan-info';

/** How the leagues were marked last: all, the others, or the five big ones. */
export type MarkedBy = 'all' | 'others' | 'big' | undefined;

const BIG = ['20', '23', '38', '41', '43'];

export interface LeagueMarks {
  marked: ReadonlySet<string>;
  by: MarkedBy;
}

const ids = (leagues: readonly LeagueName[]): string[] => leagues.map(({ index }) => String(index));

export const toggleLeague = ({ marked, by }: LeagueMarks, id: string): LeagueMarks => ({
  marked: new Set(marked.has(id) ? [...marked].filter(one => one !== id) : [...marked, id]),
  by,
});

export function markLeagues(by: NonNullable<MarkedBy>, before: LeagueMarks, leagues: readonly LeagueName[]): LeagueMarks {
  const all = ids(leagues);
  if (by === 'all') return { marked: new Set(all), by };
  if (by === 'others') return { marked: new Set(all.filter(id => !before.marked.has(id))), by };
  return before.by === 'big' ? { marked: new Set(), by: undefined } : { marked: new Set(all.filter(id => BIG.includes(id))), by };
}

/** None for all of them, whether all or none are marked. */
export function chosenLeagues({ marked }: LeagueMarks, leagues: readonly LeagueName[]): string[] {
  const chosen = ids(leagues).filter(id => marked.has(id));
  return chosen.length === leagues.length ? [] : chosen;
}
