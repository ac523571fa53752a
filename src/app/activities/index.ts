// Topics, red packets and coupon activities. What other areas may use of it.
export { HdPlanCouponService } from './coupons/hd-plan-coupon-service';
