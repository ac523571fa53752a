/*
 * Shows a team's games in one season, and in one stage of it if chosen, as games to come or as
 * results. The season and the stage are merged into `selection`, which the shown list takes as its
 * input and loads from; while it is missing an empty block stands there. `season` and `played` are
 * two-way models shared with the parent, so a choice made here is seen there too.
 */
import { Component, computed, inject, input, model, signal } from '@angular/core';

import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { type Pick, PickBar } from '@app/ui/data/strips/pick-bar';
import { Segment } from '@app/ui/strips/segment';

import { type BkLeagueInfo, type BkSeason, sameId } from '../../records';
import { seasonPick } from '../../season-choice/league-season-picker';
import { SeasonStages } from '../../season-choice/season-stages';
import type { VenueChoice } from '../../season-choice/venue-filter';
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
        <coming-matches class="k-scroll" [season]="selection" [leagueName]="league().nameCnShort" />
      } @else {
        <played-matches
          class="played"
          [season]="selection"
          [leagueName]="league().nameCnShort"
          [teamName]="teamName()"
          [(choice)]="venue"
        />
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
  host: { class: 'k-frame' },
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

  /**
   * Kept here because `PlayedMatches` is created anew whenever the user comes back from the games
   * to come, and would lose the filter.
   */
  protected readonly venue = signal<VenueChoice>({ homeAway: 0, num: 0 });
  readonly #season = computed(() => {
    const season = this.season();
    return season && { teamId: this.teamId(), leagueId: this.leagueId(), seasonId: season.id };
  });
  /** Cups have none here. */
  readonly #isSplit = computed(() => Number(this.league().leagueType) !== CUP);
  /**
   * For a cup this yields undefined, so there is no season to find stages for.
   */
  readonly #stages = new SeasonStages(() => (this.#isSplit() ? this.#season() : undefined));
  /** Missing until the season's stages are known. */
  protected readonly selection = computed((): TeamSeason | undefined => {
    // A cup gets an empty object, which is truthy and lets the selection through without a stage.
    // In a league an undefined `chosen()` holds it back, so no list loads before the stage is
    // settled.
    const [season, stage] = [this.#season(), this.#isSplit() ? this.#stages.chosen() : {}];
    return season && stage && { ...season, ...stage };
  });
  protected readonly seasons = computed(() => (this.league().seasonList ?? []).slice(0, SEASONS));
  /**
   * The first season of the list counts as the current one. With no season chosen this is false,
   * so the switch between the halves stays hidden.
   */
  protected readonly isCurrent = computed(() => !!this.season() && sameId(this.season()?.id, this.seasons()[0]?.id));
  /**
   * The order matters: `choose` takes pick 1 for the season and the other for the stage. As "全部比赛"
   * stands at place 0, the second stage name, index 1, is current at place 2.
   */
  protected readonly picks = computed((): Pick[] => {
    const stage = this.selection()?.stageName;
    return [
      {
        heading: '请选择阶段',
        label: stage ?? ALL,
        options: [ALL, ...this.#stages.stageNames()].map(label => ({ label })),
        current: stage === undefined ? 0 : this.#stages.stageNames().indexOf(stage) + 1,
      },
      seasonPick(this.seasons(), this.season()),
    ];
  });

  protected choose({ pick, place }: { pick: number; place: number }): void {
    if (pick === 1) {
      // Set before `isCurrent` is asked below, which then already judges the new season.
      this.season.set(this.seasons()[place]);
      // Results stay on screen when the newest season is chosen again.
      if (!this.isCurrent()) this.played.set(true);
      return;
    }
    // One less than the place, for the entry in front of the names: place 2 takes
    // `stageNames()[1]`, while place 0 finds no name and so drops the stage.
    this.#stages.selStageName.set(this.#stages.stageNames()[place - 1] ?? '');
  }
}
