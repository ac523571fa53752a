/*
 * Builds the home blocks for the fourteen-match lottery from articles on issues still open.
 * onIssues picks the articles by race type, issueReadings turns them into rows, and fourteen
 * arranges both kinds into modules. issueReadings also serves the tabs of these blocks, so a
 * change to it shows in both places.
 */
import type { HomeModule } from '../../../src/app/home/records.ts';
import type { JieduListItem } from '../../../src/app/interpretations/interpretation-list/jiedu-list-item.ts';
import type { Article } from '../../world/articles.ts';
import type { User } from '../../world/users.ts';
import type { World } from '../../world/world.ts';
import { keyed, pictures } from './adverts.ts';
import { moduleId } from './module-ids.ts';
import { expertEntry, interpretationRows } from './modules.ts';

/** Race types of the blocks: all fourteen matches, and any nine of them. */
export const FOURTEEN = 4;
/**
 * This type makes onIssues ask for recent(4, 1); any other gets recent(3, 1).
 */
const ANY_NINE = 5;

/** What experts write on the issues that can still be bought. */
const onIssues = ({ articles }: World, raceType: number): Article[] =>
  articles.recent(raceType === ANY_NINE ? 4 : 3, 1).filter(article => articles.stateOf(article) === 0);

export const issueReadings = (world: World, raceType: number, user?: User, sortType?: number): JieduListItem[] =>
  interpretationRows(world, onIssues(world, raceType), user, sortType);

/** The blocks of the lottery's fourteen matches. */
export function fourteen(world: World, user: User | undefined): HomeModule[] {
  // Both kinds are joined so that an expert who writes on either has an entry.
  const open = [...onIssues(world, FOURTEEN), ...onIssues(world, ANY_NINE)];
  // The set keeps each expert once, where he first appears, so those with an open article on all
  // fourteen come before those who write on nine alone.
  const writers = [...new Set(open.map(({ expert }) => expert))];
  return [
    {
      clientModuleResult: { id: moduleId(5, 1, 7), moduleStyle: 5 },
      sortType: 1,
      experts: writers.map(expert => expertEntry(expert, open)),
    },
    {
      clientModuleResult: { id: moduleId(13, 1, 7), moduleStyle: 13, raceType: FOURTEEN, sortType: 4 },
      tjInterpretationList: issueReadings(world, FOURTEEN, user),
    },
    pictures(66, 1, [['任选九场 挑九场就够', keyed('JieduListPage', { type: 4 })]]),
    {
      clientModuleResult: { id: moduleId(72, 1, 7), moduleStyle: 72, raceType: ANY_NINE, sortType: 4 },
      tjInterpretationList: issueReadings(world, ANY_NINE, user),
    },
  ];
}
