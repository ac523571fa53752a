/** A share in whole percent. Halves go up, also where a float lies just below them: 0.145 * 100 is 14.499999999999998. */
export const wholePercent = (share: number): number => Math.round(Number((share * 100).toFixed(6)));
