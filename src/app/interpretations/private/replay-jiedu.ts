import { Component, inject } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import type { ApiAnswer } from '@app/core/http/answers';

import type { ZxJieduItem } from '../jiedu-info';
import { TjInterpretationService } from '../tj-interpretation-service';
import { PaidTextRow } from './paid-text-row';

/** What the payment of a private interpretation is asked for by. */
const PRIVATE = 43;

/** A short text that an expert sells to the readers of another one, until a deadline. A tap unlocks or shows it. */
@Component({
  selector: 'replay-jiedu-component',
  template: `
    @let jiedu = item();
    <article role="button" tabindex="0" (click)="open()" (keydown.enter)="open()">
      <b>{{ jiedu.title }}</b>
      <p>
        <span>{{ jiedu.sellEndTime | dateFormat: 'MM-dd HH:mm' }}截止</span>
        @if (jiedu.looked) {
          <i class="k-btn is-small is-quiet">查看详情</i>
        } @else if (jiedu.sellEnd) {
          <i class="k-btn is-small is-plain">已截止</i>
        } @else {
          <span class="price">
            @if (jiedu.price) {
              <b>{{ jiedu.price }}</b>金币
            } @else {
              免费查看
            }
          </span>
          <i class="k-btn is-small" [class.is-pay]="jiedu.price" [class.is-quiet]="!jiedu.price">立即解锁</i>
        }
      </p>
    </article>
  `,
  imports: [DateFormatPipe],
  styles: `
    :host {
      display: block;
      padding: var(--k-3) 0;
    }
    :host(:not(:first-of-type)) {
      border-top: 1px solid var(--k-line);
    }
    article > b {
      font-weight: var(--k-strong);
    }
    p {
      display: flex;
      align-items: center;
      gap: var(--k-2);
      min-height: 36px;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    p > :nth-child(2) {
      margin-left: auto;
    }
    i {
      width: auto;
      font-style: normal;
    }
    .price {
      color: var(--k-win);
    }
  `,
})
export class ReplayJieduComponent extends PaidTextRow {
  readonly #interpretations = inject(TjInterpretationService);
  protected readonly payment = { planType: PRIVATE };

  protected freePay({ id }: ZxJieduItem): Promise<ApiAnswer> {
    return this.#interpretations.freePay(id);
  }
}
