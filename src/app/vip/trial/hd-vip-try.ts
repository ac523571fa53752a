/*
 * Lets a user claim a free trial membership with an SMS code. `#checkVipJoin` asks the server
 * whether he may take part and turns the answer into `status`, which decides what a tap on the
 * claim button does. When the status is open, the tap shows the confirmation, where `sendCode` and
 * `submit` do the work. A successful claim closes the page's offer, tells of it and moves on to
 * the membership page after two seconds. A refusal puts its reason on the button.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { errorText } from '@app/core/http/api-error';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { CodeButton } from '@app/ui/fields/code-button';
import { TextField } from '@app/ui/fields/text-field';
import { Icon } from '@app/ui/icon/icon';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { VipPrice, VipWealCount } from '../vip-level';
import { openVipIntroduce } from '../rights/vip-introduce';
import { VipService } from '../vip-service';
import type { VipTryAnswer } from '../vip-types';
import { INCOMPLETE, NO_LOGIN, VipHdService } from './vip-hd-service';

const CLAIM = '立即领取';
/**
 * Has two meanings: on entry it is a refusal, but after a submitted code it counts as success.
 */
const HAS_IT = '1011';
/** Why the user can't take part; any other reason comes with its own text. */
const REFUSALS: Record<string, string | undefined> = {
  [HAS_IT]: '您已领取了会员',
  '1012': '您已有账号领取了会员',
  '1013': '您已有账号领取了会员',
  '1014': '您是会员，请参加其它活动哦',
  '1015': '您订购过会员，请参加其它活动哦',
};

/**
 * In `closed` a tap does nothing, and the button text tells why.
 */
type State = 'open' | 'no-login' | 'incomplete' | 'closed';

/** The free trial of the membership: who may take part confirms with an SMS code. */
@Component({
  selector: 'hd-vip-try',
  imports: [CodeButton, Icon, IonContent, IonHeader, PageBar, TextField],
  templateUrl: './hd-vip-try.html',
  styleUrl: './hd-vip-try.css',
})
export class HdVipTry {
  protected readonly hd = inject(VipHdService);
  readonly #vip = inject(VipService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #alert = inject(AlertService);

  protected readonly data = signal<VipTryAnswer | undefined>(undefined);
  protected readonly status = signal<State>('open');
  protected readonly buttonText = signal(CLAIM);
  protected readonly showSubmitConfirm = signal(false);
  protected readonly code = signal('');
  /**
   * The first entry is the coupons, and the rest are counted one by one. With five entries, four
   * are added to `superVipWealCount`, but just the first three of them are listed. Without entries
   * there is nothing to show, hence undefined.
   */
  protected readonly weal = computed(() => {
    const [coupons, ...others] = this.data()?.wealInfo ?? [];
    if (!coupons) return undefined;
    const wealSum = Number(coupons.couponPriceSum ?? 0);
    return {
      wealSum,
      wealCount: VipWealCount.superVipWealCount + others.length,
      sumPrice: VipPrice.getSuperVipSumPrice(0, wealSum),
      wealList: others.slice(0, 3),
    };
  });

  /**
   * Set once the claim has succeeded and kept after the timer has fired, so it also marks that the
   * user has joined.
   */
  #leaving?: ReturnType<typeof setTimeout>;

  constructor() {
    // Who has just joined reads that he did.
    forEachUser(() => this.#leaving ?? this.#checkVipJoin());
    // Without this the timer could outlive the page. Clearing an undefined handle does nothing.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#leaving));
  }

  /**
   * Asks again on each entry, since the user may have completed his details on another page in the
   * meantime.
   */
  ionViewDidEnter(): void {
    void this.#checkVipJoin();
  }

  protected claim(): void {
    const state = this.status();
    if (state === 'open') this.showSubmitConfirm.set(true);
    else if (state === 'no-login') this.#login.goLoginPage();
    else if (state === 'incomplete') void this.#complete();
  }

  /**
   * Both outcomes end as a text for the same message, so a failed sending doesn't reject.
   */
  protected readonly sendCode = async (): Promise<void> => {
    const text = await this.hd.toSendCode().then(
      () => '验证码发送成功',
      (reason: unknown) => String(reason),
    );
    void this.#alert.msg(text);
  };

  protected readonly submit = oneAtATime(async () => {
    const code = this.code().trim();
    // Spaces around the code don't count: "  " is told as empty, "123" as invalid, and neither
    // reaches the server.
    if (!code || code.length < 4) return void this.#alert.msg(code ? '验证码不合法' : '验证码不能为空');
    // Taken before the request, so that it refers to the page on which the user confirmed.
    const isHere = this.#nav.onThisPage();
    try {
      // A wrong or missing code leaves the confirmation open for another try, while any other
      // refusal closes it along with the offer.
      const answer = await this.hd.joinVipHdInfo(code);
      // The answer to an earlier tap got lost.
      if (answer.isSuccess || answer.errorCode === HAS_IT) await this.#joined(isHere);
      else if (answer.errorCode === 'code_error' || answer.errorCode === 'no_code') void tellFailure(this.#alert, answer);
      else this.#showRefusal(answer);
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  });

  protected toWealDetail(): void {
    openVipIntroduce(this.#alert, 'hybs');
  }

  /**
   * A failed request leaves the page as it was. The answer is stored even when it is a refusal,
   * because `#complete` reads the phone from it.
   */
  async #checkVipJoin(): Promise<void> {
    const answer = await this.hd.getVipHdInfo(1).catch(() => undefined);
    if (!answer) return;
    this.data.set(answer);
    const { isSuccess, errorCode } = answer;
    if (isSuccess) this.#open('open');
    else if (errorCode === NO_LOGIN) this.#open('no-login');
    else if (errorCode === INCOMPLETE) this.#open('incomplete');
    else this.#showRefusal(answer);
  }

  /**
   * Restores the button text, which an earlier refusal may have replaced.
   */
  #open(state: State): void {
    this.status.set(state);
    this.buttonText.set(CLAIM);
  }

  /**
   * A code without an entry in `REFUSALS` shows the server's own reason through `errorText`.
   */
  #showRefusal(answer: VipTryAnswer): void {
    const text = REFUSALS[answer.errorCode ?? ''] ?? errorText(answer);
    this.status.set('closed');
    this.showSubmitConfirm.set(false);
    this.buttonText.set(text);
    void this.#alert.msg(text);
  }

  async #joined(isHere: () => boolean): Promise<void> {
    this.showSubmitConfirm.set(false);
    this.status.set('closed');
    this.buttonText.set('您已领取了会员');
    void this.#alert.msg('恭喜您领取会员成功~');
    // The delay leaves time to read the message. Whether the user is still here is asked when the
    // timer fires, so one who has left isn't pulled away.
    this.#leaving = setTimeout(() => isHere() && void this.#nav.push('VipChannel'), 2000);
    // Comes last, so a slow or failed loading of the rights holds back neither the message nor the
    // move; a failure is reported by `submit`.
    await this.#vip.takeRights();
  }

  /** Both pages lead back here. */
  #complete(): Promise<void> {
    return this.data()?.phone
      ? this.#nav.push('UserInfoCompletePage', { completeState: 'HdVipTry' })
      : this.#nav.push('PhoneOperationPage');
  }
}
