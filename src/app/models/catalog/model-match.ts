/*
 * Draws a match as one wide button, with a team on either side and the league, time, score and the
 * owner's content between them. The status code is reduced to live, final or neither, and that
 * state picks the text beside the time, the colour of the score and whether a score shows at all.
 * A click reaches the owner through choose.
 */
import { Component, computed, input, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { MatchStatus, minuteText } from '@app/core/sports/match-status';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import type { ListedMatch } from './model-records';

/** A match that a model speaks of: the teams, and between them when, how it stands and what the owner adds. */
@Component({
  selector: 'model-match',
  imports: [DateFormatPipe, TeamLogo, TeamNamePipe],
  template: `
    @let row = match();
    <button (click)="choose.emit()">
      <span class="team"><team-logo [src]="row.homeTeamLogo" [size]="36" />{{ row.homeTeamName | teamName }}</span>
      <span class="mid">
        <i>{{ row.matchNo }} {{ row.leagueName }}</i>
        <i>
          {{ row.matchTime | dateFormat: 'MM-dd HH:mm' }}
          @if (state() === 'live') {
            <em>{{ minuteText(row.elapsedTime) }}</em>
          } @else if (state() === 'final') {
            完场
          } @else {
            {{ note() }}
          }
        </i>
        @if (state() && goals(); as goals) {
          <b [class]="'is-' + state()">{{ goals[0] }} - {{ goals[1] }}</b>
        } @else if (versus()) {
          <b class="versus">VS</b>
        }
        <ng-content />
      </span>
      <span class="team"><team-logo [src]="row.awayTeamLogo" [size]="36" />{{ row.awayTeamName | teamName }}</span>
      <ng-content select="[below]" />
    </button>
  `,
  styles: `
    button {
      display: grid;
      grid-template-columns: 84px minmax(0, 1fr) 84px;
      align-items: center;
      width: 100%;
      padding: var(--k-3) 0;
      font: inherit;
      color: inherit;
      background: none;
    }
    button:active {
      background: var(--k-press);
    }
    .team {
      display: grid;
      justify-items: center;
      gap: var(--k-1);
      font-size: var(--k-fs-note);
      font-weight: var(--k-strong);
    }
    .mid {
      display: grid;
      justify-items: center;
      gap: 2px;
      font-size: var(--k-fs-meta);
      text-align: center;
      color: var(--k-text-3);
    }
    i,
    em {
      font-style: normal;
    }
    b {
      font-size: var(--k-fs-score);
    }
    em,
    .is-live {
      color: var(--k-live);
    }
    .is-final {
      color: var(--k-final);
    }
    .versus {
      color: var(--k-text-3);
    }
  `,
})
export class ModelMatch {
  /**
   * A template reaches only members of its class, so the imported function needs this field.
   */
  protected readonly minuteText = minuteText;
  readonly match = input.required<ListedMatch>();
  /**
   * Passed apart from the match, since ListedMatch has no field for it.
   */
  readonly status = input.required<number>();
  /** "home:away" */
  readonly score = input<string>();
  /** Beside the time of a match that is neither on nor over. */
  readonly note = input<string>();
  /** Where the score is missing stands "VS". */
  readonly versus = input(false);
  readonly choose = output();

  /**
   * The check for a finished match comes first and wins if a status should pass both. Undefined
   * means neither: the note then stands beside the time, and the score stays hidden even if one is
   * given.
   */
  protected readonly state = computed(() => {
    if (MatchStatus.matchComplete(this.status())) return 'final';
    return MatchStatus.matching(this.status()) ? 'live' : undefined;
  });
  /**
   * An empty text has to become undefined, because splitting it gives an array with one empty
   * text, which is truthy: the template would draw a blank score and never get to "VS". "2:1"
   * gives "2" and "1", drawn as 2 - 1.
   */
  protected readonly goals = computed(() => (this.score() || undefined)?.split(':'));
}
