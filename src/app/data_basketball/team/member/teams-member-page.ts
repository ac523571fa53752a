/*
 * Shows the players of one team in a chosen league and season, either as a roster or ranked by one
 * statistic. The picker yields the season, `members` asks for the players of that season and tab,
 * and both views read that one answer. `rows` sorts and places the same players for the ranking,
 * so choosing another statistic only sorts again what is already loaded.
 */
import { Component, computed, inject, input, model, signal } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { inOrder, LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';
import { PickBar } from '@app/ui/data/strips/pick-bar';
import { Segment } from '@app/ui/strips/segment';

import { FigureRanking } from '../../figures/figure-ranking';
import { PLAYER_KINDS } from '../../figures/kinds';
import { sharedPlaces } from '../../figures/places';
import { LeagueSeasonPicker } from '../../season-choice/league-season-picker';
import { StageBar } from '../../season-choice/stage-bar';
import { LeagueTeamsService } from '../league-teams-service';
import type { BkTeamPlayerItem } from '../records';
import { TeamRoster } from './team-roster';

/** A team's players: the roster, or ranked by one statistic at a time. */
@Component({
  selector: 'page-teams-member',
  imports: [FigureRanking, PickBar, Segment, StageBar, TeamRoster],
  template: `
    <div class="k-seg-row">
      <k-seg [items]="['球员阵容', '球员数据']" [current]="memberTab() - 1" (currentChange)="memberTab.set($event === 1 ? 2 : 1)" />
    </div>
    <pick-bar [picks]="picker.picks()" (choose)="picker.choose($event)" />
    @if (memberTab() === 1) {
      <team-roster class="k-scroll" [team]="members.value()" [answer]="answer" (choose)="detailPage($event)" />
    } @else {
      <figure-ranking
        [kinds]="kinds"
        [current]="type()"
        [rows]="rows()"
        [answer]="answer"
        (chooseKind)="type.set($event)"
        (choose)="detailPage($event)"
      />
    }
    <stage-bar [stages]="picker.stages" />
  `,
  host: { class: 'k-frame' },
})
export class TeamsMemberPage {
  readonly #teams = inject(LeagueTeamsService);
  readonly #nav = inject(NavService);
  readonly teamId = input.required<Id>();
  /** 1 the roster, 2 the ranking; the page keeps it while other tabs are shown. */
  readonly memberTab = model.required<1 | 2>();

  protected readonly kinds = PLAYER_KINDS;
  /** The place of the statistic among them. */
  protected readonly type = signal(0);
  /**
   * A required input can't be read while the fields are still being built, so the id is read
   * inside the arrow, when the picker asks for it.
   */
  protected readonly picker = new LeagueSeasonPicker(() => ({ dataType: 3, teamId: this.teamId(), seasons: 10 }));
  protected readonly members = new LatestAnswer(
    () => {
      // Until the picker has a season this yields nothing to ask for. The tab belongs to the
      // request because the roster and the ranking carry different fields of a player.
      const season = this.picker.season();
      return season && { season: { teamId: this.teamId(), ...season }, tab: this.memberTab() };
    },
    async ({ season, tab }) => sportsData(await this.#teams.getLeagueTeamMember(season, tab)),
  );
  /**
   * The leagues stand first because `members` depends on a season that comes out of them.
   */
  protected readonly answer = inOrder(this.picker.leagues, this.members);
  protected readonly rows = computed(() => {
    const field = PLAYER_KINDS[this.type()]?.field as keyof BkTeamPlayerItem;
    // Players without a value stand last.
    const valueOf = (player: BkTeamPlayerItem): number => Number(player[field] ?? NaN) || 0;
    // Copied before sorting, since `sort` works in place and would reorder the answer that the
    // roster reads. Values 12, none and 20 come out as 20, 12, none, the last counted as 0.
    const players = [...(this.members.value()?.playerList ?? [])].sort((one, other) => valueOf(other) - valueOf(one));
    // The values go in already sorted, so `places[index]` belongs to `players[index]`.
    const places = sharedPlaces(players.map(valueOf));
    return players.map((player, index) => ({
      id: player.playerId,
      place: places[index] ?? 0,
      name: player.playerName,
      picture: player.playerLogo,
      line: `#${player.shirtNum ?? ''} / ${player.position ?? ''}`,
      value: player[field],
    }));
  });

  protected detailPage(id: Id): void {
    // Without a season both ids are undefined and the player page still opens with the player's
    // id.
    const { leagueId, seasonId } = this.picker.season() ?? {};
    void this.#nav.push('BkPlayerPage', { id, leagueId, seasonId });
  }
}
