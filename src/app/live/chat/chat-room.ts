import { Component, input, output, signal } from '@angular/core';

import type { Id, RaceType } from '@app/matches';

import type { RoomsStrip } from '../match-page/detail-tab-host';
import type { DetailMatch } from '../match-page/match-detail-base';
import type { LiveRoom } from '../match-page/match-media';

/** The chat of a match, or of the live room chosen on its page. */
@Component({
  selector: 'chat',
  template: `<p class="k-empty">敬请期待</p>`,
})
export class ChatRoomComponent implements RoomsStrip {
  readonly matchId = input.required<Id>();
  readonly matchType = input.required<RaceType>();
  readonly match = input.required<DetailMatch>();
  readonly videoRoomList = input<readonly LiveRoom[]>([]);
  readonly selectedLive = input.required<LiveRoom>();
  readonly shown = input(false);
  readonly choseLive = output<LiveRoom>();

  readonly showRoomsTab = signal(true);

  toShowRoomsTab(): boolean {
    this.showRoomsTab.update(shown => !shown);
    return this.showRoomsTab();
  }
}
