/*
 * Shows a match card and its basic figures in a sheet. The component is not exported, so
 * openModelData is the way in: it hands the match over as an input and waits for createModal.
 * Dismissing the sheet closes the dialog by its modalId.
 */
import { Component, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { Sheet } from '@app/ui/sheet/sheet';

import type { ModelPrediction } from '../catalog/model-records';
import { SpecialCardDetailComponent } from '../detail/special-card-detail';
import { SpecialMatchCardComponent } from '../list/special-match-card';

/** A match with the figures behind its verdict. */
@Component({
  selector: 'jiedu-model-data-confirm',
  imports: [Sheet, SpecialMatchCardComponent, SpecialCardDetailComponent],
  template: `
    <k-sheet heading="数据详情" (dismiss)="close()">
      <special-match-card [modelItem]="modelMatch()" />
      <h2 class="k-sec">基础数据</h2>
      <special-card-detail [item]="modelMatch()" />
    </k-sheet>
  `,
})
class JieduModelDataConfirmComponent {
  readonly #alert = inject(AlertService);
  readonly modelMatch = input.required<ModelPrediction>();
  readonly modalId = input('');

  protected close(): void {
    void this.#alert.closeDialog(this.modalId());
  }
}

/**
 * A failure of createModal rejects this promise too, so it reaches the caller that awaits it.
 */
export async function openModelData(alertService: AlertService, modelMatch: ModelPrediction): Promise<void> {
  await alertService.createModal(JieduModelDataConfirmComponent, { modelMatch }, true, 'model-data');
}
