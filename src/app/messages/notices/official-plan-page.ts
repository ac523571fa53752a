/*
 * Fills in the shared dated list for official recommendations with a message kind, a heading and a
 * two-line empty text; its behaviour is inherited.
 */
import { Component } from '@angular/core';

import { MsgKind } from '../msg-types';
import { DATED_IMPORTS, DatedMessages } from './dated-messages';

@Component({
  selector: 'page-official-plan',
  imports: DATED_IMPORTS,
  templateUrl: './dated-messages.html',
  styleUrl: './dated-messages.css',
})
export class OfficialPlanPage extends DatedMessages {
  protected readonly commSubType = MsgKind.officialPlan;
  protected readonly heading = '官方推荐';
  protected readonly empty = '还没有推荐哦\n先去首页看看吧';
}
