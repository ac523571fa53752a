/*
 * Defines whole pages by number, each a title and a function that builds its modules from the
 * world and the user who asks. The pages are put together from the same lists and pictures as the
 * tabs, narrowed by a filter or a fixed sport.
 */
import type { HomeModule } from '../../../src/app/home/records.ts';
import type { Tip } from '../../world/tips.ts';
import type { User } from '../../world/users.ts';
import type { World } from '../../world/world.ts';
import { keyed, pictures } from './adverts.ts';
import { moduleId } from './module-ids.ts';
import { interpretations, readings, tips, tipsOf } from './modules.ts';

/** Pages of their own that the editors link to. */
export const REFUNDS = 500;
export const BASKETBALL = 501;

interface Topic {
  title: string;
  blocks: (world: World, user: User | undefined) => HomeModule[];
}

/** For the interpretations (2) or the tips (1): there is no other sport to choose. */
const onlyBasketball = (raceType: 1 | 2): HomeModule => ({
  clientModuleResult: { id: moduleId(20, 2, raceType), moduleStyle: 20, raceType, tjPlanSortTab: { defaultSort: 2 } },
});
/**
 * Handed to both lists of the refund page, so that articles and tips are narrowed by the same
 * flag.
 */
const refunds = ({ refundGold }: Tip): boolean => refundGold;

/**
 * The undefined in the type makes callers deal with a number that has no page.
 */
export const TOPICS: Readonly<Record<number, Topic | undefined>> = {
  [REFUNDS]: {
    title: '不中退款专区',
    blocks: (world, user) => [
      pictures(66, 1, [['不中退款 金币原路返还', keyed('PlanListPage', { notWinRefund: true })]]),
      {
        clientModuleResult: { id: moduleId(72, 1), moduleStyle: 72, sortType: 4 },
        tjInterpretationList: interpretations(world, 1, user, 4, refunds),
      },
      { clientModuleResult: { id: moduleId(24, 1), moduleStyle: 24 }, planList: tipsOf(world, user, 1, 0, refunds) },
    ],
  },
  [BASKETBALL]: {
    title: '篮球专区',
    // Each header must stand directly before its own list: 2 before the readings, 1 before the
    // tips.
    blocks: (world, user) => [onlyBasketball(2), ...readings(world, 2, user), onlyBasketball(1), ...tips(world, user, 2)],
  },
};
