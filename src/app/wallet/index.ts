// Coins, payments, withdrawals and coupons. What other areas may use of it.
export { CouponFace } from './coupons/coupon-face';
export { CouponService } from './coupons/coupon-service';
export { COUPON_TYPE, type CouponInfo, type CouponPrice, type CouponSelection, priceWithCoupon, toCents } from './coupons/coupon-types';
export { ContentPayments, type DirectPayOrder, type JieduOfferData } from './payments/content-payments';
export { type Goods, PayFlow } from './payments/pay-flow';
export { PayService } from './payments/pay-service';
export { type OrderAnswer, PayStatus } from './payments/payment-types';
export { CouponConfirmComponent } from './coupons/coupon-confirm';
export { type CoinPayAnswer, type CoinPayRequest, openCoinPayConfirm } from './pay-sheet/coin-pay-confirm';
export { CouponRow } from './pay-sheet/coupon-row';
export { type PayDecision, PaySheet } from './pay-sheet/pay-sheet';
export { PayOption } from './pay-sheet/pay-option';
export { PriceFoot } from './pay-sheet/price-foot';
export { openPaymentOutcome, PaymentOutcome } from './results/payment-outcome';
export { UserMoneyService } from './user-money-service';
