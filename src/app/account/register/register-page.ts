/*
 * Takes a phone number, a code and a password to a new account and then hands the login data on.
 * The three fields live in signals; canRegister derives from them whether the button is lit, and
 * register lowers it before the stricter checks of #isAcceptable, so that what was just refused
 * can't be sent again unchanged. On success registered is set and LoginEnd gets the server's
 * result with the phone as account. Sending the code is a path of its own that shares just the
 * phone.
 */
import { Component, inject, linkedSignal, signal, viewChild } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { uuid } from '@app/core/texts/uuid';
import { type ApiError, errorText, isLost } from '@app/core/http/api-error';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { RfcDirective } from '@app/core/statistics/rfc';
import { StorageService } from '@app/core/storage/storage-service';
import { AgreeLine, ProtocolAgreement, type ProtocolLink } from '@app/service_center';
import { CodeButton } from '@app/ui/fields/code-button';
import { TextField } from '@app/ui/fields/text-field';

import { type AuthCodeCenter, CodeCenterService } from '../code-center-service';
import { LoginEnd } from '../login-end';
import { LoginFrame } from '../login-frame/login-frame';
import { LoginRegisterService } from '../login-register-service';
import { memValidate, pwdValidate } from '../user-validate';
import { RegisteredStage } from './registered-stage';

const BY_PHONE = 1;

/** Makes an account from a phone number, an SMS code and a password. */
@Component({
  selector: 'page-register',
  imports: [AgreeLine, CodeButton, LoginFrame, RegisteredStage, RfcDirective, TextField],
  templateUrl: './register-page.html',
  styleUrl: './register-page.css',
})
export class RegisterPage {
  readonly #alert = inject(AlertService);
  readonly #codes = inject(CodeCenterService);
  readonly #config = inject(AppConfig);
  readonly #end = inject(LoginEnd);
  readonly #nav = inject(NavService);
  readonly #requests = inject(LoginRegisterService);

  protected readonly registerData = { phone: signal(''), code: signal(''), pwd: signal(''), registered: signal(false) };
  /** After a refusal the button waits for the next edit. */
  protected readonly canRegister = linkedSignal({
    // Reading the three fields here makes an edit to one of them recompute the value, which
    // overwrites the false that register has set.
    source: () => ({ phone: this.registerData.phone(), code: this.registerData.code(), pwd: this.registerData.pwd() }),
    // This is a rough bar for lighting the button: 23912345678 passes it and is refused after the
    // tap.
    computation: ({ phone, code, pwd }) =>
      memValidate.accountCheck(phone, 4, 14).result === 'success' && phone.length >= 11 && pwd.length >= 6 && code.length >= 6,
  });
  /** Unknown until this page has sent a code, also while an earlier one still counts down. */
  protected readonly authCodeCenter = signal<AuthCodeCenter | undefined>(undefined);
  protected readonly agreement = new ProtocolAgreement();
  protected readonly protocols: ProtocolLink[] = [
    { name: `《${this.#config.appName}服务协议》`, path: '/public/protocol', namesApp: true, rfc: 'wdzc-mfzc-kvnafwxy' },
    { name: '《隐私政策》', path: '/public/privacy', namesApp: true, rfc: 'wdzc-mfzc-yszc' },
  ];
  private readonly codeField = viewChild<TextField>('codeField');

  constructor() {
    // Where isHuawei is set the agreement starts unticked, and register stops at its message until
    // the user agrees.
    this.agreement.agree = !this.#config.isHuawei;
    void this.#requests.getValidateCode();
    inject(StorageService).set('session_login_cookie', uuid());
  }

  protected readonly sendMessage = async (): Promise<void> => {
    // Kept from before the wait, so that the message names the number that was asked about even if
    // the field has changed since.
    const phone = this.registerData.phone();
    try {
      const { codeCenter } = await this.#codes.sendRegisterAutoCode(phone);
      void this.#alert.msg('验证码已发送');
      // Set after the sending has succeeded; a failure leaves the earlier countdown as it was.
      this.authCodeCenter.set(codeCenter);
      this.codeField()?.focus();
    } catch (error) {
      const taken = (error as ApiError).errorCode === 'phone_exist';
      void this.#alert.msg(taken ? `${phone} 已经被注册` : errorText(error));
    }
  };

  protected readonly register = oneAtATime(async () => {
    // Comes before canRegister, so the reminder appears also while the form is incomplete.
    if (!this.agreement.agree) return void this.#alert.msg('请先阅读并同意《服务协议》和《隐私协议》');
    if (!this.canRegister()) return;
    const phone = this.registerData.phone();
    const code = this.registerData.code();
    const pwd = this.registerData.pwd();
    this.canRegister.set(false);
    if (!this.#isAcceptable(phone, code, pwd)) return;

    void this.#alert.loading();
    try {
      const result = await this.#requests.newRegister(BY_PHONE, phone, pwd, code);
      this.registerData.registered.set(true);
      void this.#end.finish(result, { account: phone });
    } catch (error) {
      // The account may be there, and the phone is refused from then on.
      if (isLost(error)) void this.#alert.msg('网络异常，可能已注册成功，请先尝试登录', 4000);
      else void tellFailure(this.#alert, error);
    } finally {
      this.#alert.hideLoading();
      // The server may refuse what the local checks accept, such as an expired code, so after a
      // request the same input may be sent again without an edit.
      this.canRegister.set(true);
    }
  });

  protected back(): void {
    void this.#nav.pop();
  }

  #isAcceptable(phone: string, code: string, pwd: string): boolean {
    const refuse = (text: string, duration?: number): false => {
      void this.#alert.msg(text, duration);
      return false;
    };
    if (!this.#codes.checkPhone(phone)) return refuse('手机号码格式错误');
    // Both bounds are 6, so the weight must be exactly that. The length can't tell: 12345六 has six
    // characters, but the Chinese one counts 2 and the whole weighs 7.
    if (memValidate.accountLength(code, 6, 6).result === 'failure') return refuse('验证码错误', 1500);
    const password = pwdValidate(pwd, phone);
    if (password.result === 'success') return true;
    return refuse(
      password.code === 'AccountSamePwd' ? '密码不能和手机号码相同' : '密码为6-15位数字、字母组合,且不为连续或重复的数字、字母',
    );
  }
}
