/*
 * Runs the chat on a match page: it works out which room is wanted, enters it, keeps the lines in
 * place and sends texts and gifts. A change of the wanted room clears what belonged to the old one
 * and enters the new one through `RoomConnection`, whose signals the template reads. Its frames
 * move the scroll position and start the like animation. Sending goes through `ChatSending`, which
 * calls back at each stage. The connection, the sending and the configuration are provided here,
 * so they live and end with this chat.
 */
import {
  afterNextRender,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { AppConfig } from '@app/core/config/app-config';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { WEEK } from '@app/core/dates/spans';
import { AlertService } from '@app/core/overlays/alert-service';
import { pollWhile } from '@app/core/screens/poll-while';
import { whileShown } from '@app/core/screens/shown-page';
import type { Id, RaceType } from '@app/core/sports/sport';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { StorageService } from '@app/core/storage/storage-service';
import type { EventGif } from '@app/ui/match/event-gif-viewer/event-gif';
import { openEventGifs } from '@app/ui/match/event-gif-viewer/event-gif-viewer';
import { FloatAdIconComponent } from '@app/ui/float-ad/float-ad-icon';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { TouchMoveDirective } from '@app/ui/gestures/touch-move';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import type { DetailMatch } from '../detail-match';
import { isAnimation, type LiveRoom } from '../match-media';
import { TimelyScoreDataComponent } from './data-box/timely-score-data';
import { GiftPopups } from './gifts/gift-popups';
import { InputBar } from './input/input-bar';
import { ChatCanvasComponent } from './likes/chat-canvas';
import { ChatLine } from './lines/chat-line';
import { MessageScroll } from './lines/message-scroll';
import { ForbiddenWords, nobody } from './moderation/forbidden-words';
import { GiftPanel } from './panels/gift-panel';
import { QuickReplies } from './panels/quick-replies';
import { RecoCard } from './reco/reco-card';
import { ChatKind, type ChatMessage, sameId } from './room/chat-message';
import { RoomConnection, RoomStatus } from './room/room-connection';
import { ChatSending } from './room/chat-sending';
import { ChatConfigService } from './settings/chat-config-service';
import { ChatSettingComponent } from './settings/chat-setting';
import { ChatSettingService } from './settings/chat-setting-service';
import { SupportBar } from './support/support-bar';

/**
 * Stands in the room type's place for a live room; the room of a match has the match type there.
 */
const ANCHOR_ROOM = 3;
/**
 * The pace of the tries while an unopened room is awaited.
 */
const OPENS_MS = 30_000;
/**
 * Holds the time of closing in milliseconds.
 */
const TIP_CLOSED = 'chatroom_tip_close_time';
/** What taps are reported as. */
const CLICKS = {
  1: { emoji: 'zqbs-zhibo-bq', gift: 'zqbs-zhibo-lw', send: 'zqbs-zhibo-fsan' },
  2: { emoji: 'lqbs-zhibo-bq', gift: 'lqbs-zhibo-lw', send: 'lqbs-zhibo-fsan' },
};

/** The chat of a match, or of the live room chosen on its page. */
@Component({
  selector: 'chat',
  imports: [
    IonContent,
    AutoScrollDirective,
    ChatCanvasComponent,
    ChatLine,
    DateFormatPipe,
    FloatAdIconComponent,
    GiftPanel,
    GiftPopups,
    Icon,
    InputBar,
    RecoCard,
    SupportBar,
    TimelyScoreDataComponent,
    TouchMoveDirective,
    UserIconComponent,
  ],
  providers: [RoomConnection, ChatSending, ChatConfigService],
  templateUrl: './chat-room.html',
  styleUrl: './chat-room.css',
})
export class ChatRoomComponent {
  protected readonly room = inject(RoomConnection);
  protected readonly config = inject(ChatConfigService);
  protected readonly appConfig = inject(AppConfig);
  readonly #sending = inject(ChatSending);
  readonly #settings = inject(ChatSettingService);
  readonly #alertService = inject(AlertService);
  readonly #statistics = inject(StatisticsService);
  readonly #storage = inject(StorageService);

  readonly matchId = input.required<Id>();
  readonly matchType = input.required<RaceType>();
  readonly match = input.required<DetailMatch>();
  readonly videoRoomList = input<readonly LiveRoom[]>([]);
  readonly selectedLive = input.required<LiveRoom>();
  /**
   * Tells whether the chat is in view. While it is not, the wait for an unopened room pauses.
   */
  readonly shown = input(false);
  readonly choseLive = output<LiveRoom>();

  /**
   * Public because the page folds and unfolds the strip of rooms through `toShowRoomsTab`.
   */
  readonly showRoomsTab = signal(true);

  /**
   * A template sees members of its class only, so the enum is repeated here.
   */
  protected readonly RoomStatus = RoomStatus;
  protected readonly content = viewChild.required(IonContent);
  protected readonly talk = viewChild.required<ElementRef<HTMLElement>>('talk');
  /**
   * This and the queries below give undefined while their part is not drawn, hence the `?.`
   * wherever they are used.
   */
  protected readonly inputBar = viewChild(InputBar);
  protected readonly chatCanvas = viewChild(ChatCanvasComponent);
  protected readonly giftPopups = viewChild(GiftPopups);
  protected readonly timelyScoreData = viewChild(TimelyScoreDataComponent);
  protected readonly scrollTab = viewChild(AutoScrollDirective);

  protected readonly scroll = new MessageScroll();
  protected readonly noScoreData = signal(false);
  protected readonly showGift = signal(false);
  protected readonly choosedGift = signal<string | undefined>(undefined);
  /**
   * Worked out once, when the chat is made. Without a stored time the difference is counted from 0
   * and the tip shows; closed three days ago it stays away, closed eight days ago it is back.
   */
  protected readonly chatTip = signal(Date.now() - (Number(this.#storage.get(TIP_CLOSED)) || 0) > WEEK);
  /** The line with a bubble above it. */
  protected readonly bubble = signal<{ message: ChatMessage; offer: 'report' | 'withdraw' } | undefined>(undefined);

  protected readonly gifts = computed(() => this.config.giftMap(this.matchType()));
  protected readonly setting = computed(() => this.#settings.setting);
  protected readonly showsOdds = computed(() => this.setting().showData && this.appConfig.showWaiwei);
  /**
   * The users stand in for the odds: they show when odds are switched off or have no data.
   */
  protected readonly showsUsers = computed(() => this.room.userInfoList().length > 0 && (this.noScoreData() || !this.showsOdds()));
  /**
   * The bar is there for either content. With odds and users both present it is drawn, and
   * `showsUsers` leaves the place to the odds.
   */
  protected readonly hasDataBar = computed(() => (this.showsOdds() && !this.noScoreData()) || this.room.userInfoList().length > 0);
  /** They would cover the kinds of odds that one can choose from. */
  protected readonly showsGifts = computed(
    () => this.room.status() === RoomStatus.open && this.setting().showGiftTip && !this.timelyScoreData()?.showChoseOddsType(),
  );
  /**
   * A busy input bar or the gift panel counts as a cover only in an open room.
   */
  protected readonly isCovered = computed(() => this.room.status() === RoomStatus.open && (this.showGift() || !!this.inputBar()?.isBusy()));
  /**
   * The watched room shows the connection's current number of users, the others the number that
   * came with the list, and a missing one shows as 0. Names are cut to four characters.
   */
  protected readonly roomCells = computed(() =>
    this.videoRoomList().map(room => {
      const isWatched = sameId(room.roomId, this.selectedLive().roomId);
      return {
        room,
        isWatched,
        name: (room.anchorName ?? '').slice(0, 4),
        online: (isWatched ? this.room.userNumber() : room.online) || 0,
      };
    }),
  );
  /** The animation has no room of its own. */
  readonly #wanted = computed(() => {
    const live = this.selectedLive();
    // Type and id in one string: live room 88 gives '3/88', match 512 of type 1 gives '1/512'.
    // Equal strings count as no change, so a fresh record of the same room does not connect again.
    return live.roomId && !isAnimation(live) ? `${ANCHOR_ROOM}/${live.roomId}` : `${this.matchType()}/${this.matchId()}`;
  });
  /** The dialog remembers its last choice. */
  readonly #forbidden = nobody();

  constructor() {
    // These three loads run side by side, and the chat does not wait for them.
    void this.config.load();
    void this.room.queryMemberLevel();
    void this.room.queryUserStatus();
    effect(() => {
      // Read just to make the effect run when the wanted room changes.
      this.#wanted();
      // Entering also reads the match. Tracked, each new match record would enter the same room
      // again.
      untracked(() => void this.getRoomInfoAndConnect());
    });
    effect(() => {
      // With one room or none there is nothing to choose. This only folds the strip; a second room
      // that comes later does not unfold it.
      if (this.videoRoomList().length <= 1) this.showRoomsTab.set(false);
    });
    // Runs before the lines are drawn.
    effect(() => {
      this.room.messages();
      // Untracked, so that new messages alone cause it and not what `keepPlace` may read.
      untracked(() => this.scroll.keepPlace());
    });
    whileShown(this.shown, () => {
      this.scroll.follow();
      // Coming back to the chat is the moment to restore a connection that was cut off.
      if (this.room.isCutOff) void this.getRoomInfoAndConnect();
      // The returned function is the clean-up for when the chat goes out of view.
      return () => this.#closePanels();
    });
    // People wait here for the room to open.
    pollWhile(
      computed(() => this.shown() && this.room.isAwaited()),
      OPENS_MS,
      async () => {
        // Tries unless the opening time lies ahead. Written as a negation because a missing time
        // becomes NaN, which compares false both ways: so the room is tried, while `<=` would
        // never try it.
        if (!(Number(this.room.openTime()) > Date.now())) await this.getRoomInfoAndConnect();
      },
    );
    this.room.frames.pipe(takeUntilDestroyed()).subscribe(({ frame, added }) => {
      if (added) this.#newLine();
      // Likes of one's own are left out, so this starts the animation for other people's alone.
      if (frame.ctType === ChatKind.like && !sameId(frame.from, this.room.userId())) this.chatCanvas()?.likeButtonClick();
    });
    // The scroller and the lines exist only after the first drawing; the required queries would
    // throw before it.
    afterNextRender(() => {
      void this.content()
        .getScrollElement()
        .then(scroller => this.scroll.attach(scroller, this.talk().nativeElement));
    });
  }

  // The room

  protected async getRoomInfoAndConnect(): Promise<void> {
    // Takes the key apart again: '3/88' gives type 3 and id '88'.
    const [roomType, roomTypeId] = this.#wanted().split('/');
    // Everything tied to the old room goes before the wait below, so no bubble or chosen gift can
    // be used in the new one.
    this.#closePanels();
    this.bubble.set(undefined);
    this.choosedGift.set(undefined);
    this.giftPopups()?.clear();
    const isWanted = await this.room.enter(Number(roomType), roomTypeId ?? '', this.match().leagueMatchId);
    // The steps below belong to the room just entered, so a false answer leaves the scroll
    // position alone.
    if (!isWanted) return;
    // Goes to the newest line but leaves the strip unfolded, where the room may just have been
    // chosen.
    this.seeNewMessage(false);
    this.scrollTab()?.autoScroll();
  }

  toShowRoomsTab(): boolean {
    this.showRoomsTab.update(shown => !shown);
    // The state after the change, for the caller.
    return this.showRoomsTab();
  }

  protected toChoseLive(room: LiveRoom): void {
    // Nothing is entered here. That happens when the owner hands the choice back through
    // `selectedLive`.
    this.choseLive.emit(room);
  }

  protected seeNewMessage(fold = true): void {
    this.scroll.toEnd();
    if (fold) this.showRoomsTab.set(false);
  }

  #newLine(): void {
    this.scroll.added();
    // The strip makes room when the chat follows its end. Someone who has scrolled up to read
    // keeps it.
    if (this.scroll.shouldAutoScroll) this.showRoomsTab.set(false);
  }

  protected closeTip(): void {
    this.chatTip.set(false);
    // The next chat that is made compares this time with a week.
    this.#storage.set(TIP_CLOSED, Date.now());
  }

  protected showBigGif(event: EventGif): void {
    const all = this.room.eventGifList();
    // Ids are compared as strings, so 7 and '7' match. If an id occurs twice the last one counts:
    // among 5, 7, 7 the event 7 is at place 2.
    const place = all.map(({ eventId }) => String(eventId)).lastIndexOf(String(event.eventId));
    // The answer with all highlights may have got lost.
    const [list, index] = place < 0 ? [[event], 0] : [all, place];
    openEventGifs(this.#alertService, list, index, this.match()).catch(console.error);
  }

  protected noOpen(): void {
    void this.#alertService.msg('聊天室暂未开启。');
  }

  // Writing

  protected async sendMessage(kind: 1 | 2, text?: string): Promise<void> {
    const bar = this.inputBar();
    // Kind 2 sends the chosen gift, kind 1 a given text or else the words in the bar. The value is
    // kept for the comparison after sending.
    const content = kind === 2 ? this.choosedGift() : (text ?? bar?.content);
    await this.#sending.send(kind === 2 ? ChatKind.gift : ChatKind.text, content, {
      report: params => this.#report('send', params),
      // iPhones put the keyboard away at once, other phones when the message is on its way.
      begin: () => {
        if (this.appConfig.isIOS) this.#fold(kind);
      },
      refused: () => {
        // After a refusal the gift panel stays open; only the text bar is put away.
        if (kind === 1) bar?.fold();
      },
      sent: () => {
        this.seeNewMessage();
        // A quick reply comes with its own text, so a draft in the bar must survive it.
        const isWritten = kind === 1 && text === undefined;
        // On a slow line the next words may stand there already.
        if (isWritten && bar?.content !== content) return;
        if (isWritten) bar?.clear();
        this.#fold(kind);
      },
    });
  }

  #fold(kind: 1 | 2): void {
    if (kind === 1) this.inputBar()?.fold();
    else this.showGift.set(false);
  }

  protected toShowGift(): void {
    this.#report('gift');
    // The bar goes first, so that keyboard and gift panel are not open together.
    this.inputBar()?.fold();
    this.showGift.set(true);
  }

  protected async showQuick(): Promise<void> {
    const text = await this.#alertService.createModal<string>(QuickReplies, { texts: this.config.quickReplyConfig() });
    // A dialog closed without a choice brings no string, and nothing is sent.
    if (typeof text === 'string') await this.sendMessage(1, text);
  }

  protected async showSetting(): Promise<void> {
    const answer = await this.#alertService.createModal<{ change?: boolean }>(ChatSettingComponent, { qiuFlag: this.matchType() });
    // The odds box is told only about a real change; the answer is missing when the dialog was
    // just closed.
    if (answer?.change) this.timelyScoreData()?.changeOddTypeSetting();
  }

  /** A tap beside the panels. */
  protected clickBlank(): void {
    this.#closePanels();
  }

  /**
   * Shared by a tap beside the panels, a change of room and the chat going out of view.
   */
  #closePanels(): void {
    this.showGift.set(false);
    this.inputBar()?.fold();
  }

  protected emojiTap(): void {
    this.#report('emoji');
  }

  #report(click: 'emoji' | 'gift' | 'send', params?: object): void {
    // The match type picks the set of names: 'gift' in a match of type 2 is reported as
    // 'lqbs-zhibo-lw'.
    void this.#statistics.reportStatisticForClick(CLICKS[this.matchType()][click], params);
  }

  // Reporting and withdrawing

  protected bubbleOf(message: ChatMessage): 'report' | 'withdraw' | undefined {
    const bubble = this.bubble();
    // There is one bubble for the whole chat, so all lines but its own get undefined.
    return bubble && isSame(bubble.message, message) ? bubble.offer : undefined;
  }

  protected clickContent(): void {
    this.bubble.set(undefined);
  }

  protected clickUserPhoto(message: ChatMessage): void {
    // Changes the record in place. A new one would lose the other fields, where the dialog keeps
    // its last choice.
    Object.assign(this.#forbidden, {
      forbiddenUserName: message.nickName,
      forbiddenUserId: message.from,
      forbiddenContent: message.ct,
    });
    // Following new lines would carry the tapped one away from under the finger.
    this.scroll.shouldAutoScroll = false;
    this.bubble.set(undefined);
    // Others get a bubble first and reach the dialog by tapping it. A moderator gets the dialog at
    // once, except on his own lines.
    if (!this.room.isModerator()) this.bubble.set({ message, offer: 'report' });
    else if (!sameId(message.from, this.room.userId())) void this.#openForbidden();
  }

  protected showDelete(message: ChatMessage): void {
    // The withdrawal names the message by this id, so a line without one offers nothing.
    if (!message.msgUuid) return;
    // Asked before the bubble is cleared, otherwise the answer would be no each time. A second tap
    // on the same line thus closes the bubble.
    const isOpen = this.bubbleOf(message) === 'withdraw';
    this.bubble.set(undefined);
    if (isOpen) return;
    this.scroll.shouldAutoScroll = false;
    // Looks for the very object in the list of own messages, so other people's lines get no
    // bubble.
    if (this.room.myMsgList.includes(message)) this.bubble.set({ message, offer: 'withdraw' });
  }

  protected async tapBubble(): Promise<void> {
    // Held from here on, so the message in question stays the same even if the bubble changes
    // while the dialog waits.
    const bubble = this.bubble();
    if (bubble?.offer === 'report') {
      this.bubble.set(undefined);
      await this.#openForbidden();
    } else if (bubble) {
      // The bubble stays until the question is answered and goes with either answer. `showDelete`
      // lets no line without an id come this far.
      if (await this.#alertService.ask('是否删除该条消息')) this.room.withdraw(bubble.message.msgUuid ?? '');
      this.bubble.set(undefined);
    }
  }

  #openForbidden(): Promise<unknown> {
    // The role and the user id are read at opening and passed as plain values; the dialog does not
    // follow later changes.
    return this.#alertService.createModal(ForbiddenWords, {
      forbiddenInfo: this.#forbidden,
      isModerator: this.room.isModerator(),
      userId: this.room.userId(),
    });
  }
}

/** An own message is replaced by a new record when its echo arrives. */
const isSame = (one: ChatMessage, other: ChatMessage): boolean => one === other || (!!one.msgUuid && one.msgUuid === other.msgUuid);
