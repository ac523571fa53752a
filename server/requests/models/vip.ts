/*
 * Registers the routes that serve match lists by model type, and hands the same membership check
 * to the routes of the model details. A list request takes the day's matches, filters them by
 * match type, then either refuses, cuts a sample or sorts and pages, depending on who asks. Who
 * asks is looked up afresh on each request.
 */
import type { VipListAnswer } from '../../../src/app/models/vip/catalog/vip-records.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber, weekday } from '../../world/days.ts';
import type { Match } from '../../world/match.ts';
import { visitor } from '../shared/logged-in.ts';
import { vipModelDetails } from './vip-details.ts';
import { isNews, matchOfModel, prices } from './vip-figures.ts';

const PAGE_SIZE = 10;
const FREE = 2;
const EXCHANGE = 6;
const NEWS = 99;

/** The lists and details of the models that the membership opens. */
export function vipModels(server: StandIn): void {
  const { sports, memberships } = server.world;

  const isMember = (ask: Ask): boolean => memberships.isMember(visitor(server, ask));
  const members = (ask: Ask): void => {
    if (!isMember(ask)) throw new Refusal('need_vip', '需要开通会员才能看哦');
  };
  vipModelDetails(server, members);

  const matchesOf = (day: string, type: number): Match[] => sports.matchesOf(day, 1).filter(match => isNews(server.world, match, type));
  const chosen = (matches: Match[], matchType: number): Match[] => {
    if (matchType === 2) return matches.filter(({ league }) => league.hot);
    if (matchType === 3) return matches.filter(({ single }) => single);
    // Type 4 keeps the day's matches that belong to the current issue, and without an issue
    // nothing is left. Any other type compares the list with itself and so keeps it whole.
    const fourteen = matchType === 4 ? (sports.issue()?.matches ?? []) : matches;
    return matches.filter(match => fourteen.includes(match));
  };

  server.get('/api/queryDateList', () => {
    const today = dayNumber(sports.today);
    // Nine days, from six before today (i = 0) to two after it (i = 8).
    const dateList = Array.from({ length: 9 }, (_, i) => dayOfNumber(today - 6 + i)).map(date => ({
      date,
      week: date === sports.today ? '今天' : weekday(date),
      dateText: date.slice(5),
    }));
    return { success: true, dateList, currentDate: sports.today };
  });

  server.get('/api/vip/specialData/queryMatchList/:page', (ask): VipListAnswer => {
    const [page, type] = [Number(ask.path.page), Number(ask.query.dataType)];
    const matches = chosen(matchesOf(String(ask.query.date), type), Number(ask.query.matchType));
    if (type !== NEWS && !isMember(ask)) {
      // This throws for every type but the exchange, so the sample below is reached for that one
      // alone. The sample ignores page and order.
      if (type !== EXCHANGE) members(ask);
      return {
        isSuccess: true,
        freeMatchsFlag: 1,
        dataList: matches.slice(0, FREE).map(match => ({ ...matchOfModel(server.world, match, type), free: 1 })),
      };
    }
    // The lowest current price of a match. One without prices counts as 9 and so sorts behind the
    // clear favourites.
    const clear = (match: Match): number => Math.min(...(prices(server.world, match)?.now ?? [9]));
    const sorted = matches.toSorted((one, other) =>
      Number(ask.query.order) === 2 ? clear(one) - clear(other) : one.kickOff - other.kickOff,
    );
    // With 11 matches page 1 holds ten and has a next page; with exactly 10 it has none.
    return {
      isSuccess: true,
      dataList: sorted.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).map(match => matchOfModel(server.world, match, type)),
      isHasNext: sorted.length > page * PAGE_SIZE,
    };
  });

  server.sports('getModelResultDataMatchApi', ({ body }) => ({
    code: '1',
    msg: '',
    count: matchesOf(String(body.date), Number(body.dataType)).length,
  }));
}
