import { Component, input, output } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';

import { TeamNamePipe } from '../../pipes/team-name-pipe';

export interface ComingMatch {
  matchId: number | string;
  date: string;
  time: string;
  leagueName: string;
  /** From left to right; the team whose matches these are stands out. */
  sides: readonly [ComingSide, ComingSide];
  /** On neutral ground. */
  neutral: boolean;
  /** Time since the match of the page. */
  interval: string;
  marks?: readonly string[];
  /** What a tap reports. */
  report: object;
}

export interface ComingSide {
  name: string;
  isOwn: boolean;
}

/** What a team plays next, for both sports. A row opens its match. */
@Component({
  selector: 'coming-match-table',
  imports: [RfcDirective, TeamNamePipe],
  template: `
    <div class="k-tr is-head"><span>日期</span><span></span><span>对阵</span><span>间隔</span></div>
    @for (row of rows(); track row.matchId) {
      <button class="k-tr" [rfc]="click()" [jsonParams]="row.report" (click)="choose.emit(row.matchId)">
        <span class="when"
          >{{ row.date }}<i>{{ row.time }}</i></span
        >
        <span class="when">
          {{ row.leagueName }}
          @for (mark of row.marks; track mark) {
            <i class="k-tag">{{ mark }}</i>
          }
        </span>
        <span class="sides">
          <span [class.is-own]="row.sides[0].isOwn">{{ row.sides[0].name | teamName }}</span>
          <i>
            @if (row.neutral) {
              <i class="k-tag">中</i>
            }
            VS
          </i>
          <span [class.is-own]="row.sides[1].isOwn">{{ row.sides[1].name | teamName }}</span>
        </span>
        <span>{{ row.interval }}</span>
      </button>
    }
  `,
  styleUrl: './coming-match-table.css',
  host: { class: 'k-table' },
})
export class ComingMatchTable {
  readonly rows = input.required<readonly ComingMatch[]>();
  readonly click = input.required<string>();
  readonly choose = output<number | string>();
}
