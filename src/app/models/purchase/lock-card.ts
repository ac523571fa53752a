/*
 * Draws a closed model verdict as one large button, with either a note or a priced offer under the
 * question. It decides nothing about prices or payment: the parent passes in the texts and acts on
 * `choose`.
 */
import { Component, input, output } from '@angular/core';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';

/** Stands for a model's verdict that is closed: what opens it, or why nothing does. */
@Component({
  selector: 'lock-card',
  imports: [SpecialModelIconComponent],
  template: `
    <button class="k-card" (click)="choose.emit()">
      <h2 class="k-sec">模型观点</h2>
      <div class="question">
        <special-model-icon [dataType]="type()" />
        通过{{ name() }}模型运算，本场比赛观点：
      </div>
      @if (note(); as note) {
        <p class="note">{{ note }}</p>
      } @else if (offer(); as offer) {
        <div class="offer">
          <span
            ><b>{{ offer.price }}</b
            >金币{{ offer.term }} 解锁{{ name() }}模型观点</span
          >
          <i class="k-btn is-pay is-small">{{ offer.button }}</i>
        </div>
      }
    </button>
  `,
  styles: `
    .k-card {
      margin: 0;
      padding-inline: 0;
      width: 100%;
      text-align: left;
    }
    .question {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      padding: var(--k-3) 0;
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .offer {
      display: flex;
      align-items: center;
      gap: var(--k-3);
    }
    .offer span {
      flex: 1;
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .offer b {
      font-size: var(--k-fs-title);
      color: var(--k-red);
    }
    .note {
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
  `,
})
export class LockCard {
  readonly type = input.required<number | string>();
  /**
   * Required, but may be undefined, so the parent has to bind it even while the name is unknown.
   */
  readonly name = input.required<string | undefined>();
  /** In place of an offer. */
  readonly note = input<string | false>();
  /**
   * Drawn only if there is no note; an empty or false note lets it through. With neither, the card
   * shows just the question.
   */
  readonly offer = input<{ price?: number; term: string; button: string } | false>();
  /**
   * Sent for a tap anywhere on the card, also when a note stands there, so the parent must check
   * whether there is anything to sell.
   */
  readonly choose = output();
}
