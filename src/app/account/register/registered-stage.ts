/*
 * Shows a new user the promoted contact or lets him choose a nickname. nickNameCanSubmit guards
 * commitNickName, which adds the digit rule, sends the name and then copies the server's answer
 * into the field and into RootService before registerSucess turns true. A failed request leaves
 * the typed name in place for another try.
 */
import { Component, computed, inject, signal } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { ContactCard } from '@app/ui/contact-card/contact-card';
import { TextField } from '@app/ui/fields/text-field';
import { SuccessPopup } from '@app/ui/success-popup/success-popup';

import { memValidate } from '../user-validate';

/** What a new user sees first: the service contact when it is advertised, else the question for a nickname. */
@Component({
  selector: 'registered-stage',
  imports: [ContactCard, SuccessPopup, TextField],
  templateUrl: './registered-stage.html',
  styleUrl: './registered-stage.css',
})
export class RegisteredStage {
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #userCenter = inject(UserCenterService);

  protected readonly promotion = computed(() => this.#root.promotion);
  protected readonly nickName = signal('');
  /**
   * The limits are weights: 张三 weighs 4 and passes, 张 is too light, and eight Chinese characters
   * weigh 16 and are too many.
   */
  protected readonly nickNameCanSubmit = computed(() => memValidate.accountCheck(this.nickName(), 4, 14).result === 'success');
  protected readonly registerSucess = signal(false);

  protected readonly commitNickName = oneAtATime(async () => {
    if (!this.nickNameCanSubmit()) return;
    // Checked at the tap, so 12345 meets nickNameCanSubmit and still gets this message, while
    // 1234a5678 goes through.
    if (memValidate.accountNumber(this.nickName()).result === 'failure') return void this.#alert.msg('昵称不能含5位连续数字', 'short');

    void this.#alert.loading();
    try {
      // The name in the answer is used from here on, since it need not be the one that was typed.
      const { nickName } = await this.#userCenter.changeNickName(this.nickName());
      this.nickName.set(nickName);
      this.#root.changeNickName(nickName);
      this.registerSucess.set(true);
      void this.#alert.msg('昵称设置成功', 'short');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short', '设置昵称失败，请稍后重试');
    } finally {
      this.#alert.hideLoading();
    }
  });

  protected regBack(): void {
    this.#nav.popToRoot();
  }
}
