/*
 * Shows in a sheet what a list row already holds about its match, without a request of its own.
 * The row's JSON is read either as an abnormal move of the odds, shown as a small table, or as a
 * summary card from which members can go on to the details. Which of the two appears depends on
 * the type of the model and on whether the move can be read.
 */
import { Component, computed, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { Sheet } from '@app/ui/sheet/sheet';

import { readJson, summaryOfRow } from '../catalog/figure-cards';
import { SummaryCard } from '../catalog/summary-card';
import { DETAIL_PAGES, MOVES } from '../catalog/vip-model-types';
import type { VipSpecialMatch } from '../catalog/vip-records';
import { type OddsMove, oddsMove } from './odds-move';
import { VipSpecialMatchCardComponent } from './vip-special-match-card';

/**
 * Handed over as one object, since the type decides how the match's modelData is to be read.
 */
interface PreviewRequest {
  type: number;
  match: VipSpecialMatch;
}

/** What a model knows of one match of its list. Members go on to the details. */
@Component({
  selector: 'vip-special-list-confirm',
  imports: [DateFormatPipe, Sheet, SummaryCard, VipSpecialMatchCardComponent],
  template: `
    <k-sheet heading="数据详情" (dismiss)="close()">
      <vip-special-match-card inert [match]="request().match" [dataType]="request().type" />
      @if (move(); as move) {
        <div class="k-table" style="--cols: 1fr 1fr 1fr 1fr">
          <div class="k-tr is-head"><span></span><span>胜</span><span>平</span><span>负</span></div>
          @for (row of move.rows; track row.title) {
            <div class="k-tr">
              <span>{{ row.title }}</span>
              @for (value of row.odds; track $index) {
                <span>{{ value }}</span>
              }
            </div>
          }
        </div>
        <p class="move" [class.rose]="move.rose">
          <span>{{ move.first }}</span> → <b>{{ move.now }}</b> <b>{{ move.text }}</b>
        </p>
        <p class="note">数据更新：{{ move.updateTime | dateFormat: 'yyyy-MM-dd HH:mm' }}</p>
      } @else {
        <summary-card [type]="request().type" [table]="summary()" [mayGoOn]="isMember()" (goOn)="toDetailPage()" />
        @if (!summary()) {
          <p class="note">暂无数据</p>
        }
      }
    </k-sheet>
  `,
  styles: `
    .move {
      padding: var(--k-4) 0 var(--k-2);
      text-align: center;
      font-size: var(--k-fs-lead);
      color: var(--k-text-3);
    }

    .move b {
      color: var(--k-down);
    }

    .rose b {
      color: var(--k-up);
    }

    .note {
      padding: var(--k-2) 0 var(--k-4);
      font-size: var(--k-fs-meta);
      text-align: center;
      color: var(--k-text-3);
    }
  `,
})
class VipSpecialListConfirmComponent {
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);

  readonly request = input.required<PreviewRequest>();
  readonly modalId = input('');

  /**
   * Decides only about the way on to the details; the summary itself is shown to others as well.
   */
  protected readonly isMember = computed(() => this.#root.isVipNow() > 0);
  protected readonly summary = computed(() => summaryOfRow(this.request().type, this.request().match));
  /**
   * Only rows of the type MOVES carry a modelYdMatchVo. For other types, or when it is missing,
   * this is undefined and the template takes the branch with the summary card.
   */
  protected readonly move = computed(() => {
    const { type, match } = this.request();
    const move = type === MOVES ? readJson<{ modelYdMatchVo?: OddsMove }>(match.modelData)?.modelYdMatchVo : undefined;
    return move && oddsMove(move);
  });

  protected async close(): Promise<void> {
    await this.#alert.closeDialog(this.modalId());
  }

  protected async toDetailPage(): Promise<void> {
    const page = DETAIL_PAGES[this.request().type];
    // A model without a detail page leaves the sheet open and does nothing.
    if (!page) return;
    const { matchId, bifaData } = this.request().match;
    // The exchange knows the match by an id of its own.
    const qtId = readJson<{ matchBetId?: number | string }>(bifaData)?.matchBetId;
    // The ids are read before this, and the sheet is gone before the new page is pushed.
    await this.close();
    // Spreading undefined adds nothing, so the page gets no qtId key at all when the exchange's id
    // is missing.
    await this.#nav.push(page, { matchId, ...(qtId && { qtId }) });
  }
}

/**
 * The request is wrapped once more because the keys of this object are the names of the
 * component's inputs.
 */
export async function openVipPreview(alertService: AlertService, request: PreviewRequest): Promise<void> {
  await alertService.createModal(VipSpecialListConfirmComponent, { request }, true, 'vip-model-match');
}
