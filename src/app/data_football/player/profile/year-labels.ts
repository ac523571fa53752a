const ALL = 10;
const EVERY_SECOND = 19;
const LABELS = 9;

/** The years that fit under a player's market values, between the first and the last. */
export function labelYears(years: readonly number[]): number[] {
  const distinct = [...new Set(years)];
  const [first = 0, last = 0] = [distinct[0], distinct.at(-1)];
  if (distinct.length <= ALL) return distinct;
  const labels = [first];
  if (distinct.length <= EVERY_SECOND && first % 2 === 0) {
    labels.push(...distinct.slice(1).filter(year => year % 2 === 0));
  } else {
    const step = distinct.length <= EVERY_SECOND ? 2 : 3;
    for (let year = first + step; year < last && labels.length <= LABELS; year += step) labels.push(year);
  }
  return labels.at(-1) === last ? labels : [...labels, last];
}

/** The text under each value; most have none. */
export function yearTexts(years: readonly number[]): string[] {
  const texts = years.map(() => '');
  const labels = labelYears(years);
  labels.forEach((year, place) => {
    const at = labels.length > 1 ? Math.floor((place * (years.length - 1)) / (labels.length - 1) + 0.5) : years.length - 1;
    texts[at] = String(year);
  });
  return texts;
}
