import { isRefused } from '@app/core/http/answers';
import { isYes } from '@app/core/http/typed-fields';
import type { UserCenterService } from '@app/core/user-center/user-center-service';
import { toCents, type Ware } from '@app/wallet';

import type { VipService } from '../vip-service';
import { VIP_ON_SALE, type VipOrderPage, type VipPackage, type VipPriceConfig } from '../vip-types';

/**
 * The membership. A trial makes a member too, so only an order for some months tells that it was paid. `most` is the
 * highest price that a channel takes; 0 means any. Without a package it can only be asked whether one was paid.
 */
export const vipWare = (
  vip: VipService,
  users: UserCenterService,
  { id, price }: Pick<VipPackage, 'id' | 'price'> = { id: 0, price: 0 },
  most = 0,
): Ware => ({
  name: 'membership',
  price,
  again: true,
  look: async () => {
    const config = await vip.getVipConfigInfo(VIP_ON_SALE);
    const { orderCount, vipMemberId = '' } = config.vipInfo ?? {};
    const orders = orderCount ? ((await users.queryVipOrderRecord(1, String(vipMemberId))) as VipOrderPage).pageList : [];
    return {
      lastOrder: Math.max(0, ...(orders ?? []).map(({ month, createTime }) => (Number(month) ? createTime : 0))),
      price: packagesFor(config).find(pack => pack.id === id)?.price,
    };
  },
  take: async ({ offerId }) => {
    const answer = await vip.buyWipWithGildoCharge(id, offerId);
    if (isRefused(answer)) throw { errorCode: 'refused', errorMsg: '购买会员失败!' };
    return answer;
  },
  order: async ({ offerId }, way) => {
    if (most && price > most) throw { errorCode: 'refused', errorMsg: '超过最大支付金额' };
    return vip.buyWipWithalipayCharge(id, way, undefined, offerId);
  },
});

/** With the first-purchase discount, for whom it is meant. */
export function packagesFor({ configs = [], isDiscount, vipInfo }: VipPriceConfig): VipPackage[] {
  // One whose price didn't come can't be sold.
  const onSale = configs.map(pack => ({ ...pack, price: Number(pack.price) })).filter(({ price }) => price > 0);
  if (!isYes(isDiscount) && vipInfo) return onSale;
  return onSale.map(pack => {
    const { firstDiscount, discount } = pack.featuresDo ?? {};
    if (!isYes(firstDiscount) || !discount) return pack;
    const price = toCents((pack.price * discount) / 10);
    return { ...pack, price, cornerMark: `${discount}折`, shortDesc: `原价${pack.price}元`, isDiscount: true };
  });
}
