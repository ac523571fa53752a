/*
 * Registers two routes that answer with free tips whose state is 0, one shaped as interpretations
 * and one as plans. Both use the same local selection and differ in the source list and the row
 * builder.
 */
import type { StandIn } from '../../answering.ts';
import type { Sport } from '../../world/leagues.ts';
import { FREE_FOR, type Tip } from '../../world/tips.ts';
import { interpretationRow } from '../interpretations/records.ts';
import { visitor } from '../shared/logged-in.ts';
import { tipRow } from '../tips/records.ts';

/** What costs nothing and is still to be played. */
export function freeArea(server: StandIn): void {
  const { world } = server;
  // A size that is no number becomes NaN, which slice reads as 0, so the list is then empty.
  const free = (sport: Sport, isExpert: boolean, size: unknown): Tip[] =>
    (isExpert ? world.tips.writings(sport, 1) : world.tips.recent(sport, 1))
      .filter(tip => !tip.amount && tip.freeType === FREE_FOR.all && world.tips.stateOf(tip) === 0)
      .slice(0, Number(size));

  server.get('/api/free/readings', ({ query }) => ({
    isSuccess: true,
    data: free(Number(query.raceType) === 2 ? 2 : 1, true, query.pageSize).map(tip => interpretationRow(world, world.articles.of(tip))),
  }));
  server.get('/api/free/plans', ask =>
    free(Number(ask.query.raceType) === 2 ? 2 : 1, false, ask.query.pageSize).map(tip => tipRow(world, visitor(server, ask), tip)),
  );
}
