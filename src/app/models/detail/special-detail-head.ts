/*
 * Loads one match by its id and shows it as a card, with the score and minute while it is being
 * played. The match sits in the two-way `match` model, so whoever binds it follows the same state.
 * A full load runs for each new id, after an absence, and repeatedly while the last one counts as
 * lost. During play a lighter request renews only the status, minute and score. Both kinds of
 * polling depend on `shown`, so they rest while the page is off screen.
 */
import { Component, computed, effect, inject, input, model, signal, untracked } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { sportsData } from '@app/core/http/answers';
import { isLost } from '@app/core/http/api-error';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { afterAbsence } from '@app/core/screens/after-absence';
import { pollWhile } from '@app/core/screens/poll-while';
import { BtDataService, type LiveScore } from '@app/core/sports/bt-data-service';
import { formatScore } from '@app/core/sports/match-score';
import { FT_MATCH_STATUS, MatchStatus, minuteText } from '@app/core/sports/match-status';
import { MatchScoreService } from '@app/matches';
import { TeamLogo } from '@app/ui/pictures/team-logo';

const LIVE_MS = 20_000;
/** Longer than a request may take. */
const AGAIN_MS = 8000;

export interface HeadMatch {
  homeTeamId?: number;
  awayTeamId?: number;
  homeTeamName: string;
  homeTeamLogo?: string;
  awayTeamName: string;
  awayTeamLogo?: string;
  matchNoCn?: string;
  leagueName?: string;
  matchTime: number;
  matchStatus: number;
  elapsedTime?: number | string;
  /** "home:away": half time, 90 minutes, extra time. */
  score?: LiveScore['score'];
}

/** The match that a model's page is about, with its live score. A tap opens the match. */
@Component({
  selector: 'special-detail-match-head',
  imports: [NavPushDirective, TeamLogo, DateFormatPipe],
  template: `
    @if (match(); as match) {
      <button class="k-card" navPush="MatchDetailFootball" [navPushParam]="{ matchId: matchId() }">
        <span class="team"><team-logo [src]="match.homeTeamLogo" [size]="40" />{{ match.homeTeamName }}</span>
        <span class="mid">
          <i>{{ match.matchNoCn }} {{ match.leagueName }}</i>
          <i>{{ match.matchTime | dateFormat: 'MM-dd HH:mm' }}</i>
          @if (score(); as goals) {
            <b [class.is-live]="live()">{{ goals[0] }} : {{ goals[1] }}</b>
          }
          @if (live()) {
            <i class="is-live">{{ minuteText(match.elapsedTime) }}</i>
          } @else if (match.matchStatus !== 0) {
            <i>{{ status() }}</i>
          }
        </span>
        <span class="team"><team-logo [src]="match.awayTeamLogo" [size]="40" />{{ match.awayTeamName }}</span>
      </button>
    }
  `,
  styleUrl: './special-detail-head.css',
})
export class SpecialDetailHeadComponent {
  protected readonly minuteText = minuteText;
  readonly #matches = inject(MatchScoreService);
  readonly #sports = inject(BtDataService);
  readonly #alert = inject(AlertService);

  readonly matchId = input.required<string>();
  /** The page is on screen. */
  readonly shown = input(false);
  /** As it stands now. */
  readonly match = model<HeadMatch>();

  /**
   * Outcome of the last finished load: true only for the failures that `isLost` recognises. It
   * keeps the retries going and silences their messages.
   */
  readonly #isLost = signal(false);
  protected readonly live = computed(() => MatchStatus.matching(this.match()?.matchStatus));
  protected readonly status = computed(() => FT_MATCH_STATUS[this.match()?.matchStatus ?? '']);
  /**
   * Gives nothing before the start, even if the match carries a score. The 90 minute entry comes
   * first, and the half time one fills in while that is empty.
   */
  protected readonly score = computed(() =>
    this.live() || MatchStatus.matchComplete(this.match()?.matchStatus)
      ? formatScore(this.match()?.score?.[1] || this.match()?.score?.[0])
      : undefined,
  );

  constructor() {
    // Only the id should start a load. Without `untracked`, a signal read in `#load` before its
    // first await would become a trigger as well.
    effect(() => {
      const id = this.matchId();
      untracked(() => void this.#load(id));
    });
    // Tables below it wait for the match too, and nothing here could be tapped to ask again.
    pollWhile(
      computed(() => this.shown() && this.#isLost()),
      AGAIN_MS,
      () => this.#load(this.matchId()),
    );
    afterAbsence(() => this.#load(this.matchId()));
    // A match that is over asks for nothing more.
    const playing = computed(() => this.shown() && this.live());
    // `live` depends on the match that `#refresh` updates, so the answer that reports another
    // status also ends this polling.
    pollWhile(playing, LIVE_MS, () => this.#refresh());
  }

  async #load(id: string): Promise<void> {
    try {
      const answer = sportsData(await this.#matches.queryMatchInfoById<{ leagueMatchVO?: HeadMatch }>(1, id));
      // The id may have changed during the wait. A late answer for the former match must touch
      // neither `match` nor `#isLost`, and the same holds for a late failure below.
      if (id !== this.matchId()) return;
      this.#isLost.set(false);
      this.match.set(answer?.leagueMatchVO);
    } catch (error) {
      if (id !== this.matchId()) return;
      // This has to come before the flag is set, as it asks how the previous load went. The first
      // lost load is reported, and further ones in a row stay quiet.
      if (!this.#isLost()) void tellFailure(this.#alert, error);
      // Another kind of failure sets the flag to false, so it is reported but not tried again by
      // the poll.
      this.#isLost.set(isLost(error));
    }
  }

  async #refresh(): Promise<void> {
    const id = this.matchId();
    // A failed refresh is dropped without a message: the old score stays, and the next round asks
    // again.
    const answer = await this.#sports.queryTimelyMatchInfo([id]).catch(() => undefined);
    const now = answer?.matchIdLiveMap?.[id];
    if (!now || id !== this.matchId()) return;
    // Only three fields are replaced, so names, logos and kick-off time from the full load
    // survive. If no match is loaded, the value stays undefined.
    this.match.update(match => match && { ...match, matchStatus: now.status, elapsedTime: now.elapsedTime, score: now.score });
  }
}
