/*
 * Lists the messages of kind 8 as a DatedMessages page, supplying its own texts.
 */
import { Component } from '@angular/core';

import { MsgKind } from '../msg-types';
import { DATED_IMPORTS, DatedMessages } from './dated-messages';

@Component({
  selector: 'page-msg-letter',
  imports: DATED_IMPORTS,
  templateUrl: './dated-messages.html',
  styleUrl: './dated-messages.css',
})
export class MsgLetterPage extends DatedMessages {
  protected readonly commSubType = MsgKind.letter;
  protected readonly heading = '官方私信';
  protected readonly empty = '还没有私信哦';
  /**
   * The shared template is told to leave out the day that other cards repeat under their title.
   */
  protected override readonly hasDay = false;
}
