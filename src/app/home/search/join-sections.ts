import type { SearchSection } from './search-records';

/** Further pages bring their rows in sections of the same kind: one section of each kind, with all its rows. */
export function joinSections(sections: readonly SearchSection[]): SearchSection[] {
  const joined = new Map<number, SearchSection>();
  for (const section of sections) {
    const known = joined.get(section.resultType);
    const resultList = [...(known?.resultList ?? []), ...section.resultList];
    // The rows are of the section's own kind.
    joined.set(section.resultType, { ...section, resultList } as SearchSection);
  }
  return [...joined.values()];
}
