/*
 * Answers one route with a page of match reports. A request collects the matches of three days,
 * turns those that have news into reports and only then cuts out the page, so the day counts and
 * the paging come from the same full list.
 */
import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type { BrokeNewsAnswer, BrokeNewsReport } from '../../../src/app/match_detail_football/intelligence/broke-news.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import type { Match } from '../../world/match.ts';
import { visitor } from '../shared/logged-in.ts';
import { newsOf } from '../match_detail_football/intelligence.ts';

const PAGE = 10;
const DAYS = 3;
const HALF_DAY = 12 * HOUR;

/** The reports on the great leagues' matches of the last days, the latest kick-off first. What only members may read stays here. */
export function insiderNews(server: StandIn): void {
  const { world } = server;
  const { sports } = world;

  server.get('/api/brokeNews/list', (ask): BrokeNewsAnswer => {
    const sport = Number(ask.query.qiuFlag) === 2 ? 2 : 1;
    const isVip = world.memberships.isMember(visitor(server, ask));
    const today = dayNumber(sports.today);
    const matches = Array.from({ length: DAYS }, (_, ago) => sports.matchesOf(dayOfNumber(today - ago), sport).toReversed())
      .flat()
      .filter(({ league }) => !league.tier && league.kind !== 'friendly');
    // A match without news gives undefined, which becomes an empty array and so vanishes in
    // flatMap.
    const all = matches.flatMap(match => reportOf(match, isVip) ?? []);
    // Pages count from 1: page 2 ends at 20 and shows the indexes 10 to 19.
    const end = Number(ask.query.pageNo) * PAGE;
    const days = Map.groupBy(all, ({ matchTime }) => dayName(matchTime));
    return {
      isSuccess: true,
      list: all.slice(end - PAGE, end),
      hasNext: all.length > end,
      isVip,
      dateMap: Object.fromEntries([...days].map(([day, reports]) => [day, reports.length])),
      img: pictureUrl('banner', '更衣室里的消息'),
    };
  });

  // userType comes from a second call without the member flag, so it does not depend on who asks.
  function reportOf(match: Match, isVip: boolean): BrokeNewsReport | undefined {
    const news = newsOf(world, match, isVip);
    if (!news) return undefined;
    const { home, away } = match;
    return {
      ...news,
      qiuFlag: match.sport,
      fixId: match.qtMatchId,
      matchNo: match.lottery[match.sport === 1 ? 407 : 406] ?? '',
      leagueName: match.league.name,
      matchTime: match.kickOff,
      matchStatus: sports.stateOf(match) ?? 0,
      homeTeam: home.name,
      homeLogo: home.logo,
      guestTeam: away.name,
      guestLogo: away.logo,
      userType: newsOf(world, match)?.showInfo ?? 0,
    };
  }
}

/**
 * Half a day is taken off first, so a day runs from noon to noon: a match at 01:00 on 2 May counts
 * under 5月1日.
 */
function dayName(time: number): string {
  const day = new Date(time - HALF_DAY);
  return `${day.getMonth() + 1}月${day.getDate()}日`;
}
