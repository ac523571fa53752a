/*
 * Fills the shared ledger page with coin movements and turns a row's bizType into a destination.
 * Plans and posts open straight from the row's planNo, while an interpretation first needs an
 * answer from the server that tells how its content is shown.
 */
import { Component, inject } from '@angular/core';

import { openJieduContent } from '@app/ui/article/video-jiedu-item-content';

import type { LedgerAnswer, LedgerRow } from '../money-types';
import { UserMoneyService } from '../user-money-service';
import { LEDGER_IMPORTS, LedgerPage } from './ledger-page';

const VIDEO = 7;
const SINGLE_VIDEO = 3;
/** Has no page of its own. */
const PRIVATE = 8;

/** The movements of the user's coins. */
@Component({ selector: 'page-jinbi-detail', imports: LEDGER_IMPORTS, templateUrl: './ledger-page.html', styleUrl: './ledger-page.css' })
export class CoinLedgerPage extends LedgerPage {
  readonly #money = inject(UserMoneyService);

  protected readonly heading = '金币明细';
  protected readonly unit = '个';
  protected readonly empty = '暂无金币记录哦';

  protected query(days: number, page: number): Promise<LedgerAnswer> {
    return this.#money.queryGildoWalletList(days, page);
  }

  protected open({ bizType, planNo: id }: LedgerRow): void {
    const kind = Number(bizType);
    if (kind === 1 || kind === 10) void this.nav.push('PlanDetailPage', { id });
    else if (kind === 5 || kind === 11) void this.#openInterpretation(id);
    // Posts have no page in every version of the app.
    else if (kind === 8) this.nav.openPage('SnsPostDetailPage', { id }).catch(() => undefined);
  }

  async #openInterpretation(id: LedgerRow['planNo']): Promise<void> {
    if (id === undefined) return;
    // Taken before the request, so that a late answer opens nothing once the user has left this
    // page.
    const isHere = this.nav.onThisPage();
    // A failed request gives undefined, which still leads somewhere: its content type becomes NaN,
    // equals neither 8 nor 7, and the last branch opens JieduDetailPage.
    const answer = await this.#money.queryJieduTypeById(id).catch(() => undefined);
    if (!isHere()) return;
    if (answer?.isVideoJd) void this.alertService.msg('视频解读已下线!');
    else if (Number(answer?.jdData?.contentType) === PRIVATE) await openJieduContent(this.alertService, { id });
    else if (Number(answer?.jdData?.contentType) === VIDEO) await this.nav.push('VideoJieduList', { id, pageType: SINGLE_VIDEO });
    else await this.nav.push('JieduDetailPage', { id });
  }
}
