import { computed, linkedSignal, inject } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import type { Pick } from '@app/ui/data/strips/pick-bar';

import type { BkLeagueSeasons, BkSeason } from '../records';
import { SeasonStages } from './season-stages';

/** Whose leagues and seasons are offered. */
export interface PickerOwner {
  /** 2 a team's seasons in one league, 3 all leagues of a team, 4 those of a player. */
  dataType: 2 | 3 | 4;
  leagueId?: Id;
  teamId?: Id;
  playerId?: Id;
  /** Standings are not split into stages. */
  withoutStages?: boolean;
  /** So many seasons are offered, else all. */
  seasons?: number;
}

export const leaguePick = (leagues: readonly BkLeagueSeasons[], league: BkLeagueSeasons | undefined): Pick => ({
  heading: '请选择赛事',
  label: league?.leagueName,
  options: leagues.map(({ leagueName = '' }) => ({ label: leagueName })),
  current: leagues.findIndex(({ leagueId }) => leagueId === league?.leagueId),
});

export const seasonPick = (seasons: readonly BkSeason[], season: BkSeason | undefined): Pick => ({
  heading: '请选择赛季',
  label: season?.name,
  options: seasons.map(({ name }) => ({ label: name })),
  current: seasons.findIndex(({ id }) => id === season?.id),
});

/** The league, season and stage that a tab shows: the first of each, unless the user chooses another. Create it with the component. */
export class LeagueSeasonPicker {
  readonly #data = inject(BtDataService);
  readonly #owner: () => PickerOwner;
  readonly leagues: LatestAnswer<BkLeagueSeasons[], PickerOwner>;

  readonly leagueSeasonList = computed(() => this.leagues.value() ?? []);
  readonly selLeagueSeason = linkedSignal(() => this.leagueSeasonList()[0]);
  readonly selSeason = linkedSignal(() => this.selLeagueSeason()?.seasonList?.[0]);
  readonly #season = computed(() => {
    const [league, season] = [this.selLeagueSeason(), this.selSeason()];
    return league && season && { leagueId: league.leagueId, seasonId: season.id };
  });
  readonly stages = new SeasonStages(() => {
    const { withoutStages, teamId } = this.#owner();
    const season = this.#season();
    return season && !withoutStages ? { ...season, teamId } : undefined;
  });
  /** As requests name it; missing until it is known with its stages. */
  readonly season = computed(() => {
    const [season, stage] = [this.#season(), this.stages.chosen()];
    return season && stage && { ...season, ...stage };
  });

  readonly seasons = computed(() => (this.selLeagueSeason()?.seasonList ?? []).slice(0, this.#owner().seasons));
  readonly picks = computed(() => [
    leaguePick(this.leagueSeasonList(), this.selLeagueSeason()),
    seasonPick(this.seasons(), this.selSeason()),
  ]);

  constructor(owner: () => PickerOwner) {
    this.#owner = owner;
    this.leagues = new LatestAnswer(owner, async ({ dataType, leagueId, teamId, playerId }) => {
      type Answer = SportsAnswer & { seasonList?: BkLeagueSeasons[] };
      const answer = sportsData<Answer>(await this.#data.getBkLeagueSeasonOrStageList(leagueId, undefined, teamId, playerId, dataType));
      return answer?.seasonList?.filter(({ seasonList }) => seasonList?.length);
    });
  }

  /** What was picked in the bar made of `picks`. */
  choose({ pick, place }: { pick: number; place: number }): void {
    if (pick === 0) this.selLeagueSeason.set(this.leagueSeasonList()[place]);
    else this.selSeason.set(this.seasons()[place]);
  }
}
