/*
 * Fetches the technical statistics of both teams and turns them into comparing rows and ring
 * gauges. doRefresh settles the two team ids, asks for the figures and stores both records or
 * clears both, so one side never stands against nothing. It runs at the start, when an id, the
 * status or the place changes, and repeatedly through whilePlaying. The rows and gauges are
 * computed from the two records alone and follow them without further calls.
 */
import { Component, computed, effect, inject, input, output, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { sportsOutcome } from '@app/core/http/answers';
import { whilePlaying } from '@app/core/screens/while-playing';
import { FOOTBALL, type Id } from '@app/core/sports/sport';
import { MatchScoreService } from '@app/matches';
import { MatchEventIconComponent } from '@app/ui/match/match-event-icon/match-event-icon';
import { RingGauge } from '@app/ui/ring-gauge/ring-gauge';

/** What one team has done so far. */
export interface StandingTeamRecord {
  shoot?: number;
  shootOn?: number;
  attack?: number;
  dangerousAttack?: number;
  /** Possession with a percent sign. */
  controlStr?: string;
  cornerKick?: number;
  rcard?: number;
  ycard?: number;
}

/**
 * Both records come in one map whose keys are team ids, so the ids have to be known before it can
 * be read.
 */
export interface StandingAnswer {
  /** The match animation shows the sides the other way round. */
  isViodeoTurn?: unknown;
  teamStandingMap?: Record<string, StandingTeamRecord | undefined>;
}

interface TeamIds {
  homeTeamId?: Id;
  awayTeamId?: Id;
}

/** Where the card stands: 1 the match page, 2 and 3 where a tap leads there, 4 where there is room for corners and cards only. */
type Place = 1 | 2 | 3 | 4;

/**
 * Takes the leading whole number: '55%' gives 55 and '12.7' gives 12. A missing value or a text
 * without a number gives NaN, which becomes 0 so that a gauge can be drawn.
 */
const whole = (value: number | string | undefined): number => parseInt(String(value)) || 0;

/** The live technical statistics of a match, home against away. It asks for them by itself while it is `shown`. */
@Component({
  selector: 'match-standing-football',
  imports: [MatchEventIconComponent, RingGauge],
  templateUrl: './match-standing-football.html',
  styleUrl: './match-standing-football.css',
  host: { class: 'k-card' },
})
export class MatchStandingFootballComponent {
  readonly #matchScore = inject(MatchScoreService);
  readonly #config = inject(AppConfig);

  readonly matchId = input<Id>();
  /**
   * Optional, as is awayId: with either missing, #teams asks for both.
   */
  readonly homeId = input<Id>();
  readonly awayId = input<Id>();
  readonly matchStatus = input<number>();
  readonly from = input<Place>(1);
  readonly shown = input(false);
  readonly detailClick = output<Id>();

  protected readonly hostStanding = signal<StandingTeamRecord>({});
  protected readonly awayStanding = signal<StandingTeamRecord>({});
  /**
   * Clearing the records doesn't touch this; it keeps what the last full answer said.
   */
  readonly isViodeoTurn = signal(false);

  /**
   * `lead` is above 0 when the home side is ahead and below 0 when the away side is: 9 shots
   * against 4 give 5. A missing count is 0 in the lead but stays undefined in the row itself.
   */
  protected readonly rows = computed(() => {
    const [home, away] = [this.hostStanding(), this.awayStanding()];
    // There is no field for shots off target, so they are the rest: 9 shots with 4 on goal leave
    // 5.
    const missed = ({ shoot = 0, shootOn = 0 }: StandingTeamRecord): number => shoot - shootOn;
    return [
      { name: '射门次数', home: home.shoot, away: away.shoot },
      { name: '射偏', home: missed(home), away: missed(away) },
      { name: '射正球门', home: home.shootOn, away: away.shootOn, isLarge: true },
    ].map(row => ({ ...row, lead: (row.home ?? 0) - (row.away ?? 0) }));
  });
  /**
   * Possession comes as text and the attacks as numbers; `whole` brings them to the same form, so
   * '55%' and '45%' become 55 and 45.
   */
  protected readonly gauges = computed(() => {
    const [home, away] = [this.hostStanding(), this.awayStanding()];
    const pair = (name: string, field: 'attack' | 'dangerousAttack' | 'controlStr'): { name: string; values: [number, number] } => ({
      name,
      values: [whole(home[field]), whole(away[field])],
    });
    return [pair('进攻', 'attack'), pair('危险进攻', 'dangerousAttack'), pair('控球率', 'controlStr')];
  });
  /**
   * Only in these two places does a tap lead to the match page.
   */
  protected readonly isLink = computed(() => this.from() === 2 || this.from() === 3);

  constructor() {
    // The loop reads the inputs only to make the effect depend on them. doRefresh itself is
    // untracked, so signals read on its way to the first await don't add to that.
    effect(() => {
      for (const one of [this.matchId, this.homeId, this.awayId, this.matchStatus, this.from]) one();
      void untracked(() => this.doRefresh());
    });
    // The interval is taken from the configuration once, when the card is made.
    whilePlaying(this.shown, FOOTBALL, this.matchStatus, this.#config.scoreFreq, () => this.doRefresh());
  }

  async doRefresh(): Promise<void> {
    const id = this.matchId();
    if (!id) return;
    const teams = await this.#teams(id);
    // Without both ids the figures shown before are left alone; only a poor or failed answer to
    // the statistics request clears them.
    if (!teams) return;
    try {
      const answer = await this.#matchScore.queryMatchStanging<StandingAnswer>(id);
      // With ids 1 and 2 this picks the entries '1' and '2', in the order home, away. The order
      // comes from #teams, not from the map.
      const [home, away] = teams.map(team => answer.teamStandingMap?.[team]);
      // One missing side is treated like a failed answer, since a comparison needs both.
      if (sportsOutcome(answer) !== 'ok' || !home || !away) {
        this.#reset();
        return;
      }
      this.isViodeoTurn.set(!!Number(answer.isViodeoTurn));
      this.hostStanding.set(home);
      this.awayStanding.set(away);
    } catch (error) {
      console.warn('match standing', error);
      this.#reset();
    }
  }

  /**
   * Emits the match id for the parent to act on; elsewhere, or without an id, a tap does nothing.
   */
  toMatchFtDetailLive(): void {
    const id = this.matchId();
    if (id && this.isLink()) this.detailClick.emit(id);
  }

  /** Nothing while it can't be told who plays. */
  async #teams(id: Id): Promise<[home: Id, away: Id] | undefined> {
    const [home, away] = [this.homeId(), this.awayId()];
    // Ids from the parent save a request at each refresh.
    if (home && away) return [home, away];
    try {
      const answer = await this.#matchScore.queryMatchInfoById<{ leagueMatchVO?: TeamIds }>(1, id);
      const { homeTeamId, awayTeamId } = answer.leagueMatchVO ?? {};
      // One id alone is no use, so it counts the same as none.
      return sportsOutcome(answer) === 'ok' && homeTeamId && awayTeamId ? [homeTeamId, awayTeamId] : undefined;
    } catch (error) {
      console.warn('match standing', error);
      return undefined;
    }
  }

  #reset(): void {
    this.hostStanding.set({});
    this.awayStanding.set({});
  }
}
