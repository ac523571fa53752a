/*
 * Shows a switch for each kind of message and saves what the user turns. The server's list arrives
 * through loaded, and msgConfigList is a writable copy in which each row holds both the shown
 * state and the stored one. A turn changes just the shown state; the saving loop then sends rows
 * until the two agree everywhere.
 */
import { Component, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { Switch } from '@app/ui/switch/switch';

import { MsgService } from '../msg-service';

interface MsgSwitch {
  bizType: number;
  title: string;
  status: boolean;
  /** As the server has it. */
  stored: boolean;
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
      (await this.#messages.queryMsgConfig()).map(({ bizType, title, status }): MsgSwitch => {
        // Both 1 and "1" count as on; a missing status becomes NaN and so off.
        const stored = Number(status) === 1;
        return { bizType, title: title || '尚未初始化', status: stored, stored };
      }),
  );
  /**
   * Local changes are written here, not into loaded. When the loaded value changes, the list is
   * set afresh and local changes are gone.
   */
  protected readonly msgConfigList = linkedSignal(() => this.loaded.value() ?? []);

  constructor() {
    const login = inject(LoginCache);
    // Without a login nothing is requested. Forgetting a user clears the answer, and the list
    // derived from it empties too.
    forEachUser(() => login.isLogin() && this.loaded.refresh().catch(console.error), { forget: () => this.loaded.clear() });
  }

  protected changeBizStatus({ bizType }: MsgSwitch, status: boolean): void {
    // Must come before saving, because the loop finds its work by comparing the two states.
    this.#update(bizType, { status });
    void this.#save();
  }

  /** One request at a time: a switch that turns meanwhile goes next. A refused change turns it back. */
  readonly #save = oneAtATime(async () => {
    // Searches the current list on each pass, so it sees turns made during a request. A switch
    // turned and turned back before its pass agrees again and isn't sent.
    const unsaved = (): MsgSwitch | undefined => this.msgConfigList().find(({ status, stored }) => status !== stored);
    for (let item = unsaved(); item; item = unsaved()) {
      const { bizType, status, stored } = item;
      try {
        await this.#messages.modifyMsgConfig(bizType, status);
        // Stores the value that was sent, not the one shown now. If the user switches off while
        // "on" is being sent, the row ends up shown off and stored on, and the next pass sends
        // "off".
        this.#update(bizType, { stored: status });
      } catch (error) {
        // This also ends the work on the row; left different, it would be sent again without end.
        this.#update(bizType, { status: stored });
        void tellFailure(this.#alert, error, 'short', '设置有误，请稍候再试！');
      }
    }
  });

  #update(bizType: number, change: Partial<MsgSwitch>): void {
    this.msgConfigList.update(list => list.map(item => (item.bizType === bizType ? { ...item, ...change } : item)));
  }
}
