/*
 * Holds the settings that the app reads everywhere. The constructor settles the hosts, preferring
 * those stored by an earlier launch to those of the deployment record, and stores the result. The
 * channel id, fixed for the life of the instance, decides names and part of the visibility
 * getters. The rest follows from module and target switches kept in signals, so views that read
 * those getters update when a setter runs; the platform is a plain field and gives no such notice.
 */
import { inject, Injectable, signal } from '@angular/core';

import { completePromotion, promotionDefaults } from './promotion';
import { appNameOf } from './app-name';
import { type Channel, isChannel } from './channels';
import { DEPLOYMENT } from './deployment';

const WECHAT_PACKAGES = ['com.zenqo.velqo', 'com.zenqo.velqopro', 'com.korvelqo.zezuz'];

export interface ModuleConfig {
  showVip: boolean;
  showVipModel: boolean;
  showBaoyue: boolean;
  showCoupon: boolean;
  showPlan: boolean;
  showModelData: boolean;
  /**
   * Lets the map carry further names. One that was never set reads as undefined, in spite of the
   * type.
   */
  [module: string]: boolean;
}

/** Where the servers are, which channel and package this build is, and what is switched on. */
@Injectable({ providedIn: 'root' })
export class AppConfig {
  /**
   * Must stay the first field: the initializers below read it, and fields are set in the order
   * they are written.
   */
  readonly #deployment = inject(DEPLOYMENT);

  apiHost = '';
  domainList: string[] = [];
  ip = '';
  readonly h5Host = this.#deployment.h5Host;
  readonly sportDataHost = this.#deployment.sportDataHost;
  readonly env: string = 'beta';
  /**
   * An empty id falls back as well, hence `||` and not `??`. The id may be text or a number.
   */
  readonly agentId: string | number = this.#deployment.agentId || 2335047;
  readonly packageId = this.#deployment.packageId;
  readonly appVersion = this.#deployment.appVersion || '8.1.3';
  platform?: 'ios' | 'android';
  uuid?: string;
  vmoxSessionId?: string;
  scoreFreq = 10000;

  readonly #asiaDesc = signal('让球');
  /**
   * Undefined until switches arrive. Place 2 hides odds on iPhones, place 1 on other phones.
   */
  readonly #customizedSwitch = signal<boolean[] | undefined>(undefined);
  readonly #moduleConfig = signal<ModuleConfig>({
    showVip: true,
    showVipModel: true,
    showBaoyue: true,
    showCoupon: true,
    showPlan: true,
    showModelData: true,
  });

  constructor() {
    const record = this.#deployment;
    completePromotion(record.contact);
    // The extra host goes first because the first entry becomes `apiHost`.
    const shipped = this.channel('extraHost') && record.extraHost ? [record.extraHost, ...record.domainList] : record.domainList;
    try {
      this.domainList = storedHosts() ?? shipped;
      this.ip = localStorage.getItem('api_ip') ?? record.ip;
      // The record's own host serves only when the list is empty.
      this.apiHost = this.domainList[0] ?? record.apiHost;
      localStorage.setItem('domain_list', JSON.stringify(this.domainList));
      localStorage.setItem('api_ip', this.ip);
    } catch (error) {
      // Reached when storage is missing or refuses a read or write: the app then starts with the
      // shipped values and stores nothing more.
      console.error(error);
      this.domainList = shipped;
      this.apiHost = record.apiHost;
      this.ip = record.ip;
    }
  }

  /**
   * Holds for this run only, as nothing is stored.
   */
  setHost(url: string): void {
    this.apiHost = url;
  }

  /** Counts from the next launch on. */
  setDomainList(list: string[], ip: string): void {
    // The list itself changes at once, while `apiHost` keeps its value until the constructor runs
    // again.
    this.domainList = list;
    localStorage.setItem('domain_list', JSON.stringify(list));
    localStorage.setItem('api_ip', ip);
  }

  setPlatform(name: 'ios' | 'android'): void {
    this.platform = name;
  }

  get moduleConfig(): ModuleConfig {
    return this.#moduleConfig();
  }
  setDefaultModuleConfig(map?: Record<string, boolean>): void {
    // Names that the map leaves out keep their value, and no map at all changes nothing.
    this.#moduleConfig.update(config => ({ ...config, ...map }));
  }

  /** The word for the Asian handicap. */
  get asiaDesc(): string {
    return this.#asiaDesc();
  }
  set asiaDesc(word: string) {
    this.#asiaDesc.set(word);
  }

  get customizedSwitch(): boolean[] | undefined {
    return this.#customizedSwitch();
  }
  set customizedSwitch(switches: boolean[] | undefined) {
    this.#customizedSwitch.set(switches);
  }
  setTargetSwitch(codes: string[] | undefined, prefix: string, index: number): void {
    // A copy, since a signal compares by identity and would not report a change made inside the
    // same array.
    const switches = [...(this.customizedSwitch ?? [])];
    // With prefix "8133", the code "81331" leaves "1" and switches the place on; "81330" and the
    // bare "8133" both give 0. A place is only ever switched on here: a later call without the
    // code leaves it as it was.
    if (codes?.some(code => code.slice(0, 4) === prefix && Number(code.slice(4)) === 1)) switches[index] = true;
    this.customizedSwitch = switches;
  }

  /**
   * False until `setPlatform` has run, so an unknown platform is treated like Android.
   */
  get isIOS(): boolean {
    return this.platform === 'ios';
  }
  get isIosMain(): boolean {
    return this.isIOS && this.channel('iosMain');
  }
  get isYyb(): boolean {
    return this.channel('yyb');
  }
  get isOppo(): boolean {
    return this.channel('oppo');
  }
  /** Six channels, not one: see `strictShop`. */
  get isHuawei(): boolean {
    return this.channel('oppo', 'strictShop');
  }
  get isBrenvik(): boolean {
    return this.channel('brenvik');
  }
  get isMain(): boolean {
    return this.packageId === 'com.zenqo.velqo';
  }
  get hasWeixin(): boolean {
    return WECHAT_PACKAGES.includes(this.packageId);
  }

  get appName(): string {
    return appNameOf(this.agentId);
  }
  get appRecordNo(): string {
    // The pro channels are tested first and would keep -4A even if they counted as korvana too.
    const suffix = this.channel('pro') ? '-4A' : this.channel('korvana') ? '-5A' : '-3A';
    return this.#deployment.recordNo + suffix;
  }

  /** Whether match pages, chats and filters may show bookmakers' odds. Each kind of phone has its own switch. */
  get showWaiwei(): boolean {
    // A switch that is on hides the odds; a missing one shows them. The yyb channel hides them
    // whatever the switches say.
    return !this.isYyb && !this.customizedSwitch?.[this.isIOS ? 2 : 1];
  }
  /** Whether score lists, data pages and the tab 数据 may show them: there only the iPhones' switch counts. True shows them. */
  get iosSwitchOff(): boolean {
    // Off iPhones the switch is ignored: with place 2 on, Android still gets true here.
    return !this.isYyb && !(this.isIOS && this.customizedSwitch?.[2]);
  }
  get showVip(): boolean {
    return this.moduleConfig.showVip && !this.isOppo;
  }
  get showVipModel(): boolean {
    // Builds on `showVip`, so whatever hides membership hides its models too.
    return this.showVip && this.moduleConfig.showVipModel;
  }
  get showModelData(): boolean {
    return this.moduleConfig.showModelData && !this.isOppo;
  }
  get showBaoyue(): boolean {
    return this.moduleConfig.showBaoyue;
  }
  get showCoupon(): boolean {
    return this.moduleConfig.showCoupon;
  }
  get showRedPack(): boolean {
    return this.showCoupon;
  }
  get showModal(): boolean {
    return !this.isOppo;
  }
  readonly showSetMeal = true;
  readonly showBk = true;
  readonly showPlan = true;
  get showVideo(): boolean {
    return !!promotionDefaults().vd;
  }

  /** Whether this build is sold through one of these. */
  channel(...channels: Channel[]): boolean {
    return isChannel(this.agentId, ...channels);
  }
}

/** A damaged list would otherwise keep every later launch from finding a host. */
function storedHosts(): string[] | undefined {
  try {
    const list: unknown = JSON.parse(localStorage.getItem('domain_list') ?? 'null');
    // An empty list counts as none, as do an object and a list with anything but texts in it; the
    // caller then takes the shipped hosts. With nothing stored, the text "null" parses to null and
    // ends here as well.
    return Array.isArray(list) && list.length > 0 && list.every(host => typeof host === 'string') ? list : undefined;
  } catch {
    return undefined;
  }
}
