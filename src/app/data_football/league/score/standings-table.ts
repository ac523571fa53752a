/*
 * Maps the rows of a standings table to the lines of the general place table, and a chosen line's
 * id back to its row for the parent.
 */
import { Component, computed, input, output } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { type PlaceLine, PlaceTable } from '@app/ui/data/league-standings/place-table';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import type { ZoneRow } from './zones';

/** One table of a stage. */
@Component({
  selector: 'standings-table',
  imports: [PlaceTable],
  template: `
    <place-table
      [class.is-colored]="colored()"
      [heading]="heading()"
      [heads]="heads"
      [lines]="lines()"
      [own]="teamId()"
      (choose)="open($event)"
    />
  `,
  styles: `
    place-table {
      --cols: minmax(0, 1fr) 28px 66px 56px 32px 34px;
      --place-width: 18px;
      --figure-size: var(--k-fs-note);
    }
  `,
})
export class StandingsTable {
  /** The group's name, or what its column holds. */
  readonly heading = input.required<string>();
  /**
   * Already coloured and named by the caller; their order is kept.
   */
  readonly rows = input.required<readonly ZoneRow[]>();
  /** The team on whose page the table stands. */
  readonly teamId = input<Id>();
  /** Place and points have the colour of where the place leads. */
  readonly colored = input(false);
  readonly choose = output<ZoneRow>();

  /**
   * The first four stand over `figures` and the fifth over `last`, so the order here and in
   * `lines` has to change together.
   */
  protected readonly heads = ['赛', '胜/平/负', '进/失', '净', '积分'];
  /**
   * Empty, null and undefined notes vanish in the `flatMap`: a heading '降级' without a note gives
   * just ['降级'].
   */
  protected readonly lines = computed(() =>
    this.rows().map((row): PlaceLine => ({
      id: row.id,
      place: row.rank,
      name: shortTeamName(row.nameCn),
      logo: row.teamLogo,
      colour: row.colour,
      notes: [row.heading, row.note].flatMap(note => note || []),
      figures: [row.played, `${row.win}/${row.draw}/${row.lose}`, `${row.goalsFor}/${row.goalsAgainst}`, row.goalDifference],
      last: { text: row.point, look: 'is-strong' },
    })),
  );

  protected open(id: Id): void {
    // The parent gets the whole row, as it needs name and logo too. An id that no row has emits
    // nothing.
    const row = this.rows().find(one => one.id === id);
    if (row) this.choose.emit(row);
  }
}
