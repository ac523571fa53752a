/*
 * Offers a tile for each help subject and a way to the feedback list. Tiles go by address through
 * NavController, while feedback goes by page name through NavService, after a login check. Whether
 * a way back is offered is worked out anew each time the page is about to be shown.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';

import { AppConfig } from '@app/core/config/app-config';
import { promotionDefaults } from '@app/core/config/promotion';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';
import { PageBar } from '@app/ui/page-bar/page-bar';

/** Help by subject, the service's phone number and the way to the user's feedback. */
@Component({
  selector: 'page-service-center',
  imports: [Icon, IonContent, IonHeader, PageBar],
  templateUrl: './service-center-page.html',
  styleUrl: './service-center-page.css',
})
export class ServiceCenterPage {
  readonly #controller = inject(NavController);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);

  /** "app" when the page was opened in a browser of its own, which has its own way back. */
  readonly from = input<string>();
  protected readonly canGoBack = signal(true);
  /**
   * Read once when the page is built; the flag is a negative, hence the "not".
   */
  protected readonly takesFeedback = !inject(AppConfig).channel('takesNoFeedback');
  protected readonly promotion = promotionDefaults;

  /**
   * `page` is the last part of an address below /public/, so it must match a route: CommonHelpPage
   * opens /public/CommonHelpPage.
   */
  protected readonly tiles: { name: string; icon: IconName; page: string }[] = [
    { name: '常见问题', icon: 'help-circle-outline', page: 'CommonHelpPage' },
    { name: '注册登录', icon: 'person-outline', page: 'LoginRegisterHelpPage' },
    { name: '金币', icon: 'coin', page: 'GildoHelpPage' },
    { name: '专家和红人', icon: 'people-outline', page: 'ExpertHelpPage' },
    { name: '解读和推荐', icon: 'ribbon-outline', page: 'TuijianHelpPage' },
    { name: '安全保障', icon: 'lock-closed-outline', page: 'SecureHelpPage' },
  ];

  ionViewWillEnter(): void {
    // False just when the page came from "app" and there is nothing to pop. With "app" and a page
    // beneath it, or without `from`, it is true.
    this.canGoBack.set(this.from() !== 'app' || this.#nav.canPop);
  }

  protected open(page: string): void {
    void this.#controller.navigateForward(`/public/${page}`);
  }

  protected feedBack(): void {
    // A true answer from the login check ends the matter here, and the list isn't pushed.
    if (!this.#login.checkAndToLogin()) void this.#nav.push('FeedbackListPage');
  }
}
