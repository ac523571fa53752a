import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

import { FigureRanking } from '../../figures/figure-ranking';
import { PLAYER_KINDS } from '../../figures/kinds';
import { sharedPlaces } from '../../figures/places';
import { SeasonStages } from '../../season-choice/season-stages';
import { StageBar } from '../../season-choice/stage-bar';

export interface BkPlayerRankRow {
  playerId: Id;
  playerName?: string;
  playerLogo?: string;
  teamName?: string;
  position?: string;
  played?: Id;
  rate?: Id;
}

/** A league's players by one statistic at a time. */
@Component({
  selector: 'page-league-players',
  imports: [FigureRanking, StageBar],
  template: `
    <figure-ranking
      click="lqzlk-liansai-lqls-qy-bdlb"
      [kinds]="kinds"
      [current]="type()"
      [rows]="rows()"
      [loading]="rankList.loading() || stages.loading()"
      (chooseKind)="chooseType($event)"
      (choose)="toPlayerInfoPage($event)"
    />
    <stage-bar [stages]="stages.stageNames()" [current]="stages.selStageName()" (choose)="changeStageName($event)" />
  `,
  styleUrl: '../../season-choice/tab-frame.css',
})
export class LeaguePlayersPage {
  readonly #data = inject(BtDataService);
  readonly #nav = inject(NavService);
  readonly #alertService = inject(AlertService);
  readonly leagueId = input.required<Id>();
  readonly seasonId = input.required<Id>();

  protected readonly kinds = PLAYER_KINDS;
  /** The place of the statistic among them. */
  protected readonly type = signal(0);
  protected readonly stages = new SeasonStages();
  protected readonly rankList = new LatestAnswer<readonly BkPlayerRankRow[]>();
  protected readonly ranking = viewChild.required(FigureRanking);
  protected readonly rows = computed(() => {
    const players = this.rankList.value() ?? [];
    const places = sharedPlaces(players.map(({ rate }) => rate));
    return players.map(({ playerId, playerName, playerLogo, teamName, position, rate }, index) => ({
      id: playerId,
      place: places[index] ?? 0,
      name: playerName,
      picture: playerLogo,
      line: [teamName, position].filter(Boolean).join(' / '),
      value: rate,
      report: { index: index + 1, teamName, playerName },
    }));
  });

  constructor() {
    effect(() => {
      const [leagueId, seasonId] = [this.leagueId(), this.seasonId()];
      untracked(() => void this.#enterSeason(leagueId, seasonId));
    });
  }

  protected chooseType(kind: number): void {
    this.type.set(kind);
    void this.getData();
  }

  protected changeStageName(stage: string): void {
    this.stages.selStageName.set(stage);
    void this.getData();
  }

  protected toPlayerInfoPage(id: Id): void {
    void this.#nav.push('BkPlayerPage', { id, seasonId: this.seasonId(), leagueId: this.leagueId() });
  }

  async #enterSeason(leagueId: Id, seasonId: Id): Promise<void> {
    this.rankList.clear();
    if (await this.stages.enter(leagueId, seasonId)) await this.getData();
  }

  async getData(): Promise<void> {
    const code = PLAYER_KINDS[this.type()]?.player ?? 1;
    const request = [this.leagueId(), this.seasonId(), code, this.stages.selStageName()] as const;
    try {
      await this.rankList.ask(async () => {
        const answer: SportsAnswer & { list?: BkPlayerRankRow[] } = await this.#data.getBkTeamPlayerRankList(...request);
        return sportsOutcome(answer) === 'ok' ? answer.list : undefined;
      });
      this.ranking().toTop();
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }
}
