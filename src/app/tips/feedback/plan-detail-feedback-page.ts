import { Component, computed, inject, input } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { NoteForm } from '@app/ui/note-form/note-form';

import { PlanService } from '../data/plan-service';

/** Writes a note on a tip or, as its expert, answers one. */
@Component({
  selector: 'page-plan-detail-feedback',
  imports: [NoteForm],
  template: `<note-form [heading]="isReply() ? '回复' : '评论'" placeholder="说说你想说的..." [most]="200" [send]="send" />`,
})
export class PlanDetailFeedbackPage {
  readonly #plans = inject(PlanService);

  /** The tip's number, or the id of the note to answer. */
  readonly id = input('');
  /** The expert's member id, or "reply". */
  readonly type = input('');

  protected readonly isReply = computed(() => (this.type() ?? '').includes('reply'));
  protected readonly send = (text: string): Promise<ApiAnswer> =>
    this.isReply() ? this.#plans.replyPlanNote(this.id(), text) : this.#plans.createPlanNote(this.id(), text, this.type());
}
