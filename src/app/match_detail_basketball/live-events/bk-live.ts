/*
 * Shows a basketball match as it is played: the newest line of commentary, the figures of teams
 * and players, and the chart of the score. Two requests fill `#standing` and `textLive`; the
 * computed values derive tables, leaders and labels from these and from `match`. The first load
 * comes with `ngOnInit`, `whilePlaying` repeats it, and pulling down asks for it at once. Each
 * request catches its own errors, so a failure leaves the other one and the data already shown
 * alone.
 */
import { Component, computed, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { sportsData } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { whilePlaying } from '@app/core/screens/while-playing';
import { MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL, type Id } from '@app/core/sports/sport';
import { TimelyScoreDataComponent } from '@app/live';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { VersusRow } from '@app/ui/match/analysis/versus-row';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Segment } from '@app/ui/strips/segment';

import type { BkMatchDetail } from '../data/bk-match-detail';
import { BkMatchDetailService } from '../data/bk-match-detail-service';
import { CALLED_OFF } from '../page/header-state';
import { type BkMatchStanding, getLQDataMax, sortedPlayers, teamRows } from './box-score';
import { BkScoreMapComponent } from './bk-score-map';
import { PlayerTable } from './player-table';
import { QuarterTable } from './quarter-table';

export interface BkTextLive {
  score?: string;
  /** 1 the home team, 2 the away team. */
  position?: Id;
  /** The server spells it so. */
  qurater?: Id;
  remainTime?: string;
  textLive?: string;
}

/**
 * Milliseconds, handed to `whilePlaying` as the time between loads.
 */
const REFRESH = 10_000;
/**
 * Periods numbered above this are overtimes.
 */
const QUARTERS = 4;
/** Not started, put off, called off or to be decided. */
const NOT_STARTED: readonly unknown[] = [0, -2, -4, -5];

/** 赛况: what happens in the match, and what teams and players have done. */
@Component({
  selector: 'bk-live',
  imports: [
    IonContent,
    IonRefresher,
    DateFormatPipe,
    Segment,
    VersusRow,
    VmoxRefresherContentComponent,
    FightState,
    BkScoreMapComponent,
    PlayerTable,
    QuarterTable,
    TimelyScoreDataComponent,
  ],
  templateUrl: './bk-live.html',
  styleUrl: './bk-live.css',
})
export class BkLiveComponent implements OnInit {
  readonly #service = inject(BkMatchDetailService);
  readonly #nav = inject(NavService);
  protected readonly appConfig = inject(AppConfig);
  readonly match = input.required<BkMatchDetail>();
  readonly shown = input(false);

  /**
   * Starts as an empty record, so the computed values can read its fields before the first answer.
   */
  readonly #standing = signal<BkMatchStanding>({});
  protected readonly textLive = signal<BkTextLive | undefined>(undefined);
  protected readonly showHome = signal(false);
  /**
   * Set for the first load and for a pull, not for the timed loads, which replace the figures
   * without a sign of waiting.
   */
  protected readonly loading1 = signal(false);
  protected readonly failed = signal(false);
  /** The server has no odds in play now. */
  protected readonly noScoreData = signal(false);
  /**
   * Undefined while the template shows no chart, hence the optional call in `doRefresh`.
   */
  protected readonly scoreMap = viewChild(BkScoreMapComponent);

  /**
   * `includes` does not convert, so a status that comes as text would match nothing without
   * `Number`.
   */
  protected readonly matchNoStart = computed(() => NOT_STARTED.includes(Number(this.match().status)));
  protected readonly isCalledOff = computed(() => Number(this.match().status) === CALLED_OFF);
  protected readonly isPlaying = computed(() => MatchStatus.matching(this.match().status, 2));
  protected readonly players = computed(() => {
    const now = this.#standing();
    return {
      away: sortedPlayers(now.awayFirstPlayerStVos, now.awayBackPlayerStVos),
      home: sortedPlayers(now.homeFirstPlayerStVos, now.homeBackPlayerStVos),
    };
  });
  protected readonly shownPlayers = computed(() => (this.showHome() ? this.players().home : this.players().away));
  /**
   * Without figures of players, the line-up of the chosen side is enough for a table.
   */
  protected readonly hasTable = computed(() => {
    const { homePlayers, awayPlayers } = this.#standing();
    return this.shownPlayers().length > 0 || !!(this.showHome() ? homePlayers : awayPlayers)?.length;
  });
  protected readonly dataMax = computed(() => getLQDataMax(this.players().away, this.players().home));
  /**
   * Both sides must be there: `teamRows` reads fields of each and would throw on a missing one.
   */
  protected readonly tecData = computed(() => {
    const { awayTeamStVo: away, homeTeamStVo: home } = this.#standing();
    return away && home ? teamRows(away, home) : [];
  });
  protected readonly teams = computed(() => {
    const { awayName, homeName } = this.match();
    return [
      { label: awayName, click: 'lqbs-saikuang-kd', report: { name: awayName } },
      { label: homeName, click: 'lqbs-saikuang-zd', report: { name: homeName } },
    ];
  });
  /**
   * Without an entry the position is NaN, which equals neither number and gives the neutral label.
   */
  protected readonly speaker = computed(() => {
    const position = Number(this.textLive()?.position);
    return position === 1 ? this.match().homeName : position === 2 ? this.match().awayName : '中立';
  });

  /**
   * Period 3 gives "第3节", period 6 gives "OT2".
   */
  protected readonly period = computed(() => {
    const quarter = Number(this.textLive()?.qurater);
    return quarter > QUARTERS ? `OT${quarter - QUARTERS}` : `第${quarter}节`;
  });

  /**
   * Functions put off the reading of `match`: a required input has no value yet in the constructor
   * and would throw. They also give the current status each time.
   */
  constructor() {
    whilePlaying(
      this.shown,
      BASKETBALL,
      () => this.match().status,
      REFRESH,
      () => this.#load(),
    );
  }

  /**
   * Loads whatever the status and `shown` are, so a finished match gets its figures too.
   */
  ngOnInit(): void {
    this.loading1.set(true);
    void this.#load();
  }

  /**
   * The refresher closes at once and does not wait for the answers; `loading1` stands for the
   * wait. The chart has its own request and is asked separately.
   */
  protected doRefresh(refresher: EventTarget | null): void {
    this.loading1.set(true);
    void this.#load();
    void this.scoreMap()?.doRefresh();
    void (refresher as HTMLIonRefresherElement | null)?.complete();
  }

  #load(): Promise<unknown> {
    return Promise.all([this.getBkMatchStanding(), this.getBkMatchTextLive()]);
  }

  async getBkMatchStanding(): Promise<void> {
    try {
      const answer = sportsData(await this.#service.getBkMatchStanding<BkMatchStanding>(this.match().matchId));
      // An answer without data keeps the figures shown before and does not count as a failure.
      if (answer) this.#standing.set(answer);
      this.failed.set(false);
    } catch (error) {
      console.warn('box score', error);
      this.failed.set(true);
    }
    // After the `catch`, so that the waiting ends on success and on failure alike.
    this.loading1.set(false);
  }

  /**
   * A failure is logged without touching `failed`, which speaks for the box score.
   */
  async getBkMatchTextLive(): Promise<void> {
    try {
      const newest = sportsData(await this.#service.getBkMatchTextLiveOne<BkTextLive>(this.match().matchId))?.textLiveList?.[0];
      if (newest) this.textLive.set(newest);
    } catch (error) {
      console.warn('text live', error);
    }
  }

  protected goPlayerDetail(id: Id): void {
    const { leagueId, seasonId } = this.match();
    void this.#nav.push('BkPlayerPage', { id, leagueId, seasonId }).catch(console.error);
  }
}
