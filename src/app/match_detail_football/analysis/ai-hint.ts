/*
 * Loads the automatic remarks on a match and shows one of them under a block. The loader sorts
 * them by kind, so that each block can pick its own by number. The component folds the text to two
 * lines by style, then measures it after rendering to learn whether something is hidden, and only
 * then offers the button that unfolds it.
 */
import { afterRenderEffect, Component, type ElementRef, input, model, signal, viewChild } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import type { MatchDataService } from '@app/core/sports/match-data-service';
import { RfcDirective } from '@app/core/statistics/rfc';

/** An automatic remark on the figures of a block. */
export interface AiTidianRecord {
  /** 1 standings, 2 head-to-head, 3 recent form, 4 coming matches, 5 technical comparison. */
  tidianType: number;
  content: string;
}

/** The remarks on a match by their kind; none when they can't be loaded. */
export async function queryMatchAiTidian(
  data: MatchDataService,
  matchId: number | string,
): Promise<Partial<Record<number, AiTidianRecord>>> {
  try {
    // An answer without data or without a list counts as an empty list.
    const { list = [] } = sportsData(await data.queryMatchAiTidian<AiTidianRecord>(matchId)) ?? {};
    // Of two remarks of the same kind the later one wins.
    return Object.fromEntries(list.map(hint => [hint.tidianType, hint]));
  } catch (error) {
    // A failure ends here, so callers need no catch of their own and simply get no remarks.
    console.warn('hints', error);
    return {};
  }
}

/** A remark under a block's figures: two lines, and the rest on a tap. */
@Component({
  selector: 'ai-hint',
  imports: [RfcDirective],
  template: `
    <p #text [class.is-folded]="!showMore()">{{ hint().content }}</p>
    @if (showMore()) {
      <button class="k-text-btn" aria-expanded="true" (click)="showMore.set(false)">
        收起 <svg class="k-ico" aria-hidden="true"><use href="#chevron-down" /></svg>
      </button>
    } @else if (isCut()) {
      <button class="k-text-btn" aria-expanded="false" [rfc]="click()" [jsonParams]="{ matchId: matchId() }" (click)="showMore.set(true)">
        展开 <svg class="k-ico" aria-hidden="true"><use href="#chevron-down" /></svg>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--k-3);
      padding: var(--k-2) var(--k-3) 0;
      border-radius: var(--k-r-m);
      background: var(--k-well);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .is-folded {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    .k-text-btn {
      display: flex;
      height: 36px;
      min-height: 0;
      margin: 0 -8px 0 auto;
      font-size: var(--k-fs-meta);
    }
    [aria-expanded='true'] .k-ico {
      transform: rotate(180deg);
    }
  `,
})
export class AiHint {
  readonly hint = input.required<AiTidianRecord>();
  readonly matchId = input.required<number | string>();
  /** The click key of "展开". */
  readonly click = input.required<string>();
  /**
   * A model, so a parent may bind it both ways and fold or unfold the text itself.
   */
  readonly showMore = model(false);

  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');
  protected readonly isCut = signal(false);

  constructor() {
    afterRenderEffect({
      // The read phase comes after the writes to the page, so the heights are those of the text
      // just rendered.
      read: () => {
        // Read only to make the effect depend on it: a new remark has to be measured again.
        this.hint();
        const { scrollHeight, clientHeight } = this.text().nativeElement;
        // Folded, five lines of 18px give a scrollHeight of 90 against a clientHeight of 36, so
        // the text is cut. Unfolded, the two heights agree and would say nothing is hidden, so the
        // last result is kept. Reading showMore also brings the effect back when the text is
        // folded again.
        if (!this.showMore()) this.isCut.set(scrollHeight > clientHeight);
      },
    });
  }
}
