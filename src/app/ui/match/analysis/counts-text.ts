/** Counts with their words: "5赢1走4输". */
export const countsText = (counts: readonly (number | string | undefined)[] = [], words: string): string =>
  Array.from(words, (word, place) => `${counts[place] ?? 0}${word}`).join('');
