/*
 * Fills the shared ledger page with cash movements: texts in yuan, rows from
 * queryMemberWalletList, and a page for a tapped row according to its bizType. Paging, totals and
 * the choice of period come from the base class.
 */
import { Component, inject } from '@angular/core';

import type { LedgerAnswer, LedgerRow } from '../money-types';
import { UserMoneyService } from '../user-money-service';
import { LEDGER_IMPORTS, LedgerPage } from './ledger-page';

/** The movements of an expert's earnings. */
@Component({ selector: 'page-money-detail', imports: LEDGER_IMPORTS, templateUrl: './ledger-page.html', styleUrl: './ledger-page.css' })
export class CashLedgerPage extends LedgerPage {
  readonly #money = inject(UserMoneyService);

  protected readonly heading = '收益明细';
  protected readonly unit = '元';
  protected readonly empty = '暂无收益记录哦';

  protected query(days: number, page: number): Promise<LedgerAnswer> {
    return this.#money.queryMemberWalletList(days, page);
  }

  protected open({ bizType, bizId, planNo }: LedgerRow): void {
    // A missing bizType becomes NaN here and matches no branch, so a tap on such a row does
    // nothing.
    const kind = Number(bizType);
    if (kind === 3) void this.nav.push('DrawDetailPage', { id: bizId });
    else if (kind === 5 && planNo) void this.nav.push('JieduDetailPage', { id: planNo });
    else if (kind === 1) void this.nav.push('PlanDetailPage', { id: planNo });
  }
}
