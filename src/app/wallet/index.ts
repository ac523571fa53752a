// Coins, payments, withdrawals and coupons. What other areas may use of it.
export { CouponFace } from './coupons/coupon-face';
export { CouponService } from './coupons/coupon-service';
export { COUPON_TYPE, type CouponInfo, type CouponPrice, toCents } from './coupons/coupon-types';
export { OfferType, type OfferTypeCode } from './pay-sheet/pay-type';
export { PriceFoot } from './pay-sheet/price-foot';
export { Cashier } from './payments/cashier';
export { ContentPayments, type DirectPayOrder, type JieduOfferData } from './payments/content-payments';
export { PayService } from './payments/pay-service';
export { OPEN_PAYMENT_KEYS } from './payments/app-ports';
export type { OrderAnswer } from './payments/payment-types';
export { type End, OUTDATED, type Paid, type Ware } from './payments/purchase';
export type { Offered, Sale } from './payments/sale';
export { openPaymentOutcome, PaymentOutcome } from './results/payment-outcome';
export { UserMoneyService } from './user-money-service';
