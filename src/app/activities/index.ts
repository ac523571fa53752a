// Topics, red packets and coupon activities. What other areas may use of it.
export { HomeWorldCupModuleComponent } from './cups/home-world-cup-module';
export { HdMatchCouponService } from './coupons/hd-match-coupon-service';
export { HdPlanCouponService } from './coupons/hd-plan-coupon-service';
export { MatchRedPacketsService } from './red-packets/match-red-packets-service';
