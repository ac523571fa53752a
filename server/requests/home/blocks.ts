/*
 * Serves what the home blocks load when a tab is chosen, along with videos, search words and the
 * latest news. A block sends back its module id, from which placeOfModule recovers the sport or
 * league it stands for. The rows themselves are built by the shared helpers in modules.ts and
 * fourteen.ts, so the handlers mostly turn query text into their arguments.
 */
import type { BrokeNewsItem } from '../../../src/app/match_detail_football/intelligence/broke-news.ts';
import type { StandIn } from '../../answering.ts';
import { visitor } from '../shared/logged-in.ts';
import { newsOf } from '../match_detail_football/intelligence.ts';
import { FOURTEEN, issueReadings } from './fourteen.ts';
import { placeOfModule } from './module-ids.ts';
import { inLeague, interpretations, READING_RACES, readings, tips, tipsOf, under, videos } from './modules.ts';

/** What the tabs of the home tab's blocks ask for. */
export function blocks(server: StandIn): void {
  const { world } = server;

  server.get('/api/queryChildModuleData', ask => {
    // Whatever is not 2, a missing value included, counts as sport 1.
    const sport = Number(ask.query.sortType) === 2 ? 2 : 1;
    const tabs = Number(ask.query.modelId);
    const user = visitor(server, ask);
    return { isSuccess: true, childModule: under(tabs, tabs === READING_RACES ? readings(world, sport, user) : tips(world, user, sport)) };
  });
  server.get('/api/home/queryHomePlanDataNew', ask => {
    const { sport } = placeOfModule(ask.query.modelId);
    // A missing or zero sort becomes 1, and the answer names the sort that was used.
    const planSortType = Number(ask.query.sortType) || 1;
    const planList = tipsOf(world, visitor(server, ask), sport, Number(ask.query.gameId), undefined, planSortType);
    return { isSuccess: true, planList, planSortType };
  });
  server.get('/api/home/queryHomeInterpretationData', ask => {
    const [raceType, sortType] = [Number(ask.query.raceType), Number(ask.query.sortType)];
    const user = visitor(server, ask);
    const { leagueId } = placeOfModule(ask.query.modelId);
    // Fourteen-match readings concern a whole issue, so the league is not applied to them. For the
    // others any race type but 2 is read as 1, and a block without a league is not narrowed.
    const list =
      raceType === FOURTEEN
        ? issueReadings(world, raceType, user, sortType)
        : interpretations(world, raceType === 2 ? 2 : 1, user, sortType, leagueId ? inLeague(leagueId) : undefined);
    return { isSuccess: true, list };
  });
  server.get('/api/videoJd/query/home/video/list', () => ({ isSuccess: true, list: videos(world) }));
  server.get('/api/search/hotWord', () => {
    // The first hot league also stands in the input's hint, and at most eight are offered.
    const words = world.sports.leagues.filter(({ hot }) => hot).map(({ name }) => name);
    return { isSuccess: true, inputWords: `大家都在搜：${words[0]}`, hotWords: words.slice(0, 8).map(keyWord => ({ keyWord })) };
  });

  /** The newest one that everybody may read. */
  server.get('/api/brokeNews/latest', () => {
    const { sports, clock } = world;
    // Just leagues without a tier are looked at. The last filter drops matches without news, news
    // whose showInfo is not 0, and news dated after the world's clock.
    const reports = sports
      .listOf(sports.today, 1)
      .filter(({ league }) => !league.tier)
      .map(match => newsOf(world, match))
      .filter((news): news is BrokeNewsItem => news?.showInfo === 0 && news.createTime <= clock.now());
    // With no report left, data is undefined and isSuccess false.
    const [data] = reports.sort((one, other) => other.createTime - one.createTime);
    return { isSuccess: !!data, data };
  });
}
