import { computed, Directive, input, linkedSignal, output, type Signal, viewChild } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import type { DetailMatch, LiveRoom } from '@app/live';
import type { Tab } from '@app/ui/strips/tabs';

import { ChatTab } from './chat-tab';
import type { DetailTab } from './detail-tab';

/** What a match page asks of the chat in its tab. */
export interface RoomsStrip {
  readonly showRoomsTab: Signal<boolean>;
  /** Folds or unfolds the strip of live rooms, and answers whether it is shown now. */
  toShowRoomsTab(): boolean;
}

/**
 * The content under the tab bar. Each part loads when it is first opened, starts anew at every visit, and scrolls inside an
 * `ion-content` of its own; the page's header follows those drags by itself.
 */
@Directive({ host: { class: 'k-frame' } })
export abstract class DetailTabHost<M extends DetailMatch> {
  readonly tab = input<DetailTab | -1>();
  /** The part that the first tab opens on. */
  readonly child = input(0, { transform: (child: unknown) => Number(child) || 0 });
  readonly matchId = input<Id>();
  readonly match = input<M>();
  readonly videoRoomList = input<readonly LiveRoom[]>([]);
  readonly selectedLive = input<LiveRoom>();
  /** The page is on screen: what a tab does by itself hangs on it. */
  readonly shown = input(false);
  readonly choseLive = output<LiveRoom>();

  /** All other tabs open on their first part. */
  readonly childTab = linkedSignal<DetailTab | -1 | undefined, number>({
    source: this.tab,
    computation: (_, before) => (before ? 0 : this.child()),
  });
  /** The parts of the current tab, if it has several. */
  protected abstract readonly parts: Signal<readonly Tab[]>;
  /** What is shown: the name of a part, or the tab. */
  protected readonly body = computed(() => this.parts()[this.childTab()]?.label ?? this.tab());

  private readonly chatTab = viewChild(ChatTab);
  /** The chat while its tab is shown. */
  readonly chatPage = computed(() => this.chatTab()?.room());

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
