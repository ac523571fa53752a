import { effect, inject, Injectable, Injector } from '@angular/core';
import { type Event, NavigationCancel, NavigationCancellationCode, NavigationEnd, NavigationError, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { isPlatform } from '@ionic/core/components';
import { filter, firstValueFrom } from 'rxjs';

import { AppConfig } from '@app/core/config/app-config';
import { uuid } from '@app/core/texts/uuid';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { XgPushService } from '@app/core/push/xg-push-service';
import { RootService } from '@app/core/root/root-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { Consent } from '@app/core/start/consent';
import { StartService } from '@app/core/start/start-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { StorageService } from '@app/core/storage/storage-service';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { ZenqoClient } from '@app/platform/zenqo-client';

import { BackButton } from '../back-button';
import { OutsideEntries } from '../outside/outside-entries';
import { ConstConfigService } from './const-config-service';
import { DeviceId } from './device-id';
import { StartAdService } from './start-ad-service';
import { StartConfiguration } from './start-configuration';

/** Brings the app up, in an order that counts: nothing asks a server or the device for more than the user has agreed to. */
@Injectable({ providedIn: 'root' })
export class StartUp {
  readonly #config = inject(AppConfig);
  readonly #storage = inject(StorageService);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  readonly #start = inject(AppStartConfirm);
  readonly #startService = inject(StartService);
  readonly #statistics = inject(StatisticsService);
  readonly #injector = inject(Injector);
  readonly #push = inject(XgPushService);
  readonly #lifecycle = inject(AppLifecycle);
  readonly #client = inject(ZenqoClient);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavController);
  readonly #router = inject(Router);
  readonly #backButton = inject(BackButton);
  readonly #consent = inject(Consent);
  readonly #deviceId = inject(DeviceId);
  readonly #startAd = inject(StartAdService);
  readonly #configuration = inject(StartConfiguration);
  readonly #constConfig = inject(ConstConfigService);
  readonly #entries = inject(OutsideEntries);

  /** The page of the address that the app was opened with is there, or there is none. */
  readonly #firstPage = firstValueFrom(this.#router.events.pipe(filter(isSettled)));

  constructor() {
    effect(() => {
      // A page that has just entered may still be on its way to be seen.
      if (this.#start.pageInit) setTimeout(() => document.getElementById('pitch')?.remove(), 1000);
    });
  }

  /** Runs before the first page is drawn, so that it finds the platform, the session and the last known user. */
  begin(): void {
    this.#entries.listen();
    const platform = isPlatform('ios') ? 'ios' : 'android';
    this.#config.setPlatform(platform);
    this.#storage.set('vmox_platform', platform);
    this.#config.vmoxSessionId = uuid();

    if (this.#consent.given) void this.startInit(true);
    else this.#start.showPolicy = true;
    this.#root.initUserInfo();
    this.#watchPauses();
    // Later the network may be gone, and the message about it could not be drawn.
    setTimeout(() => this.#alert.load().catch(() => undefined), 2000);
  }

  agreePolicy(): void {
    this.#start.showPolicy = false;
    this.#consent.give();
    void this.startInit(false).then(() => this.#startService.uploadIdfaOnceInLife());
  }

  disagreePolicy(): void {
    // Only Android lets an app end itself.
    this.#lifecycle.exit().catch(() => undefined);
    void this.#alert.msg('同意后才能使用本应用');
  }

  /** All that needs the user's consent. */
  async startInit(withAd: boolean): Promise<void> {
    await this.#deviceId.initUuid();
    void this.#openFirstPage(withAd);

    this.#root.initAppInfo();
    const token = this.#login.getLoginToken();
    if (token) this.#root.setToken(token);
    this.#connectClient(token);
    this.#entries.startPush();
    void this.#constConfig.initConstConfig();
    void this.#statistics.reportStatisticForStart();
    this.#entries.checkClipboard(2000);
    this.checkLogin().catch((error: unknown) => console.error(error));
  }

  /** Loads on its own: who has no account never needs it. */
  async checkLogin(): Promise<void> {
    if (!this.#login.isLogin()) return;
    const { UserCenterService } = await import('@app/core/user-center/user-center-service');
    await this.#injector.get(UserCenterService).checkLogin();
  }

  /** For each page that opens: many answers treat a lapsed login as a guest, and lock what he has paid for. */
  async noticeLapse(): Promise<void> {
    if (this.#root.appInfo && this.#root.userInfoNeedUpdate()) await this.checkLogin();
  }

  /** An address of its own (a shared link, a reload) keeps its page; the start page is for those who come without one. */
  async #openFirstPage(withAd: boolean): Promise<void> {
    await this.#firstPage;
    const { url } = this.#router;
    // An address that leads nowhere, or to a page that was refused.
    if (url === '/') await this.#nav.navigateRoot('/start', { animated: false });
    else if (url !== '/start') this.#start.pageInit = true;
    else if (withAd && !this.#startAd.closeStartAd) await this.#showAd();
    await this.#configuration.load();
  }

  /** The start goes on after a second, whether or not the ad appeared, and at once when none can come. */
  #showAd(): Promise<void> {
    return new Promise(resolve => {
      setTimeout(resolve, 1000);
      this.#startAd
        .initSdk()
        .then(() => this.#startAd.startSplash())
        .catch((error: unknown) => {
          console.warn('no start ad', error);
          resolve();
        });
    });
  }

  #connectClient(token: string): void {
    if (!this.#client.present) return;
    const { uuid = '', agentId, platform = '', appVersion, apiHost } = this.#config;
    this.#client.init({ uuid, agentId, platform, appVersion, token, apiHost });
    this.#client.loginListener(token);
    this.#client.onViewChange(({ name, url }) => {
      if (name === 'url' && url) this.#entries.takeUrl(url);
    });
  }

  #watchPauses(): void {
    this.#lifecycle.onPause(() => this.#backButton.pause());
    this.#lifecycle.onResume(() => {
      this.#backButton.resume();
      this.#push.checkNotifySetting().catch(() => undefined);
      this.#entries.checkClipboard(200);
    });
  }
}

function isSettled(event: Event): boolean {
  const isRefused = event instanceof NavigationCancel && event.code === NavigationCancellationCode.GuardRejected;
  return isRefused || event instanceof NavigationEnd || event instanceof NavigationError;
}
