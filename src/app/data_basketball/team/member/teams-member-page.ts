import { Component, computed, effect, inject, input, model, signal, untracked } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { PickBar } from '@app/ui/data/strips/pick-bar';
import { Segment } from '@app/ui/strips/segment';

import { FigureRanking } from '../../figures/figure-ranking';
import { PLAYER_KINDS } from '../../figures/kinds';
import { sharedPlaces } from '../../figures/places';
import { LeagueSeasonPicker } from '../../season-choice/league-season-picker';
import { StageBar } from '../../season-choice/stage-bar';
import { LeagueTeamsService } from '../league-teams-service';
import type { BkTeamPlayerItem, BkTeamPlayers } from '../records';
import { TeamRoster } from './team-roster';

/** A team's players: the roster, or ranked by one statistic at a time. */
@Component({
  selector: 'page-teams-member',
  imports: [FigureRanking, PickBar, Segment, StageBar, TeamRoster],
  template: `
    <div class="k-seg-row">
      <k-seg [items]="['球员阵容', '球员数据']" [current]="memberTab() - 1" (currentChange)="memberTab.set($event === 1 ? 2 : 1)" />
    </div>
    <pick-bar [picks]="picker.picks()" (choose)="change($event)" />
    @if (memberTab() === 1) {
      <team-roster class="scroll" [team]="members.value()" [loading]="loading()" (choose)="detailPage($event)" />
    } @else {
      <figure-ranking
        [kinds]="kinds"
        [current]="type()"
        [rows]="rows()"
        [loading]="loading()"
        (chooseKind)="type.set($event)"
        (choose)="detailPage($event)"
      />
    }
    <stage-bar [stages]="picker.stageNames()" [current]="picker.selStageName()" (choose)="changeStageType($event)" />
  `,
  styleUrl: '../../season-choice/tab-frame.css',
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
  protected readonly picker = new LeagueSeasonPicker(inject(BtDataService), () => ({ dataType: 3, teamId: this.teamId(), seasons: 10 }));
  protected readonly members = new LatestAnswer<BkTeamPlayers>();
  protected readonly loading = computed(() => this.members.loading() || this.picker.loading());
  protected readonly rows = computed(() => {
    const field = PLAYER_KINDS[this.type()]?.field as keyof BkTeamPlayerItem;
    // Players without a value stand last.
    const valueOf = (player: BkTeamPlayerItem): number => Number(player[field] ?? NaN) || 0;
    const players = [...(this.members.value()?.playerList ?? [])].sort((one, other) => valueOf(other) - valueOf(one));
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

  constructor() {
    effect(() => {
      this.teamId();
      this.memberTab();
      untracked(() => {
        this.members.clear();
        void this.#loadAfter(this.picker.doRefresh());
      });
    });
  }

  protected change(choice: { pick: number; place: number }): void {
    this.members.clear();
    void this.#loadAfter(this.picker.choose(choice));
  }

  protected changeStageType(stage: string): void {
    this.picker.selStageName.set(stage);
    void this.getTeamMember();
  }

  protected detailPage(id: Id): void {
    const { selLeagueSeason, selSeason } = this.picker;
    void this.#nav.push('BkPlayerPage', { id, leagueId: selLeagueSeason()?.leagueId, seasonId: selSeason()?.id });
  }

  async #loadAfter(choice: Promise<boolean>): Promise<void> {
    if (await choice) await this.getTeamMember();
  }

  async getTeamMember(): Promise<void> {
    const season = this.picker.seasonOf(this.teamId());
    const tab = this.memberTab();
    if (!season) return;
    try {
      await this.members.ask(async () => {
        const answer = await this.#teams.getLeagueTeamMember(season, tab);
        return sportsOutcome(answer) === 'ok' ? answer : undefined;
      });
    } catch (error) {
      console.warn('players of a team', error);
    }
  }
}
