import { Component, computed, effect, inject, input, model, signal, untracked } from '@angular/core';

import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { type Pick, PickBar } from '@app/ui/data/strips/pick-bar';
import { Segment } from '@app/ui/strips/segment';

import { type BkLeagueInfo, type BkSeason, sameId } from '../../records';
import { seasonPick, stageNamesOf } from '../../season-choice/league-season-picker';
import type { TeamSeason } from '../league-teams-service';
import { ComingMatches } from './coming-matches';
import { PlayedMatches } from './played-matches';

const SEASONS = 10;
const CUP = 2;
const ALL = '全部比赛';

/** A team's games in one season of its league: those to come while the season is on, else its results. */
@Component({
  selector: 'page-teams-schedule',
  imports: [ComingMatches, EmptyBlock, PickBar, PlayedMatches, Segment],
  template: `
    <pick-bar [picks]="picks()" (choose)="choose($event)" />
    @if (isCurrent()) {
      <div class="k-seg-row">
        <k-seg [items]="['未完场', '已完场']" [current]="played() ? 1 : 0" (currentChange)="played.set($event === 1)" />
      </div>
    }
    @if (selection(); as selection) {
      @if (isCurrent() && !played()) {
        <coming-matches class="scroll" [season]="selection" [leagueName]="league().nameCnShort" />
      } @else {
        <played-matches class="played" [season]="selection" [leagueName]="league().nameCnShort" [teamName]="teamName()" />
      }
    } @else {
      <k-empty-block [loading]="!!season()" />
    }
  `,
  styles: `
    .played {
      flex: 1;
      min-height: 0;
    }
  `,
  styleUrl: '../../season-choice/tab-frame.css',
})
export class TeamsSchedulePage {
  readonly #data = inject(BtDataService);
  readonly teamId = input.required<Id>();
  readonly leagueId = input.required<Id>();
  readonly league = input.required<BkLeagueInfo>();
  readonly teamName = input<string>();
  readonly season = model.required<BkSeason | undefined>();
  /** The results rather than what is to come. */
  readonly played = model.required<boolean>();

  protected readonly stageNames = signal<readonly string[]>([]);
  /** Missing until the season's stages are known. */
  protected readonly selection = signal<TeamSeason | undefined>(undefined);
  protected readonly seasons = computed(() => (this.league().seasonList ?? []).slice(0, SEASONS));
  protected readonly isCurrent = computed(() => !!this.season() && sameId(this.season()?.id, this.seasons()[0]?.id));
  protected readonly picks = computed((): Pick[] => {
    const stage = this.selection()?.stageName;
    return [
      {
        heading: '请选择阶段',
        label: stage ?? ALL,
        options: [ALL, ...this.stageNames()].map(label => ({ label })),
        current: stage === undefined ? 0 : this.stageNames().indexOf(stage) + 1,
      },
      seasonPick(this.seasons(), this.season()),
    ];
  });

  constructor() {
    effect(() => {
      const season = this.season();
      untracked(() => void this.#enter(season));
    });
  }

  protected choose({ pick, place }: { pick: number; place: number }): void {
    if (pick === 1) {
      this.season.set(this.seasons()[place]);
      // Results stay on screen when the newest season is chosen again.
      if (!this.isCurrent()) this.played.set(true);
      return;
    }
    this.selection.update(selection => selection && { ...selection, stageName: place ? this.stageNames()[place - 1] : undefined });
  }

  /** Begins with the first stage; cups have none here. */
  async #enter(season: BkSeason | undefined): Promise<void> {
    this.selection.set(undefined);
    if (!season) return;
    const [teamId, leagueId] = [this.teamId(), this.leagueId()];
    const isCup = Number(this.league().leagueType) === CUP;
    const stages = isCup ? [] : ((await stageNamesOf(this.#data, leagueId, season.id, teamId)) ?? []);
    // Another season was chosen meanwhile.
    if (season !== this.season()) return;
    this.stageNames.set(stages);
    this.selection.set({ teamId, leagueId, seasonId: season.id, stageName: stages[0] });
  }
}
