/*
 * Shows either the nickname with a logout button, or the ways to log in and register. The user
 * computed decides between the two: it takes the record from RootService but hands it out only
 * while LoginCache reports a login. Entering the page raises a counter which that computed reads,
 * and this makes it ask about the login again.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { errorText } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';

/** The tab 我的 with what an account needs at least: login, registration and logout. */
@Component({
  selector: 'plain-user-page',
  imports: [IonContent, IonHeader, NavPushDirective],
  template: `
    <ion-header class="k-head is-lined">
      <div class="k-bar"><h1 class="k-bar-title">我的</h1></div>
    </ion-header>
    <ion-content class="is-plain">
      <div class="body">
        @if (user(); as user) {
          <p class="k-login-title name">{{ user.nickName || '未设置' }}</p>
          <button class="k-btn is-plain" (click)="logout()">退出登录</button>
        } @else {
          <p class="k-login-title">登录后查看您的关注和已购内容</p>
          <button class="k-btn" (click)="login()">登录</button>
          <button class="k-btn is-quiet" navPush="RegisterPage">免费注册</button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .body {
      display: grid;
      gap: var(--k-3);
      padding: var(--k-8) var(--k-6);
    }
    p {
      margin: 0 0 var(--k-4);
    }
    .name {
      overflow-wrap: anywhere;
    }
  `,
})
export class PlainUserPage {
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #service = inject(UserCenterService);
  readonly #alert = inject(AlertService);

  readonly #entries = signal(0);
  /** The user record outlives a login that has lapsed, so each entry looks anew. */
  protected readonly user = computed(() => {
    // Read only to create the dependency. A computed keeps its value until a signal it has read
    // changes, so without this line a login that lapses without touching a signal would still show
    // the old user.
    this.#entries();
    const user = this.#root.userInfo;
    return this.#login.isLogin() ? user : undefined;
  });

  ionViewWillEnter(): void {
    // Ionic calls this hook on each entry, also when it has kept the page alive and ngOnInit
    // doesn't run again. The number itself means nothing: going from 0 to 1 just marks user as
    // outdated.
    this.#entries.update(count => count + 1);
  }

  protected login(): void {
    this.#login.goLoginPage();
  }

  protected async logout(): Promise<void> {
    try {
      await this.#service.logout();
      // Reached only when the logout request succeeded; a failed one skips this and shows the
      // error text instead.
      this.#login.logoutSuccessAfter();
    } catch (error) {
      void this.#alert.msg(errorText(error));
    }
  }
}
