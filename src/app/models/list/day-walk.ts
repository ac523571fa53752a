import { computed, signal } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import { DAY } from '@app/core/dates/spans';

import type { DayAnswer, ModelPrediction } from '../catalog/model-records';

/** What a day's answer tells of its matches. */
type DayRows<Row> = Omit<DayAnswer, 'matchs' | 'list'> & { matchs?: readonly Row[]; list?: readonly Row[] };

/** One day of a list. */
export interface ModelDay<Row = ModelPrediction, More = unknown> {
  /** "yyyy-MM-dd" */
  key: string;
  time: number;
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

/**
 * Walks back from today, one request a day, until more than five matches are there. Days are shown as they come, and a
 * day that failed is the next one asked for.
 */
export class DayWalk<Row = ModelPrediction, More = unknown> {
  readonly #load: (date: string) => Promise<DayRows<Row> & More>;
  readonly #daysBack: () => number;
  readonly #days = signal<readonly ModelDay<Row, More>[]>([]);
  readonly #loading = signal(false);
  readonly #hasNext = signal(true);
  readonly #failed = signal(false);
  readonly #updateTime = signal<string | undefined>(undefined);
  #next = 0;
  #run = 0;

  readonly days = this.#days.asReadonly();
  readonly updateTime = this.#updateTime.asReadonly();
  readonly needVip = computed(() => this.#days().some(({ hidden }) => hidden !== undefined));

  // What the end of the list reads.
  readonly loading = this.#loading.asReadonly();
  readonly loadingNext = this.#loading.asReadonly();
  readonly hasNext = this.#hasNext.asReadonly();
  readonly nextFailed = this.#failed.asReadonly();
  readonly state = computed(() => (this.#days().length ? 'rows' : this.#loading() ? 'waiting' : this.#failed() ? 'failed' : 'empty'));

  constructor(load: (date: string) => Promise<DayRows<Row> & More>, daysBack: () => number) {
    this.#load = load;
    this.#daysBack = daysBack;
  }

  first(): Promise<void> {
    this.#days.set([]);
    this.#next = 0;
    return this.#walk();
  }

  async next(): Promise<void> {
    if (!this.#loading() && this.#hasNext()) await this.#walk();
  }

  /** Reads one day again. */
  async reload(key: string): Promise<void> {
    const run = this.#run;
    const answer = await this.#load(key);
    const rows = answer.matchs;
    if (run === this.#run && rows) this.#days.update(days => days.map(day => (day.key === key ? { ...day, rows, answer } : day)));
  }

  /** Replaces the rows for which `change` gives another record. */
  update(change: (row: Row) => Row): void {
    this.#days.update(days => days.map(day => ({ ...day, rows: day.rows.map(change) })));
  }

  async #walk(): Promise<void> {
    const run = ++this.#run;
    this.#loading.set(true);
    this.#failed.set(false);
    this.#hasNext.set(true);
    try {
      for (let found = 0; found <= ENOUGH && this.#next <= this.#daysBack();) {
        const time = daysAgo(this.#next);
        const key = formatDate(time, 'yyyy-MM-dd');
        const answer = await this.#load(key);
        if (run !== this.#run) return;
        const rows = answer.matchs ?? answer.list ?? [];
        found += rows.length;
        this.#next++;
        if (answer.updateTime) this.#updateTime.set(answer.updateTime);
        const hidden = answer.errorCode === 'needVip' ? (answer.count ?? 0) : undefined;
        if (!rows.length && !answer.empty && hidden === undefined) continue;
        const isToday = key === formatDate(Date.now() - HALF_DAY, 'yyyy-MM-dd');
        this.#days.update(days => [...days, { key, time, title: formatDate(time, 'M月d日 EEE'), isToday, rows, answer, hidden }]);
      }
      this.#hasNext.set(this.#next <= this.#daysBack());
    } catch (error) {
      if (run !== this.#run) return;
      this.#failed.set(true);
      throw error;
    } finally {
      if (run === this.#run) this.#loading.set(false);
    }
  }
}

/** By the calendar: a day is not always 24 hours long. */
function daysAgo(count: number): number {
  const date = new Date();
  date.setHours(12, 0, 0, 0);
  return date.setDate(date.getDate() - count);
}
