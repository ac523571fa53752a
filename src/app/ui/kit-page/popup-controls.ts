/*
 * Opens the kinds of popup that the alert service offers and shows what came back as a short
 * message. Question, alert and action sheet share one path for their answers; the league sheet
 * words its own, and the notice reports nothing.
 */
import { Component, inject, signal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { markup, popupMarkup } from '@app/core/overlays/markup';
import { Icon } from '../icon/icon';
import { Switch } from '../switch/switch';
import { openSampleSheet } from './sample-sheet';

/**
 * Built once when the module loads and used again at each opening.
 */
const QUESTION = popupMarkup({
  title: '温馨提示',
  body: markup`为了您的账户安全，设置密码前${'\n'}请先绑定手机号`,
  buttons: [
    { text: '取消', answer: 'close' },
    { text: '去绑定', answer: 'submit', main: true },
  ],
});

@Component({ selector: 'popup-controls', imports: [Icon, Switch], templateUrl: './popup-controls.html' })
export class PopupControls {
  protected readonly alertService = inject(AlertService);
  protected readonly sound = signal(true);
  protected readonly cards = signal(false);

  protected async openSheet(): Promise<void> {
    const league = await openSampleSheet(this.alertService, { chosen: '英超' });
    // A cancelled sheet gives undefined, a confirmed one a string.
    void this.alertService.msg(typeof league === 'string' ? `已选${league}` : '未选择');
  }

  protected openQuestion(): void {
    void this.#tell(this.alertService.confirmNew(QUESTION).then(({ type }) => type));
  }

  protected openNotice(): void {
    void this.alertService.confirm3('当前版本过低，请升级到最新版本！');
  }

  protected openAlert(): void {
    void this.#tell(this.alertService.alert({ title: '温馨提示', msg: '确定退出登录？' }).then(() => 'submit'));
  }

  protected openActions(): void {
    void this.#tell(this.alertService.showActionSheet('保存图片').then(String));
  }

  async #tell(answer: Promise<string>): Promise<void> {
    // The rejection is turned into text before the await, so a dismissed popup still leads to a
    // message.
    void this.alertService.msg(await answer.catch(() => '已取消'));
  }
}
