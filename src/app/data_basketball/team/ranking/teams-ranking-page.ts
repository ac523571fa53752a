/*
 * Lets the user pick a league and season of a team and hands them to the league's ranking page,
 * together with the team's id. The picker owns the choice; until it has a season, the empty block
 * shows how the loading of its leagues stands.
 */
import { Component, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PickBar } from '@app/ui/data/strips/pick-bar';

import { LeagueRankingPage } from '../../league/ranking/league-ranking-page';
import { LeagueSeasonPicker } from '../../season-choice/league-season-picker';

/** The tables that a team stands in, a season at a time. */
@Component({
  selector: 'page-teams-ranking',
  imports: [EmptyBlock, LeagueRankingPage, PickBar],
  template: `
    <pick-bar [picks]="picker.picks()" (choose)="picker.choose($event)" />
    @if (picker.selSeason(); as season) {
      <page-league-ranking
        [leagueId]="picker.selLeagueSeason()?.leagueId ?? leagueId()"
        [seasonId]="season.id"
        [seasonName]="season.name"
        [leagueType]="leagueType()"
        [teamId]="teamId()"
      />
    } @else {
      <k-empty-block [answer]="picker.leagues" />
    }
  `,
  styles: `
    page-league-ranking {
      flex: 1;
      height: auto;
      min-height: 0;
    }
  `,
  host: { class: 'k-frame' },
})
export class TeamsRankingPage {
  readonly leagueId = input.required<Id>();
  readonly teamId = input.required<Id>();
  /** 1 a league's table, 2 the groups of a cup. */
  readonly leagueType = input<Id>();
  /**
   * The options sit in an arrow because `leagueId` and `teamId` are required inputs, which throw
   * when read while the fields are being built.
   */
  protected readonly picker = new LeagueSeasonPicker(() => ({
    dataType: 2,
    leagueId: this.leagueId(),
    teamId: this.teamId(),
    withoutStages: true,
    seasons: 10,
  }));
}
