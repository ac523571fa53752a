// Coins, payments, withdrawals and coupons. What other areas may use of it.
export {};
