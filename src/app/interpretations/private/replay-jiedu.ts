import { Component, inject } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';

import type { ZxJieduItem } from '../jiedu-info';
import { TjInterpretationService } from '../tj-interpretation-service';
import { PaidText } from './paid-text';
import { PaidTextRow } from './paid-text-row';

/** What the payment of a private interpretation is asked for by. */
const PRIVATE = 43;

/** A short text that an expert sells to the readers of another one, until a deadline. A tap unlocks or shows it. */
@Component({
  selector: 'replay-jiedu-component',
  imports: [PaidText],
  template: `<paid-text [item]="item()" [words]="words" (choose)="open()" />`,
  styles: `
    :host(:not(:first-of-type)) {
      display: block;
      border-top: 1px solid var(--k-line);
    }
  `,
})
export class ReplayJieduComponent extends PaidTextRow {
  readonly #interpretations = inject(TjInterpretationService);
  protected readonly words = { looked: '查看详情', free: '免费查看', take: '立即解锁' };
  protected readonly payment = { planType: PRIVATE };

  protected freePay({ id }: ZxJieduItem): Promise<ApiAnswer> {
    return this.#interpretations.freePay(id);
  }
}
