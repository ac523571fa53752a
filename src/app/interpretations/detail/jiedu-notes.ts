/*
 * Lists the readers' notes on an article page by page and leads to the form for a new one. Each
 * record that arrives through the input starts the list again at its first page, and the template
 * draws the rows, the empty state and the end marker from that one list. Writing a note asks for a
 * login first and for the right to comment second.
 */
import { Component, effect, inject, input, untracked } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { PagedList } from '@app/core/lists/paged-list';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { ArticleText } from '@app/ui/article/article-text';
import { ReaderNote } from '@app/ui/experts/reader-note';
import { ListEnd } from '@app/ui/lists/list-end';

import type { InterNoteItem, JieduInfo } from '../jiedu-info';
import { TjInterpretationService } from '../tj-interpretation-service';

/** What readers tell the expert, as far as he lets others see it. */
@Component({
  selector: 'jiedu-notes',
  imports: [ArticleText, DateFormatPipe, ListEnd, ReaderNote],
  template: `
    <h2 class="k-sec">用户留言<button class="k-text-btn" (click)="write()">写留言</button></h2>
    @for (note of list.rows(); track $index) {
      <reader-note [note]="note">
        <span class="time">{{ note.createTime | dateFormat: 'MM-dd HH:mm' }}留言</span>
        <article-text class="is-note" [html]="note.content" />
        @if ((note.reply ?? 0) > 0) {
          <div class="reply">
            专家回复：<span class="time">{{ note.replyTime | dateFormat: 'MM-dd HH:mm' }}</span>
            <article-text class="is-note" [html]="note.replyMessage" />
          </div>
        }
      </reader-note>
    }
    @if (list.state() === 'empty') {
      <p class="none">暂无留言</p>
    }
    <k-list-end [list]="list">没有更多留言了</k-list-end>
  `,
  styles: `
    :host {
      display: block;
    }
    .time {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .reply {
      padding: var(--k-2) var(--k-3);
      border-radius: var(--k-r-m);
      background: var(--k-well);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .none {
      padding: var(--k-4) 0;
      text-align: center;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
  `,
})
export class JieduNotes {
  readonly #interpretations = inject(TjInterpretationService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);
  readonly #alert = inject(AlertService);

  /** Another record, even of the same article, loads the notes anew. */
  readonly jiedu = input.required<JieduInfo>();

  /**
   * The article's id is read when a page is asked for, not when the list is built, because a
   * required input has no value yet while the fields are initialised. An answer without a note
   * list counts as a page of no rows, so the list still gets an array.
   */
  protected readonly list = new PagedList<InterNoteItem>(async page => {
    const answer = await this.#interpretations.queryExpertInterNote(this.jiedu().id, page);
    return { rows: answer.noteList ?? [], hasNext: answer.page?.hasNext };
  });

  constructor() {
    effect(() => {
      // Read for tracking alone: this call ties the effect to the input, while the loading below
      // runs untracked, so that signals read on the way can't start it again.
      this.jiedu();
      // Without notes the article is still worth reading.
      untracked(() => this.list.first()).catch((error: unknown) => console.error('notes', error));
    });
  }

  protected write(): void {
    const { id, vmoxMemberId, canComment } = this.jiedu();
    // A truthy answer ends the call, so both the form and the hint about buying are reached only
    // past the login check.
    if (this.#login.checkAndToLogin()) return;
    if (canComment) void this.#nav.push('JieduDetailFeedbackPage', { id, vmoxMemberId });
    else void this.#alert.msg('抱歉，购买解读才能给专家留言哦', 'short');
  }
}
