/*
 * Lets the user withdraw to Alipay, using either a saved account or a typed one. The drawInfo
 * input supplies both the limits that DrawForm checks and the saved accounts. A submit goes from
 * the form's complaint to DrawRequests, which sends it and reports failures, and then to finish
 * for the parent. Clearing the saved account switches the template and the submit to the typed
 * one.
 */
import { Component, inject, input, linkedSignal, output, signal } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { TextField } from '@app/ui/fields/text-field';
import { Icon } from '@app/ui/icon/icon';

import type { DrawInfo, DrawMoneyWay } from '../money-types';
import { UserMoneyService } from '../user-money-service';
import { DrawFields } from './draw-fields';
import { DrawForm } from './draw-form';
import { type Drawn, DrawRequests } from './draw-requests';

/** Draws money to an Alipay account: the one used last, or one to be typed. */
@Component({
  selector: 'page-draw-money-alipay',
  imports: [DrawFields, TextField, Icon],
  template: `
    @let info = drawInfo();
    <section class="k-card">
      <p class="who">支付宝姓名：{{ info.realName }}</p>
      @if (saved(); as way) {
        <p class="who">
          支付宝账户：{{ way.drawBankInfo }}
          <button class="k-icon-btn" aria-label="清除账户" (click)="clearAccount(way)"><k-icon name="close-circle" /></button>
        </p>
      } @else {
        <p class="who">支付宝账户：</p>
        <k-text-field placeholder="请输入该名下的支付宝账号" [(value)]="account" />
      }
      <draw-fields [form]="draw" />
      <button class="k-btn" [disabled]="drawMoneySubmit.busy()" (click)="drawMoneySubmit()">申请提款</button>
    </section>
    <section class="k-card notes">
      <p>提示：请在支付宝个人信息中查看您的支付宝账户</p>
      <p class="red">*支付宝账户实名认证需与您的提款真实姓名一致</p>
      <img src="assets/img/userCenter/trade_guide_img.jpg" alt="支付宝：我的，个人信息，支付宝账户" />
      <p>注意事项：</p>
      <div [innerHTML]="info.expenseInfo"></div>
    </section>
  `,
  styleUrl: './draw-way.css',
})
export class DrawMoneyAlipayComponent {
  readonly #money = inject(UserMoneyService);
  readonly #requests = inject(DrawRequests);
  readonly #alert = inject(AlertService);

  readonly drawInfo = input.required<DrawInfo>();
  readonly drawType = input.required<number | string>();
  readonly finish = output<Drawn>();

  /**
   * Safe to build before the input is bound, since DrawForm reads it only when its verdict is
   * asked for.
   */
  protected readonly draw = new DrawForm(this.drawInfo);
  /** The saved account in use; once there is none, the typed one counts. */
  protected readonly saved = linkedSignal<DrawMoneyWay[], DrawMoneyWay | undefined>({
    source: () => this.drawInfo().userBanks?.filter(({ drawWay }) => Number(drawWay) === 1) ?? [],
    // Only the first run picks an account by itself. Given 4 and 9 it takes 4; if 4 is then
    // cleared, the value is undefined, and a reload that brings 9 matches nothing, so the typed
    // account stays in use. A reload that still has 4 keeps it, with its fresh data.
    computation: (ways, before) => (before ? ways.find(({ id }) => id === before.value?.id) : ways[0]),
  });
  protected readonly account = signal('');

  /** The server forgets the account too. */
  protected readonly clearAccount = oneAtATime(async (way: DrawMoneyWay) => {
    try {
      accepted(await this.#money.deleteMemberDrawMoneyWay(way.id, this.drawType()));
      // Reached only if nothing above threw, so a failed deletion leaves the account in use.
      this.saved.set(undefined);
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  });

  protected readonly drawMoneySubmit = oneAtATime(async () => {
    const complaint = this.draw.complaint();
    if (complaint) {
      void this.#alert.msg(complaint);
      return;
    }
    // Read once, so the request keeps to the account that stood in the form at the click, even if
    // the saved one changes before it is sent.
    const way = this.saved();
    const drawn = await this.#requests.send(this.draw, this.drawType(), request =>
      way ? this.#money.drawMoneyAlipay(way.id, request) : this.#money.newDrawMoneyAlipay(this.account(), request),
    );
    // Nothing comes back when the withdrawal was refused or the user has moved on; the form then
    // stays as it is.
    if (drawn) this.finish.emit(drawn);
  });
}
