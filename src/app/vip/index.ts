// Membership and expert packages. What other areas may use of it.
export { VipConfirm } from './notices/vip-confirm';
export { openVipPurchase, type VipPurchaseRequest } from './purchase/vip-purchase-confirm';
export { openVipIntroduce } from './rights/vip-introduce';
export { VipService } from './vip-service';
export type { VipPageInfo, VipWealConfig } from './vip-types';
