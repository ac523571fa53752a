/** The place of each value in a list from best to worst: neighbours with equal values share one, the next has its position. */
export function sharedPlaces(values: readonly unknown[]): number[] {
  const places: number[] = [];
  values.forEach((value, position) => {
    const before = places.at(-1);
    places.push(before !== undefined && String(value) === String(values[position - 1]) ? before : position + 1);
  });
  return places;
}
