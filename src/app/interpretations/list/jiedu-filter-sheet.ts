/*
 * Shows the choices of the interpretation list as rows of chips and edits a copy of the filter.
 * Each chip carries the fields it would set, worked out from the copy; a tap merges them in and
 * the chips are worked out anew. Confirming closes the dialog with the copy, while cancelling
 * closes it with nothing, so the caller's filter stays as it was.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { AlertService } from '@app/core/overlays/alert-service';
import { Sheet } from '@app/ui/sheet/sheet';

import { isLotteryTab, type JieduListFilter, toggleState } from './jiedu-filter';

interface Option {
  label: string;
  isOn: boolean;
  /**
   * What a tap merges into the filter, computed before the tap.
   */
  next: Partial<JieduListFilter>;
}

/**
 * The order in these four lists matters, as a label's position gives the value of its field. Here
 * it counts from 1: the third label sets amountMode 3.
 */
const AMOUNTS = ['全部', '收费', '免费'];
const SALES = ['全部', '普通解读', '临场解读'];
const MATCHES = ['未开赛', '比赛中', '已完场'];
const STATES = ['全部', '已发布', '未发布', '已撤单'];

/** Narrows the list by price, kind of sale, states and offers. Nothing counts before it is confirmed. */
@Component({
  selector: 'jiedu-filter-sheet',
  imports: [Sheet],
  template: `
    <k-sheet heading="筛选" (dismiss)="close()">
      @for (block of blocks(); track block.heading) {
        <h3 class="k-sec">{{ block.heading }}</h3>
        <div class="k-chips">
          @for (option of block.options; track option.label) {
            <button class="k-chip" [class.is-on]="option.isOn" [attr.aria-pressed]="option.isOn" (click)="change(option.next)">
              {{ option.label }}
            </button>
          }
        </div>
      }
      <button class="k-btn is-plain" sheetFoot (click)="close()">取消</button>
      <button class="k-btn" sheetFoot (click)="close(now())">确定</button>
    </k-sheet>
  `,
  styles: `
    .k-sec {
      margin: var(--k-4) 0 var(--k-2);
    }
    .k-sec:first-child {
      margin-top: 0;
    }
  `,
})
export class JieduFilterSheet {
  readonly #alert = inject(AlertService);
  readonly #config = inject(AppConfig);

  readonly filter = input.required<JieduListFilter>();
  readonly modalId = input('');
  /**
   * Starts as the given filter and goes back to it if another one is passed in, dropping
   * unconfirmed taps.
   */
  protected readonly now = linkedSignal(() => this.filter());

  protected blocks(): { heading: string; options: Option[] }[] {
    const now = this.now();
    // Chips for a field with a single value, so choosing one switches off the others. `first` is
    // the value of the first label.
    const one = (labels: string[], field: 'amountMode' | 'publishType' | 'raceStatus', first = 0): Option[] =>
      labels.map((label, i) => ({ label, isOn: now[field] === i + first, next: { [field]: i + first } }));
    const states = STATES.map((label, i): Option => {
      const state = String(i) as '0' | '1' | '2' | '3';
      // Several states can be on at once; toggleState keeps "0" apart from the rest.
      return { label, isOn: now.improvStatus[state], next: { improvStatus: toggleState(now.improvStatus, state) } };
    });
    const offers = [
      { label: '不中退金币', isOn: now.notWinRefund, next: { notWinRefund: !now.notWinRefund } },
      { label: '实单', isOn: now.ownBuyAmount, next: { ownBuyAmount: !now.ownBuyAmount } },
    ];
    // Lottery tabs hide the match states, and the configuration can hide the offers. Hidden fields
    // keep their values and are still part of the answer.
    return [
      { heading: '收费类型', options: one(AMOUNTS, 'amountMode', 1) },
      { heading: '销售类型', options: one(SALES, 'publishType') },
      ...(isLotteryTab(now.raceType) ? [] : [{ heading: '比赛状态', options: one(MATCHES, 'raceStatus') }]),
      { heading: '发布结果状态', options: states },
      ...(this.#config.showCoupon ? [{ heading: '优惠服务', options: offers }] : []),
    ];
  }

  protected change(fields: Partial<JieduListFilter>): void {
    // Merges only the top level, so improvStatus has to come as a whole record, as toggleState
    // returns it.
    this.now.update(now => ({ ...now, ...fields }));
  }

  protected close(answer?: JieduListFilter): void {
    void this.#alert.closeDialog(this.modalId(), answer);
  }
}

/** Answers nothing when it was closed without a choice. */
export function openJieduFilter(alertService: AlertService, filter: JieduListFilter): Promise<JieduListFilter | undefined> {
  return alertService.createModal(JieduFilterSheet, { filter }, true, 'jiedu-filter');
}
