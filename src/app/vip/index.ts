// Membership and expert packages. What other areas may use of it.
export { openVipPurchase } from './purchase/vip-purchase-confirm';
export { VipService } from './vip-service';
