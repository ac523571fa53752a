import {
  createEnvironmentInjector,
  type EnvironmentInjector,
  Injector,
  provideZonelessChangeDetection,
  type ProviderToken,
  ɵINJECTOR_SCOPE,
} from '@angular/core';
import { Router } from '@angular/router';

import type { RunningStandIn } from '../server/stand-in.ts';
import { tokenOf, type User } from '../server/world/users.ts';
import { BrowserService } from '../src/app/core/browser/browser-service';
import { AppConfig } from '../src/app/core/config/app-config';
import { DEPLOYMENT } from '../src/app/core/config/deployment';
import { LoginCache } from '../src/app/core/login/login-cache';
import { NavService } from '../src/app/core/navigation/nav-service';
import { AlertService } from '../src/app/core/overlays/alert-service';
import { Consent } from '../src/app/core/start/consent';
import { KeyValueStore } from '../src/app/core/storage/key-value-store';
import { StorageService } from '../src/app/core/storage/storage-service';
import { UserCenterService } from '../src/app/core/user-center/user-center-service';
import { AppLifecycle } from '../src/app/platform/app-lifecycle';
import { type AlipayResult, AlipayService } from '../src/app/platform/payment-sdks';
import { WebBrowser } from '../src/app/platform/web-browser';

/** What survives a restart of the app. */
class Kept extends KeyValueStore {
  readonly texts: Map<string, string>;

  constructor(texts = new Map<string, string>()) {
    const store = {
      getItem: (key: string) => texts.get(key) ?? null,
      setItem: (key: string, text: string) => void texts.set(key, text),
      removeItem: (key: string) => void texts.delete(key),
    };
    super(() => store as Storage);
    this.texts = texts;
  }

  get(key: string): string {
    return this.text(key);
  }
}

// Orders name the page that they come from.
globalThis.location ??= { href: 'http://localhost/' } as Location;

/** The app without its screens, as it runs on a phone: every service is the real one but those that need a screen or a device. */
export class Phone {
  /** What its user was told, before a restart too. */
  readonly told: string[];
  /** Asked whether he pays once more while an earlier order is open, he does. */
  paysOn = true;
  /** Something turns on the screen, and nothing can be tapped. */
  isBusy = false;
  /** The order that a payment page or app was opened with. */
  paying?: string;
  /** The payment app answers. */
  answers: (result: AlipayResult) => void = () => undefined;

  readonly #standIn: RunningStandIn;
  readonly #kept: Kept;
  readonly #injector: Injector;
  readonly #isBack = new Set<() => void>();
  #page = 0;

  constructor(standIn: RunningStandIn, kept = new Kept(), told: string[] = []) {
    this.told = told;
    this.#standIn = standIn;
    this.#kept = kept;
    const listen = (listener: () => void): (() => void) => {
      this.#isBack.add(listener);
      return () => this.#isBack.delete(listener);
    };
    const says = (text: unknown): Promise<undefined> => {
      this.told.push(String(text));
      return Promise.resolve(undefined);
    };
    const alert = {
      msg: says,
      // Any other question he closes.
      ask: (text: unknown, yes?: string) => says(text).then(() => yes === '继续支付' && this.paysOn),
      createModal: () => says('a dialog'),
      loading: () => Promise.resolve((this.isBusy = true)),
      hideLoading: () => (this.isBusy = false),
    };
    const values: [ProviderToken<unknown>, object][] = [
      [AlertService, alert],
      [AppConfig, { apiHost: standIn.url, domainList: [] }],
      [DEPLOYMENT, {}],
      [AppLifecycle, { onResume: listen }],
      [AlipayService, { pay: (order: string) => this.#opens(order) }],
      [BrowserService, { openUrl: (address: string) => void this.#opens(address) }],
      [NavService, { onThisPage: () => this.onThisPage(), push: says }],
      [Router, { events: { subscribe: (listener: () => void) => ({ unsubscribe: listen(listener) }) } }],
      [StorageService, kept],
      [WebBrowser, { onClosed: () => () => undefined }],
    ];
    this.#injector = createEnvironmentInjector(
      [
        { provide: ɵINJECTOR_SCOPE, useValue: 'root' },
        provideZonelessChangeDetection(),
        ...values.map(([provide, useValue]) => ({ provide, useValue })),
      ],
      Injector.NULL as EnvironmentInjector,
    );
    this.get(Consent).give();
  }

  get<T>(service: ProviderToken<T>): T {
    return this.#injector.get(service);
  }

  async logIn(user: User): Promise<void> {
    this.get(LoginCache).loginSuccessAfter(tokenOf(user));
    await this.get(UserCenterService).index();
    this.get(LoginCache).userKnown(true);
  }

  /** The phone had ended the app. What it still waited for never comes. */
  async startAnew(): Promise<Phone> {
    const phone = new Phone(this.#standIn, new Kept(new Map(this.#kept.texts)), this.told);
    await phone.get(UserCenterService).index();
    return phone;
  }

  /** Another window of the same browser. */
  async openWindow(): Promise<Phone> {
    const phone = new Phone(this.#standIn, this.#kept);
    await phone.get(UserCenterService).index();
    return phone;
  }

  onThisPage(): () => boolean {
    const page = this.#page;
    return () => page === this.#page;
  }

  leave(): void {
    this.#page++;
  }

  /** From the payment page or app. */
  comeBack(): void {
    this.#isBack.forEach(listener => listener());
  }

  #opens(address: string): Promise<AlipayResult> {
    this.paying = address;
    return new Promise(resolve => (this.answers = resolve));
  }
}
