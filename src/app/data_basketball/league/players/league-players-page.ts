/*
 * Loads a league's player ranking for one season, stage and statistic and hands it to
 * figure-ranking. The stage comes from stages and the statistic from type; a change of either, or
 * of league or season, changes the request of rankList. Its answer is turned into rows and also
 * sends the list back to the top. A tap on a player opens the player's page with the same league
 * and season.
 */
import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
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
  /**
   * The figure for whichever statistic was asked for, not only a percentage. It becomes the value
   * of the row.
   */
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
      [answer]="rankList"
      (chooseKind)="type.set($event)"
      (choose)="toPlayerInfoPage($event)"
    />
    <stage-bar [stages]="stages" />
  `,
  host: { class: 'k-frame' },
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
  /**
   * Takes league and season through a function, so that it reads the inputs when needed; required
   * inputs have no value yet while the fields are set up.
   */
  protected readonly stages = new SeasonStages(() => ({ leagueId: this.leagueId(), seasonId: this.seasonId() }));
  protected readonly rankList = new LatestAnswer(
    () => {
      // Until a stage is chosen there are no parameters to ask with.
      const stage = this.stages.chosen();
      // type is a position in PLAYER_KINDS and has to be turned into the player code: position 1
      // is 篮板 with code 2. A position outside the list falls back to code 1, 得分.
      return stage && { leagueId: this.leagueId(), seasonId: this.seasonId(), code: PLAYER_KINDS[this.type()]?.player ?? 1, ...stage };
    },
    async ({ leagueId, seasonId, code, stageName }) => {
      type Answer = SportsAnswer & { list?: BkPlayerRankRow[] };
      return sportsData<Answer>(await this.#data.getBkTeamPlayerRankList(leagueId, seasonId, code, stageName))?.list;
    },
    error => void tellFailure(this.#alertService, error),
  );
  protected readonly ranking = viewChild.required(FigureRanking);
  protected readonly rows = computed(() => {
    // While there is no answer the list is empty, and figure-ranking then shows its empty block.
    const players = this.rankList.value() ?? [];
    // The rows are not sorted here, so the places rely on the order of the answer. Rates 30, 28,
    // 28, 25 give places 1, 2, 2, 4, while the reported index still counts rows, so the third row
    // reports 3.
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
    // A new ranking would otherwise open at the old scroll position.
    effect(() => {
      // Read only so that the effect runs again when the answer changes.
      this.rankList.value();
      // Untracked, so that signals read while scrolling do not trigger another jump to the top.
      untracked(() => this.ranking().toTop());
    });
  }

  /**
   * The season and league go along, so the player's page gets the ones this ranking was for.
   */
  protected toPlayerInfoPage(id: Id): void {
    void this.#nav.push('BkPlayerPage', { id, seasonId: this.seasonId(), leagueId: this.leagueId() });
  }
}
