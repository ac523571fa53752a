import type { FloatAd } from '../../src/app/ui/float-ad/float-ad-rules.ts';
import type { DiamondInfo } from '../../src/app/core/ads/jd-tj-ad-service.ts';
import type { LoginPicture } from '../../src/app/core/user-center/records.ts';

/** The adverts on show: none until a test or a developer adds some. */
export interface Ads {
  /** By ad location, such as 16 for the home tab. */
  float: Record<string, FloatAd>;
  /** The diamond banner at the foot of interpretations and tips. */
  footer: DiamondInfo;
  login: LoginPicture;
}
