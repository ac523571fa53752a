import { Component, effect, type ElementRef, inject, input, signal, untracked, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { sportsOutcome } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PickBar } from '@app/ui/data/strips/pick-bar';

import { SeasonFigures } from '../../figures/season-figures';
import { LeagueSeasonPicker } from '../../season-choice/league-season-picker';
import { StageBar } from '../../season-choice/stage-bar';
import { VenueFilter, type VenueChoice } from '../../season-choice/venue-filter';
import { LeagueTeamsService } from '../league-teams-service';
import { teamCells, teamLists, type TeamStanding } from './team-figures';

/** What a team does per game, and its rank in each of the main figures. */
@Component({
  selector: 'page-teams-data',
  imports: [EmptyBlock, Icon, PickBar, SeasonFigures, StageBar, VenueFilter],
  template: `
    <pick-bar [picks]="picker.picks()" (choose)="change($event)" />
    <stage-bar [stages]="picker.stageNames()" [current]="picker.selStageName()" (choose)="changeStageType($event)" />
    <div class="scroll" #scroll>
      @if (teamData.value(); as standing) {
        <season-figures caption="（#）为同联赛排名" [cells]="teamCells(standing)" [lists]="teamLists(standing)" />
        <button class="k-text-btn" (click)="goToEx()">篮球名词解释<k-icon name="chevron-forward" /></button>
      } @else {
        <k-empty-block [loading]="teamData.loading() || picker.loading()" />
      }
    </div>
    <venue-filter [(choice)]="choice" />
  `,
  styles: `
    .k-text-btn {
      margin: 0 auto;
    }
  `,
  styleUrl: '../../season-choice/tab-frame.css',
})
export class TeamsDataPage {
  readonly #teams = inject(LeagueTeamsService);
  readonly #nav = inject(NavController);
  readonly teamId = input.required<Id>();
  protected readonly picker = new LeagueSeasonPicker(inject(BtDataService), () => ({ dataType: 3, teamId: this.teamId() }));
  protected readonly choice = signal<VenueChoice>({ homeAway: 0, num: 0 });
  protected readonly teamData = new LatestAnswer<TeamStanding>();
  protected readonly scroll = viewChild.required<ElementRef<HTMLElement>>('scroll');
  protected readonly teamCells = teamCells;
  protected readonly teamLists = teamLists;

  constructor() {
    effect(() => {
      this.teamId();
      untracked(() => void this.#loadAfter(this.picker.doRefresh()));
    });
    effect(() => {
      this.choice();
      untracked(() => void this.getLeagueTeamData());
    });
  }

  /** What the figures mean. */
  protected goToEx(): void {
    void this.#nav.navigateForward('/bk-explanation');
  }

  protected change(choice: { pick: number; place: number }): void {
    void this.#loadAfter(this.picker.choose(choice));
  }

  protected changeStageType(stage: string): void {
    this.picker.selStageName.set(stage);
    void this.getLeagueTeamData();
  }

  async #loadAfter(choice: Promise<boolean>): Promise<void> {
    this.teamData.clear();
    if (await choice) await this.getLeagueTeamData();
  }

  async getLeagueTeamData(): Promise<void> {
    const season = this.picker.seasonOf(this.teamId());
    if (!season) return;
    const { homeAway, num } = this.choice();
    try {
      await this.teamData.ask(async () => {
        const answer = await this.#teams.getLeagueTeamDataNews(season, homeAway, num);
        const standing = sportsOutcome(answer) === 'ok' ? answer.standingData : undefined;
        return standing && Object.keys(standing).length ? standing : undefined;
      });
      this.scroll().nativeElement.scrollTo(0, 0);
    } catch (error) {
      console.warn('figures of a team', error);
    }
  }
}
