/*
 * Shows the masked phone of the account, takes an SMS code for it and has the service check both
 * before the surrounding flow moves on. sendCode asks for the code, the text field fills the code
 * signal, and next sends phone and code through FormRequest. After a passed check the code is left
 * in UserCenterService, and only then is the next step announced.
 */
import { Component, computed, inject, output, signal } from '@angular/core';

import { AuthCodeType, CodeCenterService } from '@app/account';
import { promotionDefaults } from '@app/core/config/promotion';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { CodeButton } from '@app/ui/fields/code-button';
import { TextField } from '@app/ui/fields/text-field';

import { FormRequest } from '../form-request';
import { maskedPhone } from '../own-texts';
import { UserForm } from '../user-form';

/** Proves by an SMS code that the user holds the phone of the account. */
@Component({
  selector: 'password-verify-step',
  imports: [CodeButton, TextField, UserForm],
  template: `
    <user-form heading="身份验证" lead="您绑定的手机号：{{ shownPhone }}">
      <k-text-field label="验证码" placeholder="请输入验证码" inputmode="numeric" [(value)]="code">
        <code-button [center]="authCodeCenter" [send]="sendCode" />
      </k-text-field>
      <button class="k-btn" [class.is-off]="!canSend() || next.busy()" (click)="next()">下一步</button>
      <p class="help">如需帮助，请联系客服电话：{{ promotion().telStr }}</p>
    </user-form>
  `,
})
export class PasswordVerifyStepComponent {
  readonly #alert = inject(AlertService);
  readonly #codes = inject(CodeCenterService);
  readonly #form = new FormRequest();
  readonly #service = inject(UserCenterService);
  readonly #telephone = inject(RootService).userInfo?.telephone ?? '';

  /** The number of the step that follows. */
  readonly nextStep = output<number>();

  protected readonly promotion = promotionDefaults;
  protected readonly shownPhone = maskedPhone(this.#telephone);
  protected readonly authCodeCenter = this.#codes.getAuthCodeCenter(AuthCodeType.PHONE_VERIFY);
  protected readonly code = signal('');
  /**
   * The length alone decides. The button merely looks off while this is false, so a tap still
   * reaches next, which tests it again.
   */
  protected readonly canSend = computed(() => this.code().length === 6);

  protected readonly sendCode = async (): Promise<void> => {
    try {
      await this.#codes.sendUcCheckAutoCode();
      void this.#alert.msg('验证码已发送');
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  };

  protected readonly next = oneAtATime(async () => {
    // Read once, ahead of the request, so the code cached below is the one that was checked even
    // if the field is edited meanwhile.
    const code = this.code();
    if (!this.canSend()) return void this.#alert.msg('验证码错误', 'short');
    const answer = await this.#form.send(() => this.#service.verifyPassword(this.#telephone, code), undefined, 1500);
    // Without an answer the step stays open: the typed code is kept, nothing is cached and nothing
    // is emitted.
    if (answer === undefined) return;
    // Must come before the emit, which calls its listeners synchronously: whatever they open may
    // read the cache at once.
    this.#service.passwordVerifyCodeCache = code;
    this.code.set('');
    this.nextStep.emit(2);
  });
}
