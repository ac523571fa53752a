/*
 * Shows a sheet of choices and answers with a filter made from them. `openAnalysisFilter` hands
 * the inputs to the modal, `rows` turns them into the chips on offer, and taps gather in
 * `tempOpt`, a copy. Confirming closes with that copy; dismissing closes without an answer, on
 * which `showConfirm` of the block keeps its filter and loads nothing.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { BASKETBALL } from '@app/core/sports/sport';

import { Sheet } from '../../sheet/sheet';
import type { AnalysisFilter } from './analysis-filter-base';

/**
 * The names have to match the inputs of the component below, which receives them by name.
 */
interface Inputs {
  opt?: AnalysisFilter;
  qiuFlag?: 1 | 2;
  needPart?: unknown;
}

interface Choice {
  text: string;
  /** What the field becomes. */
  value: AnalysisFilter[keyof AnalysisFilter];
  unit?: string;
}

interface Row {
  name: string;
  /**
   * Also the track key of the rows, so a field may have one row at most.
   */
  field: keyof AnalysisFilter;
  choices: Choice[];
}

/** Answers the filter that was confirmed; nothing when the popup was only closed. */
export function openAnalysisFilter(alertService: AlertService, inputs: Inputs): Promise<{ opt?: AnalysisFilter } | undefined> {
  return alertService.createModal(MatchAnalyzeFilterConfirmComponent, { ...inputs });
}

/** Chooses which past matches an analysis block counts. */
@Component({
  selector: 'match-analyze-filter-confirm',
  imports: [Sheet],
  template: `
    <k-sheet heading="筛选" (dismiss)="close()">
      @for (row of rows(); track row.field) {
        <h2 class="k-letter">{{ row.name }}</h2>
        <div class="k-chips">
          @for (choice of row.choices; track choice.text) {
            @let isOn = (tempOpt()[row.field] || null) === (choice.value || null);
            <button class="k-chip" [class.is-on]="isOn" [attr.aria-pressed]="isOn" (click)="choose(row.field, choice.value)">
              {{ choice.text }}{{ choice.unit }}
            </button>
          }
        </div>
      }
      <button class="k-btn" sheetFoot (click)="comfirmChoose()">确认</button>
    </k-sheet>
  `,
})
export class MatchAnalyzeFilterConfirmComponent {
  readonly #alertService = inject(AlertService);
  /**
   * A new value drops the choices made so far, since `tempOpt` is then copied anew.
   */
  readonly opt = input<AnalysisFilter>();
  readonly qiuFlag = input<1 | 2>(1);
  readonly needPart = input<unknown>();
  readonly modalId = input('');

  /** The caller's filter stays as it is until this one is confirmed. */
  protected readonly tempOpt = linkedSignal<Partial<AnalysisFilter>>(() => ({ ...this.opt() }));
  /**
   * Built from `opt` and not from `tempOpt`, so taps change which chips are lit but not which are
   * offered.
   */
  protected readonly rows = computed<Row[]>(() => {
    const type = this.opt()?.type;
    // The template compares with `|| null` on both sides, so null, undefined and 0 light the same
    // chip. That is how `isPart: 0` lights its "全部" although that choice holds 0.
    const all = { text: '全部', value: null };
    const count = (value: number): Choice => ({ text: String(value), value, unit: '场' });
    const rows: Row[] = [
      { name: '赛事', field: 'league', choices: [all, { text: '本赛事', value: 1 }] },
      { name: '场地', field: 'host', choices: [all, { text: '相同主客', value: 1 }] },
    ];
    // Relies on the competition row being the first one above.
    if (type === 3) rows[0]?.choices.push({ text: '非友谊赛', value: 2 });
    if (this.needPart() && Number(this.qiuFlag()) === BASKETBALL) {
      // The place in the list is the value: 0 all, 1 same conference, 2 different ones. Another
      // order would change what is chosen.
      const parts = ['全部', '同联盟', '不同联盟'].map((text, value) => ({ text, value }));
      rows.push({ name: '联盟', field: 'isPart', choices: parts });
    }
    // Type 2 offers all, 15 and 20; types 1 and 3 offer 10, 15 and 20; without a type just 15 and
    // 20 remain.
    const first = type === 2 ? [all] : type ? [count(10)] : [];
    return [...rows, { name: '场次', field: 'number', choices: [...first, count(15), count(20)] }];
  });

  protected choose(field: keyof AnalysisFilter, value: Choice['value']): void {
    // Makes a new object, since a signal given the same one would not notify the chips. Tapping a
    // lit chip keeps its value; it does not switch it off.
    this.tempOpt.update(opt => ({ ...opt, [field]: value }));
  }

  protected comfirmChoose(): void {
    // Answers even when nothing was changed, and with a different object than the caller's, so the
    // block loads again after each confirmation.
    void this.#alertService.closeDialog(this.modalId(), { opt: this.tempOpt() });
  }

  protected close(): void {
    void this.#alertService.closeDialog(this.modalId());
  }
}
