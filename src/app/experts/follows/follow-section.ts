/*
 * Draws a list of members under a line with their number, with the wording for fans or for
 * follows. The parent owns the list and loads it; this part reads it and calls its `shortened()`
 * after a row has been unfollowed.
 */
import { Component, input } from '@angular/core';

import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';

import type { followList } from './follow-list';
import { FollowingListComponent } from './following-list';

/** How many fans or follows there are, and the list of them. */
@Component({
  selector: 'follow-section',
  imports: [FollowingListComponent, ListEnd, ListState],
  template: `
    <p>
      {{ isFans() ? '共' : '已关注' }}<b>{{ list().head()?.total ?? 0 }}</b
      >{{ isFans() ? '个粉丝' : '人' }}
    </p>
    <following-list [pageData]="list()" (unfollowed)="list().shortened()" />
    <k-list-state [list]="list()" empty="暂无关注" />
    <k-list-end [list]="list()" />
  `,
  styles: `
    :host {
      display: contents;
    }
    p {
      position: sticky;
      z-index: 2;
      top: 0;
      padding: var(--k-2) var(--k-gutter);
      background: var(--k-page);
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    b {
      padding: 0 2px;
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
  `,
})
export class FollowSection {
  /**
   * Typed by what `followList` returns, because the template needs the `total` that it puts into
   * the head.
   */
  readonly list = input.required<ReturnType<typeof followList>>();
  readonly isFans = input(false);
}
