import { Component, inject, input, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { errorText } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';

import type { ZxJieduItem } from '../jiedu-info';
import { openJieduPayConfirm } from '../pay/jiedu-pay-confirm';
import { TjInterpretationService } from '../tj-interpretation-service';
import { openJieduContent } from './jiedu-content';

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
          <i class="k-btn is-small is-pay">立即解锁</i>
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
    :host + :host {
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
export class ReplayJieduComponent {
  readonly #interpretations = inject(TjInterpretationService);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);

  readonly item = input.required<ZxJieduItem>();
  /** It is open now: the host loads its list anew. */
  readonly paySuccess = output();

  protected readonly open = oneAtATime(async () => {
    const item = this.item();
    if (this.#login.checkAndToLogin()) return;
    if (item.looked) await openJieduContent(this.#alert, item);
    else if (item.sellEnd) void this.#alert.msg('截止后2小时方可查看内容');
    else if (await (item.price ? this.#buy(item) : this.#take(item))) {
      this.paySuccess.emit();
      await openJieduContent(this.#alert, item);
    }
  });

  async #take({ id }: ZxJieduItem): Promise<boolean> {
    try {
      accepted(await this.#interpretations.freePay(id));
      return true;
    } catch (error) {
      void this.#alert.msg(errorText(error));
      return false;
    }
  }

  async #buy(interpretation: ZxJieduItem): Promise<boolean> {
    const paidLater = (): void => this.paySuccess.emit();
    const { buySuccess, noLogin } = await openJieduPayConfirm(this.#alert, { interpretation, planType: PRIVATE, paidLater });
    if (noLogin) this.#login.goLoginPage();
    return !!buySuccess;
  }
}
