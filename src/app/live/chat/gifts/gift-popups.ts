/*
 * Queues the gifts that arrive over the room connection and shows them one at a time in two lanes.
 * A timer that runs only while the page is shown moves the oldest waiting gift into a lane, and a
 * second timer empties that lane again. Gifts arriving while the page is hidden are not queued.
 */
import { Component, DestroyRef, inject, input, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { whileShown } from '@app/core/screens/shown-page';

import { ChatKind, type ChatMessage } from '../room/chat-message';
import { RoomConnection } from '../room/room-connection';
import type { GiftTable } from './gift-tables';

/**
 * A gift stays longer than one tick, so two can be on screen together: one set at 3 s leaves at
 * 7.5 s, before the tick at 9 s needs its lane again.
 */
const TICK = 3000;
const STAY = 4500;

/** The gifts of the room sliding in one after the other, in two lanes. */
@Component({
  selector: 'gift-popups',
  template: `
    @if (visible()) {
      @for (message of [popUpGift(), popUpGift2()]; track $index) {
        @if (message && gifts()[message.ct]; as gift) {
          <div class="gift" [class.is-second]="$index === 1" [class.is-vip]="isVip(message)">
            <p>
              <b class="k-cut">{{ message?.nickName }}</b>送出{{ gift.name }}
            </p>
            <i [style.background-image]="'url(' + gift.sprite + ')'"></i>
            @if (isVip(message)) {
              <img class="mark" src="assets/img/chatRoomGift/vipTip.png" width="28" height="14" alt="VIP" />
            }
          </div>
        }
      }
    }
  `,
  styleUrl: './gift-popups.css',
})
export class GiftPopups {
  readonly #config = inject(AppConfig);
  readonly gifts = input.required<GiftTable>();
  readonly visible = input(true);
  readonly shown = input(false);

  protected readonly popUpGift = signal<ChatMessage | undefined>(undefined);
  protected readonly popUpGift2 = signal<ChatMessage | undefined>(undefined);
  #giftList: ChatMessage[] = [];
  readonly #leaving = new Set<ReturnType<typeof setTimeout>>();

  constructor() {
    const frames = inject(RoomConnection).frames.subscribe(({ frame }) => {
      if (frame.ctType === ChatKind.gift && this.shown()) this.#giftList.push(frame);
    });
    whileShown(this.shown, () => {
      const tick = setInterval(() => this.#next(), TICK);
      return () => clearInterval(tick);
    });
    inject(DestroyRef).onDestroy(() => {
      frames.unsubscribe();
      // These timers are not tied to the page being shown, so they have to be stopped here.
      this.#leaving.forEach(clearTimeout);
    });
  }

  /** Another room, other gifts. */
  clear(): void {
    this.#giftList = [];
    this.popUpGift.set(undefined);
    this.popUpGift2.set(undefined);
  }

  protected isVip(message: ChatMessage | undefined): boolean {
    return this.#config.showVip && (message?.vipLevel ?? 0) > 1;
  }

  #next(): void {
    // The length before the shift picks the lane: with three waiting, the first goes to popUpGift,
    // the next to popUpGift2, the third to popUpGift. If that lane is still taken, the gift keeps
    // its place in the queue.
    const lane = this.#giftList.length % 2 ? this.popUpGift : this.popUpGift2;
    if (!this.#giftList.length || lane()) return;
    const gift = this.#giftList.shift();
    lane.set(gift);
    const leave = setTimeout(() => {
      this.#leaving.delete(leave);
      // After clear() the lane may already hold a newer gift, which this old timer must not
      // remove.
      if (lane() === gift) lane.set(undefined);
    }, STAY);
    this.#leaving.add(leave);
  }
}
