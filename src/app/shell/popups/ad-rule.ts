/** When an ad may show itself. Kinds arrive as numbers or texts. */
export interface AdRule {
  /** 1 once, 2 daily, 3 at a date. */
  triggerType?: number | string;
  /** A time of day for a daily ad, a date and time for a dated one. */
  triggerDate?: string;
}

export type AdPlan = 'now' | 'never' | { at: number };

/** How late an ad may still be. */
const GRACE = 5 * 60_000;

/** What to do with an ad that was shown last at `shownAt`, if ever. */
export function planAd(rule: AdRule | undefined, shownAt: number | undefined, now: number): AdPlan {
  const { triggerType, triggerDate } = rule ?? {};
  const shownToday = shownAt !== undefined && new Date(shownAt).toDateString() === new Date(now).toDateString();

  switch (Number(triggerType)) {
    case 1:
      return shownAt === undefined ? 'now' : 'never';
    case 2:
      if (!triggerDate) return shownToday ? 'never' : 'now';
      return daily(triggerDate, shownToday, now);
    case 3:
      if (shownAt !== undefined) return 'never';
      return triggerDate ? at(new Date(triggerDate.replaceAll('-', '/')).getTime(), now) : 'now';
    default:
      return 'never';
  }
}

function daily(time: string, shownToday: boolean, now: number): AdPlan {
  const today = new Date(now);
  const moment = new Date(`${today.getFullYear()}/${today.getMonth() + 1}/${today.getDate()} ${time}`);
  if (shownToday || now - moment.getTime() > GRACE) moment.setDate(moment.getDate() + 1);
  return at(moment.getTime(), now);
}

function at(moment: number, now: number): AdPlan {
  if (Number.isNaN(moment)) {
    console.error('弹窗时间错误');
    return 'never';
  }
  if (now - moment > GRACE) return 'never';
  return moment <= now ? 'now' : { at: moment };
}
