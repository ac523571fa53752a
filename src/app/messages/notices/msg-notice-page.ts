/*
 * Lists the messages of kind 6 as a DatedMessages page; everything but the kind and the two texts
 * is inherited, the day on the card included.
 */
import { Component } from '@angular/core';

import { MsgKind } from '../msg-types';
import { DATED_IMPORTS, DatedMessages } from './dated-messages';

@Component({
  selector: 'page-msg-notice',
  imports: DATED_IMPORTS,
  templateUrl: './dated-messages.html',
  styleUrl: './dated-messages.css',
})
export class MsgNoticePage extends DatedMessages {
  protected readonly commSubType = MsgKind.notice;
  protected readonly heading = '系统公告';
  protected readonly empty = '还没有公告哦';
}
