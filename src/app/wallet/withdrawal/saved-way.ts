import { Component, input, linkedSignal } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

import type { DrawMoneyWay } from '../money-types';

/** A saved bank card: the bank's picture, its name and the last digits. */
@Component({
  selector: 'saved-way',
  imports: [Icon],
  template: `
    @if (picture(); as address) {
      <img [src]="address" alt="" (error)="picture.set('')" />
    } @else {
      <k-icon name="card-outline" />
    }
    <span class="k-cut">{{ way().bankName }}</span>
    <span class="end">尾号{{ way().drawBankInfo }}</span>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      gap: var(--k-3);
      align-items: center;
      min-width: 0;
    }

    img {
      width: 28px;
      height: 28px;
      object-fit: contain;
    }

    .end {
      flex: none;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
  `,
})
export class SavedWay {
  readonly way = input.required<DrawMoneyWay>();
  protected readonly picture = linkedSignal(() => this.way().bankCode ?? '');
}
