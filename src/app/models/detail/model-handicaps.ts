/** The balls of a handicap text: "0.5/1" is 0.75, "-0/0.5" is -0.25. Nothing for a text that no bookmaker writes. */
export function handicapBalls(text: string): number | undefined {
  const [, minus = '', low = '', high] = /^(-?)((?:0|[1-9]\d?)(?:\.5)?)(?:\/((?:0|[1-9]\d?)(?:\.5)?))?$/.exec(text) ?? [];
  if (!low || (high !== undefined && Number(high) - Number(low) !== 0.5)) return undefined;
  const size = high === undefined ? Number(low) : Number(low) + 0.25;
  if (size > 12 || (minus && size === 0)) return undefined;
  return minus ? -size : size;
}
