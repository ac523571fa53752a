/*
 * Draws one row from left to right: first name, first logo, the middle, second logo, second name,
 * so that both logos face the score. The loop runs over the two teams and puts the middle in after
 * the first. That middle is the state's short score when there is one, and otherwise the date and
 * time of the kick-off taken from the match. A tap on either side hands that team to the parent.
 */
import { Component, input, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { RfcDirective } from '@app/core/statistics/rfc';
import type { DetailMatch } from '@app/live';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { HeaderState, HeaderTeam } from './header-types';

/** Both teams and the score in the top bar, while the header is folded. */
@Component({
  selector: 'mini-teams',
  imports: [DateFormatPipe, RfcDirective, TeamLogo],
  template: `
    @let now = match();
    @let view = state();
    @for (side of view.teams; track $index) {
      <span role="button" tabindex="0" [rfc]="view.sport + '-qiudui'" [jsonParams]="side.report" (click)="team.emit(side)">
        @if ($last) {
          <team-logo [src]="side.logo" />
        }
        <i class="name" [class.is-long]="side.name.length > 4">{{ side.name }}</i>
        @if ($first) {
          <team-logo [src]="side.logo" />
        }
      </span>
      @if ($first) {
        @if (view.small !== undefined) {
          <b [class.is-live]="view.isPlaying">{{ view.small }}</b>
        } @else {
          <b class="time"
            >{{ now.matchTime | dateFormat: 'yyyy/MM/dd' }}<i>{{ now.matchTime | dateFormat: 'HH:mm' }}</i></b
          >
        }
      }
    }
  `,
  styles: `
    span {
      height: 100%;
    }
    .name {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    /* Two lines hold what one cuts off. */
    .name.is-long {
      display: -webkit-box;
      font-size: var(--k-fs-tag);
      line-height: 14px;
      white-space: normal;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    .time {
      font-size: var(--k-fs-tag);
      font-weight: var(--k-regular);
      line-height: 15px;
      text-align: center;
    }
    .time i {
      display: block;
      font-size: var(--k-fs-note);
      font-weight: var(--k-strong);
    }
  `,
  host: { class: 'k-mini' },
})
export class MiniTeams {
  /**
   * Read only for the kick-off time; all else comes from the state.
   */
  readonly match = input.required<DetailMatch>();
  /**
   * An empty `small` still counts as a score and leaves the middle blank; only undefined brings
   * the kick-off.
   */
  readonly state = input.required<HeaderState>();
  readonly team = output<HeaderTeam>();
}
