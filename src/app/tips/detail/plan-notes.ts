/*
 * Lists the notes on a tip page by page and leads readers and the expert to the page where they
 * write. A new `version` starts the list again from its first page. Answers that the expert has
 * sent in this session are merged into the rows from `PlanService`, so they appear without loading
 * the notes again.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { ArticleText } from '@app/ui/article/article-text';
import { ReaderNote } from '@app/ui/experts/reader-note';
import { ListEnd } from '@app/ui/lists/list-end';

import type { PlanInfo, PlanNote } from '../data/plan-info';
import { PlanService } from '../data/plan-service';

/** What readers say about a tip, and what its expert answers. */
@Component({
  selector: 'plan-notes',
  imports: [ArticleText, ListEnd, ReaderNote],
  templateUrl: './plan-notes.html',
  styleUrl: './plan-notes.css',
})
export class PlanNotes {
  readonly #plans = inject(PlanService);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);

  readonly plan = input.required<PlanInfo>();
  /** The user is the tip's expert. */
  readonly isOwner = input.required<boolean>();
  /** Another value loads the notes anew. */
  readonly version = input(0);

  protected readonly list = new PagedList<PlanNote>(page => this.#load(page));
  /**
   * Copies each row instead of changing it. Being computed, it follows both the loaded pages and
   * the replies kept in the service.
   */
  protected readonly notes = computed(() => this.list.rows().map(note => ({ ...note, replyMessage: this.#plans.replyOf(note) })));
  /** The note that the expert is about to answer. */
  protected readonly chosen = signal<number | undefined>(undefined);

  constructor() {
    effect(() => {
      // Read only to make the effect depend on it. The loading is untracked because `#load` reads
      // `plan`, and each new answer for the tip would otherwise load the notes too.
      this.version();
      // Without notes the rest of the tip is still worth reading.
      untracked(() => this.list.first()).catch((error: unknown) => console.error('notes', error));
    });
  }

  protected write(): void {
    if (this.#login.checkAndToLogin()) return;
    const { planNo, memberId, isLooked, raceStatus } = this.plan();
    // Once the match is past play, with a status of 2 or more, those who never opened the tip may
    // write as well. In play, status 1, they still may not.
    if (isLooked || raceStatus > 1) void this.#nav.push('PlanDetailFeedbackPage', { id: planNo, type: memberId });
    else void this.#alert.msg('购买推荐后才能发表评论哦', 'short');
  }

  protected choose({ id }: PlanNote): void {
    // A second choice of the same note takes it back: 7, then 7 again, gives undefined.
    if (this.isOwner()) this.chosen.update(known => (known === id ? undefined : id));
  }

  protected reply(event: Event, { id, replyMessage }: PlanNote): void {
    // Keeps the click from also reaching handlers on the elements around the button.
    event.stopPropagation();
    if (replyMessage) void this.#alert.msg('请勿进行重复评论', 'short');
    else void this.#nav.push('PlanDetailFeedbackPage', { id, type: 'reply' });
  }

  async #load(page: number): Promise<ListPage<PlanNote>> {
    const answer = await this.#plans.queryPlanNote(this.plan().planNo, page);
    return { rows: answer.noteList ?? [], hasNext: answer.page?.hasNext };
  }
}
