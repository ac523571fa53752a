/*
 * Loads a match's events and line-ups and derives from them what the template shows. Requests fill
 * two signals, and the layouts, the events by player and the choice between pitch and lists are
 * computed from these and the match. A refused or failed request leaves both signals alone, so the
 * page keeps what it had. The first load and a pull fetch everything; calls during play fetch the
 * events and, while a team is still missing, now and then the line-ups.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { MINUTE } from '@app/core/dates/spans';
import { sportsOutcome } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { MatchDataService } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';
import { MatchDetailService } from '@app/matches';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { MatchEventIconComponent } from '@app/ui/match/match-event-icon/match-event-icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { numberWithUnit } from '@app/ui/pipes/number-unit-pipe';

import type { FtMatchDetail } from '../ft-match-detail';
import { EventLegend } from '../live-events/event-legend';
import type { MatchEvent } from '../live-events/timeline';
import { eventsByPlayer, type LineupPlayer, type MatchLineup, teamLayout } from './lineup';
import { PitchPlayer } from './pitch-player';
import { openPlayerOfMatch } from './zq-match-player-detail';

/** Both teams' line-ups: on the pitch, or as lists when it isn't known who stands where. */
@Component({
  selector: 'match-detail-arrange',
  imports: [EmptyBlock, NgTemplateOutlet, MatchEventIconComponent, TeamLogo, EventLegend, PitchPlayer],
  templateUrl: './match-detail-arrange.html',
  styleUrl: './match-detail-arrange.css',
})
export class MatchDetailArrangeComponent implements OnInit {
  readonly #matchDetail = inject(MatchDetailService);
  readonly #data = inject(MatchDataService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();

  /**
   * Set by a full reload only; the calls during play leave it alone.
   */
  readonly loading = signal(false);
  /** When the line-up was last asked for. Many matches never have one. */
  #asked = 0;
  /**
   * Tells of the last request alone, so it can be true while an earlier line-up is still on show.
   */
  protected readonly isMissing = signal(false);
  /** The last one that was told; a reload without one leaves it. */
  readonly lineup = signal<MatchLineup | undefined>(undefined);
  /** Of how many teams it is known who plays: one may tell it before the other. */
  readonly #teamsOut = computed(() => [this.lineup()?.homeLineupList, this.lineup()?.awayLineupList].filter(list => list?.length).length);
  readonly #events = signal<readonly MatchEvent[]>([]);
  protected readonly matchEvent = computed(() => eventsByPlayer(this.#events()));

  protected readonly sides = computed(() => {
    const [lineup, match] = [this.lineup(), this.match()];
    // Lists without anyone count as no line-up; one filled list is enough to show both sides.
    if (!lineup || !this.#teamsOut()) return undefined;
    const home = teamLayout(lineup.homeLineupList);
    // Here the players within each row are turned, and further down the order of the rows:
    // together that is half a turn of the team.
    const away = teamLayout(lineup.awayLineupList, true);
    const worthText = (worth: number): string => numberWithUnit(worth, 2) || '0';
    return {
      home: {
        ...home,
        name: lineup.homeTeamName || match.homeTeamName,
        logo: match.homeTeamLogo,
        coach: lineup.homeCoachName,
        worthText: worthText(home.worth),
      },
      away: {
        ...away,
        // The attack meets the other one in the middle.
        firstLine: [...away.firstLine].reverse(),
        name: lineup.awayTeamName || match.awayTeamName,
        logo: match.awayTeamLogo,
        coach: lineup.awayCoachName,
        worthText: worthText(away.worth),
      },
    };
  });

  /** Of everybody who starts it is known where he stands. */
  protected readonly isOnPitch = computed(() =>
    Object.values(this.sides() ?? {}).every(({ formation, firstLineList }) => formation || !firstLineList.length),
  );

  ngOnInit(): void {
    void this.doRefresh();
  }

  /** While the match is in play the events alone: the line-ups don't change, once they are out. */
  async doRefresh(isPlaying = false): Promise<void> {
    if (isPlaying) {
      // Once both teams are out this stays false and the requests for line-ups end. Before that,
      // one goes out at most once a minute, however often this is called.
      const isDue = this.#teamsOut() < 2 && Date.now() - this.#asked >= MINUTE;
      // When it isn't due, a plain false stands in the list, which Promise.all accepts like a
      // finished promise.
      await Promise.all([this.#loadEvents(), isDue && this.#loadLineup()]);
      return;
    }
    this.loading.set(true);
    try {
      // One after the other, so the events are in place before a new line-up is drawn.
      await this.#loadEvents(true);
      await this.#loadLineup(true);
    } finally {
      this.loading.set(false);
    }
  }

  protected eventsOf({ id }: LineupPlayer): readonly MatchEvent[] {
    // The map's keys are strings, so a numeric id has to be converted. A player without an id
    // looks up '', which is never a key, and gets no events.
    return this.matchEvent().get(String(id ?? '')) ?? [];
  }

  protected showPlayerInfo(player: LineupPlayer): void {
    const { matchStatus, status } = this.match();
    // With ?? a matchStatus of 0 counts and doesn't fall through to status.
    const now = matchStatus ?? status;
    // Number() makes '0' equal to 0. When neither field is there, the card opens.
    if (now !== undefined && Number(now) === 0) this.#goToPlayInfo(player.id);
    else openPlayerOfMatch(this.#alert, player, this.matchId()).catch(console.error);
  }

  #goToPlayInfo(playerId: Id | undefined): void {
    if (!playerId) return;
    const { leagueId, leagueSeasonId } = this.match();
    void this.#nav.push('PlayerInfoPage', { leagueId, seasonId: leagueSeasonId, playerId }).catch(console.error);
  }

  async #loadEvents(tellsRefusal = false): Promise<void> {
    try {
      const answer = await this.#matchDetail.queryMatchEvent<MatchEvent>(this.matchId());
      const outcome = sportsOutcome(answer);
      // An accepted answer without a list empties the events, unlike a refusal, which keeps them.
      if (outcome === 'ok') this.#events.set(answer.eventList ?? []);
      else if (outcome === 'refused' && tellsRefusal) void tellFailure(this.#alert, answer);
    } catch (error) {
      console.warn('events of the line-up', error);
    }
  }

  async #loadLineup(tellsRefusal = false): Promise<void> {
    // Noted before the request, so a slow or failed one also uses up its minute and isn't repeated
    // by the next call.
    this.#asked = Date.now();
    try {
      const answer = await this.#data.queryMatchLineup<MatchLineup>(this.matchId());
      const outcome = sportsOutcome(answer);
      this.isMissing.set(outcome === 'refused');
      if (outcome === 'ok') this.lineup.set(answer.matchLineupVO);
      else if (outcome === 'refused' && tellsRefusal) void tellFailure(this.#alert, answer);
    } catch (error) {
      console.warn('line-up', error);
      // The line-up itself isn't cleared here.
      this.isMissing.set(true);
    }
  }
}
