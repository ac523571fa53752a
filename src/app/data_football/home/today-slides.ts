/*
 * Lays out today's leagues as pages of a slider and emits the league that is tapped, leaving it to
 * the parent to open it. The slides are computed from the leagues input, so a new answer cuts them
 * afresh.
 */
import { Component, computed, input, output } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { Slides } from '@app/ui/slides/slides';

import type { LeagueItem } from '../browse/league-item';
import type { TodayLeague } from './sport-home';

const ON_A_SLIDE = 9;

/** Today's leagues, nine to a slide; dots from the second slide on. */
@Component({
  selector: 'today-slides',
  imports: [RfcDirective, Slides, TeamLogo],
  template: `
    <k-slides [count]="slides().length">
      @for (slide of slides(); track $index) {
        <div class="slide">
          @for (league of slide; track league.id) {
            <button
              class="league"
              [rfc]="click()"
              [jsonParams]="{ index: $index + 1, leagueName: league.name, matchCount: league.matchCount }"
              (click)="choose.emit(league)"
            >
              <span class="crest"><team-logo [src]="league.logo" [size]="28" /></span>
              <b class="k-cut">{{ league.name }}</b>
              <i>{{ league.matchCount }}场</i>
            </button>
          }
        </div>
      }
    </k-slides>
  `,
  styleUrl: './today-slides.css',
})
export class TodaySlides {
  readonly leagues = input.required<readonly TodayLeague[]>();
  /** The click key of a league. */
  readonly click = input.required<string>();
  readonly choose = output<LeagueItem>();

  /**
   * The index reported with a click counts within a slide: the first league of the second slide
   * has 1 again, not 10.
   */
  protected readonly slides = computed(() => {
    // Entries without a leagueVo are dropped before the cut, so they leave no gaps.
    const leagues = this.leagues().flatMap(({ leagueVo }) => leagueVo ?? []);
    // 20 leagues make three slides of 9, 9 and 2; an empty list makes none.
    return Array.from({ length: Math.ceil(leagues.length / ON_A_SLIDE) }, (_, slide) =>
      leagues.slice(slide * ON_A_SLIDE, (slide + 1) * ON_A_SLIDE),
    );
  });
}
