import type { JieduInfo } from '../jiedu-info';

/** Interrupted, abandoned, put off. */
const WITHOUT_RESULT = [3, 7, 8];
const LOTTERY = [3, 4];
const LOGGED_IN = 2;
const FOLLOWERS = 3;

export const isLottery = ({ raceType }: JieduInfo): boolean => LOTTERY.includes(raceType ?? 0);
export const isOver = ({ raceStatus = 0 }: JieduInfo): boolean => raceStatus > 1 && !WITHOUT_RESULT.includes(raceStatus);

/** What stands in place of an article that the user may not read, if anything. */
export function gateOf(jiedu: JieduInfo): 'paid' | 'login' | 'followers' | 'buyers' | 'over' | undefined {
  const { looked, raceStatus = 0, price = 0, freeType, canFreeRead } = jiedu;
  if (looked) return undefined;
  if (price > 0) return isOver(jiedu) ? 'over' : raceStatus < 2 ? 'paid' : undefined;
  // A free one opens as before while the match is played, and after it.
  if (canFreeRead) return undefined;
  if (freeType === LOGGED_IN) return 'login';
  return freeType === FOLLOWERS ? 'followers' : 'buyers';
}

/** The bar at the foot of the screen that leads to the article. */
export function barOf({ looked, raceStatus = 0, price = 0, freeType = 0, canFreeRead }: JieduInfo, isLogin: boolean) {
  if (looked) return undefined;
  if (price === 0 && freeType === LOGGED_IN) return isLogin ? undefined : 'login';
  if (raceStatus !== 0) return undefined;
  if (price > 0) return 'price';
  if (freeType <= LOGGED_IN || canFreeRead) return undefined;
  return freeType === FOLLOWERS ? 'followers' : 'buyers';
}
