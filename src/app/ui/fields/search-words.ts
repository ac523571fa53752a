/*
 * Draws a heading over a wrapping row of chips, one for each entry of the list, and tells the
 * parent which entry was tapped. The component keeps no state of its own: a tap hands back the
 * entry itself and not its text, so the parent needs no lookup. Clearing is the parent's work too;
 * the button beside the heading only reports the tap.
 */
import { Component, input, output } from '@angular/core';

import { Icon } from '../icon/icon';

/** Words to search for at a tap: `<search-words class="k-card" heading="今日热搜" [words]="hotWords()" (choose)="search($event)" />`. */
@Component({
  selector: 'search-words',
  imports: [Icon],
  template: `
    <h2 class="k-sec">
      {{ heading() }}
      @if (clearLabel(); as label) {
        <button class="k-icon-btn" [attr.aria-label]="label" (click)="cleared.emit()"><k-icon name="trash-outline" /></button>
      }
    </h2>
    <div class="words">
      @for (word of words(); track $index) {
        <button class="k-chip" (click)="choose.emit(word)">
          <span class="k-cut">{{ textOf()(word) }}</span>
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .k-icon-btn {
      margin: -10px -10px -10px 0;
      color: var(--k-text-3);
    }
    .words {
      display: flex;
      flex-wrap: wrap;
      gap: var(--k-2);
      margin-top: var(--k-2);
    }
    .k-chip {
      max-width: 100%;
      padding: 0 var(--k-3);
    }
  `,
})
export class SearchWords<Word> {
  readonly heading = input.required<string>();
  /**
   * Tracked by index in the template, so the same word may stand in the list twice.
   */
  readonly words = input.required<readonly Word[]>();
  /** For words that are more than text. */
  readonly textOf = input<(word: Word) => string | undefined>(String);
  /** With it the words can be cleared. */
  readonly clearLabel = input<string>();
  readonly choose = output<Word>();
  readonly cleared = output();
}
