/*
 * Picks the page for a coupon by trying its fields in a fixed order: type, category, then expert
 * level and expert id.
 */
import type { PageParams } from '@app/core/navigation/nav-service';
import type { PageKey } from '@app/core/navigation/pages';
import { COUPON_TYPE, type CouponInfo } from '@app/wallet';

const CATEGORY_PAGES: Partial<Record<number, PageKey>> = { 2: 'VipChannel', 3: 'SpecialIndex', 4: 'WindMarkListPage' };
const TIPSTER = 2;
const VIDEO_EXPERT = 14;

/** Where a coupon can be spent. */
export function couponTarget({ couponType, category, onlyExpertId, onlyExpertLevel }: CouponInfo): [PageKey, PageParams?] {
  // Must come first: a charge coupon that also has category 3 would otherwise lead to
  // `SpecialIndex`.
  if (couponType === COUPON_TYPE.charge_song.index) return ['ChargePage'];
  const page = CATEGORY_PAGES[category ?? 0];
  if (page) return [page];
  // Ids may come as text, and '0' is truthy; as a number it counts as no expert.
  const expertId = Number(onlyExpertId ?? 0);
  const level = Number(onlyExpertLevel ?? 0);
  if (level === TIPSTER && !expertId) return ['PlanListPage', { qiuFlag: 1, type: 'all' }];
  if (level === VIDEO_EXPERT) return expertId ? ['VideoExpertHome', { expertId }] : ['VideoJieduList'];
  return expertId ? ['ExpertHomePage', { expertId }] : ['JieduListPage'];
}
