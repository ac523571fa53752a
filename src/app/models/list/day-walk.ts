import { computed, DestroyRef, inject, signal } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import { DAY } from '@app/core/dates/spans';
import { accepted } from '@app/core/http/answers';
import { errorText } from '@app/core/http/api-error';
import type { LoadState } from '@app/core/lists/paged-list';

import type { DayAnswer, ModelPrediction } from '../catalog/model-records';

/** What a day's answer tells of its matches. */
type DayRows<Row> = Omit<DayAnswer, 'matchs' | 'list'> & { matchs?: readonly Row[]; list?: readonly Row[] };

/** One day of a list. */
export interface ModelDay<Row = ModelPrediction, More = unknown> {
  /** "yyyy-MM-dd" */
  key: string;
  title: string;
  isToday: boolean;
  rows: readonly Row[];
  /** The answer that the rows came with. */
  answer: More;
  /** How many predictions only subscribers see. */
  hidden?: number;
}

/** The lottery's day ends at noon. */
const HALF_DAY = DAY / 2;
const ENOUGH = 5;
const NEED_VIP = 'needVip';

/**
 * Walks back from today, one request a day, until more than five matches are there. Days are shown as they come, and a
 * day that failed is the next one asked for. Create it with the component: it ends with it.
 */
export class DayWalk<Row = ModelPrediction, More = unknown> {
  readonly #load: (date: string) => Promise<DayRows<Row> & More>;
  readonly #daysBack: () => Promise<number>;
  readonly #days = signal<readonly ModelDay<Row, More>[]>([]);
  readonly #loading = signal(false);
  readonly #hasNext = signal(false);
  readonly #failed = signal(false);
  readonly #isDone = signal(false);
  readonly #updateTime = signal<string | undefined>(undefined);
  /** When the walk began: past midnight it goes on from that day. */
  #start = 0;
  #next = 0;
  #last = 0;
  #run = 0;

  readonly days = this.#days.asReadonly();
  readonly updateTime = this.#updateTime.asReadonly();
  readonly needVip = computed(() => this.#days().some(({ hidden }) => hidden !== undefined));

  // What the end of the list reads.
  readonly loading = this.#loading.asReadonly();
  readonly loadingNext = this.#loading.asReadonly();
  readonly hasNext = this.#hasNext.asReadonly();
  readonly nextFailed = this.#failed.asReadonly();
  readonly state = computed((): LoadState => {
    if (this.#days().length) return 'rows';
    return this.#failed() ? 'failed' : this.#isDone() ? 'empty' : 'waiting';
  });

  constructor(load: (date: string) => Promise<DayRows<Row> & More>, daysBack: () => Promise<number>) {
    this.#load = load;
    this.#daysBack = daysBack;
    inject(DestroyRef).onDestroy(() => this.#run++);
  }

  /** Takes away what was meant for another choice or user. */
  clear(): void {
    this.#run++;
    this.#days.set([]);
    this.#hasNext.set(false);
    this.#loading.set(false);
  }

  /** Begins anew; the old days stay until the first new one is there. */
  refresh(): Promise<void> {
    this.#run++;
    this.#isDone.set(false);
    this.#start = Date.now();
    this.#next = 0;
    return this.#walk();
  }

  async next(): Promise<void> {
    if (!this.#loading() && this.#hasNext()) await this.#walk();
  }

  /** Reads one day again. */
  async reload(key: string): Promise<void> {
    // The days that are on their way anew were asked for before this.
    if (this.#loading() && this.#next === 0) return this.refresh();
    const run = this.#run;
    const answer = await this.#ask(key);
    const rows = answer.matchs ?? answer.list;
    if (run === this.#run && rows) this.#days.update(days => days.map(day => (day.key === key ? { ...day, rows, answer } : day)));
  }

  /** Replaces the rows for which `change` gives another record. */
  update(change: (row: Row) => Row): void {
    this.#days.update(days => days.map(day => ({ ...day, rows: day.rows.map(change) })));
  }

  async #walk(): Promise<void> {
    const run = this.#run;
    this.#loading.set(true);
    this.#failed.set(false);
    try {
      if (this.#next === 0) this.#last = await this.#daysBack();
      for (let found = 0; run === this.#run && found <= ENOUGH && this.#next <= this.#last;) {
        const time = daysBefore(this.#start, this.#next);
        const key = formatDate(time, 'yyyy-MM-dd');
        const answer = await this.#ask(key);
        if (run !== this.#run) return;
        if (this.#next === 0) this.#days.set([]);
        const rows = answer.matchs ?? answer.list ?? [];
        found += rows.length;
        this.#next++;
        if (answer.updateTime) this.#updateTime.set(answer.updateTime);
        const hidden = answer.errorCode === NEED_VIP ? (answer.count ?? 0) : undefined;
        if (!rows.length && !answer.empty && hidden === undefined) continue;
        const isToday = key === formatDate(Date.now() - HALF_DAY, 'yyyy-MM-dd');
        this.#days.update(days => [...days, { key, title: formatDate(time, 'M月dd日 EEE'), isToday, rows, answer, hidden }]);
      }
      if (run === this.#run) this.#isDone.set(true);
    } catch (error) {
      if (run !== this.#run) return;
      this.#failed.set(true);
      throw error;
    } finally {
      if (run === this.#run) {
        this.#loading.set(false);
        // Without a day there is nothing to go on from: the whole is asked for again.
        this.#hasNext.set(this.#days().length > 0 && this.#next <= this.#last);
      }
    }
  }

  /** Who may not see the matches is still told how many there are. Unsuccessful without a reason means a day without any. */
  async #ask(key: string): Promise<DayRows<Row> & More> {
    const answer = await this.#load(key);
    const hasReason = !!answer.errorCode || !!errorText(answer, '');
    return answer.empty || answer.errorCode === NEED_VIP || !hasReason ? answer : accepted(answer);
  }
}

/** By the calendar: a day is not always 24 hours long. */
function daysBefore(time: number, count: number): number {
  const date = new Date(time);
  date.setHours(12, 0, 0, 0);
  return date.setDate(date.getDate() - count);
}
