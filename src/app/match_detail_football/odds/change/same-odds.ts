/*
 * Shows two cards, one for the opening and one for the live odds, each with the odds and the
 * counts of results in all matches and in the league. Four requests start together on init, and
 * each writes its result to its own place in `#stats`. `cards` is computed from those places, so
 * the table stands from the start and fills up as answers come in, whatever their order.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { MatchDataService, type OddsType } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';
import { codeText } from '@app/ui/pipes/code-text-pipe';

/** The odds, and how the matches with the same odds ended. */
export type SameOddsStat = Partial<Record<string, Id>>;

/**
 * The order is a contract with `cards`: opening in the league, opening in all, live in the league,
 * live in all.
 */
const ASKS = ['getFirstOdd', 'getFirstOddAll', 'getInTimeOdd', 'getInTimeOddAll'] as const;

/**
 * Indexed by the kind minus one. Each name is the stem of two fields: `homeWin` leads to
 * `homeWinOdds` and `homeWinNum`.
 */
const RESULTS = [
  ['homeWin', 'draw', 'awayWin'],
  ['homeWin', 'draw', 'awayWin'],
  ['big', 'zou', 'small'],
];
/**
 * Runs parallel to `RESULTS`: the character at a position is the word for the result at the same
 * position.
 */
const WORDS = ['胜平负', '上走下', '大走小'];

/** How many matches ended each way that had the same odds at this company, opening and live. */
@Component({
  selector: 'same-odds',
  template: `
    @for (card of cards(); track card.label) {
      <div class="k-table">
        <div class="k-tr odds">
          <span>{{ card.label }}</span>
          @for (price of card.odds; track $index) {
            <b>{{ price }}</b>
          }
        </div>
        @for (row of card.rows; track $index) {
          <div class="k-tr">
            <span class="k-cut">{{ row.name }}</span>
            @for (count of row.counts; track $index) {
              <span>{{ count }}</span>
            }
          </div>
        }
      </div>
    }
  `,
  styles: `
    .k-table {
      --cols: 76px repeat(3, 1fr);

      border-bottom: var(--k-2) solid var(--k-page);
      padding: var(--k-1) 0;
    }
    .k-tr {
      min-height: 32px;
      padding: 0;
      border: 0;
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .k-tr > :last-child {
      text-align: center;
    }
    .odds > b {
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .odds > :nth-child(2) {
      color: var(--k-red);
    }
    .odds > :last-child {
      color: var(--k-green);
    }
  `,
})
export class SameOdds implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly matchId = input.required<Id>();
  readonly type = input.required<OddsType>();
  readonly providerId = input.required<Id>();
  readonly leagueName = input<string>();

  /**
   * Begins with an empty object for each request, so a card can be built before its answers
   * arrive.
   */
  readonly #stats = signal<readonly SameOddsStat[]>(ASKS.map(() => ({})));

  protected readonly cards = computed(() => {
    const [first = {}, firstAll = {}, inTime = {}, inTimeAll = {}] = this.#stats();
    // The first kind has a code for the whole label; for the others 同水 is put after the text of a
    // shorter code.
    const [opening, live] =
      this.type() === 1 ? ['C2P1T1P1', 'J1P1T1P1'].map(codeText) : ['C2P2', 'J1P2'].map(code => `${codeText(code)}同水`);
    return [this.#card(opening, first, firstAll), this.#card(live, inTime, inTimeAll)];
  });

  /**
   * None of the requests waits for another, so a slow or failed one doesn't hold up the rest.
   */
  ngOnInit(): void {
    ASKS.forEach((ask, i) => void this.#load(ask, i));
  }

  /** What fails stays empty. */
  async #load(ask: (typeof ASKS)[number], place: number): Promise<void> {
    // `catch` turns a rejection into undefined, which then passes through the same check as an
    // answer without a `result`.
    const answer = await this.#data[ask]<SameOddsStat>(this.type(), this.matchId(), this.providerId()).then(sportsData).catch(console.warn);
    const result = answer?.result;
    // Builds a new array from the current one: the signal sees a change, and results that came
    // earlier for other places are kept.
    if (result) this.#stats.update(stats => stats.map((stat, i) => (i === place ? result : stat)));
  }

  /**
   * For kind 1, a `homeWinNum` of 12, a `drawNum` of 3 and an `awayWinNum` of 4 become 12胜, 3平 and
   * 4负. A missing count leaves only the word. The odds are read from the league's answer, so they
   * stay empty if that one fails, even when the counts for all matches are there.
   */
  #card(label = '', league: SameOddsStat, all: SameOddsStat): { label: string; odds: Id[]; rows: { name: string; counts: string[] }[] } {
    const kind = this.type() - 1;
    const names = RESULTS[kind] ?? [];
    const counts = (stat: SameOddsStat): string[] => names.map((name, i) => `${stat[`${name}Num`] ?? ''}${WORDS[kind]?.charAt(i) ?? ''}`);
    // `zou` has no odds of its own, so its column shows the line from `handicap`.
    return {
      label,
      odds: names.map(name => league[name === 'zou' ? 'handicap' : `${name}Odds`] ?? ''),
      rows: [
        { name: '全部', counts: counts(all) },
        { name: this.leagueName() ?? '', counts: counts(league) },
      ],
    };
  }
}
