/*
 * Decides after a start what to show above the tab bar. The constructor fetches the notices once;
 * the tip is set apart from the rest, then update, ad and login popups are tried in that order
 * until one shows itself. What was shown or closed is kept in storage, so later starts can skip
 * it. The signals carry the state to the template, whose buttons call the protected methods.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { DAY } from '@app/core/dates/spans';
import { LoginCache } from '@app/core/login/login-cache';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { StorageService } from '@app/core/storage/storage-service';
import { CheckVersionService } from '@app/core/version/check-version-service';
import { Icon } from '@app/ui/icon/icon';

import { planAd } from './ad-rule';
import { type StartNotices, TabsService, type UpdateNotice } from './tabs-service';

const TIP_KEY = 'bottomTip_cache';
const UPDATE_KEY = 'updatePoupId';
const AD_KEY = 'ad_confirm_cache_key';
/** Timers hold no longer delay; one beyond it would fire at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

/** What the app has to say once the tab bar is open: a tip, then at most one of update, ad and the user's own notices. */
@Component({
  selector: 'start-popups',
  imports: [Icon],
  templateUrl: './start-popups.html',
  styleUrl: './start-popups.css',
})
export class StartPopups {
  readonly #service = inject(TabsService);
  readonly #version = inject(CheckVersionService);
  readonly #config = inject(AppConfig);
  readonly #storage = inject(StorageService);
  readonly #login = inject(LoginCache);
  readonly #start = inject(AppStartConfirm);
  readonly #router = inject(PagerRouter);

  readonly #tip = signal('');
  /**
   * Read from storage once; after that `closeTip` keeps the signal and the stored mark in step.
   */
  readonly #tipClosed = signal(this.#storage.get(TIP_KEY) !== '');
  protected readonly tip = computed(() => (this.#tipClosed() ? '' : this.#tip()));

  protected readonly update = signal<{ notice: UpdateNotice; url: string } | undefined>(undefined);
  protected readonly newVersion = signal('');
  protected readonly isForced = computed(() => Number(this.update()?.notice.popType) === 2);

  protected readonly ad = signal<StartNotices | undefined>(undefined);

  #planned?: ReturnType<typeof setTimeout>;

  constructor() {
    // An ad still waiting for its time must not fire into a destroyed component.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#planned));
    this.showPopup().catch((error: unknown) => console.error(error));
  }

  /** Each popup that shows itself ends the chain. */
  async showPopup(): Promise<void> {
    const notices = await this.#service.checkUpdatePop();
    this.#tip.set(notices.bottomTip ?? '');
    // The order matters beyond what is seen: `#showAd` records the ad as shown, so it may not run
    // when an update has taken the place.
    if (this.#showUpdate(notices) || this.#showAd(notices)) return;
    if (this.#login.isLogin()) await this.#start.showLoginConfirm();
  }

  protected closeTip(): void {
    this.#storage.set(TIP_KEY, 1);
    this.#tipClosed.set(true);
  }

  protected downApk(url: string): void {
    this.#version.updateNewApp(url).catch((error: unknown) => console.error(error));
  }

  protected closeUpdatePoup(): void {
    this.update.set(undefined);
  }

  protected hideAd(): void {
    this.ad.set(undefined);
  }

  protected tabHomeGoConfirm({ urlRedirect }: StartNotices): void {
    this.hideAd();
    // An ad without a target just closes.
    if (urlRedirect?.redirectType !== undefined) this.#router.stateGo(urlRedirect.redirectType, urlRedirect.inner, urlRedirect.toId);
  }

  /** An optional update waits a day after this version's first run, and asks once. */
  #showUpdate({ pop, url }: StartNotices): boolean {
    const installKey = 'install_time_' + this.#config.appVersion;
    const installed = this.#storage.getObject<number>(installKey) ?? Date.now();
    // Written before any return, so the day starts to count at the first run even when there is no
    // update. The key holds the version, so each one has its own count.
    this.#storage.setObject(installKey, installed);
    if (!pop || !url) return false;

    const isForced = Number(pop.popType) === 2;
    const isDue = Number(pop.popType) === 1 && Date.now() - installed > DAY && String(pop.id) !== this.#storage.get(UPDATE_KEY);
    if (!isForced && !isDue) return false;
    // Only an optional update is remembered; a forced one has to come back at every start.
    if (isDue) this.#storage.set(UPDATE_KEY, String(pop.id));

    this.update.set({ notice: pop, url });
    // The popup does not wait for the version number, which is filled in when it arrives and stays
    // empty on failure.
    this.#version.checkNew().then(
      ({ isSuccess, version }) => this.newVersion.set((isSuccess && version) || ''),
      (error: unknown) => console.error(error),
    );
    return true;
  }

  /** False also when the ad is planned for later. */
  #showAd(notices: StartNotices): boolean {
    const { adId, popRule } = notices;
    if (!adId || !(notices.picUrl || notices.content)) return false;

    const last = this.#storage.getObject<{ id: number | string; time: number }>(AD_KEY);
    // Storage holds just the last ad shown. Its time counts only for the same id, compared as text
    // since ids come as numbers or texts; any other ad passes as never shown.
    const plan = planAd(popRule, String(last?.id) === String(adId) ? last?.time : undefined, Date.now());
    if (plan === 'never') return false;
    if (plan !== 'now') {
      const delay = plan.at - Date.now();
      // The limit is a little under 25 days. An ad further off gets no timer and is planned anew
      // at the next start.
      if (delay <= LONGEST_TIMER) this.#planned = setTimeout(() => this.#showAd(notices), delay);
      return false;
    }
    // Has to come before the second call below: with today's showing on record, a daily ad for
    // 20:30 is planned for 20:30 tomorrow. Without it the plan would be `now` again and the calls
    // would not end.
    this.#storage.setObject(AD_KEY, { id: adId, time: Date.now() });
    this.ad.set(notices);
    // A daily ad with a time of its own has its next moment now.
    if (popRule?.triggerDate) this.#showAd(notices);
    return true;
  }
}
