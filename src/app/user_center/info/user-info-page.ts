/*
 * Shows the user's profile and decides where each change leads. What is displayed is computed from
 * the record in RootService, except the leagues of an expert, which are asked for separately and
 * kept in a signal of their own. Changes to the phone or password are routed by what the record
 * already holds, some after a question to the user. The avatar is handed to the shared
 * AvatarUpload.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { forEachUser } from '@app/core/login/for-each-user';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import type { PageKey } from '@app/core/navigation/pages';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import { chosenName, isVerified, maskedPhone, NOT_SET } from '../own-texts';
import { AvatarUpload } from './avatar-upload';

/** Accounts that came about in these ways have no password. */
const WITHOUT_PASSWORD = [1, 23];

/** The user's profile, and the way to change each part of it. */
@Component({
  selector: 'user-info-page',
  imports: [Icon, IonContent, IonHeader, NavPushDirective, PageBar, UserIconComponent],
  templateUrl: './user-info-page.html',
  styleUrl: './user-info-page.css',
})
export class UserInfoPage {
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #service = inject(UserCenterService);
  protected readonly avatar = inject(AvatarUpload);

  /**
   * The empty object lets everything computed below read its fields while no user record is there.
   */
  protected readonly user = computed(() => this.#root.userInfo ?? {});
  protected readonly nickName = computed(() => chosenName(this.user().realNickName) || NOT_SET);
  /**
   * Hides digits four to seven: 12345678901 becomes 123****8901.
   */
  protected readonly phone = computed(() => maskedPhone(this.user().telephone));
  protected readonly showTrueInfo = computed(() => isVerified(this.user().idCard));
  protected readonly leagueList = signal('');
  /** 1 set, 0 not yet; nothing for accounts that have no password. */
  protected readonly passwordSet = computed(() => {
    const { passwordSet, registerType } = this.user();
    // A missing registerType counts as 0, which is not in the list, so such an account is treated
    // as one that has a password setting.
    return WITHOUT_PASSWORD.includes(registerType ?? 0) ? undefined : passwordSet;
  });
  protected readonly strength = computed(() => {
    // An unknown strength is shown as medium: below 2 is weak, 2 medium, above 2 strong.
    const strength = this.user().passwordStrength ?? 2;
    return strength < 2 ? '弱' : strength > 2 ? '强' : '中';
  });

  constructor() {
    // The leagues belong to one user, so they are emptied through forget and do not stay on screen
    // for the next one.
    forEachUser(() => this.#loadLeagues(), { forget: () => this.leagueList.set('') });
  }

  ionViewWillEnter(): void {
    // A failed refresh is ignored and the page goes on showing the record it has.
    if (this.#root.isStale()) this.#service.index().catch(() => undefined);
    void this.#loadLeagues();
  }

  /**
   * The order matters. Without a checked phone the user goes straight to the phone page; with one
   * he must be verified to change it, and otherwise is sent to the identity page first.
   */
  protected phoneOperation(): void {
    if (!this.user().phoneCheck) void this.#nav.push('PhoneOperationPage');
    else if (this.showTrueInfo()) void this.#ask('确定要修改手机号码吗?', 'PhoneOperationPage');
    else void this.#ask('为了您的账户安全,请先实名认证再修改手机!', 'UserInfoCompletePage');
  }

  protected passwordChange(): void {
    // A password change needs a phone on record, since the code that confirms it is sent there.
    if (this.user().telephone) void this.#nav.push('PasswordChangePage');
    else void this.#ask('为了您的账户安全,请先绑定手机再修改密码!', 'PhoneOperationPage');
  }

  async #ask(question: string, page: PageKey): Promise<void> {
    // A refusal ends here and leaves the user on this page.
    if (await this.#alert.ask(question)) await this.#nav.push(page);
  }

  async #loadLeagues(): Promise<void> {
    // Other users have no leagues to ask for, so no request is made.
    if (!this.user().isExpert) return;
    try {
      const { leagueList } = await this.#service.queryMyLeagueList();
      // The server joins the names with plain commas: "A,B" is shown as "A、B". An answer without a
      // list leaves the earlier text.
      if (leagueList) this.leagueList.set(leagueList.replaceAll(',', '、'));
    } catch (error) {
      console.error(error);
    }
  }
}
