/*
 * Lets the user switch kinds of push messages and the tip about unread messages on the home tab.
 * The push flags live in PushSettings, which the component provides itself, so they last only as
 * long as the page; the home tip goes through MsgService. Flags are loaded on opening and through
 * forEachUser, and failures to load or save them end in #tell.
 */
import { Component, inject, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { forEachUser } from '@app/core/login/for-each-user';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { XgPushService } from '@app/core/push/xg-push-service';
import { MsgService } from '@app/messages';
import { Icon } from '@app/ui/icon/icon';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { loginState } from '../login-state';
import { type PushKind, PushSettings } from './push-settings';

interface KindRow {
  kind: PushKind;
  title: string;
  note: string;
}

/** Which messages may reach the user's phone, and whether the home tab tells of unread ones. */
@Component({
  selector: 'push-setting-page',
  imports: [Icon, IonContent, IonHeader, PageBar],
  providers: [PushSettings],
  templateUrl: './push-setting-page.html',
  styleUrls: ['./settings-page.css', './push-setting-page.css'],
})
export class PushSettingPage implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #messages = inject(MsgService);
  protected readonly push = inject(XgPushService);
  protected readonly settings = inject(PushSettings);

  protected readonly isLogin = loginState();
  protected readonly kinds: KindRow[] = [
    { kind: 'vipMsg', title: '会员通知', note: '会员快到期时提醒续订，会员服务不中断' },
    { kind: 'couponMsg', title: '卡券消息', note: '优惠券快到期时提醒使用，以免错过优惠' },
    { kind: 'otherMsg', title: '其他消息', note: '模型到期提醒、套餐快到期有剩余次数提醒等' },
  ];
  protected readonly homeMsgSetting = signal(this.#messages.checkHomeTip());
  protected readonly showTip = signal(false);

  constructor() {
    // The forget callback drops the flags and record id held so far. Without it the next user's
    // first tap would be saved under the previous user's id.
    forEachUser(() => this.#load(), { forget: () => this.settings.forget() });
  }

  ngOnInit(): void {
    this.push.checkNotifySetting().catch(() => undefined);
    this.#load();
  }

  protected updateSetting(kind: PushKind): void {
    // flip has already put the flags right when it rejects, so only the message is left to do
    // here.
    this.settings.flip(kind).catch(this.#tell);
  }

  protected updateHomeTipSetting(): void {
    // Flipped first, so the test below sees the new value: going from on to off calls
    // closeHomeTip.
    this.homeMsgSetting.update(on => !on);
    if (this.homeMsgSetting()) this.#messages.openHomeTip();
    else this.#messages.closeHomeTip();
  }

  protected toPushSettings(): void {
    this.push.toNotificationSetting().catch(() => undefined);
  }

  protected explain(event: Event): void {
    // Keeps the tap from also triggering handlers on the elements around it.
    event.stopPropagation();
    this.showTip.set(true);
  }

  #load(): void {
    if (this.isLogin()) this.settings.load().catch(this.#tell);
  }

  /**
   * An arrow function because it is handed to catch by itself, where a plain method would lose its
   * this.
   */
  readonly #tell = (error: unknown): void => void tellFailure(this.#alert, error);
}
