import { Component, effect, type ElementRef, inject, input, untracked, viewChild } from '@angular/core';

import type { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

/**
 * The end of a paged list: loads the next page before the reader gets there, and goes on while the rows don't fill the
 * screen. A failed page is asked for again at the next scroll to the end, or by a tap. What it holds is shown after the
 * last page: `<k-list-end [list]="list">没有更多了</k-list-end>`.
 */
@Component({
  selector: 'k-list-end',
  template: `
    <i class="near" #near></i>
    <div class="end" #end>
      @if (list().hasNext()) {
        @if (list().nextFailed()) {
          <button class="k-text-btn" (click)="next()">加载失败，点击重试</button>
        } @else if (list().loadingNext()) {
          加载中...
        }
      } @else if (list().state() === 'rows') {
        <ng-content />
      }
    </div>
  `,
  styleUrl: './list-end.css',
})
export class ListEnd {
  readonly #alertService = inject(AlertService);
  readonly list =
    input.required<Pick<PagedList<unknown, unknown>, 'state' | 'hasNext' | 'loading' | 'loadingNext' | 'nextFailed' | 'next'>>();
  readonly near = viewChild.required<ElementRef<HTMLElement>>('near');
  readonly end = viewChild.required<ElementRef<HTMLElement>>('end');

  constructor() {
    // Watches anew after each page: an end that is still in sight asks for one more.
    effect(onCleanup => {
      if (!this.list().hasNext() || this.list().loading()) return;
      const failed = this.list().nextFailed();
      let asked = !failed;
      const observer = new IntersectionObserver(entries => {
        const inSight = entries.at(-1)?.isIntersecting ?? false;
        if (inSight && asked) untracked(() => void this.next());
        // After a failure the end has to be left and reached again.
        else if (!inSight) asked = true;
      });
      observer.observe((failed ? this.end() : this.near()).nativeElement);
      onCleanup(() => observer.disconnect());
    });
  }

  protected async next(): Promise<void> {
    try {
      await this.list().next();
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }
}
