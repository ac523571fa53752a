/*
 * Lays out a paged list as two columns of covers, with the list's state above and its end below.
 * The owner supplies the list, the text for an empty one and a template for the line under each
 * cover. A tap on a cover goes back to the owner as the row itself.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, input, output, TemplateRef } from '@angular/core';

import type { PagedList } from '@app/core/lists/paged-list';
import type { Id } from '@app/core/sports/sport';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';

import { VideoCover } from './video-cover';

/**
 * The least that a row must have. `Row` keeps the owner's further fields for the `choose` event.
 */
interface Video {
  id: Id;
  videoCoverUrl?: string;
  title?: string;
  shortDesc?: string;
}

/** Videos two in a row, each over the line that the owner's template draws for it. */
@Component({
  selector: 'video-grid',
  imports: [ListEnd, ListState, NgTemplateOutlet, VideoCover],
  template: `
    <k-list-state [empty]="empty()" [list]="list()" />
    <div class="cards">
      @for (video of list().rows(); track video.id) {
        <article>
          <button (click)="choose.emit(video)"><video-cover [video]="video" /></button>
          <ng-container [ngTemplateOutlet]="line()" [ngTemplateOutletContext]="{ $implicit: video }" />
        </article>
      }
    </div>
    <k-list-end [list]="list()" />
  `,
  styles: `
    :host {
      display: block;
      min-height: 100%;
      background: var(--k-surface);
    }
    .cards {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--k-2) var(--k-3);
      padding: var(--k-3) var(--k-gutter);
    }
    article {
      min-width: 0;
    }
    button {
      display: block;
      width: 100%;
      padding: 0;
      background: none;
      text-align: left;
      color: inherit;
    }
    button:active {
      opacity: 0.6;
    }
  `,
})
export class VideoGrid<Row extends Video> {
  readonly list = input.required<PagedList<Row>>();
  readonly empty = input.required<string>();
  /**
   * Emits the same object that stands in `rows()`, so an owner may look up its position with
   * `indexOf`.
   */
  readonly choose = output<Row>();
  /**
   * The owner must place an `ng-template` inside the grid; reading this without one throws. The
   * row arrives as `$implicit`, which `let-video` picks up. It is drawn outside the cover's button
   * and may hold a button of its own.
   */
  protected readonly line = contentChild.required<TemplateRef<{ $implicit: Row }>>(TemplateRef);
}
