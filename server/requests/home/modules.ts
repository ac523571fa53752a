/*
 * Builds the modules that home pages are made of: tabs, the lists that hang under them, and
 * entries for experts. Tip lists start from the tips whose state is 0 and are narrowed, ranked and
 * cut to six; interpretations go the same way, but are ranked as finished rows. Nothing is stored
 * between calls, so a request computes its modules afresh from the world and, where one is given,
 * the user.
 */
import type { HomeExpertEntry, HomeModule, HomeSortTabs, HomeVideoJdItem, RaceConfig } from '../../../src/app/home/records.ts';
import type { JieduListItem } from '../../../src/app/interpretations/interpretation-list/jiedu-list-item.ts';
import type { PlanInfo } from '../../../src/app/tips/data/plan-info.ts';
import type { Article } from '../../world/articles.ts';
import { hitRate, type Expert } from '../../world/experts.ts';
import type { Sport } from '../../world/leagues.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { Tip } from '../../world/tips.ts';
import type { User } from '../../world/users.ts';
import type { World } from '../../world/world.ts';
import { interpretationRow } from '../interpretations/records.ts';
import { gameOf, returnOf, tipRow } from '../tips/records.ts';
import { moduleId } from './module-ids.ts';
import { videosOf } from './news.ts';

/**
 * Both ids use style 20, and the sport argument only tells the two rows of tabs apart: 2020 for
 * the readings, 2010 for the tips.
 */
export const READING_RACES = moduleId(20, 2);
export const TIP_RACES = moduleId(20, 1);

const SHOWN = 6;
const SPORTS: HomeSortTabs['sortTabList'] = [
  { index: 1, name: '足球' },
  { index: 2, name: '篮球' },
];
/** What the tips of each sport are chosen by: 0 all, or a play. */
const PLAYS: Record<Sport, HomeSortTabs['sortTabList']> = {
  1: [
    { index: 0, name: '综合' },
    { index: 4075, name: '2串1' },
    { index: 4071, name: '胜平负' },
  ],
  2: [
    { index: 0, name: '综合' },
    { index: 4065, name: '2串1' },
    { index: 4062, name: '让分' },
  ],
};

/** The tabs that choose a sport, with what hangs under them. */
export function raceTabs(id: number, raceType: 1 | 2, sport: Sport, children: HomeModule[]): HomeModule[] {
  const tjPlanSortTab = { defaultSort: sport, sortTabList: SPORTS, timeFlag: 0 };
  return [{ clientModuleResult: { id, moduleStyle: 20, raceType, tjPlanSortTab } }, ...under(id, children)];
}

/**
 * Each child is copied with the parent's id written in, so the modules passed in stay unchanged.
 */
export const under = (parentModuleId: number, children: HomeModule[]): HomeModule[] =>
  children.map(module => ({ ...module, clientModuleResult: { ...module.clientModuleResult, parentModuleId } }));

/** Experts who write interpretations, and what they wrote last. */
export function readings(world: World, sport: Sport, user?: User): HomeModule[] {
  // The ids follow from style and sport: for sport 1 they are 510, 6110 and 1310.
  return [
    {
      clientModuleResult: { id: moduleId(5, sport), moduleStyle: 5, raceType: sport },
      sortType: 1,
      experts: expertsBy(world, sport, ['vip', 'video'], hitsOf),
    },
    { clientModuleResult: { id: moduleId(61, sport), moduleStyle: 61 } },
    {
      clientModuleResult: { id: moduleId(13, sport), moduleStyle: 13, raceType: sport, sortType: 4 },
      tjInterpretationList: interpretations(world, sport, user),
    },
  ];
}

/** Red-hot users, and their tips. */
export function tips(world: World, user: User | undefined, sport: Sport): HomeModule[] {
  // Experts rank by returnOf here but by hit rate in the readings. The kinds asked for differ too,
  // so no expert appears in both rows.
  return [
    {
      clientModuleResult: { id: moduleId(65, sport), moduleStyle: 65, raceType: sport },
      sortType: 2,
      experts: expertsBy(world, sport, ['official', 'lab'], returnOf),
    },
    { clientModuleResult: { id: moduleId(62, sport), moduleStyle: 62 } },
    {
      clientModuleResult: {
        id: moduleId(4, sport),
        moduleStyle: 4,
        tjPlanSortTab: { defaultSort: 0, defaultPlanSortType: 1, sortTabList: PLAYS[sport] },
      },
      planList: tipsOf(world, user, sport),
    },
  ];
}

/** Which tips and interpretations a list is about. */
type Among = (tip: Tip) => boolean;
const everything: Among = () => true;
/**
 * A tip on several matches counts as soon as one of them is in the league, so the same tip can
 * show up under two leagues.
 */
export const inLeague =
  (leagueId: number): Among =>
  ({ picks }) =>
    picks.some(({ match }) => match.league.id === leagueId);

/** `gameId` 0 for all plays. By 1 hits, 7 readers, 9 kick-off. */
export function tipsOf(world: World, user: User | undefined, sport: Sport, gameId = 0, among = everything, sortType = 1): PlanInfo[] {
  // The sort runs from high to low, so the kick-off is negated to bring the earliest first.
  // firstOfExpert has to follow the sort, to keep each expert's best tip, and precede the cut, or
  // one expert's tips could use up several of the six places.
  const value = (tip: Tip): number => (sortType === 7 ? world.buyers.count(tip) : sortType === 9 ? -tip.kickOff : hitsOf(tip.expert));
  return onSale(world, sport)
    .filter(among)
    .filter(tip => !gameId || gameOf(tip) === gameId)
    .sort((one, other) => value(other) - value(one))
    .filter(firstOfExpert)
    .slice(0, SHOWN)
    .map(tip => tipRow(world, user, tip));
}

export function interpretations(world: World, sport: Sport, user?: User, sortType?: number, among = everything): JieduListItem[] {
  // Here the first tip of each expert is taken in the order onSale gives, before any ranking, so
  // sortType has no say in which of his texts is kept.
  const articles = onSale(world, sport, 'writings')
    .filter(among)
    .filter(firstOfExpert)
    .map(tip => world.articles.of(tip));
  return interpretationRows(world, articles, user, sortType);
}

/** The best of them, by 4 hits, 2 readers, 9 what readers think of the expert. */
export function interpretationRows(world: World, articles: Article[], user?: User, sortType = 4): JieduListItem[] {
  // A row that lacks the value counts as 0 and falls behind those with a positive one.
  const value = (row: JieduListItem): number =>
    (sortType === 2
      ? row.tjInterpretationSimple.lookerCount
      : sortType === 9
        ? row.tjExpertInfo?.commentScore
        : row.leagueScore?.d30WinRatio) ?? 0;
  // The values to rank by are read from the rows, so all articles become rows before the cut to
  // six.
  return articles
    .map(article => interpretationRow(world, article, user))
    .sort((one, other) => value(other) - value(one))
    .slice(0, SHOWN);
}

/** What the editors put on the home tab: matches in play and those of great leagues, both sports. */
export function raceConfigs({ sports }: World, user: User | undefined): RaceConfig[] {
  const hot = (sport: Sport): Match[] => sports.listOf(sports.today, sport).filter(({ league }) => league.hot);
  // Football comes first, so top goes to a basketball match only when no football league that
  // plays today is hot.
  const chosen = [...hot(1).slice(0, 4), ...hot(2).slice(0, 2)];
  // Built anew from the member id on each call and drawn from only when there is a user; for a
  // guest habit is 0 throughout.
  const random = new Random(`habits ${user?.memberId ?? 0}`);
  return chosen.map(({ qtMatchId, sport }, place) => ({
    fxid: qtMatchId,
    raceType: sport,
    habit: Number(!!user && random.chance(0.5)),
    top: Number(place === 0),
  }));
}

/** The newest of the feed that they open. */
export const videos = (world: World): HomeVideoJdItem[] => videosOf(world).slice(0, 5);

/** Tips, or what was published as interpretations. */
const onSale = ({ tips }: World, sport: Sport, form: 'recent' | 'writings' = 'recent'): Tip[] =>
  tips[form](sport, 1).filter(tip => tips.stateOf(tip) === 0);

/** What experts sell on matches to come, in either form. */
export const newTexts = (world: World, sport: Sport): Tip[] => [...onSale(world, sport), ...onSale(world, sport, 'writings')];

/**
 * The tips on sale are gathered once for the whole list, because expertEntry goes through them
 * again for each expert. filter returns a new array, so the sort leaves world.experts.all in its
 * own order.
 */
function expertsBy(world: World, sport: Sport, kinds: Expert['kind'][], value: (expert: Expert) => number): HomeExpertEntry[] {
  const open = newTexts(world, sport);
  return world.experts.all
    .filter(({ qiuFlag, kind }) => qiuFlag === sport && kinds.includes(kind))
    .sort((one, other) => value(other) - value(one))
    .slice(0, 9)
    .map(expert => expertEntry(expert, open));
}

/** With how many of the given ones are his. */
export const expertEntry = (expert: Expert, open: readonly { expert: Expert }[]): HomeExpertEntry => ({
  id: expert.id,
  memberId: expert.id,
  nickName: expert.nickName,
  icon: expert.icon,
  duanType: expert.duanType,
  hasVideo: expert.kind === 'video',
  unOpenPlans: open.filter(one => one.expert === expert).length,
  followReds: Math.round(expert.followers * hitsOf(expert)),
  bestGameLeagueScore: { d30ReturnRatio: returnOf(expert) / 100, d30WinRatio: hitsOf(expert) },
});

/**
 * Serves as a filter callback: a tip stays when no earlier one in the array has the same expert.
 * What survives therefore depends on the order the array has at that point.
 */
const firstOfExpert = ({ expert }: Tip, place: number, tips: Tip[]): boolean => tips.findIndex(tip => tip.expert === expert) === place;
const hitsOf = ({ record }: Expert): number => hitRate(record);
