/** The advert that floats over a screen. */
export interface FloatAd {
  id: number | string;
  picUrl?: string;
  /** Who sees it: 1 everybody, 2 only logged-in users, 3 only the others. */
  isLogin?: number;
  /** How long a close lasts: 1 today, 2 until the app is closed, 3 until the icon is made anew, 4 for good. */
  closeType?: number;
  /** 1 gives it a close button. */
  isClose?: number;
  redirectType?: number;
  inner?: number;
  responseRecommend?: string;
  title?: string;
}

export const closeKey = ({ id, closeType }: FloatAd): string => `adIcon_show_cache${id}_${closeType ?? ''}`;

/** `closed` is what stands under the close key: the day of the close, or any mark for this run of the app. */
export function isFloatAdShown(ad: FloatAd, loggedIn: boolean, today: string, closed: string): boolean {
  const forUser = ad.isLogin === 1 || (ad.isLogin === 2 && loggedIn) || (ad.isLogin === 3 && !loggedIn);
  if (!forUser) return false;
  if (ad.closeType === 1) return closed !== today;
  if (ad.closeType === 2 || ad.closeType === 4) return !closed;
  return ad.closeType === 3;
}
