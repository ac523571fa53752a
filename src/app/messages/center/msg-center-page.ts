/*
 * Shows the inbox with a tab for each of four message kinds, and keeps the numbers of new messages
 * on the tabs and in the app's total. The counts are loaded first, and their answer also picks the
 * tab to start with. After that, whatever may change a number, such as leaving a tab, coming back
 * from a message, or reading or deleting all, asks for counts again and merges them into one
 * signal. An effect turns that signal and the selected tab into the total that RootService holds.
 */
import { Component, computed, effect, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { WEEK } from '@app/core/dates/spans';
import { AlertService } from '@app/core/overlays/alert-service';
import { XgPushService } from '@app/core/push/xg-push-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { StorageService } from '@app/core/storage/storage-service';
import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { MsgService } from '../msg-service';
import { type MsgCount, MsgKind, TAB_KINDS } from '../msg-types';
import { MsgTabList } from './msg-tab-list';

const TIP_CLOSED_KEY = 'msgPushTips';

/** The user's inbox: four kinds of messages, each with the number of its new ones. */
@Component({
  selector: 'page-msg-center',
  imports: [
    EmptyBlock,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    MsgTabList,
    PageBar,
    RefreshListDirective,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './msg-center-page.html',
  styleUrl: './msg-center-page.css',
})
export class MsgCenterPage {
  readonly #alert = inject(AlertService);
  readonly #messages = inject(MsgService);
  readonly #push = inject(XgPushService);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);

  protected readonly tabs: { kind: number; name: string; icon: IconName }[] = [
    { kind: MsgKind.expertReply, name: '专家回复', icon: 'chatbubbles-outline' },
    { kind: MsgKind.privateNotice, name: '私推通知', icon: 'send' },
    { kind: MsgKind.coupon, name: '卡券消息', icon: 'ticket-outline' },
    { kind: MsgKind.officialLetter, name: '官方私信', icon: 'notifications-outline' },
  ];
  protected readonly selected = signal<number | undefined>(undefined);
  protected readonly counts = signal<Record<number, number>>({});
  protected readonly readMsgFlag = signal(false);
  protected readonly dealMsgFlag = signal(false);
  /**
   * The stored value is the time in milliseconds until which the tip stays closed. It is compared
   * once, when the page is created, so a tip whose week runs out while the page is open doesn't
   * come back by itself.
   */
  readonly #tipClosed = signal(Date.now() < Number(this.#storage.get(TIP_CLOSED_KEY)));
  protected readonly showPushTip = computed(() => !this.#push.pushOpened && !this.#tipClosed());

  protected readonly shownList = viewChild(MsgTabList);
  /** Pulling down loads the numbers and the list. */
  protected readonly all = {
    // Failed counts are swallowed in #loadCounts, so a rejection here comes from the list. Before
    // a list is on screen only the counts are loaded.
    refresh: () => Promise.all([this.#loadCounts(), this.shownList()?.list.refresh()]).then(() => undefined),
    // Dropping the two flags as well lets the user mark all as read or delete all once more.
    clear: () => {
      this.counts.set({});
      this.readMsgFlag.set(false);
      this.dealMsgFlag.set(false);
      this.shownList()?.list.clear();
    },
  };
  #opened = false;

  constructor() {
    void this.#loadCounts();
    this.#push.checkNotifySetting().catch(() => undefined);
    // The tab on screen is being read: the dots of the other pages leave it out.
    effect(() => {
      // An empty record means that nothing is known yet or that it was just cleared, and the last
      // total then stays. With 2, 5 and 1 new messages and the tab with 5 selected, the total
      // becomes 3. Selecting another tab runs this again.
      const known = Object.entries(this.counts());
      if (known.length)
        this.#root.msgCount = known.reduce((sum, [kind, count]) => (Number(kind) === this.selected() ? sum : sum + count), 0);
    });
  }

  /** Back from a message: it has been read. */
  ionViewWillEnter(): void {
    // Entering for the first time or from elsewhere needs no reload here; the constructor has
    // started the first count.
    if (!this.#opened) return;
    this.#opened = false;
    void this.#recount(this.selected());
    void this.shownList()?.getData();
  }

  protected messageOpened(): void {
    this.#opened = true;
  }

  protected changeCommSubType(kind: number): void {
    const before = this.selected();
    if (kind === before) return;
    this.selected.set(kind);
    // The tab being left is counted again because its list was on screen until now. At the very
    // first choice there is no such tab, and #recount does nothing.
    void this.#recount(before);
  }

  protected readsAllMsg(): void {
    if (this.readMsgFlag()) return;
    this.#messages.readAll();
    this.readMsgFlag.set(true);
    void this.#alert.msg('已全部变为已读');
    void this.#loadCounts();
    void this.shownList()?.getData();
  }

  /**
   * The flag is set only after the deletion went through, so a refused question or a failed
   * request leaves the action open for another try.
   */
  protected readonly deleAllMsg = oneAtATime(async () => {
    if (this.dealMsgFlag()) return;
    if (!(await this.#alert.ask('您确定要清空所有消息？'))) return;
    try {
      await this.#messages.batchDeleteMsg(TAB_KINDS);
    } catch {
      return void this.#alert.msg('清空消息失败!');
    }
    this.dealMsgFlag.set(true);
    void this.#loadCounts();
    void this.shownList()?.getData();
  });

  protected closePushTips(): void {
    this.#storage.set(TIP_CLOSED_KEY, String(Date.now() + WEEK));
    this.#tipClosed.set(true);
  }

  protected gotoPushPage(): void {
    this.#push.toNotificationSetting().catch(() => undefined);
  }

  protected formatMsgCount(count: number | undefined): string {
    // 0 and undefined give no text, 99 stays "99", and 100 becomes "99+".
    return !count ? '' : count > 99 ? '99+' : String(count);
  }

  /**
   * When the query fails the known numbers stay, and a tab is selected all the same: busiest then
   * gets an empty list and returns the first kind. Without that the page would be left with no tab
   * chosen.
   */
  async #loadCounts(): Promise<void> {
    const counts = await this.#messages.queryAllCounts().catch(() => undefined);
    if (counts) this.#keep(counts);
    // Only at first: later the reader has chosen his tab.
    if (this.selected() === undefined) this.selected.set(busiest(counts ?? []));
  }

  /**
   * A failed query turns into an empty list, which leaves the old number in place.
   */
  async #recount(kind: number | undefined): Promise<void> {
    if (kind !== undefined) this.#keep(await this.#messages.queryCountOf(kind).catch(() => []));
  }

  /**
   * Kinds without a tab are dropped, as they would otherwise swell the total with messages that
   * this page can't show. The rest is merged by kind, so an answer about one tab replaces that
   * number alone.
   */
  #keep(list: MsgCount[]): void {
    const counts = list.filter(({ commSubType }) => this.tabs.some(({ kind }) => kind === commSubType));
    this.counts.update(known => ({ ...known, ...Object.fromEntries(counts.map(one => [one.commSubType, one.newMsgCount])) }));
  }
}

/** The tab with the most new messages; the first one when there are none. */
function busiest(counts: MsgCount[]): number {
  const countOf = (kind: number): number => counts.find(({ commSubType }) => commSubType === kind)?.newMsgCount ?? 0;
  // Only a strictly greater count wins, so the earlier kind keeps a tie: counts of 0, 4 and 4
  // choose the second.
  return TAB_KINDS.reduce<number>((best, kind) => (countOf(kind) > countOf(best) ? kind : best), TAB_KINDS[0]);
}
