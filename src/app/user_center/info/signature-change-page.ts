/*
 * Edits the user's signature under a limit measured in text weight instead of characters. The text
 * is the one piece of state: the remaining weight, the number shown to the user and the permission
 * to submit are all computed from it, so they cannot drift apart. Submitting sends the text,
 * stores the result in RootService and leaves the page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { textWeight } from '@app/core/texts/text-weight';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { FormRequest } from '../form-request';
import { NOT_SET } from '../own-texts';
import { UserForm } from '../user-form';

/** A hundred Chinese characters. */
const MOST = 200;

@Component({
  selector: 'signature-change-page',
  imports: [IonContent, IonHeader, PageBar, UserForm],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="个性签名" /></ion-header>
    <ion-content class="is-plain">
      <user-form lead="设置个性化的签名,让他人认识你">
        <textarea
          #area
          class="k-area"
          rows="5"
          aria-label="个性签名"
          placeholder="不得含虚假内容或联系方式，违者将禁止使用该产品"
          [value]="describe()"
          (input)="type(area.value)"
        ></textarea>
        <p class="left">
          还可输入<b>{{ describeCanType() }}</b
          >字
        </p>
        <button class="k-btn" [class.is-off]="!canSubmit() || submit.busy()" (click)="submit()">提交</button>
      </user-form>
    </ion-content>
  `,
})
export class SignatureChangePage {
  readonly #alert = inject(AlertService);
  readonly #form = new FormRequest();
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #service = inject(UserCenterService);

  protected readonly describe = signal('');
  /**
   * Goes below zero when the text is too heavy; submitting relies on that sign, while the display
   * hides it.
   */
  readonly #left = computed(() => MOST - textWeight(this.describe()));
  /**
   * Two units make one Chinese character, rounded down: a weight of 195 leaves 5 and shows 2. A
   * weight of 203 leaves -3 and shows 0, not a negative count.
   */
  protected readonly describeCanType = computed(() => Math.max(0, Math.floor(this.#left() / 2)));
  /**
   * A weight of exactly 200 is still allowed. Empty text passes here as well and is turned away in
   * submit.
   */
  protected readonly canSubmit = computed(() => this.#left() >= 0);

  ionViewWillEnter(): void {
    const { describe = '' } = this.#root.userInfo ?? {};
    // The record holds a placeholder where no signature was given; it must not appear as text to
    // edit, or it could be sent back as a real signature.
    this.describe.set(describe === NOT_SET ? '' : describe);
  }

  /**
   * Text over the limit is kept, not cut, so the user can shorten it himself. The message comes
   * again with each input until the weight fits.
   */
  protected type(text: string): void {
    this.describe.set(text);
    if (!this.canSubmit()) void this.#alert.msg('最多只能输入100字', 'short');
  }

  protected readonly submit = oneAtATime(async () => {
    const typed = this.describe();
    // The greyed button can still be tapped, so the limit is enforced here too.
    if (!this.canSubmit()) return;
    if (!typed) return void this.#alert.msg('请输入签名内容', 'short');

    const leave = this.#nav.wayBack();
    const answer = await this.#form.send(() => this.#service.changeDescribe(typed), '设置个性签名失败，请稍后重试');
    // Without an answer the page stays open and keeps the text; the record is not changed.
    if (answer === undefined) return;
    void this.#alert.msg('设置个性签名成功', 'short');
    // The server's wording wins over the typed one where the answer carries it.
    this.#root.changeDescribe(answer.describe || typed);
    await leave();
  });
}
