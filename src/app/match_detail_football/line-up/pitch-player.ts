/*
 * Draws one player from two inputs: his photo, name and shirt number from the one, the icons of
 * his events from the other. A rating that is missing, zero or no number leaves out the badge, and
 * a substitution also shows its minute.
 */
import { Component, computed, input } from '@angular/core';

import { CHANGE } from '@app/core/sports/match-event';
import { MatchEventIconComponent } from '@app/ui/match/match-event-icon/match-event-icon';
import { PlayerPhoto } from '@app/ui/pictures/player-photo';

import type { MatchEvent } from '../live-events/timeline';
import type { LineupPlayer } from './lineup';

/** One player on the pitch, with his rating and what he did. */
@Component({
  selector: 'pitch-player',
  imports: [MatchEventIconComponent, PlayerPhoto],
  template: `
    @let who = player();
    <span class="figure">
      <player-photo [src]="who.playerLogo" />
      @if (+(who.rating ?? 0)) {
        <b [class]="band()">{{ who.rating }}</b>
      }
      @if (events().length) {
        <span class="marks">
          @for (event of events(); track event.eventId ?? $index) {
            <match-ft-event-icon [type]="event.eventType" [width]="10" />
            @if (+event.eventType === CHANGE) {
              <i>{{ event.elapsedTime }}’</i>
            }
          }
        </span>
      }
    </span>
    <span class="name">
      @if (who.num) {
        <i>{{ who.num }}</i>
      }
      {{ who.name }}
    </span>
  `,
  styleUrl: './pitch-player.css',
})
export class PitchPlayer {
  readonly player = input.required<LineupPlayer>();
  readonly events = input.required<readonly MatchEvent[]>();
  /**
   * A template sees only members of its class, hence this copy of the import.
   */
  protected readonly CHANGE = CHANGE;

  /**
   * Tested from the top with inclusive bounds: 7.5 fails 9 and 8, passes 7 and is yellow, while
   * 5.9 is red.
   */
  protected readonly band = computed(() => {
    const rating = Number(this.player().rating);
    if (rating >= 9) return 'light_green';
    if (rating >= 8) return 'green';
    if (rating >= 7) return 'yellow';
    return rating >= 6 ? 'orange' : 'red';
  });
}
