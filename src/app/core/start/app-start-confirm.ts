import { inject, Injectable, Injector, signal } from '@angular/core';

import { AppConfig } from '../config/app-config';
import { AppHttp } from '../http/app-http';
import { LoginCache } from '../login/login-cache';
import { NavService } from '../navigation/nav-service';
import { AlertService } from '../overlays/alert-service';
import { markup, popupMarkup } from '../overlays/markup';
import { RootService } from '../root/root-service';
import { StorageService } from '../storage/storage-service';
import { LOGIN_POPUPS, type LoginPopup } from './login-popups';

/** A monthly expert subscription that ends soon. */
export interface EndingSubscription {
  rssId: number;
  expertNickName: string;
  endTimeDesc: string;
  expertMemberId: number;
}

type Ending = Record<'three' | 'seven', EndingSubscription[] | undefined>;

const SHOWN_KEY = 'baoyue_expire_alert_map';

/** How far the start has come, and the popups that follow a start with a known user and every login. */
@Injectable({ providedIn: 'root' })
export class AppStartConfirm {
  readonly #config = inject(AppConfig);
  readonly #http = inject(AppHttp);
  readonly #storage = inject(StorageService);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #injector = inject(Injector);
  readonly #areas = inject(LOGIN_POPUPS);

  readonly #showPolicy = signal(false);
  readonly #pageInit = signal(false);
  /** A match page plays its media; the back button closes them first. */
  mediadPlaying = false;

  /** The end of a screen that goes by seconds. */
  #left?: Promise<void>;

  #markFirstPage: () => void = () => undefined;
  /** For what would be closed by the step to the first page. */
  readonly firstPage = new Promise<void>(resolve => (this.#markFirstPage = resolve));

  constructor() {
    const login = inject(LoginCache);
    login.loginSuccessWatcher.subscribe(() =>
      setTimeout(() => {
        // The login popup takes a while longer when the user's record does.
        void login
          .popupClosed()
          .then(() => this.#left)
          .then(() => this.showLoginConfirm());
      }, 2000),
    );
  }

  /** The question for consent is on screen. Its documents take it away while they are read. */
  get showPolicy(): boolean {
    return this.#showPolicy();
  }
  set showPolicy(shown: boolean) {
    this.#showPolicy.set(shown);
  }

  /** A first page is there: links, push messages and commands may open theirs above it. */
  get pageInit(): boolean {
    return this.#pageInit();
  }
  set pageInit(open: boolean) {
    this.#pageInit.set(open);
    if (open) this.#markFirstPage();
  }

  /** After a login on such a screen the popups wait until it is left. */
  waitFor(left: Promise<void>): void {
    this.#left = left;
  }

  /** One popup at most: the first that has something to say ends the chain. */
  async showLoginConfirm(): Promise<void> {
    const { showCoupon, showBaoyue, showVip } = this.#config;
    try {
      if (showCoupon && (await this.showNewCouponConfirm())) return;
      if (showBaoyue && (await this.showExpertMonthPushExpireLog())) return;
      if (showVip) await this.confirmVipWhenAppStartOrLogin();
    } catch (error) {
      console.error(error);
    }
  }

  showNewCouponConfirm(): Promise<boolean> {
    return this.#ask(this.#areas.coupons);
  }

  confirmVipWhenAppStartOrLogin(): Promise<boolean> {
    return this.#ask(this.#areas.vip);
  }

  /** Tells of a subscription that ends within three or seven days, once for each of the two. */
  async showExpertMonthPushExpireLog(): Promise<boolean> {
    const ending = await this.#http.get<Ending | undefined>('/api/push/checkAllExpire');
    const subscription = ending && (this.#newIn('three', ending) ?? this.#newIn('seven', ending));
    if (!subscription) return false;

    const { expertNickName, endTimeDesc, expertMemberId } = subscription;
    const answer = await this.#alert.show(
      popupMarkup({
        title: '专家包月私推',
        body: markup`<p>专属私人定制，最高享5折优惠</p><p>尊敬的${this.#root.userInfo?.nickName || '用户'}：</p><p>您订购${expertNickName}的包月VIP私推服务于${endTimeDesc}到期，请尽快续订，以免影响使用。</p>`,
        buttons: [
          { text: '我知道了', answer: 'close' },
          { text: '立即续订', answer: 'submit', main: true },
        ],
      }),
    );
    if (answer?.type === 'submit') await this.#nav.push('ExpertPushOrderPage', { expertId: expertMemberId });
    return true;
  }

  /** The first entry that was not told yet; it counts as told from now on. */
  #newIn(list: keyof Ending, ending: Ending): EndingSubscription | undefined {
    const told = { three: [], seven: [], ...this.#storage.getObject<Record<keyof Ending, number[]>>(SHOWN_KEY) };
    const found = ending[list]?.find(({ rssId }) => !told[list].includes(rssId));
    if (found) this.#storage.setObject(SHOWN_KEY, { ...told, [list]: [...told[list], found.rssId] });
    return found;
  }

  #ask(popup: LoginPopup | undefined): Promise<boolean> {
    return popup ? popup(this.#injector).catch(() => false) : Promise.resolve(false);
  }
}
