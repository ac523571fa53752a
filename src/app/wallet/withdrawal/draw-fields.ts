/*
 * Draws the amount and code fields that the Alipay and bank forms share. It holds no input of its
 * own: both fields write straight into the signals of the DrawForm it is given, whose verdict
 * supplies the hint below the amount. The owner of that form therefore submits exactly what was
 * typed here.
 */
import { Component, inject, input } from '@angular/core';

import { CodeButton } from '@app/ui/fields/code-button';
import { TextField } from '@app/ui/fields/text-field';

import type { DrawForm } from './draw-form';
import { DrawRequests } from './draw-requests';

/** The amount with its fee, and the SMS code. */
@Component({
  selector: 'draw-fields',
  imports: [TextField, CodeButton],
  template: `
    @let info = form().drawInfo();
    <h3 class="k-sec">提款金额</h3>
    <k-text-field
      inputmode="numeric"
      [placeholder]="'可提款金额 ' + (info.ableBalance ?? 0) + ' 元'"
      [maxlength]="8"
      [(value)]="form().amount"
    />
    <p class="k-hint" aria-live="polite">{{ form().verdict().drawMsg }}</p>
    <h3 class="k-sec">验证码</h3>
    <k-text-field placeholder="请输入短信验证码" inputmode="numeric" [maxlength]="6" [(value)]="form().code">
      <code-button [center]="form().codeCenter()" [send]="sendMessage" />
    </k-text-field>
    <p class="phone">{{ phoneText() }}{{ info.phone }}****</p>
  `,
  styles: `
    :host {
      display: block;
    }

    .k-sec {
      margin-bottom: var(--k-1);
      font-size: var(--k-fs-body);
      font-weight: var(--k-regular);
    }

    .phone {
      margin: -4px 0 var(--k-4) var(--k-4);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class DrawFields {
  readonly #requests = inject(DrawRequests);
  readonly form = input.required<DrawForm>();
  readonly phoneText = input('您绑定的手机为');

  /**
   * An arrow function, because the template hands it to the button as a value and it must keep its
   * this. With a mixAmount of 10 and the amount '5', sendCode answers nothing, and a countdown
   * already shown stays.
   */
  protected readonly sendMessage = async (): Promise<void> => {
    const center = await this.#requests.sendCode(this.form().amount(), this.form().drawInfo().mixAmount);
    if (center) this.form().codeCenter.set(center);
  };
}
