/*
 * Passes the note form a sending function that hands the typed text to the user center, together
 * with the interpretation's id and the expert's member id.
 */
import { Component, inject, input } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { NoteForm } from '@app/ui/note-form/note-form';

/** Writes a note to the expert, who chooses what others see. */
@Component({
  selector: 'page-jiedu-detail-feedback',
  imports: [NoteForm],
  template: `<note-form heading="留言" placeholder="留言由专家筛选后显示，还有机会得到专家回复哦!" [most]="500" [send]="send" />`,
})
export class JieduDetailFeedbackPage {
  readonly #users = inject(UserCenterService);

  readonly id = input('');
  /** The expert's. */
  readonly vmoxMemberId = input('');

  /**
   * An arrow function in a field keeps `this` when the form calls it. Both ids are read at sending
   * time, not when the page is built.
   */
  protected readonly send = (text: string): Promise<ApiAnswer> => this.#users.createInterNote(this.id(), text, this.vmoxMemberId());
}
