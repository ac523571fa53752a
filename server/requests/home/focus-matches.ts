/*
 * Supplies extra details for matches the client already lists, and the coming matches of one
 * league. Each pair of API names shares a handler, because the sport follows from the match or
 * league that the id finds. The first answers with a map by provider id, the second with a list.
 */
import type { MatchExtras } from '../../../src/app/home/focus-matches/focus-match.ts';
import type { StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import { mediaOf } from '../../world/media.ts';
import type { Match } from '../../world/match.ts';
import type { World } from '../../world/world.ts';
import { matchRow } from '../shared/match-rows.ts';

const HOT = 8;

/** Matches on the home tab: their ranks and animations, and those of a league that matter now. */
export function focusMatches(server: StandIn): void {
  const { world } = server;
  for (const apiName of ['getMatchJuheInfoByIdList', 'getBkMatchJuheInfoByIdList'])
    server.sports(apiName, ({ body }) => ({ code: '1', msg: '', matchJuheInfoByIdMapResp: extras(world, body.qtMatchIds) }));
  for (const apiName of ['getLeagueHotMatchList', 'getBkLeagueHotMatchList'])
    server.sports(apiName, ({ body }) => {
      // An unknown league and one without matches in the coming days both end in code '2'.
      const matchList = ofLeague(world, Number(body.leagueId)).map(match => matchRow(world.sports, match));
      return matchList.length ? { code: '1', msg: '', matchList } : { code: '2', msg: '暂无数据' };
    });
}

function extras({ sports }: World, ids: unknown): Record<string, MatchExtras> {
  // Anything but an array counts as no ids, and an id without a match is skipped instead of
  // failing the whole request.
  const matches = (Array.isArray(ids) ? ids : []).flatMap(id => sports.matchOfProvider(id) ?? []);
  return Object.fromEntries(
    matches.map(match => [
      match.qtMatchId,
      {
        video: mediaOf(match),
        homeRank: String(sports.rank(match.home)),
        awayRank: String(sports.rank(match.away)),
      },
    ]),
  );
}

/** Today's, or those of the next day that has any. */
function ofLeague({ sports }: World, id: number): Match[] {
  const league = sports.league(id);
  if (!league) return [];
  // Looks at today and the seven days after, stopping at the first day with a match: if the league
  // plays next in two days, only that day's matches are returned, eight at most.
  for (let ahead = 0; ahead < 8; ahead++) {
    const matches = sports.listOf(dayOfNumber(dayNumber(sports.today) + ahead), league.sport).filter(match => match.league === league);
    if (matches.length) return matches.slice(0, HOT);
  }
  return [];
}
