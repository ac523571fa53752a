import { computed, signal } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import type { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import type { Pick } from '@app/ui/data/strips/pick-bar';

import type { BkLeagueSeasons, BkSeason } from '../records';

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

/** Stage names of a league season; none when they can't be had. */
export async function stageNamesOf(
  data: BtDataService,
  leagueId: Id | undefined,
  seasonId: Id | undefined,
  teamId?: Id,
): Promise<readonly string[] | undefined> {
  try {
    const answer = await data.getBkLeagueSeasonOrStageList<{ stageName?: string[] }>(leagueId, seasonId, teamId, undefined, 1);
    return sportsOutcome(answer) === 'ok' ? (answer.stageName ?? []) : undefined;
  } catch (error) {
    console.warn('stages of a season', error);
    return undefined;
  }
}

/**
 * The league, season and stage that a tab shows. Each step that leads to another choice answers whether the tab is to load:
 * not when nothing was found, and not when a later choice has overtaken it.
 */
export class LeagueSeasonPicker {
  readonly #data: BtDataService;
  readonly #owner: () => PickerOwner;
  #run = 0;

  readonly leagueSeasonList = signal<readonly BkLeagueSeasons[]>([]);
  readonly selLeagueSeason = signal<BkLeagueSeasons | undefined>(undefined);
  readonly selSeason = signal<BkSeason | undefined>(undefined);
  readonly stageNames = signal<readonly string[]>([]);
  readonly selStageName = signal('');
  /** Leagues, seasons or stages are on their way. */
  readonly loading = signal(false);

  readonly seasons = computed(() => (this.selLeagueSeason()?.seasonList ?? []).slice(0, this.#owner().seasons));
  readonly picks = computed(() => [
    leaguePick(this.leagueSeasonList(), this.selLeagueSeason()),
    seasonPick(this.seasons(), this.selSeason()),
  ]);

  constructor(data: BtDataService, owner: () => PickerOwner) {
    this.#data = data;
    this.#owner = owner;
  }

  /** Begins with the first league and its first season. */
  async doRefresh(): Promise<boolean> {
    const run = ++this.#run;
    this.loading.set(true);
    const leagues = await this.#leagues();
    if (run !== this.#run) return false;
    if (leagues?.length) {
      this.leagueSeasonList.set(leagues);
      this.selLeagueSeason.set(leagues[0]);
      this.selSeason.set(leagues[0]?.seasonList?.[0]);
    }
    return this.#enterSeason();
  }

  /** What was picked in the bar made of `picks`. */
  choose({ pick, place }: { pick: number; place: number }): Promise<boolean> {
    if (pick === 0) {
      const league = this.leagueSeasonList()[place];
      this.selLeagueSeason.set(league);
      this.selSeason.set(league?.seasonList?.[0]);
    } else {
      this.selSeason.set(this.seasons()[place]);
    }
    return this.#enterSeason();
  }

  /** The chosen season as requests about a team name it. */
  seasonOf(teamId: Id): { teamId: Id; leagueId: Id; seasonId: Id; stageName?: string } | undefined {
    const [league, season] = [this.selLeagueSeason(), this.selSeason()];
    return league && season && { teamId, leagueId: league.leagueId, seasonId: season.id, stageName: this.selStageName() || undefined };
  }

  async #enterSeason(): Promise<boolean> {
    const run = ++this.#run;
    const [league, season] = [this.selLeagueSeason(), this.selSeason()];
    if (season && !this.#owner().withoutStages) {
      this.loading.set(true);
      const stages = await stageNamesOf(this.#data, league?.leagueId, season.id, this.#owner().teamId);
      if (run !== this.#run) return false;
      if (stages) {
        this.stageNames.set(stages);
        this.selStageName.set(stages[0] ?? '');
      }
    }
    this.loading.set(false);
    return !!season;
  }

  async #leagues(): Promise<BkLeagueSeasons[] | undefined> {
    const { dataType, leagueId, teamId, playerId } = this.#owner();
    type Answer = SportsAnswer & { seasonList?: BkLeagueSeasons[] };
    try {
      const answer: Answer = await this.#data.getBkLeagueSeasonOrStageList(leagueId, undefined, teamId, playerId, dataType);
      return sportsOutcome(answer) === 'ok' ? answer.seasonList : undefined;
    } catch (error) {
      console.warn('leagues and seasons', error);
      return undefined;
    }
  }
}
