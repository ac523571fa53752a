/*
 * Describes a package of coins as something the purchase flow can look up and order. Looking up
 * yields the time of the latest ledger row with a charge amount and the price now listed under the
 * package's id.
 */
import type { ChargeOrder, CoinPackage, LedgerRow } from '../money-types';
import type { Ware } from '../payments/purchase';
import type { UserMoneyService } from '../user-money-service';

export const COINS = 'coins';

/** The coins that were bought last, as the ledger has them. */
export const latestCoins = async (money: UserMoneyService): Promise<LedgerRow | undefined> =>
  (await money.queryGildoWalletList(7, 1)).memberGildoWallets?.find(({ chargeAmount }) => Number(chargeAmount));

/** Coins, for yuan. */
export const coinsWare = (money: UserMoneyService, { id, amount }: CoinPackage, order: ChargeOrder): Ware => ({
  name: COINS,
  price: amount,
  again: true,
  // The two requests fail together: if either rejects, neither value is returned. With no matching
  // ledger row lastOrder is 0.
  look: async () => {
    try {
      const [latest, { moneyModels = [] }] = await Promise.all([latestCoins(money), money.queryChargeInfo()]);
      return {
        lastOrder: latest?.createTime ?? 0,
        price: moneyModels.find(coins => coins.id === id)?.amount,
      };
    } catch {
      // An order alone costs nothing.
      return {};
    }
  },
  order: () => money.newCharge(order),
});
