import type { ChargeOrder, CoinPackage } from '../money-types';
import type { Ware } from '../payments/purchase';
import type { UserMoneyService } from '../user-money-service';

export const COINS = 'coins';

/** Coins, for yuan. */
export const coinsWare = (money: UserMoneyService, { id, amount }: CoinPackage, order: ChargeOrder): Ware => ({
  name: COINS,
  price: amount,
  again: true,
  look: async () => {
    try {
      const [{ memberGildoWallets = [] }, { moneyModels = [] }] = await Promise.all([
        money.queryGildoWalletList(7, 1),
        money.queryChargeInfo(),
      ]);
      return {
        lastOrder: memberGildoWallets.find(({ chargeAmount }) => chargeAmount)?.createTime ?? 0,
        price: moneyModels.find(coins => coins.id === id)?.amount,
      };
    } catch {
      // An order alone costs nothing.
      return {};
    }
  },
  order: () => money.newCharge(order),
});
