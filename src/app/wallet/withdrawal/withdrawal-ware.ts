import type { ApiAnswer } from '@app/core/http/answers';

import type { LedgerRow } from '../money-types';
import type { Ware } from '../payments/purchase';
import type { UserMoneyService } from '../user-money-service';

/** How the cash ledger marks a withdrawal. */
const WITHDRAWAL = 3;
const SPENDING = 1;

export type DrawAnswer = ApiAnswer & { drawMoneyLogId?: number };

const isDrawn = ({ bizType, walletOpType }: LedgerRow): boolean => Number(bizType) === WITHDRAWAL && Number(walletOpType) === SPENDING;

/** The last withdrawal, as the ledger has it. */
export const latestDrawn = async (money: UserMoneyService): Promise<LedgerRow | undefined> =>
  (await money.queryMemberWalletList(7, 1)).memberWallets?.find(isDrawn);

/**
 * Cash that is drawn. Only its row in the ledger tells that it is on its way: earnings change the balance too. Without `take`
 * it can only be asked whether any was drawn.
 */
export const withdrawalWare = (money: UserMoneyService, take?: () => Promise<DrawAnswer>): Ware<DrawAnswer> => ({
  name: 'withdrawal',
  again: true,
  look: async since => {
    let page: number | undefined = 1;
    while (page) {
      const { memberWallets = [], isHasNext, nextPage } = await money.queryMemberWalletList(7, page);
      // Before a payment only the newest row counts: what comes later is newer.
      if (since === undefined) return { lastOrder: memberWallets[0]?.createTime ?? 0 };
      const newer = memberWallets.filter(({ createTime }) => createTime > since);
      // Whatever its amount: who changes it after a lost answer doesn't want both.
      const drawn = newer.find(isDrawn);
      if (drawn) return { lastOrder: drawn.createTime };
      page = isHasNext && newer.length === memberWallets.length ? nextPage : undefined;
    }
    return { lastOrder: since };
  },
  take,
});
