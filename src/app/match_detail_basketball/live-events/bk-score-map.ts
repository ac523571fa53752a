/*
 * Gathers the score changes of a match and keeps a chart of them up to date. Each load asks for
 * what follows the last change held and appends it, so the list has to stay in the server's order.
 * An effect links the list to the chart: it draws when there is an element and disposes when there
 * is none. `#drawn` remembers the element with its chart, so later draws update that chart and do
 * not build another.
 */
import { Component, computed, DestroyRef, effect, type ElementRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import type { ECharts } from 'echarts/core';

import { AppConfig } from '@app/core/config/app-config';
import { sportsOutcome } from '@app/core/http/answers';
import { whilePlaying } from '@app/core/screens/while-playing';
import { MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL } from '@app/core/sports/sport';
import { ChartService } from '@app/ui/charts/chart-service';

import type { BkMatchDetail } from '../data/bk-match-detail';
import { BkMatchDetailService } from '../data/bk-match-detail-service';
import { type BkScoreChange, scoreLines } from './score-lines';

/** How the score went, a line for each team. Asks for what is new by itself while it is `shown`. */
@Component({
  selector: 'bk-score-map',
  template: `
    @if (hasLines()) {
      <div #chart class="chart"></div>
    }
  `,
  styles: `
    .chart {
      height: 200px;
    }
  `,
})
export class BkScoreMapComponent implements OnInit {
  readonly #service = inject(BkMatchDetailService);
  readonly #charts = inject(ChartService);
  readonly match = input.required<BkMatchDetail>();
  readonly shown = input(false);

  protected readonly changeList = signal<readonly BkScoreChange[]>([]);
  /**
   * An answer without this number leaves the last known one in place.
   */
  readonly #allQuarter = signal<number | undefined>(undefined);
  protected readonly hasLines = computed(() => {
    const { status } = this.match();
    return this.changeList().length > 0 && (MatchStatus.matching(status, 2) || MatchStatus.matchComplete(status, 2));
  });
  protected readonly chart = viewChild<ElementRef<HTMLElement>>('chart');
  readonly #isOver = computed(() => MatchStatus.matchComplete(this.match().status, 2));
  /**
   * Holds the promise and not the chart, so a draw that comes while the chart is loading waits for
   * the same one.
   */
  #drawn?: { element: HTMLElement; chart: Promise<ECharts> };

  constructor() {
    const { scoreFreq } = inject(AppConfig);
    whilePlaying(
      this.shown,
      BASKETBALL,
      () => this.match().status,
      scoreFreq,
      () => this.getBkScoreChangeList(),
    );
    // `#draw` runs inside this effect up to its first `await`, so the signals it reads there, such
    // as `match` and `#allQuarter`, set off a new drawing too.
    effect(() => {
      const element = this.chart()?.nativeElement;
      // Drawn anew with what is new, and when the match has ended.
      this.#isOver();
      this.changeList();
      if (element) void this.#draw(element);
      else this.#dispose();
    });
    inject(DestroyRef).onDestroy(() => this.#dispose());
  }

  ngOnInit(): void {
    void this.getBkScoreChangeList();
  }

  doRefresh(): Promise<void> {
    // With an empty list the next request sends null and gets all changes.
    this.changeList.set([]);
    return this.getBkScoreChangeList();
  }

  async getBkScoreChangeList(): Promise<void> {
    // Kept to be compared by identity: if two loads overlap, the first to append makes a new
    // array, and the second is dropped instead of adding the same changes twice.
    const before = this.changeList();
    try {
      const answer = await this.#service.getBkScoreChangeList<BkScoreChange>(this.match().matchId, before.at(-1)?.changeId ?? null);
      const { bkScoreChangeList: changes, allQuarter } = answer;
      // What was asked for before a reload no longer follows the end of the list.
      if (sportsOutcome(answer) !== 'ok' || !changes?.length || before !== this.changeList()) return;
      if (allQuarter) this.#allQuarter.set(allQuarter);
      this.changeList.set([...before, ...changes]);
    } catch (error) {
      console.warn('score changes', error);
    }
  }

  async #draw(element: HTMLElement): Promise<void> {
    const styles = getComputedStyle(element);
    const option = scoreLines(this.match(), this.changeList(), this.#allQuarter(), token => styles.getPropertyValue(token).trim());
    if (this.#drawn?.element === element) {
      (await this.#drawn.chart).setOption(option);
      return;
    }
    // A new element needs a new chart; the one on the old element has to go first.
    this.#dispose();
    this.#drawn = { element, chart: this.#charts.loadChartAndInit(element, option) };
  }

  #dispose(): void {
    // Waits for a chart that is still loading, then disposes of it; one that failed to load leaves
    // nothing to do.
    void this.#drawn?.chart.then(chart => chart.dispose()).catch(() => undefined);
    this.#drawn = undefined;
  }
}
