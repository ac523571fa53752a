/*
 * Answers three requests on what is written about a match: the intelligence tab, the list of
 * articles and an insider's report. The match first passes through written, which drops unknown
 * matches and small leagues, so each handler has an answer ready for having none. The forecast and
 * the report depend on the reader: members may see them early, others once the match is over, and
 * some reports are open from the start. Random choices are seeded with the match id, so different
 * readers are told the same story.
 */
import { DAY, HOUR } from '../../../src/app/core/dates/spans.ts';
import type { BrokeNewsItem } from '../../../src/app/match_detail_football/intelligence/broke-news.ts';
import type {
  InjuryEntry,
  IntelligenceAnswer,
  IntelNewsItem,
  MatchArticleItem,
} from '../../../src/app/match_detail_football/intelligence/intelligence.ts';
import { sceneUrl } from '../../pictures/pictures.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { absentOf, seasonOf } from '../../world/injuries.ts';
import { rumourOf } from '../../world/match-stories.ts';
import type { Side } from '../../world/play.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { World } from '../../world/world.ts';
import { visitor } from '../shared/logged-in.ts';
import { cluesOf, forecastOf } from './clues.ts';

const ARTICLES = 3;

/** What is written about a match of either sport. Small leagues have nothing. */
export function intelligence(server: StandIn): void {
  const { world } = server;
  // Leagues of tier 0 and 1 pass. Unknown matches and small leagues both come out as undefined, so
  // the handlers need a single check.
  const written = (match: Match | undefined): Match | undefined => (match && match.league.tier < 2 ? match : undefined);

  server.get('/api/matchcenter/queryIntelligence', ask => {
    const match = written(world.sports.matchById(ask.query.matchId));
    return match
      ? answerFor(server, ask, match)
      : ({ isSuccess: true, info: {}, showInfo: { showRead: false } } satisfies IntelligenceAnswer);
  });
  server.get('/api/store/match/tj/list', ({ query }) => {
    const match = written(world.sports.matchOfProvider(query.fxId));
    // The whole list fits on page 1; later pages are empty, which lets a reader who keeps asking
    // come to an end.
    return { isSuccess: true, list: match && Number(query.pageNo) === 1 ? articles(world, match) : [] };
  });
  server.get('/api/brokeNews/byMatch', ask => {
    const match = written(world.sports.matchOfProvider(ask.query.qtMatchId));
    const isMember = world.memberships.isMember(visitor(server, ask));
    return match ? { isSuccess: true, data: newsOf(world, match, isMember) } : { isSuccess: false, errorMsg: '暂无爆料' };
  });
}

function answerFor(server: StandIn, ask: Ask, match: Match): IntelligenceAnswer {
  const { world } = server;
  // The draws below are taken in a fixed order, first showRead and then the away team's analysis.
  // A new draw between them would change the later one for existing matches.
  const random = new Random(`intelligence ${match.matchId}`);
  const { home, away } = match;
  const isMember = world.memberships.isMember(visitor(server, ask));
  // State 2 is a finished match, after which the forecast is no longer kept for members.
  const mayRead = isMember || world.sports.stateOf(match) === 2;
  // Home clues come before away clues, and each carries its own home flag. The sport decides under
  // which of two field names the list is sent.
  const clues = (['home', 'away'] as const).flatMap(side => cluesOf(world.sports, match, side));
  const [ofHome, ofAway] = [injuries(world, match, 'home'), injuries(world, match, 'away')];
  // With equal numbers this would name the away team as the weaker one, so the text below deals
  // with equality first and uses these names just when the lists differ in length.
  const [weaker, other] = ofHome.length > ofAway.length ? [home, away] : [away, home];
  return {
    isSuccess: true,
    showInfo: { showRead: random.chance(0.85) },
    info: {
      ...(match.sport === 1 ? { leagueMatchInfomations: clues } : { bkLeagueMatchInfomations: clues }),
      homeInjuryList: ofHome,
      awayInjuryList: ofAway,
      injuryAnalysisList: [
        {
          content:
            ofHome.length === ofAway.length
              ? '两队缺阵的球员都不在首发之列，对阵容影响不大。'
              : `${weaker.name}缺阵的球员更多，替补席的选择变少；${other.name}阵容更齐整。`,
        },
      ],
      homeTeamAnalysis: [{ content: `攻守平衡，得分点分散。` }],
      awayTeamAnalysis: random.chance(0.7) ? [{ content: `反击速度快，但领先后容易回收过深。` }] : [],
      matchForecast: mayRead ? forecastOf(world.sports, match).map(content => ({ content })) : [],
      ...(match.sport === 1 && {
        allDataNews: {
          homeList: [news(1, `${home.name}赛前确认首发门将`, '主教练在发布会上表示，一号门将已经恢复训练，本场将首发出场。', '阵容')],
          awayList: [news(2, `${away.name}抵达比赛城市`, '球队赛前一晚完成了适应场地的训练，全队随行。', '状态')],
          neutralityList: [
            news(0, '两队都需要胜利', `${match.league.name}的这场比赛，双方主教练都表示会派出最强阵容。`, '数据'),
            news(undefined, '裁判已公布', `本场比赛由${world.sports.referee(match)}执法。`, '新闻'),
          ],
        },
      }),
    },
  };
}

/**
 * belongIeam is 1 for news of the home team, 2 for the away team and 0 for both; the note on the
 * referee has none.
 */
const news = (belongIeam: number | undefined, title: string, content: string, tagInfoName: string): IntelNewsItem => ({
  belongIeam,
  title,
  content,
  tagInfoName,
});

const injuries = ({ sports }: World, match: Match, side: Side): InjuryEntry[] =>
  absentOf(sports, match, side).map(({ player, cause }) => {
    // Three cases: no season gives an empty text, a season with 0 matches says the player has not
    // appeared yet, and otherwise the number of matches is told.
    const season = seasonOf(sports, player);
    return {
      name: player.name,
      // The squads know football's positions only.
      ...(match.sport === 1 && { position: player.position }),
      cause,
      data: season ? (season.played ? `本季出场${season.played}次` : '本季尚未出场') : '',
    };
  });

/** The most read interpretations of it: those on two matches are named after their first. */
const articles = (world: World, match: Match): MatchArticleItem[] =>
  world.articles
    .on(match)
    .filter(({ picks: [first] }) => first?.match === match)
    .map(article => {
      // The count is looked up before sorting because it sets the order. The sort changes the
      // array made by filter and map, not the world's list.
      const { id, title, publishTime: createTime, expert } = article;
      return { id, title, icon: expert.icon, nickname: expert.nickName, lookerCount: world.buyers.countOf(article), createTime };
    })
    .sort((one, other) => other.lookerCount - one.lookerCount)
    .slice(0, ARTICLES);

/** Members read it before the others; after the match everyone may. `showInfo` says whether this reader may. */
export function newsOf(world: World, match: Match, isMember = false): BrokeNewsItem | null {
  const random = new Random(`insider ${match.matchId}`);
  if (random.chance(0.3)) return null;
  // The draw has to stand before the state check. The other way round a finished match would skip
  // it, and the hours drawn below would change when the match ends.
  const isForAll = random.chance(0.5) || world.sports.stateOf(match) === 2;
  const isOpen = isForAll || isMember;
  const { title, content, picture } = rumourOf(world.sports, match);
  // The report is dated some hours before kick-off, then moved back by whole days until it is not
  // in the future. If that time is 2.3 days ahead, the 2.3 rounds up to 3 and the report is 0.7
  // days old; a time already past moves by 0 days.
  const before = match.kickOff - random.int(1, 12) * HOUR;
  return {
    title,
    // Of what comes later one has heard some days ago.
    createTime: before - Math.max(0, Math.ceil((before - world.clock.now()) / DAY)) * DAY,
    content: isOpen ? content : '',
    image: picture && isOpen ? sceneUrl(match.sport, `rumour ${match.matchId}`) : '',
    showInfo: isOpen ? 0 : 1,
  };
}
