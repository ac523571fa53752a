import type { LeagueOption, LineOption, MatchListFilter } from '../../data/match-records';

export type FilterOption = LeagueOption | LineOption;
export interface FilterOptions {
  leagueList: readonly LeagueOption[];
  asiaList: readonly LineOption[];
  bigsmallList: readonly LineOption[];
}
export type ChosenLists = Pick<MatchListFilter, 'leagueIdList' | 'asiaList' | 'bigsmallList'>;

/** The options that a filter names. Ids arrive as numbers and as texts. */
export function optionsOf({ leagueIdList, asiaList, bigsmallList }: ChosenLists, options: FilterOptions): Set<FilterOption> {
  const leagues = new Set(leagueIdList.map(String));
  return new Set<FilterOption>([
    ...options.leagueList.filter(({ id }) => leagues.has(String(id))),
    ...options.asiaList.filter(({ handicap }) => asiaList.includes(handicap)),
    ...options.bigsmallList.filter(({ handicap }) => bigsmallList.includes(handicap)),
  ]);
}

/** What a filter holds for the marked options: all of a kind narrow the list as little as none. */
export function listsOf(marked: ReadonlySet<FilterOption>, options: FilterOptions): ChosenLists {
  const chosen = <Option extends FilterOption>(list: readonly Option[]): Option[] => {
    const some = list.filter(option => marked.has(option));
    return some.length < list.length ? some : [];
  };
  return {
    leagueIdList: chosen(options.leagueList).map(({ id }) => id),
    asiaList: chosen(options.asiaList).map(({ handicap }) => handicap),
    bigsmallList: chosen(options.bigsmallList).map(({ handicap }) => handicap),
  };
}

export interface OptionGroup {
  name: string;
  options: readonly FilterOption[];
}

const HOT = '主流';

/** Leagues by their letter; the main ones also stand together before all others. */
export function groupWithFirstLetter(leagues: readonly LeagueOption[]): OptionGroup[] {
  const groups = new Map<string, LeagueOption[]>();
  const add = (name: string, league: LeagueOption): void => {
    const group = groups.get(name);
    if (group) group.push(league);
    else groups.set(name, [league]);
  };
  for (const league of leagues) {
    if (league.isHot) add(HOT, league);
    add(league.groupName || 'other', league);
  }
  const place = ({ name }: OptionGroup): number => (name === HOT ? 0 : name.charCodeAt(0));
  return [...groups].map(([name, options]) => ({ name, options })).sort((a, b) => place(a) - place(b));
}
