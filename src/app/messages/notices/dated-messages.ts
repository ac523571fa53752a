/*
 * Shared base for pages that show one kind of message as dated cards. Loading, selection and
 * deletion come from MsgListBase; this class starts the loading, sends taps on to the message
 * service and leaves hooks for pages whose cards differ. A subclass supplies the kind, the heading
 * and the empty text.
 */
import { Directive, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { MessageFoot } from '../message-foot';
import { MessageTime } from '../message-time';
import { MsgListBase } from '../msg-list-base';
import type { MsgRow } from '../msg-types';

/**
 * Angular doesn't inherit a component's imports, so each page that uses the shared template has to
 * list these itself.
 */
export const DATED_IMPORTS = [
  DateFormatPipe,
  Icon,
  IonContent,
  IonHeader,
  IonItem,
  IonItemOption,
  IonItemOptions,
  IonItemSliding,
  IonRefresher,
  ListEnd,
  ListState,
  MessageFoot,
  MessageTime,
  PageBar,
  RefreshListDirective,
  VmoxRefresherContentComponent,
];

/** Messages as cards under their dates; several can be deleted at once. */
@Directive()
export abstract class DatedMessages extends MsgListBase implements OnInit {
  protected abstract readonly heading: string;
  protected abstract readonly empty: string;
  /** The card repeats the day under its title. */
  protected readonly hasDay: boolean = true;

  ngOnInit(): void {
    // Not in the constructor: the subclass sets commSubType only after the base constructor has
    // run, and the request needs it. Failures are told inside getData().
    void this.getData();
  }

  protected methodUrl(row: MsgRow): void | Promise<void> {
    // Does nothing for a message without a redirectValue.
    this.service.redirectMsg(row);
  }

  /** The card has an expert behind it whom the user may stop following. */
  protected canUnfollow(_row: MsgRow): boolean {
    // A subclass that returns true for some rows should override unfollow() as well, which does
    // nothing here.
    return false;
  }

  protected unfollow(_row: MsgRow): void | Promise<void> {
    return;
  }
}
