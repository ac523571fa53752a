import { Directive, inject, input, linkedSignal, output, type Signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import type { DetailTab } from './detail-tab';
import type { Id } from '@app/core/sports/sport';
import type { LiveRoom } from '@app/live';

/** What a match page asks of the chat in its tab. */
export interface RoomsStrip {
  readonly showRoomsTab: Signal<boolean>;
  /** Folds or unfolds the strip of live rooms, and answers whether it is shown now. */
  toShowRoomsTab(): boolean;
}

/** Holds the content of the current tab of a match page, and which of its parts is shown. */
@Directive()
export abstract class DetailTabHost<M> {
  readonly #child = Number(inject(ActivatedRoute).snapshot.paramMap.get('child')) || 0;

  readonly tab = input<DetailTab | -1>();
  readonly matchId = input<Id>();
  readonly match = input<M>();
  readonly videoRoomList = input<readonly LiveRoom[]>([]);
  readonly selectedLive = input<LiveRoom>();
  /** The page is on screen: what a tab does by itself hangs on it. */
  readonly shown = input(false);
  readonly choseLive = output<LiveRoom>();

  /** Every tab opens on its first part, but the page may be opened on another one. */
  readonly childTab = linkedSignal<DetailTab | -1 | undefined, number>({
    source: this.tab,
    computation: (_, before) => (before ? 0 : this.#child),
  });

  /** The chat while its tab is shown. */
  abstract readonly chatPage: Signal<RoomsStrip | undefined>;

  changeChild(index: number): void {
    this.childTab.set(index);
  }

  toChoseLive(room: LiveRoom): void {
    this.choseLive.emit(room);
  }

  toShowRoomsTab(): boolean | undefined {
    return this.chatPage()?.toShowRoomsTab();
  }
}
