// Membership and expert packages. What other areas may use of it.
export { VipConfirm } from './notices/vip-confirm';
export { VipService } from './vip-service';
export type { VipPageInfo, VipWealConfig } from './vip-types';
