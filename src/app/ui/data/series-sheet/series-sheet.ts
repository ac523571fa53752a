import { Component, input, output } from '@angular/core';

import { TeamLogo } from '../../pictures/team-logo';
import { Sheet } from '../../sheet/sheet';

export interface SeriesTeam {
  name: string;
  logo?: string | null;
}

/** One match of a pairing, its points from the side of the pairing's two teams. */
export interface SeriesMatch {
  matchId: number | string;
  /** Such as "03-09 21:00". */
  when: string;
  /** Texts as they are shown; without points the match has not begun. */
  points?: readonly [first: string, second: string];
  /** The team that won it, and the one that played at home. */
  winner?: 0 | 1;
  host?: 0 | 1;
}

/** All matches between two teams of a draw, from below: `total` is the sum of their goals or of their wins. */
@Component({
  selector: 'series-sheet',
  imports: [Sheet, TeamLogo],
  template: `
    <k-sheet heading="对阵详情" (dismiss)="dismiss.emit()">
      @if (matches().length) {
        <header class="row">
          <span class="team">{{ teams()[0].name }}<team-logo [src]="teams()[0].logo" [size]="28" /></span>
          <span class="total">
            <b [class.is-less]="total()[0] < total()[1]">{{ total()[0] }}</b> -
            <b [class.is-less]="total()[1] < total()[0]">{{ total()[1] }}</b>
            @if (note()) {
              <i>{{ note() }}</i>
            }
          </span>
          <span class="team"><team-logo [src]="teams()[1].logo" [size]="28" />{{ teams()[1].name }}</span>
        </header>
        @for (match of matches(); track match.matchId) {
          <button class="row" (click)="choose.emit(match.matchId)">
            @for (place of PLACES; track place) {
              <span class="points" [class.is-winner]="match.winner === place">
                @if (match.host === place) {
                  <i class="k-tag">主</i>
                }
                {{ match.points?.[place] ?? '-' }}
              </span>
              @if (place === 0) {
                <span class="when">{{ match.when }}</span>
              }
            }
          </button>
        }
      }
      <button class="k-btn" sheetFoot (click)="dismiss.emit()">我知道了</button>
    </k-sheet>
  `,
  styles: `
    .row {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 110px minmax(0, 1fr);
      align-items: center;
      width: 100%;
      min-height: 48px;
      padding: 0;
      border-bottom: 1px solid var(--k-line);
      background: none;
      text-align: center;
      color: inherit;
    }
    button.row:active {
      background: var(--k-press);
    }
    header {
      min-height: 64px;
    }
    i {
      font-style: normal;
    }
    .team {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--k-2);
      font-weight: var(--k-strong);
    }
    .total {
      font-size: var(--k-fs-score);
    }
    .total > i {
      display: block;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .is-less {
      font-weight: var(--k-regular);
      color: var(--k-text-3);
    }
    .points {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--k-1);
      font-size: var(--k-fs-lead);
    }
    .is-winner {
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
    .when {
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
  `,
})
export class SeriesSheet {
  readonly teams = input.required<readonly [SeriesTeam, SeriesTeam]>();
  readonly total = input.required<readonly [number, number]>();
  /** Extra time and penalties, in a few words. */
  readonly note = input('');
  readonly matches = input.required<readonly SeriesMatch[]>();
  readonly choose = output<number | string>();
  readonly dismiss = output();
  protected readonly PLACES = [0, 1] as const;
}
