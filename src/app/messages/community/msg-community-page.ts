/*
 * Shows the community messages as one list of cards. MsgListBase supplies the rows and the
 * loading, which ngOnInit starts, and communityCard unpacks the JSON text of each row into what
 * the template draws. A row whose text can't be parsed still yields a plain card, so there are as
 * many cards as rows.
 */
import { Component, computed, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { LevelIcon } from '@app/ui/experts/level-icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { MessageFoot } from '../message-foot';
import { MessageTime } from '../message-time';
import { MsgListBase } from '../msg-list-base';
import { MsgKind } from '../msg-types';
import { communityCard } from './community-card';

/** Likes, rewards and whatever else members of the community caused for the user. */
@Component({
  selector: 'page-msg-community',
  imports: [
    IonContent,
    IonHeader,
    IonRefresher,
    LevelIcon,
    ListEnd,
    ListState,
    MessageFoot,
    MessageTime,
    PageBar,
    RefreshListDirective,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './msg-community-page.html',
  styleUrl: './msg-community-page.css',
})
export class MsgCommunityPage extends MsgListBase implements OnInit {
  protected readonly commSubType = MsgKind.community;
  /**
   * The prefix for the picture paths comes with the list's answer, not with each row. While there
   * is no answer it is empty, and the cards are worked out again once the rows change.
   */
  protected readonly cards = computed(() => this.rows().map(row => communityCard(row, this.list.head()?.resHeader ?? '')));

  ngOnInit(): void {
    void this.getData();
  }
}
