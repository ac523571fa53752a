/*
 * Lets the user replace his nickname. Entering the page fills the field from the user record,
 * typing unlocks the button, and submitting checks the text on the device before it goes to the
 * server. A successful answer is written back to RootService, so the record agrees with the server
 * without another load, and the page is left.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { memValidate } from '@app/account';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { TextField } from '@app/ui/fields/text-field';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { FormRequest } from '../form-request';
import { chosenName } from '../own-texts';
import { UserForm } from '../user-form';

@Component({
  selector: 'nick-name-change-page',
  imports: [IonContent, IonHeader, PageBar, TextField, UserForm],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="昵称" /></ion-header>
    <ion-content class="is-plain">
      <user-form lead="赶紧起个响亮的名号，让他人记住你">
        <k-text-field label="昵称" placeholder="4-14位汉字、数字和字母组合" [value]="nickName()" (valueChange)="type($event)" />
        <button class="k-btn" [class.is-off]="!canSubmit() || submit.busy()" (click)="submit()">提交</button>
      </user-form>
    </ion-content>
  `,
})
export class NickNameChangePage {
  readonly #alert = inject(AlertService);
  readonly #form = new FormRequest();
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #service = inject(UserCenterService);

  protected readonly nickName = signal('');
  /** Something has been typed. */
  protected readonly canSubmit = signal(false);

  /**
   * Ionic calls this at every entry, so text left from an earlier visit is replaced. A name with a
   * long run of digits is shown as an empty field, because chosenName does not count it as chosen.
   */
  ionViewWillEnter(): void {
    this.nickName.set(chosenName(this.#root.userInfo?.nickName));
    this.canSubmit.set(false);
  }

  protected type(text: string): void {
    this.nickName.set(text);
    // Any edit unlocks the button, even one that empties the field; the length check in submit
    // deals with that.
    this.canSubmit.set(true);
  }

  protected readonly submit = oneAtATime(async () => {
    const typed = this.nickName();
    // The template greys the button with a class and does not disable it, so a tap still arrives
    // here and has to be stopped.
    if (!this.canSubmit()) return;
    // Length and character set are judged before the run of digits, so a text that breaks both
    // rules gets this message.
    if (memValidate.accountCheck(typed, 4, 14).result === 'failure')
      return void this.#alert.msg('昵称需为4-14位汉字、字母和数字组合', 'short');
    if (memValidate.accountNumber(typed).result === 'failure') return void this.#alert.msg('昵称不能含5位连续数字', 'short');

    const leave = this.#nav.wayBack();
    const answer = await this.#form.send(() => this.#service.changeNickName(typed), '设置昵称失败，请稍后重试');
    // Undefined means that there is no usable answer: the record stays as it was and the typed
    // name remains in the field for another try.
    if (answer === undefined) return;
    void this.#alert.msg('昵称修改成功', 'short');
    // The name in the answer goes before the typed one, which stands in when the answer holds
    // none.
    this.#root.changeNickName(answer.nickName || typed);
    await leave();
  });
}
