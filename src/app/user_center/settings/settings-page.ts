/*
 * Backs the settings screen: it opens information pages, checks the version, clears stored data,
 * leads to the phone's or the app's own notification settings, and ends a login or an account.
 * Both endings meet in one last step that drops the login state and returns to the root page.
 * Logging out reaches it once the service confirms; deleting asks first, then deletes, shows the
 * success message for a moment and logs out silently. Failures of side matters are swallowed,
 * while a failed deletion is told to the user.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';

import { BrowserService } from '@app/core/browser/browser-service';
import { AppConfig } from '@app/core/config/app-config';
import { DEPLOYMENT } from '@app/core/config/deployment';
import { isLost } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup, popupMarkup } from '@app/core/overlays/markup';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { wait } from '@app/core/dates/wait';
import { XgPushService } from '@app/core/push/xg-push-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { StorageService } from '@app/core/storage/storage-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { CheckVersionService } from '@app/core/version/check-version-service';
import { Icon } from '@app/ui/icon/icon';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { OPEN_PAYMENT_KEYS } from '@app/wallet';

import { loginState } from '../login-state';

/** The user stays logged in, the recent logins are still offered, and nobody pays twice for what he has paid. */
const KEPT = ['vmox_token', 'vmox_userInfo', 'vmox_loginData', ...OPEN_PAYMENT_KEYS];

/** What concerns the whole app, and the end of a login or an account. */
@Component({
  selector: 'settings-page',
  imports: [Icon, IonContent, IonHeader, NavPushDirective, PageBar],
  templateUrl: './settings-page.html',
  styleUrl: './settings-page.css',
})
export class SettingsPage {
  readonly #alert = inject(AlertService);
  readonly #browser = inject(BrowserService);
  readonly #controller = inject(NavController);
  readonly #deployment = inject(DEPLOYMENT);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #service = inject(UserCenterService);
  readonly #storage = inject(StorageService);
  readonly #version = inject(CheckVersionService);
  protected readonly config = inject(AppConfig);
  protected readonly push = inject(XgPushService);

  protected readonly isLogin = loginState();
  /** The server may take the version and the cache off the list. */
  protected readonly versionSwitch = !this.#root.userInfo?.versionSwitch;

  constructor() {
    // A rejected check is dropped here, since nobody awaits a constructor and the page is usable
    // without the answer.
    this.push.checkNotifySetting().catch(() => undefined);
  }

  protected toPrivacy(): void {
    if (this.config.channel('ownPages')) void this.#controller.navigateForward('/public/privacy');
    else this.#browser.openUrl(this.#browser.documentUrl('privacy'), true);
  }

  protected readonly checkVersion = oneAtATime(() => this.#version.checkVersion());

  protected async clearCache(): Promise<void> {
    if (!(await this.#alert.ask('确定要清除所有缓存吗?'))) return;
    // The keys in `KEPT` have to be spared: without the login keys the user would be logged out by
    // clearing, and without the payment keys an open payment would be forgotten. A new key that
    // must outlive clearing belongs in that list.
    this.#storage.clearAllBut(...KEPT);
    void this.#alert.msg('缓存清除完成', 'short');
  }

  protected async deleteAccount(): Promise<void> {
    const question = popupMarkup({
      body: markup`<p>当前账号：<em>${this.#root.userInfo?.account}</em></p><p><em>注销后账号将无法使用，您确认要注销吗？</em></p>`,
      buttons: [
        { text: '我点错了', answer: 'close' },
        { text: '注销账号', answer: 'submit', main: true },
      ],
    });
    // A popup that rejects counts as a no, so nothing is deleted without an explicit answer.
    const wanted = await this.#alert.confirmNew(question).catch(() => undefined);
    if (wanted) await this.#deleteNow();
  }

  protected readonly logOut = oneAtATime(async () => {
    // Both a rejection and a falsy result leave the user logged in and on this page, without a
    // message.
    const done = await this.#service.logout().catch(() => undefined);
    if (done) this.#leave();
  });

  protected toPermissionSetting(): void {
    this.push.toPermissionSetting().catch(() => this.#alert.msg('请在手机的系统设置中管理权限'));
  }

  protected toPushSetting(): void {
    // The app's own push page is opened if `pushOpened` is set; otherwise the user is sent to the
    // notification setting first.
    if (this.push.pushOpened) void this.#nav.push('PushSetting');
    else this.push.toNotificationSetting().catch(() => undefined);
  }

  protected toAppRecord(): void {
    if (this.#deployment.recordPage) this.#browser.openUrl(this.#deployment.recordPage, true);
  }

  /**
   * Runs once the user has confirmed. A definite refusal is told and ends here; a lost answer is
   * settled by checking the login. If the login is gone, the deletion counts as done and the steps
   * below run as after a normal success.
   */
  readonly #deleteNow = oneAtATime(async () => {
    try {
      await this.#service.deleteAccount();
    } catch (error) {
      // Perhaps only the answer got lost: the login of a deleted account no longer counts.
      if (isLost(error)) await this.#login.ajaxCheckLogin().catch(() => undefined);
      // After a lost answer the check above may itself fail; then the login still held locally
      // decides, and if there is one the error is told rather than a success claimed.
      if (!isLost(error) || this.#login.isLogin()) return void tellFailure(this.#alert, error);
    }
    void this.#alert.msg('账号注销成功!');
    // Leaves the message 1.5 seconds on this page before the way back to the root begins.
    await wait(1500);
    // There is no account left to stay logged in with, whatever the server says to this.
    await this.#service.logout({ silent: true }).catch(() => undefined);
    this.#leave();
  });

  #leave(): void {
    // The login is ended first, so that the user info marked as outdated and the listener run next
    // meet the logged-out state; navigation comes last.
    this.#login.logoutSuccessAfter();
    this.#root.setUserInfoNeedUpdate();
    this.#root.loginListener();
    this.#nav.popToRoot();
  }
}
