/*
 * Takes a new password and either changes the existing one or sets the first, depending on the
 * user record. It needs the phone code that an earlier step left in UserCenterService, and without
 * it nothing is sent. The typed fields feed one computed complaint, which governs both the button
 * and the submit. A request ends in one of three ways: success, failure, or a lost reply that
 * leaves open which password is valid.
 */
import { Component, computed, inject, signal } from '@angular/core';

import { pwdValidate } from '@app/account';
import { type ApiError, isLost } from '@app/core/http/api-error';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { TextField } from '@app/ui/fields/text-field';
import { SuccessPopup } from '@app/ui/success-popup/success-popup';

import { FormRequest } from '../form-request';
import { UserForm } from '../user-form';

/**
 * Keyed by the codes of pwdValidate; a code that is not listed gets the general message in
 * #complaint.
 */
const COMPLAINTS: Partial<Record<string, string>> = {
  NotEmpty: '输入6-15位密码',
  AccountSamePwd: '密码不能和手机号码相同',
  LengthErr: '输入6-15位密码',
  NotBase: '密码只能为字母和数字',
  NotOrderStr: '密码不能为连续的字母或数字',
  NotRepeat: '密码不能为重复的字母或数字',
};

/** The answer to a change got lost, and the server tells nobody which password counts. */
const UNKNOWN = 'unknown';

/** Takes the new password, and the old one where there is one. */
@Component({
  selector: 'password-set-step',
  imports: [SuccessPopup, TextField, UserForm],
  templateUrl: './password-set-step.html',
  styleUrl: './password-set-step.css',
})
export class PasswordSetStepComponent {
  readonly #alert = inject(AlertService);
  readonly #form = new FormRequest();
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #service = inject(UserCenterService);
  /**
   * Taken when the step is created, and used where the outcome of a change is unknown.
   */
  readonly #wayBack = this.#nav.wayBack();
  readonly #telephone = this.#root.userInfo?.telephone ?? '';

  /** There is a password already. */
  protected readonly changes = this.#root.userInfo?.passwordSet === 1;
  protected readonly oldPassword = signal('');
  protected readonly newPassword = signal('');
  protected readonly newPassword2 = signal('');
  protected readonly showWord = signal(false);
  protected readonly done = signal(false);

  /**
   * The first complaint found is the one shown: the old password, then the match of the two
   * entries, then the rules. When pwdValidate runs, both entries are equal, so checking one covers
   * the other.
   */
  readonly #complaint = computed(() => {
    if (this.changes && !this.oldPassword()) return '请输入旧密码';
    if (this.newPassword2() !== this.newPassword()) return '两次输入密码不一致';
    const verdict = pwdValidate(this.newPassword2(), this.#telephone);
    return verdict.result === 'failure' ? (COMPLAINTS[verdict.code] ?? '请输入6-15位数字,字母组合') : undefined;
  });
  protected readonly canClick = computed(() => !this.#complaint());

  protected readonly submit = oneAtATime(async () => {
    // Read at each submit, as canClick knows nothing of the code: the button may look ready while
    // the phone has not been verified.
    const code = this.#service.passwordVerifyCodeCache;
    const complaint = code ? this.#complaint() : '请验证手机成功后再试';
    if (!code || complaint) return void this.#alert.msg(complaint ?? '', 'short');

    // Copied before the request, because the fields are emptied once it ends.
    const [oldPassword, password] = [this.oldPassword(), this.newPassword2()];
    // A change whose reply is lost is turned into UNKNOWN, so it comes back as an answer; other
    // errors are passed on to the form. For a first password sendOnce gets a question to ask: the
    // reloaded record shows by passwordSet being 1 whether it was stored. A change has no such
    // sign, since the value was 1 before.
    const answer = await this.#form.send(() =>
      this.changes
        ? this.#service
            .commitNewPassword(this.#telephone, oldPassword, password, code)
            .catch((error: unknown) => (isLost(error) ? UNKNOWN : Promise.reject(error as ApiError)))
        : this.#form.sendOnce(
            password,
            () => this.#service.commitSetPassword(this.#telephone, password, code),
            async () => (await this.#service.index()).userInfo?.passwordSet === 1,
          ),
    );
    // Runs whatever the outcome, so no password stays in the fields; after a failure the user
    // types them again.
    for (const field of [this.oldPassword, this.newPassword, this.newPassword2]) field.set('');
    // After a failure the code stays in the cache, so the user can submit again without verifying
    // the phone anew.
    if (answer === undefined) return;
    if (answer === UNKNOWN) {
      // The code may be spent: another try begins with a new one.
      void this.#alert.msg('密码可能已修改，下次登录请先试新密码', 4000);
      return void this.#wayBack();
    }
    // The code has served its purpose and must not be used for another change. The record is then
    // marked so that the rest of the app sees a password as set.
    this.#service.clearPasswordVerifyCodeCache();
    this.#root.changePasswordSet();
    this.done.set(true);
  });

  protected leave(): void {
    void this.#nav.pop();
  }
}
