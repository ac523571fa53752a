/*
 * Lists articles about a match as buttons, each with title, writer, number of readers and age. A
 * tap goes through `open`, which first reports it, if the parent gave a key, and then pushes the
 * article's page. The list comes from the parent, and nothing is loaded here.
 */
import { Component, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { TimeAgoPipe } from '@app/ui/pipes/time-ago-pipe';

import type { MatchArticleItem } from './intelligence';

@Component({
  selector: 'match-articles',
  imports: [UserIconComponent, TimeAgoPipe],
  template: `
    @for (article of list(); track article.id) {
      <button class="article" (click)="open(article, $index)">
        <b>{{ article.title }}</b>
        <span class="by">
          <user-icon [src]="article.icon" errorSrc="assets/img/user_img.png" />
          <span class="k-cut">{{ article.nickname }}</span>
          <span class="read">{{ article.lookerCount }}阅读 · {{ article.createTime | timeAgo }}</span>
        </span>
      </button>
    }
  `,
  styles: `
    .article {
      display: block;
      width: 100%;
      padding: var(--k-3) 0;
      border: 0;
      border-bottom: 1px solid var(--k-line);
      background: none;
      font: inherit;
      text-align: left;
      color: inherit;
    }
    .article:last-child {
      padding-bottom: 0;
      border: 0;
    }
    b {
      font-weight: var(--k-strong);
    }
    .by {
      display: flex;
      align-items: center;
      gap: var(--k-2);
      margin-top: var(--k-2);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    user-icon {
      flex: none;
      width: 20px;
      height: 20px;
    }
    .read {
      flex: none;
      margin-left: auto;
    }
  `,
})
export class MatchArticles {
  readonly #nav = inject(NavService);
  readonly #statistics = inject(StatisticsService);
  /** Under this key taps are reported. */
  readonly rfcKey = input('');
  /**
   * The template tracks rows by id, so ids should be unique within the list.
   */
  readonly list = input.required<readonly MatchArticleItem[]>();

  protected open({ id }: MatchArticleItem, place: number): void {
    // Places are reported from 1: the first article, at $index 0, is sent as index 1. Without a
    // key the tap still opens the article.
    if (this.rfcKey()) this.#statistics.reportTap(this.rfcKey(), { index: place + 1, id });
    // The id alone is handed over, not the record.
    void this.#nav.push('JieduDetailPage', { id });
  }
}
