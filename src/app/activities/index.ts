// Topics, red packets and coupon activities. What other areas may use of it.
export { CupBlock, dayOf, quiet } from './cups/cup-block';
export { type CupExpertEntry, CupExpertRow } from './cups/cup-expert-row';
export { type CupMatch, cupMatchView } from './cups/cup-match';
export { CupStrip } from './cups/cup-strip';
export { type ChampionOddsEntry, EuroCupService } from './cups/euro-cup-service';
export { EuroMatchCard } from './cups/euro-match-card';
export { HomeWorldCupModuleComponent } from './cups/home-world-cup-module';
export { HdMatchCouponService } from './coupons/hd-match-coupon-service';
export { HdPlanCouponService } from './coupons/hd-plan-coupon-service';
export { MatchRedPacketsService } from './red-packets/match-red-packets-service';
