/*
 * Chooses and words the popups about a membership. After a payment, `welcome` refreshes the
 * record, picks the status the words should go by and shows the purchase text. At app start or
 * login the record is refreshed first, then the notices for a begun, an ending and an ended period
 * are tried in that order until one is shown. Those notices leave a mark in storage per member and
 * period, so that they are not repeated.
 */
import { inject, Injectable } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import { DAY } from '@app/core/dates/spans';
import { wait } from '@app/core/dates/wait';
import { Events } from '@app/core/events/events';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { type Markup, markup } from '@app/core/overlays/markup';
import type { PopupAnswer } from '@app/core/overlays/rich-text-popups';
import { RootService } from '@app/core/root/root-service';
import type { VipInfo } from '@app/core/root/user-info';
import { StorageService } from '@app/core/storage/storage-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import type { End } from '@app/wallet';

import { VipLevel } from '../vip-level';
import { VipService } from '../vip-service';
import { VIP_ON_SALE, type VipOrderPage, type VipOrderRecord } from '../vip-types';

const [UNUSED, PAUSED] = [1, 4];

interface VipRecord {
  /**
   * 0 when there is no membership record at all.
   */
  level: number;
  /** Still in force; 0: it is over. */
  valid: number;
  memberId: number;
  startTime: number;
  endTime: number;
}

/** What the words go by. */
type Known = Pick<VipRecord, 'level' | 'valid' | 'endTime'>;

const em = (text: string | number): Markup => markup`<em>${text}</em>`;

/** Tells what happened to the user's membership: bought, begun, about to end, ended. */
@Injectable({ providedIn: 'root' })
export class VipConfirm {
  readonly #alert = inject(AlertService);
  readonly #root = inject(RootService);
  readonly #vip = inject(VipService);
  readonly #login = inject(LoginCache);
  readonly #storage = inject(StorageService);
  readonly #nav = inject(NavService);
  readonly #userCenter = inject(UserCenterService);
  readonly #events = inject(Events);

  /** The membership on sale was paid. `before` is the record at the tap. Resolves once the user has read it. */
  async welcome(end: End, before?: VipRecord): Promise<void> {
    const isLate = end.is === 'paid' && end.when === 'later';
    // Failures are logged and swallowed here, so waiting for a refresh can't break the welcome.
    const refresh = (): Promise<unknown> => this.#vip.refreshVipInfo().catch((error: unknown) => console.error(error));
    // Refreshes a second after the call whatever happens below, so the record catches up even if
    // the popup stays open.
    setTimeout(() => void refresh(), 1000);
    // A late payment needs the fresh record before its orders can be counted. Otherwise the old
    // record is still wanted for the words, and a short pause is enough.
    await (isLate ? refresh() : wait(100));
    // Told late, a first one is on record already.
    const isFirst = isLate && (this.#root.getVipInfo()?.orderCount ?? 0) < 2;
    // An undefined `before` makes the callee fall back to the current record. The words are
    // settled and the popup is requested before the event goes out, so listeners that change the
    // record can't alter them.
    const read = this.confirmWhenBuyVip(VIP_ON_SALE, false, isFirst ? { level: 0, valid: 0, endTime: 0 } : before);
    this.#events.publish('buyVipSuccess');
    // The event above doesn't wait for the user to close the popup, but the caller does.
    await read;
  }

  /** Resolves once the popup is closed. Its words go by the membership before: that on record, until the record is refreshed. */
  async confirmWhenBuyVip(level: number, free = false, before: Known = this.record()): Promise<void> {
    await this.buyConfirm(purchaseLines(level, before, free));
  }

  async buyConfirm(lines: Markup[]): Promise<void> {
    await this.#notice(lines, '我知道了');
  }

  /** True when one of the notices was shown; it may still be open. */
  async confirmWhenAppStartOrLogin(): Promise<boolean> {
    if (!this.#login.isLogin()) return false;
    try {
      // The notices below read the record, so a failed refresh ends the round instead of telling
      // something outdated.
      await this.#vip.refreshVipInfo();
    } catch {
      return false;
    }
    // `||` stops at the first notice shown, so two popups don't pile up, and the requests of later
    // checks are saved.
    return (await this.confirmWhenVipEffective()) || (await this.confirmWhenVipAlmostExpired()) || this.confirmWhenVipExpired();
  }

  /** A period that was bought while the one before still ran has begun. */
  async confirmWhenVipEffective(): Promise<boolean> {
    const { startTime, memberId } = this.record();
    const told = this.#once('vip_effective_confirm_', String(startTime));
    // Checked before the orders are fetched, so a member already told costs no request.
    if (this.#root.isVipNow() === 0 || !memberId || told.before) return false;

    const [current, before] = await this.getVipOrder().catch(() => []);
    // The newest order must be the period now running, and it must have been created before the
    // previous one ended: created at 5 with an end at 9 is told, created at 9 is not. A missing
    // end counts as 0 and tells nothing.
    if (!current || !before || current.startTime !== startTime || current.createTime >= (before.endTime ?? 0)) return false;
    const [now, old] = [em(current.vipOrderName), em(before.vipOrderName)];
    const keepsOld = before.status === PAUSED && before.vipOrderName === 'Velqo会员' && current.vipOrderName === 'vip2.0红单会员';
    const lines = keepsOld
      ? [markup`您新的${now}权益`, markup`已生效，原${old}权益将在`, markup`新会员有效期结束后继续享用`]
      : [markup`您在上个周期的${old}`, markup`权益已过期，新的${now}`, markup`权益已自动生效`];
    void this.#notice(lines, '我知道了');
    // Set only on this path: a failed order query or a period that doesn't qualify leaves no mark,
    // so the check runs again next time.
    told.tell();
    return true;
  }

  /** Nothing is to be renewed where the next period is paid already. */
  async confirmWhenVipAlmostExpired(): Promise<boolean> {
    const { startTime, endTime, level } = this.record();
    const told = this.#once('vip_almost_expired_confirm_', String(startTime));
    const left = endTime - Date.now();
    // Covers the last three days, with exactly three days included and the moment of the end
    // excluded.
    if (this.#root.isVipNow() === 0 || left <= 0 || left > 3 * DAY || told.before) return false;
    // If the orders can't be had, the list counts as empty and the reminder is shown rather than
    // dropped.
    const orders = await this.getVipOrder().catch(() => []);
    if (orders.some(({ status }) => Number(status) === UNUSED)) return false;
    void this.almostExpiredConfirm(
      markup`您的${em(VipLevel.getDescByIndex(level))}即将到期，续费后权益不中断`,
      `有效期至：${formatDate(endTime, 'yyyy-MM-dd HH:mm')}`,
    );
    told.tell();
    return true;
  }

  /** Three days after the end, and once more after seven. */
  confirmWhenVipExpired(): boolean {
    const { startTime, endTime, level } = this.record();
    if (level === 0 || this.#root.isVipNow() > 0) return false;
    const gone = Date.now() - endTime;
    // Each window lasts one day: gone for 3 days and 1 hour gives 3, gone for 5 days gives
    // undefined. A user who doesn't open the app on those days isn't told.
    const days = [3, 7].find(days => gone > days * DAY && gone < (days + 1) * DAY);
    // The day is part of the mark, so having been told on day 3 doesn't silence day 7.
    const told = this.#once('vip_expired_confirm_', `${startTime}_${days}`);
    if (!days || told.before) return false;
    void this.expiredConfirm(days);
    told.tell();
    return true;
  }

  expiredConfirm(days: number): Promise<void> {
    const lines = [markup`老朋友,`, markup`您的会员权益${em(`已经过期${days}天了,`)}`, markup`大家都在等您回来哦～`];
    return this.#offer(lines, '开通会员');
  }

  almostExpiredConfirm(message: Markup, time: string): Promise<void> {
    return this.#offer([message, em(time)], '前往续费');
  }

  /** The latest orders, the newest first. */
  async getVipOrder(): Promise<VipOrderRecord[]> {
    const answer = (await this.#userCenter.queryVipOrderRecord(1, String(this.record().memberId))) as VipOrderPage | undefined;
    // Turns an answer without a list into a rejection, which both callers treat like a failed
    // request.
    if (!answer?.pageList) throw undefined;
    return answer.pageList;
  }

  record(): VipRecord {
    // Without a record everything is 0, and level 0 is what the callers take for no membership.
    const { vipMemberLevel: level = 0, vipMemberId: memberId = 0, startTime = 0, endTime = 0 }: VipInfo = this.#root.getVipInfo() ?? {};
    return { level, valid: this.#root.isVipNow(), memberId, startTime, endTime };
  }

  /** What a member was told is remembered for good; a new period brings another mark. */
  #once(key: string, mark: string): { before: boolean; tell(): void } {
    // The member id is in the key, so members sharing a phone don't silence each other. One value
    // is held per key, and a new mark replaces the last one.
    const name = `${key}${this.record().memberId}`;
    return { before: this.#storage.get(name) === mark, tell: () => this.#storage.set(name, mark) };
  }

  async #offer(lines: Markup[], button: string): Promise<void> {
    const answer = await this.#notice(lines, button);
    // Closing the popup, or no answer, leaves the user where he is.
    if (answer?.type === 'submit') await this.#nav.push('VipPurchase');
  }

  #notice(lines: Markup[], button: string): Promise<PopupAnswer | undefined> {
    return this.#alert.show(
      markup`<div class="k-confirm is-vip"><a role="button" tabindex="0" aria-label="关闭" class="k-icon-btn alert-close">×</a><div class="k-confirm-text">${lines.map(line => markup`<p>${line}</p>`)}</div><div class="k-confirm-acts"><a role="button" tabindex="0" class="k-btn is-pay alert-submit">${button}</a></div></div>`,
    );
  }
}

/**
 * The order of the checks matters. No earlier level means a newcomer; a lapsed membership is
 * welcomed back even if the same level is bought; the same level still in force is a renewal. What
 * remains is a different level bought while the old one runs.
 */
function purchaseLines(level: number, { level: oldLevel, valid, endTime }: Known, free: boolean): Markup[] {
  const bought = VipLevel.getDescByIndex(level);
  const name = em(bought);
  if (oldLevel === 0) return [markup`亲爱的用户，欢迎您加入`, markup`${name}大家庭，`, markup`超多会员权益等你发现！`];
  if (valid === 0) return [markup`欢迎再次回归`, markup`${name}大家庭！`];
  if (oldLevel === level) return [markup`${free ? '已为您免费续约' : '您已成功续费'}${name}，`, markup`会员尊贵身份持续闪耀中哦！`];

  const done = !free ? '您已成功购买' : oldLevel === 4 ? '已为您免费续约' : '您已免费成为';
  const first = markup`${done}${name}，`;
  switch (oldLevel) {
    case 1:
    case 2:
      // Rounded up, so 10 days and 2 hours are told as 11 days.
      return [first, markup`新会员将您在订购的老版会员`, markup`有效期结束后(还有${Math.ceil((endTime - Date.now()) / DAY)}天)生效`];
    case 3:
      return [first, markup`因您订购的红单会员尚在效期，`, markup`Velqo会员将在有效期结束后生效`];
    case 4:
      return [first, markup`您的${bought}身份已生效，`, markup`${VipLevel.getDescByIndex(oldLevel)}剩余有效期保留`];
    default:
      return [first];
  }
}
