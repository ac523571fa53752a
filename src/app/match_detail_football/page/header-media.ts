import { computed, DestroyRef, inject, signal } from '@angular/core';

import { BrowserService } from '@app/core/browser/browser-service';
import { Events } from '@app/core/events/events';
import { accepted, sportsData } from '@app/core/http/answers';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { AlertService } from '@app/core/overlays/alert-service';
import { pollWhile } from '@app/core/screens/poll-while';
import { whileShown } from '@app/core/screens/shown-page';
import { untilShown } from '@app/core/screens/until-shown';
import type { Id } from '@app/core/sports/sport';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { animationRoom, chooseRoom, type DetailMatch, isAnimation, type LiveRoom, type MatchMediaInfo } from '@app/live';
import { MatchListUtilsService, MatchScoreService } from '@app/matches';

import type { MatchDetailBase } from './match-detail-base';
import { openRoomList } from './room-list';

/** What the page's header shows: the match, its animation, or the video of a live room. */
export const HeaderType = { match: 1, animation: 4, video: 5 } as const;
export type HeaderType = (typeof HeaderType)[keyof typeof HeaderType];

const MEDIA_START = 1500;
const ROOMS_MS = 10_000;
const ROOM_FIELDS = fieldTypes({ numbers: ['liveStatus', 'online'] });
/** The anchor hasn't begun, or is gone for a moment. */
const WAITING: readonly unknown[] = [0, 2];

/** What can be watched of the page's match, and what the header plays of it. Create it with the page. */
export class HeaderMedia {
  readonly #page: MatchDetailBase<DetailMatch>;
  readonly #matchScore = inject(MatchScoreService);
  readonly #matchList = inject(MatchListUtilsService);
  readonly #alertService = inject(AlertService);
  readonly #browser = inject(BrowserService);
  readonly #start = inject(AppStartConfirm);
  readonly #life = inject(DestroyRef);

  readonly videoAndCartoon = signal<MatchMediaInfo | undefined>(undefined);
  /** The animation's room comes first when there is one. */
  readonly videoRoomList = signal<readonly LiveRoom[]>([]);
  /** Absent until the rooms are known. */
  readonly selectedLive = signal<LiveRoom | undefined>(undefined);
  readonly headerType = signal<HeaderType>(HeaderType.match);
  /** The menu of other matches, which stands beside what plays. */
  readonly showLiveMenu = signal(false);

  #mediaStart?: ReturnType<typeof setTimeout>;
  /** What plays by itself may begin: at once, or when a slow phone has slid the page in, or a late answer tells what there is. */
  readonly #isDue = signal(false);

  constructor(page: MatchDetailBase<DetailMatch>) {
    this.#page = page;
    const events = inject(Events);
    const isWaiting = computed(() => this.headerType() === HeaderType.video && WAITING.includes(this.selectedLive()?.liveStatus));
    pollWhile(
      computed(() => page.shown() && isWaiting()),
      ROOMS_MS,
      () => this.getVideoList(),
    );
    whileShown(page.shown, () => {
      const cancel = events.subscribe('cancel-play', () => this.closeAllMedia());
      return () => {
        cancel.unsubscribe();
        clearTimeout(this.#mediaStart);
        this.closeAllMedia();
      };
    });
    whileShown(
      computed(() => page.shown() && this.#isDue() && !!this.selectedLive()?.roomId),
      () => {
        this.checkAutoStartMedia();
        return () => this.#isDue.set(false);
      },
    );
  }

  async getVideoAndCartoonInfo(): Promise<void> {
    const id = this.#page.matchId();
    if (id === undefined) return;
    clearTimeout(this.#mediaStart);
    this.#mediaStart = undefined;
    let isKnown = false;
    await untilShown(async () => {
      if (this.#life.destroyed) return true;
      try {
        if (!isKnown) this.videoAndCartoon.set(await this.#queryMedia(id));
        isKnown = true;
      } catch (error) {
        // The chat waits for a room: it gets that of the match.
        console.warn('match media', error);
      }
      const isListed = await this.getVideoList();
      this.#mediaStart ??= setTimeout(() => this.#isDue.set(true), MEDIA_START);
      return isKnown && isListed;
    });
  }

  async #queryMedia(id: Id): Promise<MatchMediaInfo | undefined> {
    type Answer = { data?: Record<string, MatchMediaInfo | undefined> };
    return sportsData(await this.#matchList.getVideoAndCartoonInfoWithIds<Answer>([id], this.#page.raceType, true))?.data?.[id];
  }

  /** Also asked for when a stream fails: the anchor may have left. Answers whether the list came. */
  async getVideoList(): Promise<boolean> {
    const id = this.#page.matchId();
    if (id === undefined) return false;
    let isListed = false;
    let rooms = this.videoRoomList().filter(room => !isAnimation(room));
    try {
      const answer = accepted(await this.#matchScore.queryMatchLiveRooms<{ list?: LiveRoom[] }>(id, this.#page.raceType));
      rooms = withTypes(answer.list ?? [], ROOM_FIELDS);
      isListed = true;
    } catch (error) {
      console.warn('live rooms', error);
    }
    if (this.videoAndCartoon()?.is_cartoon) {
      rooms = [this.videoRoomList().find(isAnimation) ?? animationRoom(), ...rooms];
      void this.getCartoonLiveCount(id);
    }
    this.videoRoomList.set(rooms);
    this.selectedLive.update(chosen => chooseRoom(rooms, chosen, this.#page.anchorId()));
    return isListed;
  }

  async getCartoonLiveCount(id: Id): Promise<void> {
    try {
      const answer = sportsData(await this.#matchScore.getChatroomOnlineCountApi(id, this.#page.raceType));
      if (answer) this.videoRoomList.update(rooms => rooms.map(room => (isAnimation(room) ? animationRoom(answer.online) : room)));
    } catch (error) {
      console.warn('people in the chat', error);
    }
  }

  checkAutoStartMedia(): void {
    if (!this.#page.isPlaying() && !this.#page.anchorId()) return;
    const media = this.videoAndCartoon();
    const room = this.selectedLive();
    // The animation's room has no stream to play.
    if (media?.is_video && !media.is_external && room?.roomId && !isAnimation(room)) this.startVideo();
    else if (room?.roomId) this.startLive();
  }

  startLive(): void {
    // Whoever chose by himself is not asked again.
    clearTimeout(this.#mediaStart);
    this.#isDue.set(false);
    if (!this.selectedLive()?.roomId) this.selectedLive.set(chooseRoom(this.videoRoomList(), undefined, this.#page.anchorId()));
    if (isAnimation(this.selectedLive())) this.changeHeaderType(HeaderType.animation);
    else this.startVideo();
  }

  startVideo(): void {
    const media = this.videoAndCartoon();
    if (media?.is_external) this.#browser.openUrlWithSystem(media.webUrl ?? '');
    else this.changeHeaderType(HeaderType.video);
  }

  closeAllMedia(): void {
    this.changeHeaderType(HeaderType.match);
    this.showLiveMenu.set(false);
  }

  changeHeaderType(type: HeaderType): void {
    this.#page.unfoldHeader();
    this.headerType.set(type);
    this.#start.mediadPlaying = type !== HeaderType.match;
  }

  async showRoomList(): Promise<void> {
    const room = await openRoomList(this.#alertService, this.videoRoomList(), this.selectedLive());
    if (room) this.choseLive(room);
  }

  /** From the list of rooms, or from the chat. A room that plays goes on. */
  choseLive(room: LiveRoom): void {
    const isOther = String(room.roomId) !== String(this.selectedLive()?.roomId);
    if (isOther) this.selectedLive.set(room);
    if (isOther || this.headerType() === HeaderType.match) this.startLive();
  }

  showMenu(): void {
    this.showLiveMenu.set(true);
  }
  closeLiveMenu(): void {
    this.showLiveMenu.set(false);
  }
}
