/*
 * Draws a ranked table of teams with their record, averages and streak, and a legend below it if
 * wanted. The place is the row's index plus one, so the rows must arrive sorted and a table cut
 * from a longer list counts from 1 again. Colour and legend rest on the same test,
 * `leadsToPlayoffs`: the legend is left out when no row would carry its colour. A tap emits the
 * team id to the parent.
 */
import { Component, input, output } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import { type BkStandingsRow, leadsToPlayoffs, streakText } from './standings-tables';

/** A conference, a division or a whole league by place. */
@Component({
  selector: 'bk-team-table',
  imports: [TeamLogo, TeamNamePipe],
  template: `
    <div class="k-tr is-head">
      <span>{{ heading() }}</span>
      @for (head of ['胜/负', '胜率', '胜差', '均得', '均失', '状态']; track head) {
        <span>{{ head }}</span>
      }
    </div>
    @for (row of rows(); track row.teamId) {
      <button
        class="k-tr"
        [class.is-on]="isOwn(row)"
        [class.is-own]="isOwn(row)"
        [style.--zone]="zone(row)"
        (click)="choose.emit(row.teamId)"
      >
        <span class="team">
          <i class="k-no">{{ $index + 1 }}</i>
          <team-logo [src]="row.teamLogo" [size]="20" />
          <span class="k-cut">{{ row.teamName | teamName }}</span>
        </span>
        <span>{{ row.winNum }}/{{ row.loseNum }}</span>
        <span>{{ row.winRate }}%</span>
        <span>{{ row.winLose }}</span>
        <span>{{ points(row.getScore) }}</span>
        <span>{{ points(row.loseScore) }}</span>
        <span [class.is-win]="Number(row.state) > 0" [class.is-lose]="Number(row.state) < 0">{{ streakText(row.state) }}</span>
      </button>
    }
    @if (showsLegend() && rows().some(leadsToPlayoffs)) {
      <p class="legend" style="--zone: var(--k-green)">季后赛</p>
    }
  `,
  styleUrls: ['../../../ui/data/league-standings/standings-table.css', './bk-tables.css'],
  host: { class: 'k-table' },
})
export class BkTeamTable {
  readonly heading = input.required<string>();
  readonly rows = input.required<readonly BkStandingsRow[]>();
  /** The team on whose page the table stands. */
  readonly teamId = input<Id>();
  readonly showsLegend = input(true);
  readonly choose = output<Id>();

  /**
   * A template reaches class members, not globals or imports, so `Number` and the two helpers
   * below are handed on as fields.
   */
  protected readonly Number = Number;
  protected readonly streakText = streakText;
  protected readonly leadsToPlayoffs = leadsToPlayoffs;
  protected readonly isOwn = ({ teamId }: BkStandingsRow): boolean => String(teamId) === String(this.teamId() ?? '');
  /**
   * Null takes the `--zone` property off the row's own style.
   */
  protected readonly zone = (row: BkStandingsRow): string | null => (leadsToPlayoffs(row) ? 'var(--k-green)' : null);
  /**
   * A missing or zero average becomes '-'; a text such as '110.0' is passed on unchanged, with its
   * last digit.
   */
  protected readonly points = (value: Id | undefined): Id => (Number(value) ? (value ?? '-') : '-');
}
