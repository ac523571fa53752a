/*
 * Collects real name, identity card number and an SMS code, submits them together and then opens
 * the page named in completeState. ngOnInit and #fillIn decide which fields are filled in and
 * which may be edited. That choice also affects how the code is sent and how a repeated submission
 * is judged. sendCode remembers the number the code went to, submit passes that number on, and
 * leave hands the result to the next page.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { AuthCodeType, CodeCenterService } from '@app/account';
import { promotionDefaults } from '@app/core/config/promotion';
import { isLost } from '@app/core/http/api-error';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { CodeButton } from '@app/ui/fields/code-button';
import { TextField } from '@app/ui/fields/text-field';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { SuccessPopup } from '@app/ui/success-popup/success-popup';

import { FormRequest } from '../form-request';
import { identityComplaint, isCode } from '../identity-rules';
import { NOT_SET } from '../own-texts';
import { UserForm } from '../user-form';

/**
 * Both are codes in the answer of checkCompleteInfo. They are compared after Number(), so 3 and
 * '3' count alike.
 */
const PARTLY_GIVEN = 2;
const COMPLETE = 3;

/** Takes the name and number of the user's identity card, then leads on to the page that asked for them. */
@Component({
  selector: 'user-info-complete-page',
  imports: [CodeButton, IonContent, IonHeader, PageBar, SuccessPopup, TextField, UserForm],
  templateUrl: './user-info-complete-page.html',
})
export class UserInfoCompletePage implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #codes = inject(CodeCenterService);
  readonly #form = new FormRequest();
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #service = inject(UserCenterService);

  /** The key of the page to open afterwards. */
  readonly completeState = input<string>();
  /** That page wants to know when the code was checked. */
  readonly codeCache = input<string>();
  readonly upgrade = input<string>();
  readonly applyFxPatner = input<string>();

  protected readonly realName = signal('');
  protected readonly idCard = signal('');
  protected readonly phone = signal('');
  protected readonly verifyCode = signal('');
  /** Where the last code went. */
  #phoneWithCode?: string;

  protected readonly canEditCard = signal(false);
  protected readonly canEditPhone = signal(false);
  protected readonly codeCenter = this.#codes.getAuthCodeCenter(AuthCodeType.PHONE_VERIFY);
  protected readonly promotion = promotionDefaults;
  protected readonly done = signal(false);

  /**
   * Gives the first complaint, or undefined when the form can go. Empty fields come first, so a
   * missing code gets the general text and isn't called wrong; the code's form is tested only once
   * name and card pass.
   */
  readonly #complaint = computed(() => {
    const [name, card, code] = [this.realName(), this.idCard(), this.verifyCode()];
    if (!name || !card || !code) return '应输入信息不能为空';
    return identityComplaint(name, card) ?? (isCode(code) ? undefined : '验证码错误');
  });
  protected readonly canSubmit = computed(() => !this.#complaint());

  ngOnInit(): void {
    const { telephone = '', phoneCheck, realName, idCard } = this.#root.userInfo ?? {};
    this.phone.set(telephone);
    // Only a phone that is both known and checked is locked. sendCode relies on this flag to
    // choose its request.
    this.canEditPhone.set(!telephone || !phoneCheck);
    // If either value is marked as not set, the identity still has to be given and the fields open
    // without asking the server. Otherwise #fillIn asks how much is known and decides about
    // editing.
    if (realName === NOT_SET || idCard === NOT_SET) this.canEditCard.set(true);
    else void this.#fillIn();
  }

  protected readonly sendCode = async (): Promise<void> => {
    const phone = this.phone();
    try {
      // An editable number has to be passed along, while the request for a locked one takes none.
      await (this.canEditPhone() ? this.#codes.sendbindCheckAutoCode(phone) : this.#codes.sendUcCheckAutoCode());
      this.#phoneWithCode = phone;
      void this.#alert.msg('验证码发送成功', 'short');
    } catch (error) {
      // It may have been sent all the same.
      if (isLost(error)) this.#phoneWithCode = phone;
      void tellFailure(this.#alert, error, 'short');
    }
  };

  protected readonly submit = oneAtATime(async () => {
    const complaint = this.#complaint();
    if (complaint) return void this.#alert.msg(complaint, 'short');

    const [name, card, code] = [this.realName(), this.idCard(), this.verifyCode()];
    // The input's text goes on unchanged, with false only when it is absent; applyFxPatner is
    // reduced to a boolean instead.
    const upgrade = this.upgrade() ?? false;
    // The number sent is the one the code went to, not the one now in the field, because the code
    // belongs to the former. The check for an earlier success counts only if the card was
    // editable: for an identity that was complete from the start, COMPLETE would say nothing about
    // this submission.
    const request = (): Promise<unknown> =>
      this.#form.sendOnce(
        card,
        () => this.#service.completeUserInfo(name, card, this.#phoneWithCode, code, upgrade, !!this.applyFxPatner()),
        async () => this.canEditCard() && Number((await this.#service.checkCompleteInfo()).code) === COMPLETE,
      );
    if ((await this.#form.send(request, undefined, 1800)) === undefined) return;
    void this.#alert.msg('认证成功', 'short');
    // The server has it, whether or not the new record arrives now.
    await this.#service.index().catch(() => this.#root.setUserInfoNeedUpdate());
    this.done.set(true);
  });

  protected leave(): void {
    const page = this.completeState();
    // Without a target page this one was opened for its own sake, so it just goes back.
    if (!page) return void this.#nav.pop();
    // The time handed over lies one second in the past: at 50000 ms the page gets 49000.
    let params: Record<string, unknown> | undefined = this.codeCache() ? { codeCheckedTime: Date.now() - 1000 } : undefined;
    // This page gets the code itself through the service, stored before it opens so that it can be
    // read there at once. Its parameters replace those above, so codeCheckedTime isn't passed even
    // when codeCache is set.
    if (page === 'PasswordChangePage') {
      this.#service.passwordVerifyCodeCache = this.verifyCode();
      params = { passwordCheckCode: true };
    }
    // In place of this page: going back would only show its popup again.
    this.#nav.openPage(page, params, true).catch((error: unknown) => console.error(error));
  }

  async #fillIn(): Promise<void> {
    try {
      const { code, certNo = '', realName = '', phone } = await this.#service.checkCompleteInfo();
      // A complete identity is shown from the user record and returns before canEditCard is set,
      // so its fields stay locked.
      if (Number(code) === COMPLETE) {
        const user = this.#root.userInfo;
        this.realName.set(user?.realName ?? '');
        this.idCard.set(user?.idCard ?? '');
        return;
      }
      // Comes before the next test on purpose: any code other than COMPLETE opens the fields, but
      // only PARTLY_GIVEN brings values to put in them.
      this.canEditCard.set(true);
      if (Number(code) !== PARTLY_GIVEN) return;
      this.realName.set(realName);
      this.idCard.set(certNo);
      // The code for a bound phone goes there, whatever was given earlier.
      if (phone && this.canEditPhone()) this.phone.set(phone);
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  }
}
