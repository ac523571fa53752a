/*
 * Leads through up to three steps, identity, phone and done, to give the account a checked phone
 * number. ngOnInit picks mode and first step from the user record: only a user whose phone is
 * already checked has to pass the identity step. commitData opens the phone step, sendCode notes
 * the number a code was asked for, and commit accepts the form only for that same number. After
 * success the login cache and the user record are brought up to date before the done step shows.
 */
import { Component, computed, inject, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { AuthCodeType, CodeCenterService } from '@app/account';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { VmoxCacheService } from '@app/core/storage/vmox-cache-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { CodeButton } from '@app/ui/fields/code-button';
import { TextField } from '@app/ui/fields/text-field';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { SuccessPopup } from '@app/ui/success-popup/success-popup';

import { FormRequest } from '../form-request';
import { identityComplaint, isCode, isMobile } from '../identity-rules';
import { isVerified } from '../own-texts';
import { UserForm } from '../user-form';

/** What the page is for, by the state of the user's phone. */
const MODES = {
  change: {
    heading: '更换手机号',
    lead: '验证新手机号后，原手机号将不能再登录此账户',
    failure: '更换手机失败，请稍后重试',
    success: '修改成功',
    done: '您的手机号已更换',
  },
  bind: {
    heading: '绑定手机号',
    lead: '绑定后可用手机号登录，也便于找回密码',
    failure: '绑定失败，请稍后重试',
    success: '操作成功',
    done: '您的手机号已绑定',
  },
  verify: {
    heading: '验证手机号',
    lead: '为了您的账户安全，请验证您的手机号',
    failure: '绑定失败，请稍后重试',
    success: '操作成功',
    done: '您的手机号已验证',
  },
} as const;

/** Changes the user's phone once he has proved who he is, or binds or verifies one. */
@Component({
  selector: 'phone-operation-page',
  imports: [CodeButton, IonContent, IonHeader, PageBar, SuccessPopup, TextField, UserForm],
  templateUrl: './phone-operation-page.html',
})
export class PhoneOperationPage implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #codes = inject(CodeCenterService);
  readonly #form = new FormRequest();
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #cache = inject(VmoxCacheService);
  readonly #service = inject(UserCenterService);
  /**
   * Obtained while the page is created, and called only when the user declines to give his real
   * name.
   */
  readonly #wayBack = this.#nav.wayBack();

  protected readonly mode = signal<keyof typeof MODES>('change');
  protected readonly texts = computed(() => MODES[this.mode()]);
  protected readonly step = signal<'identity' | 'phone' | 'done'>('identity');

  protected readonly account = signal('');
  protected readonly realName = signal('');
  protected readonly idCard = signal('');

  protected readonly phone = signal('');
  protected readonly code = signal('');
  /** The number for which a code was asked for last. */
  #newPhone?: string;
  protected readonly authCodeCenter = this.#codes.getAuthCodeCenter(AuthCodeType.PHONE_VERIFY);
  protected readonly canSubmit = computed(() => isCode(this.code()) && isMobile(this.phone()));

  ngOnInit(): void {
    // The defaults carry a missing record through: phoneCheck is then undefined and telephone
    // empty, so the page starts in bind mode at the phone step.
    const { phoneCheck, telephone = '', idCard } = this.#root.userInfo ?? {};
    // A checked phone keeps the initial mode 'change' and step 'identity'. Neither call is
    // awaited, so the identity form doesn't wait for the account name or for an answer to the
    // question.
    if (phoneCheck) {
      void this.#queryAccount();
      if (!isVerified(idCard)) void this.#askForRealName();
      return;
    }
    // A number that is known but unchecked is filled in and only needs verifying; without a number
    // there is one to bind. Neither case asks for an identity.
    this.mode.set(telephone ? 'verify' : 'bind');
    this.phone.set(telephone);
    this.step.set('phone');
  }

  protected readonly commitData = oneAtATime(async () => {
    const [name, card] = [this.realName(), this.idCard()];
    const complaint = identityComplaint(name, card);
    if (complaint) return void this.#alert.msg(complaint, 'short');
    // Only an answer other than undefined opens the phone step; otherwise the identity form stays
    // with what was typed.
    if ((await this.#form.send(() => this.#service.idCheck(name, card))) !== undefined) this.step.set('phone');
  });

  protected readonly sendCode = async (): Promise<void> => {
    const phone = this.phone();
    // Noted before the request and not after it, so that a code which arrives although the answer
    // failed can still be submitted for this number.
    this.#newPhone = phone;
    try {
      await this.#codes.sendPhoneAutoCode(phone);
      void this.#alert.msg('验证码发送成功', 'short');
    } catch (error) {
      // A number that is already registered gets its own message naming it; other errors go to
      // tellFailure. The optional chaining matters because anything can be thrown, undefined
      // included.
      const taken = (error as { errorCode?: string } | undefined)?.errorCode === 'phone_exist';
      void (taken ? this.#alert.msg(`${phone} 已经被注册`) : tellFailure(this.#alert, error, 'short'));
    }
  };

  protected readonly commit = oneAtATime(async () => {
    const [phone, code] = [this.phone(), this.code()];
    if (!isCode(code)) return void this.#alert.msg('验证码错误', 'short');
    // One message covers two cases: a number that isMobile rejects, and one that was edited after
    // the code was requested. If the code was asked for number A and the field now holds B,
    // #newPhone is still A and nothing is sent.
    if (!this.canSubmit() || this.#newPhone !== phone) return void this.#alert.msg('手机号发生更改,请重新绑定', 'short');

    const request = (): Promise<unknown> =>
      this.#form.sendOnce(
        phone,
        () => (this.mode() === 'change' ? this.#service.commitNewPhone(phone, code) : this.#service.verifyPhone(phone, code)),
        async () => {
          // Asks for the record anew to learn whether the server already has the change. The
          // number alone doesn't prove it, since it may be there unchecked, so phoneCheck must be
          // set too.
          const { userInfo } = await this.#service.index();
          return userInfo?.phone === phone && !!userInfo.phoneCheck;
        },
      );
    // The old number has to be read before the request. The record may be renewed by the time it
    // succeeds, and the login cache could then no longer be told which number to replace.
    const before = this.#root.userInfo?.telephone ?? '';
    // The failure text depends on the mode. On undefined the login cache is left alone and the
    // phone step stays open for another try.
    if ((await this.#form.send(request, this.texts().failure, 3000)) === undefined) return;
    this.#cache.loginCache.changePhone(before, phone);
    // The server has it, whether or not the new record arrives now.
    await this.#service.index().catch(() => this.#root.setUserInfoNeedUpdate());
    this.step.set('done');
  });

  protected leave(): void {
    void this.#nav.pop();
  }

  async #queryAccount(): Promise<void> {
    try {
      // The account name is only for display here: when it can't be fetched the signal stays
      // empty, and the identity step goes on regardless.
      this.account.set((await this.#service.queryAccount()).account ?? '');
    } catch {
      void this.#alert.msg('系统异常,请联系客服', 'short');
    }
  }

  /** Whoever is unknown can't prove that the account is his. */
  async #askForRealName(): Promise<void> {
    const wanted = await this.#alert.ask('为了您的账户安全,请先实名认证再修改手机!');
    await (wanted ? this.#nav.push('UserInfoCompletePage') : this.#wayBack());
  }
}
