/*
 * Draws the absent players of both teams in two columns, with the interpretations of the absences
 * below. It holds no state: the two inputs go straight to the template, which asks causeOf for
 * each player's mark. Players without a mark still get their row, and a team without entries gets
 * a line saying so.
 */
import { Component, input } from '@angular/core';

import type { InjuryEntry, Reading } from './intelligence';

/** 球员伤停: who is missing or may be, side by side. */
@Component({
  selector: 'injury-report',
  template: `
    <section class="k-card">
      <h2 class="k-sec">球员伤停</h2>
      <div class="teams">
        @for (team of teams(); track $index) {
          <div>
            <h3 class="k-cut">{{ team.name }}</h3>
            @for (player of team.injuries; track $index) {
              <p class="player">
                <span>
                  {{ player.name }}
                  <i>{{ player.position }} {{ player.data }}</i>
                </span>
                @if (causeOf(player); as cause) {
                  <b class="k-tag" [class]="'cause-' + cause">{{ player.causeStr }}</b>
                }
              </p>
            } @empty {
              <p class="none">暂无伤停</p>
            }
          </div>
        }
      </div>
      @if (analysis().length) {
        <h3 class="sub">伤停解读</h3>
        @for (reading of analysis(); track $index) {
          <p class="reading">{{ reading.content }}</p>
        }
      }
    </section>
  `,
  styles: `
    .teams {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--k-4);
      margin-top: var(--k-2);
    }
    h3 {
      font-weight: var(--k-strong);
    }
    .player {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--k-1);
      padding: var(--k-2) 0;
      border-bottom: 1px solid var(--k-line);
      font-size: 14px;
    }
    .player i {
      display: block;
      font-size: var(--k-fs-meta);
      font-style: normal;
      color: var(--k-text-3);
    }
    .none {
      padding: var(--k-4) 0;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    .k-tag {
      font-weight: var(--k-regular);
    }
    .cause-1 {
      background: var(--k-red-tint);
      color: var(--k-red);
    }
    .cause-2 {
      background: var(--k-amber-tint);
      color: var(--k-amber);
    }
    .cause-3 {
      background: var(--k-blue-tint);
      color: var(--k-blue);
    }
    .cause-4 {
      background: var(--k-green-tint);
      color: var(--k-green);
    }
    .sub {
      margin-top: var(--k-3);
    }
    .reading {
      margin-top: var(--k-1);
      color: var(--k-text-2);
    }
  `,
})
export class InjuryReport {
  /**
   * The columns stand in the order given here, so the caller decides which team comes first.
   */
  readonly teams = input.required<readonly { name: string; injuries: readonly InjuryEntry[] }[]>();
  /**
   * An empty list leaves out the heading of the readings as well.
   */
  readonly analysis = input.required<readonly Reading[]>();

  /** 1 to 4, and 5 for all that sort after them as texts; other codes have no mark. */
  protected causeOf({ cause = '' }: InjuryEntry): number | undefined {
    // The code has to come without its text, as withCause leaves it: '2' gives 2 and the class
    // cause-2, while '2:停赛' would match nothing here and end without a mark.
    if (['1', '2', '3', '4'].includes(cause)) return Number(cause);
    // Texts are compared, not numbers: '7' gives 5, but '10' sorts before '4' and gives undefined,
    // as a missing cause does. For 5 the styles have no colour, so the tag keeps its plain look.
    return cause > '4' ? 5 : undefined;
  }
}
