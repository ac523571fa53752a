import { Component, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { Switch } from '@app/ui/switch/switch';

import { MsgService } from '../msg-service';

interface MsgSwitch {
  bizType: number;
  title: string;
  status: boolean;
}

/** Which messages the user wants to get. */
@Component({
  selector: 'page-msg-setting',
  imports: [EmptyBlock, IonContent, IonHeader, PageBar, Switch],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="消息设置" /></ion-header>
    <ion-content>
      <section class="k-group">
        @for (item of msgConfigList(); track item.bizType) {
          <div class="k-cell">
            {{ item.title }}<k-switch [label]="item.title" [on]="item.status" (onChange)="changeBizStatus(item, $event)" />
          </div>
        } @empty {
          <k-empty-block [answer]="loaded" />
        }
      </section>
    </ion-content>
  `,
  styles: `
    .k-group {
      margin-top: var(--k-3);
    }
  `,
})
export class MsgSettingPage {
  readonly #alert = inject(AlertService);
  readonly #messages = inject(MsgService);
  protected readonly loaded = new LatestAnswer(
    () => true,
    async () =>
      (await this.#messages.queryMsgConfig()).map(({ bizType, title, status }): MsgSwitch => ({
        bizType,
        title: title || '尚未初始化',
        status: Number(status) === 1,
      })),
  );
  protected readonly msgConfigList = linkedSignal(() => this.loaded.value() ?? []);

  constructor() {
    const login = inject(LoginCache);
    forEachUser(() => login.isLogin() && this.loaded.refresh().catch(console.error), { forget: () => this.loaded.clear() });
  }

  /** A refused change turns the switch back. */
  protected async changeBizStatus({ bizType }: MsgSwitch, on: boolean): Promise<void> {
    this.#show(bizType, on);
    try {
      await this.#messages.modifyMsgConfig(bizType, on);
    } catch (error) {
      this.#show(bizType, !on);
      void tellFailure(this.#alert, error, 'short', '设置有误，请稍候再试！');
    }
  }

  #show(bizType: number, status: boolean): void {
    this.msgConfigList.update(list => list.map(item => (item.bizType === bizType ? { ...item, status } : item)));
  }
}
