import { Component, effect, type ElementRef, inject, input, untracked, viewChild } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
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
    <pick-bar [picks]="picker.picks()" (choose)="change($event)" />
    <stage-bar [stages]="picker.stageNames()" [current]="picker.selStageName()" (choose)="changeStageType($event)" />
    <div class="scroll" #scroll>
      @if (playerData.value(); as standing) {
        <season-figures caption="（*）为同联赛同位置的均值" [cells]="playerCells(standing)" [lists]="playerLists(standing)" />
      } @else {
        <k-empty-block [loading]="playerData.loading() || picker.loading()" />
      }
    </div>
  `,
  styleUrl: '../../season-choice/tab-frame.css',
})
export class PlayerRecordPage {
  readonly #data = inject(BtDataService);
  readonly playerId = input.required<Id>();
  /** His team: the stages are those that it plays. */
  readonly teamId = input<Id>();
  protected readonly picker = new LeagueSeasonPicker(this.#data, () => ({
    dataType: 4,
    playerId: this.playerId(),
    teamId: this.teamId(),
  }));
  protected readonly playerData = new LatestAnswer<BkPlayerStanding>();
  protected readonly scroll = viewChild.required<ElementRef<HTMLElement>>('scroll');
  protected readonly playerCells = playerCells;
  protected readonly playerLists = playerLists;

  constructor() {
    effect(() => {
      this.playerId();
      this.teamId();
      untracked(() => void this.#loadAfter(this.picker.doRefresh()));
    });
  }

  protected change(choice: { pick: number; place: number }): void {
    void this.#loadAfter(this.picker.choose(choice));
  }

  protected changeStageType(stage: string): void {
    this.picker.selStageName.set(stage);
    void this.getPlayerStandingData();
  }

  async #loadAfter(choice: Promise<boolean>): Promise<void> {
    this.playerData.clear();
    if (await choice) await this.getPlayerStandingData();
  }

  async getPlayerStandingData(): Promise<void> {
    const [league, season, stage] = [this.picker.selLeagueSeason(), this.picker.selSeason(), this.picker.selStageName()];
    if (!league || !season) return;
    const playerId = this.playerId();
    try {
      await this.playerData.ask(async () => {
        type Answer = SportsAnswer & { data?: BkPlayerStanding };
        const answer: Answer = await this.#data.getBkPlayerStandingData(playerId, league.leagueId, season.id, 0, 0, 0, stage);
        return sportsOutcome(answer) === 'ok' ? answer.data : undefined;
      });
      this.scroll().nativeElement.scrollTo(0, 0);
    } catch (error) {
      console.warn('figures of a player', error);
    }
  }
}
