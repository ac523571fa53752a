/*
 * Puts the chat into a match page's tab, taking the rooms and the chosen one from the host and
 * sending a newly chosen room back to it. The chat is deferred until the host has a selectedLive;
 * until then a loading block stands in its place.
 */
import { Component, input, viewChild } from '@angular/core';

import { ChatRoomComponent, type DetailMatch } from '@app/live';
import type { Id, RaceType } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { DetailTabHost, RoomsStrip } from './detail-tab-host';

/** 聊球: the chat, once it is clear which of its rooms to enter. */
@Component({
  selector: 'chat-tab',
  imports: [ChatRoomComponent, EmptyBlock],
  template: `
    @let now = host();
    @defer (when now.selectedLive()) {
      <chat
        #room
        [matchId]="matchId()"
        [matchType]="raceType()"
        [match]="match()"
        [videoRoomList]="now.videoRoomList()"
        [selectedLive]="now.selectedLive()!"
        [shown]="now.shown()"
        (choseLive)="now.toChoseLive($event)"
      />
    } @placeholder {
      <k-empty-block waiting="进入中..." [loading]="true" />
    }
  `,
})
export class ChatTab {
  /**
   * Limited to the four members the template uses. The host's file imports this class, so its own
   * types are imported as types only, which avoids a circular import at run time.
   */
  readonly host = input.required<Pick<DetailTabHost<DetailMatch>, 'videoRoomList' | 'selectedLive' | 'shown' | 'toChoseLive'>>();
  readonly match = input.required<DetailMatch>();
  readonly matchId = input.required<Id>();
  readonly raceType = input.required<RaceType>();
  /**
   * Undefined until the deferred chat is rendered; the host's chatPage passes it on.
   */
  readonly room = viewChild<RoomsStrip>('room');
}
