import { Component, computed, input, output } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import type { ZoneRow } from './zones';

/** One table of a stage. */
@Component({
  selector: 'standings-table',
  imports: [TeamLogo, TeamNamePipe],
  template: `
    <div class="k-tr is-head">
      <span>{{ heading() }}</span>
      @for (head of ['赛', '胜/平/负', '进/失', '净', '积分']; track head) {
        <span>{{ head }}</span>
      }
    </div>
    @for (row of rows(); track row.id) {
      @if (row.heading) {
        <p class="zone" [style.--zone]="colour(row)">{{ row.heading }}</p>
      }
      @if (row.note) {
        <p class="zone" [style.--zone]="colour(row)">{{ row.note }}</p>
      }
      <button class="k-tr" [class.is-on]="isOwn(row)" [class.is-own]="isOwn(row)" [style.--zone]="colour(row)" (click)="choose.emit(row)">
        <span class="team">
          <i class="k-no">{{ row.rank }}</i>
          <team-logo [src]="row.teamLogo" [size]="20" />
          <span class="k-cut">{{ row.nameCn | teamName }}</span>
        </span>
        <span>{{ row.played }}</span>
        <span>{{ row.win }}/{{ row.draw }}/{{ row.lose }}</span>
        <span>{{ row.goalsFor }}/{{ row.goalsAgainst }}</span>
        <span>{{ row.goalDifference }}</span>
        <b>{{ row.point }}</b>
      </button>
    }
  `,
  styleUrls: ['../../../ui/data/league-standings/standings-table.css', './standings-table.css'],
  host: { class: 'k-table', '[class.is-colored]': 'colored()' },
})
export class StandingsTable {
  /** The group's name, or what its column holds. */
  readonly heading = input.required<string>();
  readonly rows = input.required<readonly ZoneRow[]>();
  /** The team on whose page the table stands. */
  readonly teamId = input<Id>();
  /** Place and points have the colour of where the place leads. */
  readonly colored = input(false);
  readonly choose = output<ZoneRow>();

  readonly #own = computed(() => String(this.teamId() ?? ''));
  protected readonly isOwn = ({ id }: ZoneRow): boolean => String(id) === this.#own();
  protected readonly colour = ({ colour }: ZoneRow): string | null => (colour ? `var(${colour})` : null);
}
