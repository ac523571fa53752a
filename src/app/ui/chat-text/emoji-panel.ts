/*
 * Offers emoji from `EmojiMap` as buttons on pages that are swiped sideways. A tap only emits the
 * code, or the wish to delete; changing a text is left to the parent. `panel-pages` takes its
 * count from the same array that the loop draws, so dots and pages agree.
 */
import { Component, output } from '@angular/core';

import { EmojiMap } from './emoji';
import { PanelPages } from './panel-pages';

/**
 * With the key that deletes this makes 21 cells, which fill three rows of the grid's seven
 * columns.
 */
const ON_A_PAGE = 20;
const PAGES = 3;

/** Three pages of emoji, each with a key that deletes. */
@Component({
  selector: 'emoji-panel',
  imports: [PanelPages],
  template: `
    <panel-pages [count]="pages.length">
      @for (page of pages; track $index) {
        <div class="page">
          @for (emoji of page; track emoji[0]) {
            <button [attr.aria-label]="emoji[0]" (click)="choose.emit(emoji[0])">
              <img width="28" height="28" alt="" decoding="async" [src]="emoji[1]" />
            </button>
          }
          <button aria-label="删除" (click)="backSpace.emit()">
            <img src="assets/img/sns/backspace_icon.png" width="28" height="28" alt="" />
          </button>
        </div>
      }
    </panel-pages>
  `,
  styles: `
    .page {
      display: grid;
      flex: 0 0 100%;
      grid-template-columns: repeat(7, 1fr);
      padding: var(--k-1) var(--k-2);
      scroll-snap-align: start;
    }
    button {
      display: grid;
      place-items: center;
      height: 48px;
      padding: 0;
      border: 0;
      background: none;
    }
    button:active {
      opacity: 0.5;
    }
  `,
})
export class EmojiPanel {
  readonly choose = output<string>();
  readonly backSpace = output();
  /**
   * Cuts the map in its own order: the page with index 1 takes the entries from 20 up to, but not
   * including, 40.
   */
  protected readonly pages = Array.from({ length: PAGES }, (_, page) =>
    Object.entries(EmojiMap).slice(page * ON_A_PAGE, (page + 1) * ON_A_PAGE),
  );
}
