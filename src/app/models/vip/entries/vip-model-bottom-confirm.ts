/*
 * Opens a sheet with the short summary of one model and a button that leads to its detail page.
 * The component loads the summary once through matchSummary and keeps it in modelData;
 * placeholders show until then. If nothing comes, the sheet closes itself and a message says that
 * there is no data.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { FINISHED } from '@app/core/sports/sport';
import { Sheet } from '@app/ui/sheet/sheet';

import { SummaryCard } from '../catalog/summary-card';
import { DETAIL_PAGES } from '../catalog/vip-model-types';
import { VipSpecialDataService } from '../catalog/vip-special-data-service';
import { type MatchSummary, matchSummary, type ModelledMatch } from './match-models';

/** What a model says of the page's match in short, and the way on to its details. */
@Component({
  selector: 'vip-model-bottom-confirm',
  imports: [Sheet, SummaryCard],
  template: `
    <k-sheet heading="数据详情" (dismiss)="close()">
      <summary-card [type]="dataType()" [table]="modelData()?.table" [mayGoOn]="mayGoOn()" (goOn)="toDetailPage()" />
      @if (!modelData()) {
        <p class="k-skel"></p>
        <p class="k-skel"></p>
      }
    </k-sheet>
  `,
  styles: `
    .k-skel {
      margin-bottom: var(--k-6);
    }
  `,
})
class VipModelBottomConfirmComponent implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #special = inject(VipSpecialDataService);

  readonly dataType = input.required<number>();
  readonly match = input.required<ModelledMatch>();
  readonly modalId = input('');

  protected readonly modelData = signal<MatchSummary | undefined>(undefined);
  /**
   * Going on takes loaded data and either a membership or a finished match. Only the exchange's
   * summary carries matchStatus; for the other models Number(undefined) is NaN, which equals
   * nothing, so the membership alone decides.
   */
  protected readonly mayGoOn = computed(() => {
    const data = this.modelData();
    return !!data && (this.#root.isVipNow() > 0 || Number(data.matchStatus) === FINISHED);
  });

  ngOnInit(): void {
    void this.#load();
  }

  async #load(): Promise<void> {
    // A failed request is turned into undefined and so ends like an answer without figures.
    const data = await matchSummary(this.#special, this.dataType(), this.match()).catch(() => undefined);
    if (data) {
      this.modelData.set(data);
      return;
    }
    await this.close();
    void this.#alert.msg('暂无数据');
  }

  /** Closed already when the answer comes late. */
  protected close(): Promise<void> {
    return this.#alert.closeDialog(this.modalId());
  }

  protected async toDetailPage(): Promise<void> {
    const page = DETAIL_PAGES[this.dataType()];
    if (!page) return;
    // The detail pages take the ids under other names: leagueMatchId becomes matchId and qtMatchId
    // becomes qtId.
    const { leagueMatchId: matchId, qtMatchId: qtId } = this.match();
    // The sheet is closed before the page changes, so that it doesn't stay above the new page.
    await this.close();
    await this.#nav.push(page, { matchId, qtId });
  }
}

export async function openModelSummary(alertService: AlertService, request: { dataType: number; match: ModelledMatch }): Promise<void> {
  await alertService.createModal(VipModelBottomConfirmComponent, { ...request }, true, 'vip-model-summary');
}
