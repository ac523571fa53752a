/*
 * Draws one paid text as a row and reports a tap or the Enter key through `choose`; paying is up
 * to the host. The right side shows the first state that holds: looked, past the deadline, priced,
 * free. So a text the user has opened keeps its button after the deadline, and a price of 0 or
 * none counts as free. PaidTextRow checks in the same order when the row is tapped.
 */
import { Component, input, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';

import type { ZxJieduItem } from '../jiedu-info';

/** A short text on sale until a deadline. Marks stand before the deadline. */
@Component({
  selector: 'paid-text',
  imports: [DateFormatPipe],
  template: `
    @let jiedu = item();
    <article role="button" tabindex="0" (click)="choose.emit()" (keydown.enter)="choose.emit()">
      <b>{{ jiedu.title }}</b>
      <p>
        <ng-content />
        <span>{{ jiedu.sellEndTime | dateFormat: 'MM-dd HH:mm' }}截止</span>
        @if (jiedu.looked) {
          <i class="k-btn is-small is-quiet">{{ words().looked }}</i>
        } @else if (jiedu.sellEnd) {
          <i class="k-btn is-small is-plain">已截止</i>
        } @else if (jiedu.price) {
          <em
            ><b>{{ jiedu.price }}</b
            >金币</em
          >
          <i class="k-btn is-small is-pay">立即解锁</i>
        } @else {
          <em>{{ words().free }}</em>
          <i class="k-btn is-small is-quiet">{{ words().take }}</i>
        }
      </p>
    </article>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--k-3) 0;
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
    span {
      flex: 1;
    }
    em {
      font-style: normal;
      color: var(--k-win);
    }
    .k-btn {
      flex: none;
      width: auto;
      font-style: normal;
    }
  `,
})
export class PaidText {
  readonly item = input.required<ZxJieduItem>();
  /** On the button of a text that is open, for the price of a free one, and on its button. */
  readonly words = input.required<{ looked: string; free: string; take: string }>();
  /**
   * Fires in every state, also past the deadline: the host has to answer a tap on a closed text,
   * as PaidTextRow does with a message.
   */
  readonly choose = output();
}
