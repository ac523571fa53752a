/*
 * Holds what the whole app shares about itself and its user in signals, which are read through
 * getters. A user-center answer enters through saveUserCache: part of it is written field by field
 * to the cache, part lives only in the signal, and the membership is merged in afterwards.
 * initUserInfo brings the cached part back after a start, until a new answer replaces it. Records
 * are replaced by new objects rather than changed, since a signal tells its readers only of a new
 * reference.
 */
import { inject, Injectable, signal } from '@angular/core';

import { ZenqoClient } from '@app/platform/zenqo-client';

import { BrowserService } from '../browser/browser-service';
import { AppConfig } from '../config/app-config';
import { completePromotion, type Promotion, promotionDefaults } from '../config/promotion';
import { fieldTypes, withTypes } from '../http/typed-fields';
import { toDecimal2 } from '../storage/money';
import { VmoxCacheService } from '../storage/vmox-cache-service';
import type { UserCenterAnswer, UserInfo, VipInfo } from './user-info';

/**
 * Fields that may arrive as text. They must be numbers, as the status and level checks below
 * compare strictly.
 */
const VIP_FIELDS = fieldTypes({ numbers: ['vipStatus', 'vipMemberLevel', 'orderCount', 'startTime', 'endTime', 'month'] });

export interface AppInfo {
  apiHost?: string;
  h5Host?: string;
  wbHost?: string;
  agentId?: string | number;
  token?: string;
  platform?: string;
  version?: string;
  uuid?: string;
  appVersion?: string;
  screenWidth?: number;
}

/** The app's shared state: what is known of the app, its user, the membership and the service contact. */
@Injectable({ providedIn: 'root' })
export class RootService {
  readonly #config = inject(AppConfig);
  readonly #browser = inject(BrowserService);
  readonly #cache = inject(VmoxCacheService);
  readonly #client = inject(ZenqoClient);

  readonly #appInfo = signal<AppInfo | undefined>(undefined);
  readonly #userInfo = signal<UserInfo | undefined>(undefined);
  readonly #rights = signal(0);
  readonly #msgCount = signal(0);
  readonly #showApplyExpert = signal(false);
  readonly #others = new Map<string, unknown>();
  /**
   * Time of the last user-center answer in milliseconds, not a timer handle; undefined until the
   * first one.
   */
  #userCenterTimer?: number;
  readonly #isStale = signal(false);

  readonly tickMessageTimer = 60_000;

  get appInfo(): AppInfo | undefined {
    return this.#appInfo();
  }
  get userInfo(): UserInfo | undefined {
    return this.#userInfo();
  }
  getUserInfo(): UserInfo | undefined {
    return this.#userInfo();
  }

  /** Counts what changes what a user may see, once his record is there or has failed to come: `forEachUser` goes by it. */
  readonly rights = this.#rights.asReadonly();
  countRights(): void {
    this.#rights.update(count => count + 1);
  }

  /** New messages; the message service keeps the count. */
  get msgCount(): number {
    return this.#msgCount();
  }
  set msgCount(count: number) {
    this.#msgCount.set(count);
  }
  get existMsg(): boolean {
    return this.msgCount > 0;
  }

  get showApplyExpert(): boolean {
    return this.#showApplyExpert();
  }

  /** Opens a link of a screen's content. */
  openBrowser(url: string): void {
    this.#browser.openBrowser(url);
  }
  /** Tells the native client who is logged in. */
  loginListener(): void {
    this.#client.loginListener(this.appInfo?.token ?? '');
  }

  /** Other shared values under keys of their own, such as the chat-room configuration. */
  set(key: string, value: unknown): void {
    this.#others.set(key, value);
  }
  get(key: string): unknown {
    return this.#others.get(key);
  }

  /**
   * Starts the record afresh without a token, so setToken has to come after it.
   */
  initAppInfo(): void {
    const { apiHost, h5Host, agentId, platform, uuid, appVersion } = this.#config;
    const screenWidth = document.body.clientWidth;
    this.#appInfo.set({ apiHost, h5Host, wbHost: h5Host, agentId, token: undefined, platform, version: '', uuid, appVersion, screenWidth });
  }

  setToken(token: string | undefined): void {
    // Clearing the token before there is a record leaves the record undefined; a real token
    // creates one that holds nothing else.
    if (token || this.appInfo) this.#appInfo.update(info => ({ ...info, token }));
  }

  /** Shows the last known user until the server has answered. */
  initUserInfo(): void {
    const cached = this.#cache.userInfoCache.loadAll() ?? {};
    // A logout leaves an empty record behind.
    this.#userInfo.set(Object.keys(cached).length > 0 ? cached : undefined);
  }

  clearUserInfo(): void {
    this.#userInfo.set(undefined);
  }

  saveUserCache(answer: UserCenterAnswer): void {
    this.#userCenterTimer = Date.now();
    this.#isStale.set(false);

    const cached = cachedFields(answer);
    // Has to run before the loop below, which overwrites the cached level and id that #oldLevels
    // reads.
    cached.oldLevel = this.#oldLevels(cached);
    for (const [field, value] of Object.entries(cached)) this.#cache.userInfoCache.save(field, value);

    this.#userInfo.set({ ...cached, ...sessionFields(answer) });
    this.#showApplyExpert.set(!!answer.showApplyExpert);
    // Comes last, because saveVipInfo does nothing without a user and adds its fields to the
    // record set just above.
    if (answer.vipInfo) this.saveVipInfo(answer.vipInfo);
  }

  /** How far the user's application as an expert has come. */
  saveApplyProgress(expertApplyProgress: number | undefined): void {
    this.#userInfo.update(user => ({ ...user, expertApplyProgress }));
    this.#cache.userInfoCache.save('expertApplyProgress', expertApplyProgress);
  }

  /** What was bought or drawn has changed the user's record. */
  readonly isStale = this.#isStale.asReadonly();
  /** True when the user record is older than a minute or was marked stale. */
  userInfoNeedUpdate(): boolean {
    // Exactly 60 seconds still count as fresh. A reactive reader is told when the stale mark
    // changes, but not when the minute runs out, as the clock is no signal.
    return this.isStale() || this.#userCenterTimer === undefined || Date.now() - this.#userCenterTimer > 60_000;
  }
  setUserInfoNeedUpdate(): void {
    this.#isStale.set(true);
  }

  saveVipInfo(vip: VipInfo | undefined): void {
    if (!vip || !this.userInfo) return;
    const known = withTypes(vip, VIP_FIELDS);
    const { startTime = 0, endTime = 0, vipStatus = 0, vipMemberLevel = 0 } = known;
    // timeThrough is the elapsed share of the period in percent, fixed at the time of saving:
    // start 1000, end 5000 and now 2000 give 1000 of 4000, so '25.00'. It goes past 100 once the
    // end is over.
    const vipInfo: VipInfo = {
      ...known,
      vipStatus,
      vipMemberLevel,
      timeThrough: (((Date.now() - startTime) / (endTime - startTime)) * 100).toFixed(2),
      isVipTry: vipStatus === 1 && vipMemberLevel === 2,
    };
    // The level is also kept as vipLevel, which getVipLevel reads. Both go to the cache so that
    // initUserInfo restores them.
    this.#userInfo.update(user => ({ ...user, vipInfo, vipLevel: vipMemberLevel }));
    this.#cache.userInfoCache.save('vipInfo', vipInfo);
    this.#cache.userInfoCache.save('vipLevel', vipMemberLevel);
  }

  getVipInfo(): VipInfo | undefined {
    return this.userInfo?.vipInfo;
  }
  getVipLevel(): number {
    return this.userInfo?.vipLevel || 0;
  }
  isVip(): boolean {
    const vip = this.getVipInfo();
    return (vip?.vipMemberLevel ?? 0) > 0 && (vip?.orderCount ?? 0) > 0;
  }
  /** The level in force, a trial included; 0 when there is none. */
  isVipNow(): number {
    // Status 2 switches the level off while isVip stays true: level 2 with one order and status 2
    // gives 0.
    return this.isVip() && this.getVipInfo()?.vipStatus !== 2 ? this.getVipLevel() : 0;
  }

  readonly isProxy = false;
  get bindedWX(): string | undefined {
    return this.userInfo?.bindedWX;
  }
  isIOS(): boolean {
    return this.#config.isIOS;
  }

  changePasswordSet(): void {
    // The guard keeps a missing user missing; a bare spread would create a record with this one
    // field.
    this.#userInfo.update(user => user && { ...user, passwordSet: 1 });
    this.#cache.userInfoCache.save('passwordSet', 1);
  }

  changeNickName(nickName: string): void {
    this.#userInfo.update(user => user && { ...user, nickName, realNickName: nickName });
    this.#cache.userInfoCache.save('nickName', nickName);
    this.#cache.userInfoCache.save('realNickName', nickName);
  }

  changeDescribe(describe: string): void {
    this.updateUserInfo({ describe });
    this.#cache.userInfoCache.save('describe', describe);
  }

  /** For what the next refresh confirms anyway: it is not kept over a restart. */
  updateUserInfo(fields: Partial<UserInfo>): void {
    this.#userInfo.update(user => user && { ...user, ...fields });
  }

  get promotion(): Promotion {
    return promotionDefaults();
  }
  set promotion(contact: Partial<Promotion>) {
    const tel = contact.tel === undefined ? undefined : String(contact.tel);
    // Without a tel no telStr is passed at all, rather than an empty one. noWx ends as a number:
    // undefined gives NaN and then 0.
    completePromotion({ ...contact, noWx: Number(contact.noWx) || 0, ...(tel === undefined ? {} : { telStr: spacedPhone(tel) }) });
  }

  /**
   * Levels by user id, as they were before the answer being saved. With level 2 cached for user 7,
   * an answer with level 3 gives { 7: 2 }; saving level 3 once more gives { 7: 3 }. With no cached
   * level the new one is entered.
   */
  #oldLevels(user: UserInfo): Record<string, number> {
    const cache = this.#cache.userInfoCache;
    const levels = { ...((cache.load('oldLevel') || {}) as Record<string, number>) };
    const knownLevel = cache.load('userLevel');
    if (typeof knownLevel === 'number') levels[String(cache.load('id'))] = knownLevel;
    else levels[String(user.id)] = user.userLevel ?? 0;
    return levels;
  }
}

/**
 * '075512345678' becomes '0755-12345678' and '4001234567' becomes '400 123 4567'. trim removes the
 * blanks left when a number is too short to fill the groups.
 */
function spacedPhone(tel: string): string {
  return tel.startsWith('0755') ? `${tel.slice(0, 4)}-${tel.slice(4)}` : `${tel.slice(0, 3)} ${tel.slice(3, 6)} ${tel.slice(6)}`.trim();
}

/**
 * The part of the answer that is cached. The text fallbacks use ||, so an empty string from the
 * server is replaced just as a missing one is.
 */
function cachedFields(answer: UserCenterAnswer): UserInfo {
  const user = answer.userInfo ?? {};
  return {
    id: user.memberId,
    zenqoId: user.zenqoId,
    realNickName: user.nickName || '未设置',
    account: user.account,
    nickName: user.nickName || user.account,
    describe: user.describe || '未设置',
    isExpert: (user.level ?? 0) > 0,
    userLevel: user.level,
    idCard: user.certNo || '未设置',
    realName: user.realName || '未设置',
    telephone: user.phone || '',
    phoneCheck: user.phoneCheck || false,
    userIcon: user.icon,
    attentionMe: user.attentionMe,
    attentionOther: user.attentionOther,
    expertApplyProgress: answer.expertApplyProgress,
    qiuFlag: user.qiuFlag,
    lotteryWhiteUser: answer.lotteryWhiteUser,
    proxy: answer.proxy || 0,
    bindedWX: answer.bindedWX || '未绑定',
    passwordSet: user.passwordSet,
  };
}

/**
 * The part that is not cached. Balances become texts with two decimals, 12.5 as '12.50';
 * lookInterCount takes in the video count in a copy, which leaves the answer's own summary
 * unchanged.
 */
function sessionFields(answer: UserCenterAnswer): UserInfo {
  const summary = answer.tjExpertSummary;
  return {
    passwordStrength: answer.userInfo?.passwordStrength,
    registerType: answer.userInfo?.registerType,
    gildoWallet: answer.gildoWallet,
    ableBalance: toDecimal2(answer.ableBalance) || '0.00',
    totalBalance: toDecimal2(answer.totalBalance) || '0.00',
    todayProfit: toDecimal2(answer.todayProfit) || '0.00',
    versionSwitch: answer.versionSwitch || false,
    attentionMeCount: answer.attentionMeCount,
    attentionOtherCount: answer.attentionOtherCount,
    tjExpertSummary: summary && { ...summary, lookInterCount: (summary.lookInterCount ?? 0) + (summary.lookVideoInterCount ?? 0) },
    mySnsCount: answer.mySnsCount,
    followMatchCount: answer.followMatchCount,
    countUnOpenRace: answer.countUnOpenRace,
    expertMonthCount: answer.expertMonthCount,
  };
}
