/*
 * Walks a user through four states held in current: ACCOUNT, CODE, PASSWORD and DONE. sendMessage
 * leads from the first to the second, and #advance makes the later two moves once the server has
 * agreed. The account, phone and code stay in retrieveData, because the last request sends them
 * again with the new password. An answer that arrives after the user has left its step must not
 * move him, so both methods compare the current step with the one they started from.
 */
import { afterNextRender, Component, computed, inject, Injector, signal, viewChild } from '@angular/core';

import { isLost } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { CodeButton } from '@app/ui/fields/code-button';
import { TextField } from '@app/ui/fields/text-field';
import { SuccessPopup } from '@app/ui/success-popup/success-popup';

import { type AuthCodeCenter, CodeCenterService } from '../code-center-service';
import { LoginFrame } from '../login-frame/login-frame';
import { LoginRegisterService } from '../login-register-service';
import { memValidate, pwdValidate } from '../user-validate';
import { CodeBoxes } from './code-boxes';

/**
 * These are the states of current, one more than there are labels in steps: DONE has none.
 */
const ACCOUNT = 1;
const CODE = 2;
const PASSWORD = 3;
const DONE = 4;

/** Sets a new password without a login: name the account, confirm the code sent to its phone, type the password twice. */
@Component({
  selector: 'page-find-password',
  imports: [CodeBoxes, CodeButton, LoginFrame, SuccessPopup, TextField],
  templateUrl: './find-password-page.html',
  styleUrl: './find-password-page.css',
})
export class FindPasswordPage {
  readonly #alert = inject(AlertService);
  readonly #codes = inject(CodeCenterService);
  readonly #injector = inject(Injector);
  readonly #loginCache = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #requests = inject(LoginRegisterService);

  protected readonly steps = ['验证身份', '验证手机', '重置密码'];
  protected readonly retrieveData = {
    current: signal(ACCOUNT),
    account: signal(''),
    /** Where the code went, as the server writes it. */
    phone: signal(''),
    code: signal(''),
    pwd: signal(''),
    repwd: signal(''),
  };
  protected readonly canRetrieve1 = computed(() => this.retrieveData.account().length >= 4);
  protected readonly canRetrieve2 = computed(() => this.retrieveData.code().length >= 6);
  protected readonly canRetrieve3 = computed(() => this.retrieveData.pwd().length >= 6 && this.retrieveData.repwd().length >= 6);
  protected readonly openPwd = signal(false);
  protected readonly codeCenter = signal<AuthCodeCenter | undefined>(undefined);
  private readonly codeBoxes = viewChild(CodeBoxes);

  protected async submitRetrieve1(): Promise<void> {
    if (!this.canRetrieve1()) return;
    const account = this.retrieveData.account();
    if (memValidate.accountCheck(account, 4, 14).result === 'failure') void this.#alert.msg('帐号格式不正确');
    else await this.sendMessage();
  }

  /**
   * Works from the account step and from the code step alike: in the second case the step stays
   * the same, while the boxes are emptied and focused again.
   */
  protected readonly sendMessage = oneAtATime(async () => {
    const { current, account, phone, code } = this.retrieveData;
    const asked = { step: current(), account: account() };
    try {
      const sent = await this.#codes.sendRetrieveAutoCode(asked.account);
      // Kept even when the answer comes too late for the form, as the code has been sent and its
      // countdown runs.
      this.codeCenter.set(sent.codeCenter);
      // On a slow network the user may have gone back or named another account meanwhile.
      if (current() !== asked.step || account() !== asked.account) return;
      phone.set(sent.phone ?? '');
      // Digits typed so far belong to an earlier code.
      code.set('');
      current.set(CODE);
      // The boxes exist after the code step has been drawn, hence the delay. The injector is
      // passed because there is no injection context after an await.
      afterNextRender(() => this.codeBoxes()?.inputFocus(), { injector: this.#injector });
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  });

  protected readonly submitRetrieve2 = oneAtATime(async () => {
    const { phone, code, account } = this.retrieveData;
    if (!this.canRetrieve2()) return;
    await this.#advance(CODE, () => this.#requests.retrieveValidCode(phone(), code(), account()));
  });

  protected readonly submitRetrieve3 = oneAtATime(async () => {
    if (!this.canRetrieve3()) return;
    const { phone, code, account, pwd, repwd } = this.retrieveData;
    if (pwd() !== repwd()) return void this.#alert.msg('两次输入的密码不一致');
    // With 13800000001 as phone, the password 13800000001a is refused as equal, and the bare
    // number for want of a letter.
    if (pwdValidate(pwd(), `${phone()}a`).result === 'failure')
      return void this.#alert.msg('密码为6-15位数字、字母组合,且不为连续或重复的数字、字母');
    await this.#advance(PASSWORD, () => this.#requests.retrievePassword(account(), phone(), pwd(), code()));
  });

  protected goLogin(): void {
    this.#loginCache.goLoginPage({ popRoot: 2, account: this.retrieveData.account(), byPassword: true });
    // The phone's back button closes the popup too, and there is nothing left to do here.
    void this.#loginCache.popupClosed().then(() => this.#nav.popToRoot('UserCenterPage'));
  }

  protected retrieveBack(): void {
    const { current, code, phone } = this.retrieveData;
    // From the other steps, back leaves the page. Here it returns to the account, which is kept so
    // that it can be corrected.
    if (current() !== CODE) return void this.#nav.pop();
    current.set(ACCOUNT);
    code.set('');
    phone.set('');
  }

  async #advance(step: typeof CODE | typeof PASSWORD, request: () => Promise<void>): Promise<void> {
    const { current } = this.retrieveData;
    const leave = this.#nav.wayBack();
    void this.#alert.loading();
    try {
      await request();
      // Without this test, going back to the account while the code is being checked would still
      // end at the password step.
      if (current() === step) current.set(step === CODE ? PASSWORD : DONE);
    } catch (error) {
      // A lost answer is special at the password step alone, where the change may have gone
      // through. Other failures are reported and the user stays on his step.
      if (step === CODE || !isLost(error)) return void tellFailure(this.#alert, error);
      // The code may be spent: another try begins with a new one.
      void this.#alert.msg('密码可能已修改，下次登录请先试新密码', 4000);
      await leave();
    } finally {
      this.#alert.hideLoading(100);
    }
  }
}
