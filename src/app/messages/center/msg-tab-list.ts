/*
 * Shows the messages of the kind its parent passes in, split into unread and read, and opens the
 * one that is tapped. Rows and loading come from MsgListBase, which this class tells its kind
 * through commSubType. The first load waits for ngOnInit, because a required input can't be read
 * in the constructor.
 */
import { Component, computed, inject, input, type OnInit, output } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';

import { NavService } from '@app/core/navigation/nav-service';
import { RootService } from '@app/core/root/root-service';
import { ArticleText } from '@app/ui/article/article-text';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';

import { MessageFoot } from '../message-foot';
import { MsgListBase } from '../msg-list-base';
import type { MsgRow } from '../msg-types';
import { tabCard } from './tab-card';

/** Levels of those who sell tips and interpretations themselves. */
const SELLERS = [3, 4];

/** The messages of one tab of the message center, the unread ones first. */
@Component({
  selector: 'msg-tab-list',
  imports: [ArticleText, Icon, IonItem, IonItemOption, IonItemOptions, IonItemSliding, ListEnd, ListState, MessageFoot],
  templateUrl: './msg-tab-list.html',
  styleUrl: './msg-tab-list.css',
})
export class MsgTabList extends MsgListBase implements OnInit {
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly kind = input.required<number>();
  /** A message is about to be opened. */
  readonly opened = output();

  /**
   * A getter, since a field initialiser would read the required input before it is set, and
   * Angular throws then.
   */
  protected get commSubType(): number {
    return this.kind();
  }

  /**
   * Gives two groups even when one is empty, each in the order of the rows. Without a user record
   * the level counts as 0, which is no seller.
   */
  protected readonly parts = computed(() => {
    const isSeller = SELLERS.includes(this.#root.userInfo?.userLevel ?? 0);
    const cards = this.rows().map(row => ({ row, card: tabCard(this.kind(), row, isSeller) }));
    return [cards.filter(({ row }) => row.unread), cards.filter(({ row }) => !row.unread)];
  });

  ngOnInit(): void {
    void this.getData();
  }

  /**
   * Emits before navigating, so the parent has noted the opening by the time its page is entered
   * again. A missing or zero id falls back to the message's own target.
   */
  protected open(row: MsgRow, interpretationId?: number): void {
    this.opened.emit();
    if (interpretationId) void this.#nav.push('JieduDetailPage', { id: interpretationId });
    else this.service.redirectMsg(row);
  }
}
