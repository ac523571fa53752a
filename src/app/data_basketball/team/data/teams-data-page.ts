/*
 * Shows a team's averages for a season that the reader picks by league, stage and venue. The
 * picker and the venue filter feed the request of teamData, which asks the service anew when
 * either changes, and the standing that comes back goes through teamCells and teamLists into the
 * figures. While there is no standing, the empty block takes their place and is given the combined
 * answer of leagues and standing.
 */
import { Component, effect, type ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { sportsData } from '@app/core/http/answers';
import { inOrder, LatestAnswer } from '@app/core/lists/latest-answer';
import type { Id } from '@app/core/sports/sport';
import { PickBar } from '@app/ui/data/strips/pick-bar';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { SeasonFigures } from '../../figures/season-figures';
import { LeagueSeasonPicker } from '../../season-choice/league-season-picker';
import { StageBar } from '../../season-choice/stage-bar';
import { type VenueChoice, VenueFilter } from '../../season-choice/venue-filter';
import { LeagueTeamsService } from '../league-teams-service';
import { teamCells, teamLists, type TeamStanding } from './team-figures';

/** What a team does per game, and its rank in each of the main figures. */
@Component({
  selector: 'page-teams-data',
  imports: [EmptyBlock, Icon, PickBar, SeasonFigures, StageBar, VenueFilter],
  template: `
    <pick-bar [picks]="picker.picks()" (choose)="picker.choose($event)" />
    <stage-bar [stages]="picker.stages" />
    <div class="k-scroll" #scroll>
      @if (teamData.value(); as standing) {
        <season-figures caption="（#）为同联赛排名" [cells]="teamCells(standing)" [lists]="teamLists(standing)" />
        <button class="k-text-btn" (click)="goToEx()">篮球名词解释<k-icon name="chevron-forward" /></button>
      } @else {
        <k-empty-block [answer]="answer" />
      }
    </div>
    <venue-filter [(choice)]="choice" />
  `,
  styles: `
    .k-text-btn {
      display: flex;
      width: fit-content;
      margin: 0 auto;
    }
  `,
  host: { class: 'k-frame' },
})
export class TeamsDataPage {
  readonly #teams = inject(LeagueTeamsService);
  readonly #nav = inject(NavController);
  readonly teamId = input.required<Id>();
  protected readonly picker = new LeagueSeasonPicker(() => ({ dataType: 3, teamId: this.teamId() }));
  /**
   * Starts with all games, at home and away, with no limit to the last few.
   */
  protected readonly choice = signal<VenueChoice>({ homeAway: 0, num: 0 });
  protected readonly teamData = new LatestAnswer(
    () => {
      const season = this.picker.season();
      // Yields undefined while no season is picked. The venue choice is spread in beside the
      // season, so a new homeAway or num makes a new request too.
      return season && { season: { teamId: this.teamId(), ...season }, ...this.choice() };
    },
    async ({ season, homeAway, num }): Promise<TeamStanding | undefined> => {
      const standing = sportsData(await this.#teams.getLeagueTeamDataNews(season, homeAway, num))?.standingData;
      // An empty record is truthy and would draw a list of blank figures, so it is turned into
      // undefined and the template falls to the empty block.
      return standing && Object.keys(standing).length ? standing : undefined;
    },
  );
  protected readonly answer = inOrder(this.picker.leagues, this.teamData);
  protected readonly scroll = viewChild.required<ElementRef<HTMLElement>>('scroll');
  /**
   * Templates reach only members of the class, so the imported functions are passed on here.
   */
  protected readonly teamCells = teamCells;
  protected readonly teamLists = teamLists;

  constructor() {
    effect(() => {
      // Brings the reader back to the top when new figures arrive. The value is tested first
      // because a required view query throws if it is read before the view exists.
      if (this.teamData.value()) this.scroll().nativeElement.scrollTo(0, 0);
    });
  }

  /** What the figures mean. */
  protected goToEx(): void {
    void this.#nav.navigateForward('/bk-explanation');
  }
}
