/*
 * Shows the figures of one player for the league, season and stage picked above them. Both bars
 * write into `picker`; its `season` feeds `playerData`, which asks the service anew, and the
 * answer is turned into cells and lists in the template. Until there is a record the empty block
 * stands in its place, fed by the state of both requests.
 */
import { Component, effect, type ElementRef, inject, input, viewChild } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { inOrder, LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PickBar } from '@app/ui/data/strips/pick-bar';

import { SeasonFigures } from '../../figures/season-figures';
import { LeagueSeasonPicker } from '../../season-choice/league-season-picker';
import { StageBar } from '../../season-choice/stage-bar';
import { type BkPlayerStanding, playerCells, playerLists } from './player-figures';

/** What a player does per game, beside others in his position. */
@Component({
  selector: 'page-player-record',
  imports: [EmptyBlock, PickBar, SeasonFigures, StageBar],
  template: `
    <pick-bar [picks]="picker.picks()" (choose)="picker.choose($event)" />
    <stage-bar [stages]="picker.stages" />
    <div class="k-scroll" #scroll>
      @if (playerData.value(); as standing) {
        <season-figures caption="（*）为同联赛同位置的均值" [cells]="playerCells(standing)" [lists]="playerLists(standing)" />
      } @else {
        <k-empty-block [answer]="answer" />
      }
    </div>
  `,
  host: { class: 'k-frame' },
})
export class PlayerRecordPage {
  readonly #data = inject(BtDataService);
  readonly playerId = input.required<Id>();
  /** His team: the stages are those that it plays. */
  readonly teamId = input<Id>();
  /**
   * Passed as a function because a required input can't be read while the fields are being set up;
   * read later, it also follows a change of player or team.
   */
  protected readonly picker = new LeagueSeasonPicker(() => ({
    dataType: 4,
    playerId: this.playerId(),
    teamId: this.teamId(),
  }));
  protected readonly playerData = new LatestAnswer(
    () => {
      // Undefined until league, season and stages are settled, and then nothing is asked. The
      // spread adds `leagueId`, `seasonId` and `stageName`.
      const season = this.picker.season();
      return season && { playerId: this.playerId(), ...season };
    },
    async ({ playerId, leagueId, seasonId, stageName }) => {
      type Answer = SportsAnswer & { data?: BkPlayerStanding };
      return sportsData<Answer>(await this.#data.getBkPlayerStandingData(playerId, leagueId, seasonId, 0, 0, 0, stageName))?.data;
    },
  );
  /**
   * Leagues come first, as the figures can't be asked for without them.
   */
  protected readonly answer = inOrder(this.picker.leagues, this.playerData);
  protected readonly scroll = viewChild.required<ElementRef<HTMLElement>>('scroll');
  /**
   * A template reaches members of its class, not imports, hence these two fields.
   */
  protected readonly playerCells = playerCells;
  protected readonly playerLists = playerLists;

  constructor() {
    // Runs again with each new record, so other figures are read from the top and not from the old
    // scroll position.
    effect(() => {
      if (this.playerData.value()) this.scroll().nativeElement.scrollTo(0, 0);
    });
  }
}
