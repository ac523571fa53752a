/*
 * Draws one group of a cup as a head line and a button for each row, in the order given. Places
 * and win counts are taken from the row as they stand, and games played are the sum of wins and
 * losses. A tap emits the row's team id and changes nothing here, so the parent decides what
 * follows.
 */
import { Component, input, output } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { type BkCupStandingsRow, promotionColour } from './standings-tables';

/** One group of a cup. */
@Component({
  selector: 'bk-cup-table',
  imports: [TeamLogo],
  template: `
    <div class="k-tr is-head">
      <span>{{ heading() }}</span>
      @for (head of ['赛', '胜', '负', '均得', '均失']; track head) {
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
          <i class="k-no">{{ row.rank }}</i>
          <team-logo [src]="row.teamLogo" [size]="20" />
          <span>{{ row.teamName }}</span>
        </span>
        <span>{{ Number(row.winNum) + Number(row.loseNum) }}</span>
        <span>{{ row.winNum }}</span>
        <span>{{ row.loseNum }}</span>
        <span>{{ points(row.avgGet) }}</span>
        <span>{{ points(row.avgLoss) }}</span>
      </button>
    }
  `,
  styleUrls: ['../../../ui/data/league-standings/standings-table.css', './bk-tables.css'],
  host: { class: 'k-table is-cup' },
})
export class BkCupTable {
  readonly heading = input.required<string>();
  readonly rows = input.required<readonly BkCupStandingsRow[]>();
  /** The team on whose page the table stands. */
  readonly teamId = input<Id>();
  readonly choose = output<Id>();

  protected readonly Number = Number;
  /**
   * Both ids are compared as text, so 12 and '12' match. Without a `teamId` the comparison is with
   * '', which marks no row that has an id.
   */
  protected readonly isOwn = ({ teamId }: BkCupStandingsRow): boolean => String(teamId) === String(this.teamId() ?? '');
  protected readonly zone = ({ promotionDesc }: BkCupStandingsRow): string | null => {
    const colour = promotionColour(promotionDesc);
    return colour ? `var(${colour})` : null;
  };
  /**
   * 0, '0', '' and undefined give '-'. Other numeric values keep their own form, so '98.50' is not
   * shortened to 98.5.
   */
  protected readonly points = (value: Id | undefined): Id => (Number(value) ? (value ?? '-') : '-');
}
