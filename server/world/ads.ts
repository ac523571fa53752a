import type { DiamondInfo } from '../../src/app/core/ads/jd-tj-ad-service.ts';
import type { LoginPicture } from '../../src/app/core/user-center/records.ts';

/** A small advert that floats over a screen. */
export interface FloatAd {
  id: number;
  picUrl: string;
  /** Who sees it: 1 everybody, 2 only logged-in users, 3 only the others. */
  isLogin: 1 | 2 | 3;
  /** How long a close lasts: 1 the day, 2 until the app is closed, 3 not at all, 4 for good. */
  closeType: 1 | 2 | 3 | 4;
  /** 1 gives it a close button. */
  isClose: 0 | 1;
  redirectType?: number;
  inner?: number;
  responseRecommend?: string;
  title?: string;
}

/** The adverts on show: none until a test or a developer adds some. */
export interface Ads {
  /** By ad location, such as 16 for the home tab. */
  float: Record<string, FloatAd>;
  /** The diamond banner at the foot of interpretations and tips. */
  footer: DiamondInfo;
  login: LoginPicture;
}
