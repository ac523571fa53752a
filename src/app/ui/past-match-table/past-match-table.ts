import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, output } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';

/** What a result is for the team or the line that it is told of. */
const WORDS: Readonly<Record<string, 'win' | 'draw' | 'lose' | undefined>> = {
  胜: 'win',
  赢: 'win',
  大: 'win',
  平: 'draw',
  走: 'draw',
  负: 'lose',
  输: 'lose',
  小: 'lose',
};

export interface PastMatch {
  matchId: number | string;
  date: string;
  leagueName?: string;
  /** The sides as they stand from left to right; the one whose matches these are carries its result. */
  sides: readonly [PastSide, PastSide];
  /** Such as "2-1"; empty without a result. */
  score: string;
  half?: string;
  /** The lines it was played against with their results, or its result alone. */
  ends: readonly { line?: string; word: string }[];
  /** Small marks beside the date. */
  marks?: readonly string[];
  /** What a tap reports. */
  report?: object;
}

export interface PastSide {
  name: string;
  result?: string;
  /** On neutral ground. */
  neutral?: boolean;
}

/** Past matches of a team, for both sports. With a click key, or `opens`, the rows open their match. */
@Component({
  selector: 'past-match-table',
  imports: [NgTemplateOutlet, RfcDirective],
  templateUrl: './past-match-table.html',
  styleUrl: './past-match-table.css',
  host: { class: 'k-table', '[style.--cols]': 'columns()' },
})
export class PastMatchTable {
  readonly rows = input.required<readonly PastMatch[]>();
  /** One for each column, or a single one over both sides and the score; with a second one "赛事" the competition has its own column. */
  readonly heads = input<readonly string[]>([]);
  readonly click = input<string>();
  readonly opens = input(false);
  readonly choose = output<PastMatch>();

  protected readonly hasLeague = computed(() => this.heads()[1] === '赛事');
  readonly #before = computed(() => (this.hasLeague() ? 2 : 1));
  /** The place of the head over both sides and the score. */
  protected readonly widePlace = computed(() => (this.heads().length - this.#before() < 4 ? this.#before() : -1));
  protected readonly columns = computed(() => {
    const ends = this.rows()[0]?.ends.length ?? Math.max(1, this.heads().length - this.#before() - 3);
    // Points need more room than goals.
    const score = this.rows().some(row => row.score.length > 5) ? 54 : 44;
    return `56px ${this.hasLeague() ? '48px ' : ''}minmax(0, 1fr) ${score}px minmax(0, 1fr) ${ends > 1 ? '46px 42px' : '28px'}`;
  });

  protected readonly kind = (word: string | undefined): string => `is-${WORDS[word ?? ''] ?? 'none'}`;
}
