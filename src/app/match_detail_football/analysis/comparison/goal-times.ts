/*
 * Turns the goal counts of both teams into four columns of cells and draws them around a column of
 * minutes. The counting and marking happen in the pure goalColumns, which the component calls
 * again when its times input changes. A column has seven cells, the kick-off and six slots, and
 * cells and minutes belong together by index alone.
 */
import { Component, computed, input } from '@angular/core';

type Kind = 'homeScore' | 'awayScore' | 'homeLoseScore' | 'awayLoseScore';
/**
 * The numbers are both the endings of the keys, as in homeScore15, and the minutes on the page.
 */
const SLOTS = [15, 30, 45, 60, 75, 90] as const;

/** Goals scored and conceded in each quarter of an hour. */
export type ScorePointTime = Partial<Record<`${Kind}${(typeof SLOTS)[number]}`, number>>;

interface Column {
  name: '进' | '失';
  kind: string;
  sum: number;
  /** `strong` marks the column's greatest counts, `light` those greater than the other team's. */
  cells: { count: number; mark: 'strong' | 'light' | '' }[];
}

/** The columns from left to right, without the one of the times. */
export function goalColumns(times: ScorePointTime): Column[] {
  // Nothing has happened at the kick-off.
  const counts = (kind: Kind): number[] => [0, ...SLOTS.map(slot => Number(times[`${kind}${slot}`]) || 0)];
  // The other kind is the same count for the other team, so goals are compared with goals and
  // goals conceded with goals conceded.
  const column = (name: Column['name'], own: Kind, other: Kind): Column => {
    const [mine, theirs] = [counts(own), counts(other)];
    const most = Math.max(...mine);
    // The test for zero keeps a column without goals unmarked, where the greatest count is 0 as
    // well. With 2 and 5 at home against 1 and 0 away, 5 is strong and 2 is light. Equal greatest
    // counts are all strong.
    const markOf = (count: number, slot: number): 'strong' | 'light' | '' =>
      count && count === most ? 'strong' : count > (theirs[slot] ?? 0) ? 'light' : '';
    return {
      name,
      kind: name === '失' ? 'is-lost' : own === 'homeScore' ? 'is-home' : 'is-away',
      sum: mine.reduce((sum, count) => sum + count, 0),
      cells: mine.map((count, slot) => ({ count, mark: markOf(count, slot) })),
    };
  };
  // The template puts the minutes after the second column, so this order keeps the home team on
  // the left and the away team on the right.
  return [
    column('失', 'homeLoseScore', 'awayLoseScore'),
    column('进', 'homeScore', 'awayScore'),
    column('进', 'awayScore', 'homeScore'),
    column('失', 'awayLoseScore', 'homeLoseScore'),
  ];
}

/** 进失球分布: when both teams score and concede. */
@Component({
  selector: 'goal-times',
  template: `
    <h2 class="k-sec">进失球分布</h2>
    <p class="k-sec-note">本赛季同赛事进失球时间分布</p>
    <div class="columns">
      <b class="team">{{ homeTeamName() }}</b><i></i><b class="team">{{ awayTeamName() }}</b>
      @for (column of columns(); track $index) {
        <div [class]="column.kind">
          <b>{{ column.name }}{{ column.sum }}</b>
          @for (cell of column.cells; track $index) {
            <span [class]="cell.mark">{{ cell.count }}</span>
          }
        </div>
        @if ($index === 1) {
          <div class="times">
            <b>时间</b>
            @for (minute of minutes; track minute) {
              <span>{{ minute }}’</span>
            }
          </div>
        }
      }
    </div>
  `,
  styleUrl: './goal-times.css',
  host: { class: 'k-card' },
})
export class GoalTimes {
  readonly times = input.required<ScorePointTime>();
  readonly homeTeamName = input.required<string>();
  readonly awayTeamName = input.required<string>();
  protected readonly minutes = [0, ...SLOTS];
  protected readonly columns = computed(() => goalColumns(this.times()));
}
