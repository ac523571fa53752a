/*
 * Draws one row with the home team, the score or the kick-off time, and the away team. The
 * template picks the middle part by the computed score: where that is undefined, date and hour
 * stand there instead. A tap on a team only emits its side, and the parent decides what follows.
 * Names longer than four characters get a smaller type on up to two lines, so that they fit the
 * bar.
 */
import { Component, computed, input, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { MatchStatus } from '@app/core/sports/match-status';
import { RfcDirective } from '@app/core/statistics/rfc';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { FtMatchDetail } from '../ft-match-detail';

/** Both teams and the score in the top bar, while the header is folded. */
@Component({
  selector: 'mini-teams',
  imports: [DateFormatPipe, RfcDirective, TeamLogo],
  template: `
    @let now = match();
    <span
      role="button"
      tabindex="0"
      rfc="zqbs-qiudui"
      [jsonParams]="{ teamName: now.homeTeamName, teamId: now.homeTeamId }"
      (click)="team.emit('host')"
    >
      <i class="name" [class.is-long]="now.homeTeamName.length > 4">{{ now.homeTeamName }}</i>
      <team-logo [src]="now.homeTeamLogo" />
    </span>
    @if (score(); as goals) {
      <b [class.is-live]="isPlaying()">{{ goals[0] }}-{{ goals[1] }}</b>
    } @else {
      <b class="time"
        >{{ now.matchTime | dateFormat: 'yyyy/MM/dd' }}<i>{{ now.matchTime | dateFormat: 'HH:mm' }}</i></b
      >
    }
    <span
      role="button"
      tabindex="0"
      rfc="zqbs-qiudui"
      [jsonParams]="{ teamName: now.awayTeamName, teamId: now.awayTeamId }"
      (click)="team.emit('away')"
    >
      <team-logo [src]="now.awayTeamLogo" />
      <i class="name" [class.is-long]="now.awayTeamName.length > 4">{{ now.awayTeamName }}</i>
    </span>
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
  readonly match = input.required<FtMatchDetail>();
  /**
   * Carries the side and not the team, so the parent has to look up the team in its own match.
   */
  readonly team = output<'host' | 'away'>();

  /**
   * Affects the look of the score alone; a finished match still shows its score, without the live
   * class.
   */
  protected readonly isPlaying = computed(() => MatchStatus.matching(this.match().matchStatus));
  /**
   * A match called off or not yet begun gives undefined even if its record holds a score, so no
   * misleading 0-0 appears. In other states a wholeScore of 2 and 1 is drawn as "2-1", and a
   * missing one falls back to the kick-off time.
   */
  protected readonly score = computed(() => {
    const { matchStatus: status, wholeScore } = this.match();
    return MatchStatus.matchCancel(status) || MatchStatus.beforeMatch(status) ? undefined : wholeScore;
  });
}
