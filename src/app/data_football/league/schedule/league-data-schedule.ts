/*
 * Loads and shows one round of a season, optionally narrowed to a group. Season, round and chosen
 * group form the request, so changing any of them loads anew through #load, which fetches the
 * league first and then the matches. The answer feeds the matches, the bar of rounds and the bar
 * of groups; both bars keep their former entries where an answer lacks them. Rounds with
 * unfinished matches also get their video and cartoon flags.
 */
import { Component, computed, effect, inject, input, linkedSignal, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { gameDays } from '@app/core/dates/game-days';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { errorText } from '@app/core/http/api-error';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { FINISHED, FOOTBALL, type Id } from '@app/core/sports/sport';
import { RoundBar } from '@app/ui/data/round-bar/round-bar';
import { ChoiceStrip } from '@app/ui/data/strips/choice-strip';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PastMatchTable } from '@app/ui/past-match-table/past-match-table';

import type { LeagueInfoSimple, LeagueMatchItem } from '../../records';
import { LeagueMatchListItemComponent } from '../match-row/league-match-list-item';
import { resultRow } from './result-rows';

interface RoundChoice {
  leagueId: Id;
  seasonFlag?: number;
  seasonId?: Id;
  round: string;
  group?: string;
}

interface Round {
  matches: LeagueMatchItem[];
  groups: string[];
  /** All rounds of the season; some answers list none. */
  rounds?: string[];
}

/** The matches of one round: by day while some are to come, as a table of results after that. */
@Component({
  selector: 'league-data-schedule',
  imports: [ChoiceStrip, EmptyBlock, LeagueMatchListItemComponent, PastMatchTable, RoundBar],
  templateUrl: './league-data-schedule.html',
  styleUrl: './league-data-schedule.css',
})
export class LeagueDataScheduleComponent {
  readonly #data = inject(BtDataService);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly leagueId = input.required<Id>();
  readonly seasonFlag = input<number>();
  readonly leagueSeasonId = input<Id>();
  /** The round to open on: a number in a league, a stage's name in a cup. */
  readonly activatedRound = input.required<Id>();

  protected readonly withOdds = inject(AppConfig).iosSwitchOff;
  /**
   * Gives a new object whenever one of its inputs changes, which is what resets the round and the
   * group below.
   */
  readonly #season = computed(() => ({ leagueId: this.leagueId(), seasonFlag: this.seasonFlag(), seasonId: this.leagueSeasonId() }));
  /**
   * The reader can set it, but a new activatedRound or season puts it back to the round to open
   * on.
   */
  protected readonly round = linkedSignal({
    source: () => [this.activatedRound(), this.#season()] as const,
    computation: ([round]) => String(round),
  });
  /**
   * Dropped with every change of round or season; otherwise the next request would ask for a group
   * of the former round.
   */
  readonly #chosenGroup = linkedSignal<unknown, string | undefined>({
    source: () => [this.round(), this.#season()],
    computation: () => undefined,
  });
  protected readonly leagueInfo = signal<LeagueInfoSimple | undefined>(undefined);
  protected readonly planed = new LatestAnswer(
    () => ({ ...this.#season(), round: this.round(), group: this.#chosenGroup() }),
    choice => this.#load(choice),
    error => {
      // An error without a text of its own is passed over in silence.
      const text = errorText(error, '');
      if (text) void this.#alertService.msg(text);
    },
  );
  protected readonly roundList = linkedSignal<Round | undefined, readonly string[]>({
    source: this.planed.value,
    // An answer without rounds, or none at all, leaves the former list standing, so the bar
    // doesn't vanish during a load.
    computation: (round, before) => round?.rounds ?? before?.value ?? [],
  });
  readonly #media = signal<ReadonlyMap<Id, { video: boolean; cartoon: boolean }>>(new Map());

  protected readonly isLeague = computed(() => Number(this.leagueInfo()?.leagueType) === 1);
  protected readonly matches = computed(() => this.planed.value()?.matches ?? []);
  /** They stay in their bar while another group of the round loads, and when it fails. */
  protected readonly groups = linkedSignal<{ stage: string; answer?: Round }, readonly string[]>({
    // Season and round together name the stage; old groups are kept only while it is the same, so
    // one round's groups never show under another.
    source: () => ({ stage: `${String(this.#season().seasonId)} ${this.round()}`, answer: this.planed.value() }),
    computation: ({ stage, answer }, before) => answer?.groups ?? (before?.source.stage === stage ? before.value : []),
  });
  /** A stage opens on its first group without being asked for it. */
  protected readonly groupPlace = computed(() => Math.max(0, this.groups().indexOf(this.#chosenGroup() ?? '')));
  protected readonly groupLabels = computed(() => this.groups().map(group => `${group}组`));
  /**
   * One unfinished match is enough; an empty round counts as not current.
   */
  protected readonly isCurrentRound = computed(() => this.matches().some(({ status }) => Number(status) !== FINISHED));
  protected readonly days = computed(() => gameDays(this.matches()));
  protected readonly results = computed(() => this.matches().map(match => resultRow(match, this.withOdds)));
  protected readonly heads = this.withOdds ? ['日期', '对阵', '让球', '进球数'] : ['日期', '赛事', '对阵', '赛果'];
  /**
   * Compared without surrounding blanks; -1 when the round isn't in the list.
   */
  protected readonly roundPlace = computed(() => this.roundList().findIndex(round => round.trim() === this.round().trim()));
  protected readonly roundLabels = computed(() => this.roundList().map(round => this.label(round)));

  constructor() {
    afterAbsence(() => this.planed.refresh());
    // Runs again when the matches change; a round that is over needs no media flags.
    effect(() => {
      if (this.isCurrentRound()) void this.#loadMedia(this.matches());
    });
  }

  /** The number of a league's round in words. */
  protected label(round: string): string {
    // "3" becomes 第3轮 in a league; a stage's name isn't a number and stays as it is.
    return this.isLeague() && Number(round) >= 1 ? `第${round.trim()}轮` : round;
  }

  protected hasMedia(match: LeagueMatchItem): { video: boolean; cartoon: boolean } | undefined {
    return this.#media().get(match.matchId);
  }

  protected chooseGroup(place: number): void {
    this.#chosenGroup.set(this.groups()[place]);
  }

  /** From an unknown round nothing follows. */
  protected step(by: -1 | 1): void {
    // Without this check a step forward from -1 would land on place 0, the first round.
    if (this.roundPlace() >= 0) this.pick(this.roundPlace() + by);
  }

  protected pick(place: number): void {
    // Steps past either end find undefined here and leave the round alone.
    const round = this.roundList()[place];
    if (round !== undefined) this.round.set(round);
  }

  protected goToMatchDetail(matchId: Id): void {
    void this.#nav.push('MatchDetailFootball', { matchId });
  }

  /**
   * The requests can't run side by side: the second needs the season's name, which only the first
   * one's answer holds. If either yields no data, the result is undefined.
   */
  async #load({ leagueId, seasonFlag, seasonId, round, group }: RoundChoice): Promise<Round | undefined> {
    type Seasons = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple };
    const league = sportsData((await this.#data.getFtLeagueSeasons<Seasons>(leagueId)) as Seasons)?.leagueInfoSimpleVo;
    if (!league) return undefined;
    this.leagueInfo.set(league);
    // Ids are compared as strings, so 12 and "12" match. If none does, the name is sent as an
    // empty string.
    const season = league.leagueSeasons?.find(({ id }) => String(id) === String(seasonId));
    type Answer = SportsAnswer & { matchList?: LeagueMatchItem[]; roundList?: Id[]; groupList?: string[] };
    const answer = sportsData(await this.#data.getLeagueMatchList<Answer>(seasonFlag, season?.name ?? '', round, group, leagueId));
    if (!answer) return undefined;
    const { matchList = [], roundList, groupList } = answer;
    // Repeated rounds fall together in order of first appearance: 1, 1, 2 becomes "1", "2". A
    // missing list stays undefined, which tells roundList to keep the one it has.
    const rounds = roundList && [...new Set(roundList.map(String))];
    // A list whose first entry is empty counts as having no groups.
    return { matches: matchList, groups: groupList?.[0] ? groupList : [], rounds };
  }

  async #loadMedia(matches: LeagueMatchItem[]): Promise<void> {
    // The flags are read only after this has finished.
    await this.#data.getVideoAndCartoonInfo(matches, FOOTBALL);
    const flags = matches.map(({ matchId }) => {
      const video = this.#data.hasVideo(matchId, FOOTBALL);
      return [matchId, { video, cartoon: this.#data.hasCartoon(matchId, FOOTBALL) }] as const;
    });
    // A new map each time, since a signal doesn't notice changes inside the old one.
    this.#media.set(new Map(flags));
  }
}
