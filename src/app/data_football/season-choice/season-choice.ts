import { computed, signal } from '@angular/core';

import type { Id } from '@app/core/sports/sport';

/** A season of one league or cup that a team or player took part in. */
export interface SeasonMapEntry {
  leagueId: Id;
  seasonId: Id;
  seasonName: string;
  leagueName: string;
  /** 1 the season that is on. */
  curr?: Id;
}

export type SeasonMap = Record<string, SeasonMapEntry[] | undefined>;

/** The fields by which answers about a team or player tell where he played. */
export interface SeasonMapFields {
  seasonMap?: SeasonMap;
  seasonName?: string;
  leagueIds?: Id[];
}

const isCurrent = ({ curr }: SeasonMapEntry): boolean => Number(curr) === 1;
const last = <T>(list: readonly T[] | undefined, test: (one: T) => boolean): T | undefined => list?.filter(test).pop();

/** Which season of a team or player is shown, and whether all its competitions or one. */
export class SeasonChoice {
  readonly #league = signal<SeasonMapEntry | 'all' | undefined>(undefined);
  readonly #season = signal<string | undefined>(undefined);
  readonly #map = signal<SeasonMap>({});
  /** As the service groups the entries, and by the season each gives itself: a year's cup may lie in a season over two years. */
  #grouped: SeasonMap = {};
  #bySeason: SeasonMap = {};

  readonly league = this.#league.asReadonly();
  readonly season = this.#season.asReadonly();
  /** The chosen competition, when it is a single one. */
  readonly entry = computed(() => {
    const league = this.#league();
    return league === 'all' ? undefined : league;
  });
  readonly seasonList = computed(() => Object.keys(this.#map()).sort().reverse());
  /** The seasons of each competition by its name, both the newest first. */
  readonly leagueSeasons = computed(() => {
    const seasons = new Map<string, string[]>();
    for (const season of this.seasonList())
      for (const { leagueName } of this.#map()[season] ?? []) seasons.set(leagueName, [...(seasons.get(leagueName) ?? []), season]);
    return seasons;
  });
  readonly seasonsOfChoice = computed(() => this.leagueSeasons().get(this.entry()?.leagueName ?? '') ?? this.seasonList());
  readonly hasCurrent = computed(() => {
    const entry = this.entry();
    return entry ? isCurrent(entry) : !!this.#chosenEntries()?.some(isCurrent);
  });
  readonly leagueIds = computed(() => {
    const entry = this.entry();
    return entry ? [entry.leagueId] : this.#league() && this.#chosenEntries()?.map(({ leagueId }) => leagueId);
  });
  readonly #chosenEntries = computed(() => this.#map()[this.#season() ?? '']);

  clear(): void {
    this.#league.set(undefined);
    this.#season.set(undefined);
    this.#map.set({});
  }

  /** The map of a tab that is entered: all competitions of the preferred season, else of the newest. */
  open(fields: SeasonMapFields, preferred?: string): void {
    this.take(fields, preferred);
    this.#league.set('all');
  }

  /** Every answer brings the map anew; the choice stays where it can. */
  take({ seasonMap, seasonName, leagueIds = [] }: SeasonMapFields, preferred = seasonName): void {
    if (!seasonMap) return;
    this.#regroup(seasonMap);
    this.#map.set(this.entry() ? this.#bySeason : this.#grouped);
    const entries = this.#map()[preferred ?? ''];
    if (preferred && entries) {
      this.#season.set(preferred);
      if (leagueIds.length === 1 && this.#league() !== 'all')
        this.#league.set(entries.find(({ leagueId }) => String(leagueId) === String(leagueIds[0])));
      else if (!this.#league()) this.#league.set(last(entries, isCurrent) ?? entries[0]);
      return;
    }
    const newest = this.seasonList()[0];
    const ofNewest = this.#map()[newest ?? ''];
    const next = last(ofNewest, isCurrent) ?? (this.#league() ? undefined : ofNewest?.[0]);
    if (!next) return;
    this.#season.set(newest);
    this.#league.set(next);
  }

  /** Answers whether anything changed. A competition that wasn't played in the season moves it to its newest. */
  chooseLeague(choice: string): boolean {
    if (choice === (this.entry()?.leagueName ?? this.#league())) return false;
    if (choice === 'all') {
      this.#map.set(this.#grouped);
      this.#season.set(this.seasonList()[0]);
      this.#league.set('all');
      return true;
    }
    this.#map.set(this.#bySeason);
    const seasons = this.leagueSeasons().get(choice) ?? [];
    const season = seasons.find(name => name === this.#season()) ?? seasons[0];
    this.#season.set(season);
    this.#league.set(this.#map()[season ?? '']?.find(({ leagueName }) => leagueName === choice));
    return true;
  }

  chooseSeason(season: string): boolean {
    if (season === this.#season()) return false;
    this.#season.set(season);
    const entry = this.entry();
    if (entry) this.#league.set(last(this.#chosenEntries(), ({ leagueName }) => leagueName === entry.leagueName) ?? entry);
    return true;
  }

  #regroup(seasonMap: SeasonMap): void {
    this.#grouped = {};
    this.#bySeason = {};
    for (const [season, entries = []] of Object.entries(seasonMap)) {
      const keys = entries.map(({ leagueId, seasonId }) => `${leagueId} ${seasonId}`);
      const kept = entries.filter((_entry, place) => keys.indexOf(keys[place] ?? '') === place);
      this.#grouped[season] = kept;
      for (const entry of kept) (this.#bySeason[entry.seasonName] ??= []).push(entry);
    }
  }
}
