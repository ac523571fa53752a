const KEPT = 5;

/** The list with the newest first, each once and no more than five. */
export function remember<T>(list: readonly T[] | undefined, entry: T, same: (other: T) => boolean): T[] {
  const others = (Array.isArray(list) ? (list as T[]) : []).filter(other => !same(other));
  return [entry, ...others].slice(0, KEPT);
}
