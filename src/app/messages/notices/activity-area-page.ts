/*
 * Lists the messages of kind 3 with the shared template and behaviour of DatedMessages, adding
 * only its heading and the text for an empty list.
 */
import { Component } from '@angular/core';

import { MsgKind } from '../msg-types';
import { DATED_IMPORTS, DatedMessages } from './dated-messages';

@Component({
  selector: 'page-activity-area',
  imports: DATED_IMPORTS,
  templateUrl: './dated-messages.html',
  styleUrl: './dated-messages.css',
})
export class ActivityAreaPage extends DatedMessages {
  protected readonly commSubType = MsgKind.activity;
  protected readonly heading = '活动专区';
  protected readonly empty = '还没有活动哦\n更多优惠活动正在紧急筹划中，敬请期待';
}
