import { computed, Directive, effect, inject, input, linkedSignal, signal, untracked } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import { DateUtil } from '@app/core/dates/date-texts';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { pollWhile } from '@app/core/screens/poll-while';
import type { LiveScoreAnswer } from '@app/core/sports/bt-data-service';
import type { StandingsGroup } from '@app/data_football';

import { type CupMatch, isOver } from './cup-match';

export interface CupMatchAnswer extends SportsAnswer {
  matchList?: CupMatch[];
  /** The day that the list is for, and all days with matches. */
  date?: string;
  dateArr?: string[];
}

/** Where a cup's matches and tables come from. */
export interface CupSource {
  /** Of a day; without one the server chooses it. */
  getMatchList(date?: string): Promise<CupMatchAnswer>;
  queryTimelyMatchInfo(matchIdList: CupMatch['matchId'][]): Promise<LiveScoreAnswer>;
  getMatchGroupData(): Promise<SportsAnswer & { mapList?: StandingsGroup[] }>;
}

const SCORES_MS = 10_000;
const MOST_MATCHES = 4;

/** A cup on the home tab: the matches of a chosen day with live scores, and the groups' tables. */
@Directive()
export abstract class CupBlock {
  protected abstract readonly service: CupSource;
  protected readonly nav = inject(NavService);

  /** A digit for each part that is on. */
  readonly moduleStr = input.required<string>();
  readonly shown = input(false);
  /** Loads anew whenever this changes. */
  readonly refreshes = input.required<number>();

  /** A part that was on once stays on. */
  protected readonly modules = linkedSignal<string, string>({
    source: this.moduleStr,
    computation: (digits, before) => (before?.value ?? '') + digits,
  });

  protected readonly matchList = signal<readonly CupMatch[]>([]);
  protected readonly dates = signal<readonly string[]>([]);
  protected readonly day = signal(-1);
  #loading = false;
  #run = 0;

  protected readonly groups = signal<readonly StandingsGroup[]>([]);
  protected readonly groupNames = computed(() => this.groups().map(({ groupName }) => ({ name: `${groupName}组` })));
  protected readonly group = signal(-1);

  constructor() {
    effect(() => {
      this.refreshes();
      untracked(() => void this.doRefresh());
    });
    pollWhile(
      computed(() => this.shown()),
      SCORES_MS,
      () => this.#checkLiveMatch(),
    );
  }

  async doRefresh(): Promise<void> {
    await this.#loadDay();
    const answer = await quiet(this.service.getMatchGroupData().then(sportsData));
    if (answer) this.groups.set(answer.mapList ?? []);
    this.#followGroup();
  }

  protected async changeDate(index: number): Promise<void> {
    const before = this.day();
    const date = this.dates()[index];
    if (this.#loading || index === before || !date) return;
    this.day.set(index);
    // Else the wrong day would stand over the matches, and a second tap would do nothing.
    if (!(await this.#loadDay(date))) this.day.update(day => (day === index ? before : day));
    this.#followGroup();
  }

  protected changeGroup(index: number): void {
    if (this.groups()[index]) this.group.set(index);
  }

  protected toMatchDetail({ matchId }: CupMatch, tab?: number): void {
    void this.nav.push('MatchDetailFootball', { matchId, tab });
  }

  /** The matches of a day in the order in which they are shown. */
  protected arrange(matches: readonly CupMatch[]): Promise<readonly CupMatch[]> {
    return Promise.resolve(matches);
  }

  /** Other matches are shown, or one of them has begun or ended. */
  protected matchesChanged(): void {}

  /** False when it failed: what was there stays. */
  async #loadDay(date?: string): Promise<boolean> {
    const run = ++this.#run;
    this.#loading = true;
    const answer = await quiet(this.service.getMatchList(date));
    const matches = answer?.matchList && (await this.arrange(answer.matchList));
    if (run !== this.#run) return true;
    this.#loading = false;
    if (!answer || !matches) return false;
    const dates = answer.dateArr ?? [];
    this.matchList.set(matches.slice(0, MOST_MATCHES));
    this.dates.set(dates);
    this.day.set(answer.date ? dates.lastIndexOf(answer.date) : -1);
    this.matchesChanged();
    void this.#checkLiveMatch();
    return true;
  }

  async #checkLiveMatch(): Promise<void> {
    const ids = this.matchList().flatMap(match => (isOver(match) ? [] : match.matchId));
    if (!ids.length) return;
    const scores = (await quiet(this.service.queryTimelyMatchInfo(ids)))?.matchIdLiveMap ?? {};
    const before = this.matchList();
    this.matchList.set(before.map(match => ({ ...match, ...scores[match.matchId] })));
    if (this.matchList().some(({ status }, place) => status !== before[place]?.status)) this.matchesChanged();
  }

  /** The table of the group that plays. */
  #followGroup(): void {
    const name = this.matchList()[0]?.groupName;
    const names = this.groups().map(({ groupName }) => groupName);
    if (name) this.changeGroup(names.lastIndexOf(name));
  }
}

/** Nobody asked for the block, so a failure shows nothing. */
export const quiet = <T>(answer: Promise<T>): Promise<T | undefined> =>
  answer.catch((error: unknown) => {
    console.warn('cup', error);
    return undefined;
  });

/** A day as the servers write it, and as a strip shows it. */
export function dayOf(text: string): { name: string; date: Date } {
  const date = new Date(DateUtil.parseDateStr(text));
  return { name: formatDate(date.getTime(), 'MM月dd日'), date };
}
