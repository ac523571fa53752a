/*
 * Shows the login form and leads password, code and social logins through loginSuccess, which
 * hands the token to LoginEnd and closes the popup. Unless a password login is requested, opening
 * it also starts the carrier's login, whose token JgService takes to LoginEnd itself. The carrier
 * page reports back through two events, which close the popup, switch to the SMS form or start a
 * social sign-in. Closing waits until the popup has opened and does nothing once it is gone, so a
 * late answer cannot move a user who has left.
 */
import { afterNextRender, Component, computed, DestroyRef, inject, Injector, input, type OnInit, signal, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { BrowserService } from '@app/core/browser/browser-service';
import { AppConfig } from '@app/core/config/app-config';
import { Events } from '@app/core/events/events';
import { type ApiError, isLost } from '@app/core/http/api-error';
import { LoginCache, type LoginParams } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { RfcDirective } from '@app/core/statistics/rfc';
import { StorageService } from '@app/core/storage/storage-service';
import { VmoxCacheService } from '@app/core/storage/vmox-cache-service';
import type { LoginPicture } from '@app/core/user-center/records';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { BottomProtocolComponent, ProtocolAgreement } from '@app/service_center';
import { CodeButton } from '@app/ui/fields/code-button';
import { TextField } from '@app/ui/fields/text-field';
import { Icon } from '@app/ui/icon/icon';

import { CaptchaService } from '../captcha/captcha-service';
import { AuthCodeType, CodeCenterService } from '../code-center-service';
import { JgService } from '../jg-service';
import { LoginEnd } from '../login-end';
import { LoginFrame } from '../login-frame/login-frame';
import { type LoginResult, LoginRegisterService } from '../login-register-service';
import { recentAccounts } from './recent-accounts';
import { SocialLogin, type SocialLoginHost } from './social-login';

/**
 * LoginEnd stores these numbers as the last type that worked, so changing them changes what a
 * stored value means.
 */
const PASSWORD = 1;
const SMS = 2;
type LoginType = typeof PASSWORD | typeof SMS;

/** The app's one login screen: by password, by SMS code, or through another app. */
@Component({
  selector: 'login-pop',
  imports: [BottomProtocolComponent, CodeButton, Icon, LoginFrame, NavPushDirective, RfcDirective, TextField],
  providers: [SocialLogin],
  templateUrl: './login-pop.html',
  styleUrl: './login-pop.css',
})
export class LoginPopComponent implements OnInit, SocialLoginHost {
  readonly #alert = inject(AlertService);
  readonly #browser = inject(BrowserService);
  readonly #cache = inject(VmoxCacheService);
  readonly #captcha = inject(CaptchaService);
  readonly #codes = inject(CodeCenterService);
  readonly #config = inject(AppConfig);
  readonly #end = inject(LoginEnd);
  readonly #events = inject(Events);
  readonly #injector = inject(Injector);
  readonly #loginCache = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #navController = inject(NavController);
  readonly #pager = inject(PagerRouter);
  readonly #requests = inject(LoginRegisterService);
  readonly #storage = inject(StorageService);
  readonly #userCenter = inject(UserCenterService);
  protected readonly jg = inject(JgService);
  protected readonly social = inject(SocialLogin);

  readonly modalId = input('');
  readonly request = input<LoginParams>({});

  protected readonly loginType = signal<LoginType>(SMS);
  protected readonly account = signal('');
  protected readonly pwd = signal('');
  protected readonly code = signal('');
  protected readonly accountHistory = computed(() => recentAccounts(this.#cache.loginCache.loadRecentData(), this.loginType() === SMS));
  protected readonly showAccountsHistory = signal(false);
  protected readonly adPic = signal<LoginPicture | undefined>(undefined);
  protected readonly protoCon = new ProtocolAgreement();
  protected readonly codeCenter = this.#codes.getAuthCodeCenter(AuthCodeType.USER_LOGIN_REGISTER);
  protected readonly codeField = viewChild<TextField>('codeField');

  /** The number that a code is on its way to, possibly since before the popup was closed and opened again. */
  readonly #codePhone = signal(this.codeCenter.sentTo);
  /**
   * Editing the number after a send makes this false, and canLogin judges the number again instead
   * of the code. Typing the first number back restores it.
   */
  protected readonly codeSent = computed(() => this.#codePhone() === this.account());
  /**
   * An account "ab" with a password of six characters is enough to pass. The handlers check the
   * lengths again before they send anything.
   */
  protected readonly canLogin = computed(() => {
    if (this.loginType() === PASSWORD) return this.account().length >= 2 && this.pwd().length >= 6;
    return this.codeSent() ? this.code().length >= 6 : this.#codes.checkPhone(this.account());
  });

  protected readonly showProtocol = this.#config.channel('loginAgreement');
  protected readonly showAd = !this.#config.isYyb;
  protected readonly socialApps = computed(() => {
    const { weibo, wechat, qq } = this.jg.thildLogin();
    // With only wechat true, the row holds just the wx button, and it follows the flags when the
    // check for installed apps answers late. SOCIAL_BUTTONS stands below the class, which works
    // because this runs only when it is read.
    return this.#config.channel('noSocialLogin') ? [] : SOCIAL_BUTTONS.filter(({ app }) => ({ wb: weibo, wx: wechat, qq })[app]);
  });

  /** The carrier's page may have answered before the popup has quite opened; only then can it be closed. */
  #markOpened: () => void = () => undefined;
  /**
   * The executor runs at once and replaces the empty function above. The order of the two fields
   * matters: declared the other way round, the initializer would overwrite the resolver and close
   * would wait forever.
   */
  readonly #opened = new Promise<void>(resolve => (this.#markOpened = resolve));
  /** The server wants a solved puzzle before the next try. */
  #needCheck = false;
  /** By phone and code, which counts once: when the user's record got lost after the login, the next tap goes on from there. */
  readonly #logins = new Map<string, LoginResult>();

  constructor() {
    // Without a host, SocialLogin drops a sign-in, so this comes before the subscriptions that can
    // start one.
    this.social.host = this;
    void this.#requests.getValidateCode();
    const handles = [
      this.#events.subscribe('LoginPopChangeStatus', ({ code, params }) => {
        // JgService sends -1 when the user left the carrier page or is logged in. A missing code
        // lands in the other branch, which sets only the type, so an account already typed stays.
        if (code === -1) void this.close(params);
        else this.loginType.set(SMS);
      }),
      this.#events.subscribe('thirdLogin', ({ type, needClose }) => void this.social.signIn(type, needClose)),
    ];
    // JgService outlives the popup, so a handler left behind would go on reacting to later carrier
    // logins.
    inject(DestroyRef).onDestroy(() => handles.forEach(handle => handle.unsubscribe()));
  }

  ngOnInit(): void {
    const { byPassword, callback } = this.request();
    // The opener's request is not there yet in the constructor, so the form is filled here.
    this.changeLoginType(byPassword ? PASSWORD : SMS);
    // This may ask for the SMS form at once, when the carrier is missing. The constructor has
    // subscribed by then.
    if (!byPassword) this.jg.ALISDKQuietInit(callback);
    void this.#getAdPicture();
  }

  ionViewDidEnter(): void {
    // Resolves in a later task, so a waiting close does not run inside the enter hook itself.
    setTimeout(this.#markOpened);
  }

  protected changeLoginType(type: LoginType): void {
    this.loginType.set(type);
    // Comes after the type is set, because accountHistory filters by it. If the recent logins are
    // a name and then an eleven-digit number, SMS fills in the number and PASSWORD the name. An
    // account in the request wins over both.
    this.account.set(this.request().account || this.accountHistory()[0]?.phone || '');
  }

  protected selectAccount(phone: string): void {
    this.account.set(phone);
    this.showAccountsHistory.set(false);
  }

  protected readonly login = oneAtATime(async () => {
    if (!this.checkProtocol()) return;
    const account = this.account();
    const pwd = this.pwd();
    if (account.length < 2) return void this.#alert.msg('请输入正确的帐号');
    if (pwd.length < 6) return void this.#alert.msg('请输入正确的密码');
    // A password login needs the puzzle at every try, a code login only after the server has asked
    // for it.
    if (!(await this.#solvedPuzzle())) return;

    void this.#alert.loading();
    try {
      const result = await this.#requests.login(account, pwd);
      this.#storage.set('lastLogin', '0');
      await this.loginSuccess(result, this.account());
    } catch (error) {
      this.#alert.hideLoading();
      void tellFailure(this.#alert, error, 1200);
    }
  });

  /**
   * Skips the start guard of ALISDKQuietInit. The callback goes along because this login does not
   * pass through loginSuccess.
   */
  protected readonly aliLogin = oneAtATime(() => this.jg.aliLogin(this.request().callback));

  protected readonly sendCodeAndToLogin = oneAtATime(async () => {
    const phone = this.account();
    try {
      await this.#codes.sendLoginAutoCode(phone);
      void this.#alert.msg('发送成功');
    } catch (error) {
      void tellFailure(this.#alert, error);
      // The code may be on its way all the same when only the answer got lost.
      if (!isLost(error)) return;
    }
    // Takes the number from the time of the tap: if the field was edited during the request,
    // codeSent stays false for the new number.
    this.#codePhone.set(phone);
    // The focus waits for the render that follows the change above. After an await there is no
    // injection context any more, hence the explicit injector.
    afterNextRender(() => this.codeField()?.focus(), { injector: this.#injector });
  });

  protected readonly phoneLogin = oneAtATime(async () => {
    // Stricter than checkProtocol: the tick is needed on every channel that does not waive it,
    // whether or not showProtocol is set.
    if (!this.protoCon.agree && !this.#config.channel('smsLoginUnticked')) {
      this.protoCon.toShowTip();
      return;
    }
    if (this.code().length < 6) return void this.#alert.msg('请正确的验证码!');
    if (this.#needCheck && !(await this.#solvedPuzzle())) return;

    void this.#alert.loading();
    const [phone, code] = [this.account(), this.code()];
    try {
      const result = this.#logins.get(phone + code) ?? (await this.#requests.phoneLogin(phone, code));
      // Kept before loginSuccess, which can return with the popup still open when the user record
      // is lost. The next tap then reuses this token. A failed request keeps nothing and is sent
      // again.
      this.#logins.set(phone + code, result);
      await this.loginSuccess(result, phone);
    } catch (error) {
      this.#alert.hideLoading(100);
      // Each failure sets this anew, so one that does not ask for the puzzle also lifts an earlier
      // demand.
      this.#needCheck = !!(error as ApiError).needCheck;
      void tellFailure(this.#alert, error);
    }
  });

  /** Some channels ask for the tick before a password or social login. */
  checkProtocol(): boolean {
    if (!this.showProtocol || this.protoCon.agree) return true;
    this.protoCon.toShowTip();
    return false;
  }

  /** `account` is what was typed to log in: a social sign-in has none, whatever the field holds. */
  async loginSuccess(result: LoginResult, account?: string): Promise<void> {
    this.#alert.hideLoading();
    // The next popup fetches a code of its own when it is constructed.
    this.#loginCache.validateCode = null;
    const { callback, backH5Url } = this.request();
    await this.#end.finish(result, {
      toastMs: 1200,
      loginType: this.loginType(),
      account,
      waitMs: 1200,
      callback,
      close: () => {
        // Asked before close, which takes the popup away. If the user has already left, no page
        // opens.
        if (backH5Url && this.#stands()) setTimeout(() => this.#browser.openUrl(backH5Url), 500);
        void this.close();
      },
    });
  }

  protected loginGoBack(): void {
    void this.close();
  }

  async close(data: unknown = {}): Promise<void> {
    await this.#opened;
    if (!this.#stands()) return;
    const { popRoot } = this.request();
    // Read before the dialog closes, so the closing cannot change where the user goes next.
    const { backUrl } = this.#loginCache;
    if (popRoot === 2) this.#nav.popToRoot('UserCenterPage');
    void this.#alert.closeDialog(this.modalId(), data);
    // Whoever has logged in, in whatever way, gets the page that he had tapped. The router refuses an address that isn't the app's.
    if (backUrl?.startsWith('/') && this.#loginCache.isLogin()) this.#navController.navigateForward(backUrl).catch(console.error);
  }

  /** The back button may have closed it while the user's record was on its way: he has gone on, and nothing may lead him away. */
  #stands(): boolean {
    return this.#alert.modalInstance.has(this.modalId());
  }

  protected homeGo({ redirectType, inner, toId }: LoginPicture): void {
    this.#pager.stateGo(redirectType, inner, toId);
  }

  async #getAdPicture(): Promise<void> {
    // A failed request counts as no picture, and the login goes on without it.
    const picture = await this.#userCenter.getLoginImg().catch(() => undefined);
    if (picture?.picUrl) this.adPic.set(picture);
  }

  /**
   * A rejection of any kind becomes false, and the callers then stop without a message of their
   * own.
   */
  async #solvedPuzzle(): Promise<boolean> {
    return this.#captcha.checkWithCaptcha().then(
      () => true,
      () => false,
    );
  }
}

/**
 * The marks equal those that SocialLogin stores as "lastLogin", so both must change together. The
 * literal types let socialApps look up its flags by app.
 */
const SOCIAL_BUTTONS = [
  { app: 'wb', icon: 'weibo', label: '微博登录', mark: '3' },
  { app: 'wx', icon: 'logo-wechat', label: '微信登录', mark: '1' },
  { app: 'qq', icon: 'qq', label: 'QQ登录', mark: '2' },
] as const;
