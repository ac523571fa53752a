import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { formatDate } from '@app/core/dates/date-format';
import { gameDayOf, gameDays } from '@app/core/dates/game-days';
import { DAY } from '@app/core/dates/spans';
import { type SportsAnswer, sportsData, sportsOutcome } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { pollWhile } from '@app/core/screens/poll-while';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { BASKETBALL, type Id } from '@app/core/sports/sport';
import { checkLiveMatchs, MatchScoreService } from '@app/matches';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { PastMatchTable } from '@app/ui/past-match-table/past-match-table';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { RoundBar } from '@app/ui/data/round-bar/round-bar';
import { ChoiceStrip } from '@app/ui/data/strips/choice-strip';

import { bkLeagueInfo } from '../../league-info';
import type { BkLeagueMatchRow } from '../../records';
import { BkLeagueMatchListItemComponent } from '../match-row/bk-league-match-list-item';
import { resultRow } from './result-rows';
import { isCurrentSeason } from './season-state';

const LIVE_MS = 10_000;
const SCROLL = 300;

/** `choice` replaces the rows by those of a round, a group or a day, `renewal` by the same anew; the others add to them. */
type Step = 'choice' | 'renewal' | 'next' | 'before' | 'after';
const DIRECTION: Readonly<Record<Step, number>> = { choice: 0, renewal: 0, next: 0, before: 1, after: 2 };

type Answer = SportsAnswer & {
  matchList?: BkLeagueMatchRow[];
  roundList?: string[];
  groupList?: string[];
  totalPage?: Id;
  hasBefore?: unknown;
  hasAfter?: unknown;
};

/**
 * The matches of one round: as a table of results, or by game day from the round that is on. That round itself is asked for a
 * day at a time, to both sides of today.
 */
@Component({
  selector: 'page-league-schedule',
  imports: [
    IonContent,
    IonRefresher,
    BkLeagueMatchListItemComponent,
    ChoiceStrip,
    ListEnd,
    ListState,
    PastMatchTable,
    RoundBar,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './league-schedule-page.html',
  styleUrl: './league-schedule-page.css',
})
export class LeagueSchedulePage {
  readonly #data = inject(BtDataService);
  readonly #scores = inject(MatchScoreService);
  readonly #nav = inject(NavService);
  readonly leagueId = input.required<Id>();
  readonly seasonId = input.required<Id>();
  readonly seasonName = input.required<string>();
  /** The page is on screen: live scores are asked for only then. */
  readonly shown = input(false);

  protected readonly matchList = signal<readonly BkLeagueMatchRow[]>([]);
  protected readonly roundList = signal<readonly string[]>([]);
  protected readonly selRound = signal<string | undefined>(undefined);
  protected readonly groups = signal<readonly string[]>([]);
  readonly #selGroup = signal<string | undefined>(undefined);
  /** The rows stand by day, not as a table. */
  protected readonly isCurrentRound = signal(false);
  protected readonly hasBefore = signal(false);
  readonly #hasAfter = signal(false);
  readonly #hasNext = signal(false);
  readonly #loading = signal<Step | undefined>(undefined);
  readonly #failed = signal(false);
  /** The choice itself could not be loaded: how to ask for it again. */
  readonly #again = signal<(() => Promise<void>) | undefined>(undefined);
  #currentRound?: string;
  #isCurrentSeason = false;
  #pageNo = 1;
  /** The day asked for last. */
  #dateStr = '';
  #run = 0;

  protected readonly loading = computed(() => this.#loading() !== undefined);
  protected readonly days = computed(() => gameDays(this.matchList(), 'yyyy年M月d日'));
  protected readonly results = computed(() => this.matchList().map(resultRow));
  protected readonly groupLabels = computed(() => this.groups().map(group => `${group}组`));
  protected readonly groupPlace = computed(() => this.groups().indexOf(this.#selGroup() ?? ''));
  protected readonly roundPlace = computed(() => this.#placeOf(this.selRound()));
  /** The rows as a whole: those of the choice before stay until the answer comes. */
  protected readonly chosen = {
    state: computed(() => (this.matchList().length ? 'rows' : this.loading() ? 'waiting' : this.#again() ? 'failed' : 'empty')),
    isLeaving: computed(() => this.#loading() === 'choice'),
    refresh: async (): Promise<void> => this.#again()?.(),
  } as const;
  /** What comes after the last row: a page of the round, or a day. */
  protected readonly end = {
    state: computed(() => (this.matchList().length ? 'rows' : 'empty')),
    hasNext: computed(() => this.matchList().length > 0 && (this.#hasNext() || this.#hasAfter())),
    loading: this.loading,
    loadingNext: computed(() => ['next', 'after'].includes(this.#loading() ?? '')),
    nextFailed: this.#failed.asReadonly(),
    next: (): Promise<void> => this.loadNext(),
  } as const;
  protected readonly content = viewChild.required(IonContent);

  constructor() {
    effect(() => {
      this.leagueId();
      this.seasonId();
      this.seasonName();
      untracked(() => void this.doRefresh());
    });
    pollWhile(this.shown, LIVE_MS, () => this.refreshLiveMatch());
    afterAbsence(() => this.#renew());
  }

  async doRefresh(): Promise<void> {
    const run = ++this.#run;
    this.#empty();
    this.#loading.set('choice');
    this.#again.set(undefined);
    const league = await bkLeagueInfo(this.#data, this.leagueId()).catch((error: unknown) => {
      console.error('获取赛季接口异常', error);
      if (run === this.#run) this.#again.set(() => this.doRefresh());
    });
    if (run !== this.#run) return;
    if (!league?.seasonList?.length) {
      this.#loading.set(undefined);
      return;
    }
    this.#isCurrentSeason = isCurrentSeason(league, this.seasonName());
    this.#currentRound = league.currStageName || undefined;
    await this.#showRound(this.#isCurrentSeason ? this.#currentRound : undefined);
  }

  /** From an unknown round the second one follows. */
  protected toNext(by: -1 | 1): void {
    this.changeRound(Math.max(0, this.roundPlace()) + by);
  }

  protected changeRound(place: number): void {
    const round = this.roundList()[place];
    if (round !== undefined) void this.#showRound(round);
  }

  protected changeGroup(place: number): void {
    const group = this.groups()[place];
    if (group === undefined || group === this.#selGroup()) return;
    this.#selGroup.set(group);
    void this.#ask('choice');
  }

  protected async loadBeforeDay(refresher: Pick<HTMLIonRefresherElement, 'complete'>): Promise<void> {
    const [first] = this.days();
    if (first && !this.loading()) await this.#ask('before', first.time - DAY);
    await refresher.complete();
  }

  protected loadNext(): Promise<void> {
    const last = this.days().at(-1);
    return this.#hasNext() || !last ? this.#ask('next') : this.#ask('after', last.time + DAY);
  }

  protected goMatchDetail(matchId: Id): void {
    void this.#nav.push('BkMatchDetailPage', { matchId });
  }

  /** Scores of what is on or close to its beginning; nothing is sent without such a match. */
  async refreshLiveMatch(): Promise<void> {
    const ids = checkLiveMatchs(this.matchList(), BASKETBALL);
    if (!ids.length) return;
    try {
      const live = sportsData(await this.#scores.queryTimelyMatchInfo(BASKETBALL, ids, 0))?.matchIdLiveMap ?? {};
      this.matchList.update(matches => matches.map(match => withScore(match, live[match.matchId])));
    } catch (error) {
      console.warn('live scores of a schedule', error);
    }
  }

  #empty(): void {
    this.matchList.set([]);
    this.roundList.set([]);
    this.groups.set([]);
    this.#hasNext.set(false);
    this.#hasAfter.set(false);
    this.hasBefore.set(false);
  }

  #placeOf(round: string | undefined): number {
    return this.roundList()
      .map(name => name.trim())
      .lastIndexOf(round?.trim() ?? '');
  }

  /** Without a round the answer chooses. The rows before stay until it comes. */
  async #showRound(round: string | undefined): Promise<void> {
    this.selRound.set(round);
    this.#selGroup.set(undefined);
    this.#hasNext.set(false);
    this.#hasAfter.set(false);
    this.hasBefore.set(false);
    this.#dateStr = today();
    await this.#ask('choice', undefined, true);
  }

  /** From today on. Rounds that are over stay as they are. */
  async #renew(): Promise<void> {
    if (!this.isCurrentRound() || !this.matchList().length) return;
    this.#dateStr = today();
    await this.#ask('renewal', undefined, true);
  }

  /** Nobody is told of a failure here: the log alone. A page or day that failed can be asked for again. */
  async #ask(step: Step, day?: number, isFirst = false): Promise<void> {
    const run = ++this.#run;
    const round = this.selRound();
    // Between its last match and its end a season has no current round.
    const byDay = this.#isCurrentSeason && round !== undefined && round === this.#currentRound;
    const date = day ? formatDate(day, 'yyyy-MM-dd') : this.#dateStr;
    const pageNo = step === 'next' ? this.#pageNo + 1 : 1;
    this.#loading.set(step);
    this.#failed.set(false);
    this.#again.set(undefined);
    let answer: Answer | undefined;
    try {
      answer = await this.#data.getBkLeagueMatchList<Answer>(
        this.leagueId(),
        this.seasonName(),
        byDay ? date : undefined,
        Number(byDay && isFirst),
        DIRECTION[step],
        round,
        this.#selGroup(),
        pageNo,
      );
      if (sportsOutcome(answer) !== 'ok') console.error('获取赛程失败');
    } catch (error) {
      console.error('获取赛程接口异常', error);
    }
    if (run !== this.#run) return;
    this.#loading.set(undefined);
    if (answer && sportsOutcome(answer) === 'ok') {
      this.#pageNo = pageNo;
      this.#dateStr = date;
      this.#show(answer, step, byDay, isFirst);
    } else if (step === 'renewal') return;
    else if (step !== 'choice' && sportsOutcome(answer) === 'empty') {
      // There is nothing more on this side, which is no failure.
      ({ next: this.#hasNext, before: this.hasBefore, after: this.#hasAfter })[step].set(false);
    } else if (step !== 'choice') this.#failed.set(step !== 'before');
    // The way to the other rounds stays where the connection failed.
    else if (answer && !byDay) this.#empty();
    else this.matchList.set([]);
    if (step === 'choice' && sportsOutcome(answer) === 'refused') this.#again.set(() => this.#ask(step, day, isFirst));
    if (isFirst) void this.content().scrollToTop(SCROLL);
  }

  #show(answer: Answer, step: Step, byDay: boolean, isFirst: boolean): void {
    const { matchList: rows = [], roundList, groupList, totalPage } = answer;
    if (roundList) {
      this.roundList.set(roundList);
      if (!this.selRound()) this.selRound.set(roundList.at(-1));
      this.isCurrentRound.set(this.#isCurrentSeason && this.roundPlace() >= this.#placeOf(this.#currentRound));
    }
    if (groupList) {
      const groups = groupList.filter(Boolean);
      this.groups.set(groups);
      if (!groups.includes(this.#selGroup() ?? '')) this.#selGroup.set(groups[0]);
    }
    const isOn = step === 'next' || step === 'after';
    this.matchList.update(known => [...(isOn ? known : []), ...rows, ...(step === 'before' ? known : [])]);
    // Without a number of pages there may always be another one.
    this.#hasNext.set(!byDay && rows.length > 0 && Number(totalPage ?? Infinity) > this.#pageNo);
    // A day without matches ends the days on its side, or it would be asked for again and again.
    const isThere = (flag: unknown, before: boolean): boolean =>
      byDay && (flag === undefined ? before : Number(flag) === 1 && rows.length > 0);
    // Each counts for its own direction, and both at the first answer of a round: a change of the group says nothing of them.
    if (isFirst || step === 'before') this.hasBefore.update(before => isThere(answer.hasBefore, before));
    if (isFirst || step === 'after') this.#hasAfter.update(before => isThere(answer.hasAfter, before));
    void this.#loadMedia(rows);
  }

  async #loadMedia(rows: readonly BkLeagueMatchRow[]): Promise<void> {
    if (!rows.length || !this.isCurrentRound()) return;
    await this.#data.getVideoAndCartoonInfo(rows, BASKETBALL);
    this.matchList.update(matches =>
      matches.map(match => {
        const [is_video, is_cartoon] = [this.#data.hasVideo(match.matchId, BASKETBALL), this.#data.hasCartoon(match.matchId, BASKETBALL)];
        return is_video === !!match.is_video && is_cartoon === !!match.is_cartoon ? match : { ...match, is_video, is_cartoon };
      }),
    );
  }
}

const today = (): string => formatDate(gameDayOf(Date.now()), 'yyyy-MM-dd');

type Live = Pick<BkLeagueMatchRow, 'status' | 'remainTime' | 'score' | 'extraScore'>;

function withScore(match: BkLeagueMatchRow, live: Live | undefined): BkLeagueMatchRow {
  if (!live) return match;
  const { status, remainTime, score, extraScore } = live;
  return { ...match, status, remainTime, score, extraScore };
}
