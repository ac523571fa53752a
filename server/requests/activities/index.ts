/*
 * Answers the requests of the promotions: coupons for tips and matches, red packets that rain
 * during a match, and the pages of two football cups. Some routes just tell whether an offer is
 * open, others take it and mark the user, so that a second try is refused. Who took a coupon is
 * kept in `joined`, in memory, while the red packets are tracked by the world's `activities`. The
 * cup routes mark nobody: they build their lists from leagues, experts, articles and tips at each
 * request.
 */
import type { CouponActivityAnswer } from '../../../src/app/activities/coupons/coupon-activity.ts';
import type { CupMatchAnswer } from '../../../src/app/activities/cups/cup-block.ts';
import type { CupExpertEntry } from '../../../src/app/activities/cups/cup-expert-row.ts';
import type { ChampionOddsEntry } from '../../../src/app/activities/cups/euro-cup-service.ts';
import type { StandingsGroup } from '../../../src/app/data_football/league/score/standings-records.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { drawPicture } from '../../pictures/pictures.ts';
import { PRIZES } from '../../world/activities.ts';
import { AMOUNT_OFF, FREE } from '../../world/coupons.ts';
import { currentStreak, hitRate, recentRecord } from '../../world/experts.ts';
import { seasonEntry, seasonMatches, tablesOf } from '../../world/league-seasons.ts';
import type { Match } from '../../world/match.ts';
import { standingRow } from '../data_football/standings.ts';
import { newTexts } from '../home/modules.ts';
import { interpretationRow } from '../interpretations/records.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { matchRow } from '../shared/match-rows.ts';

/** The euro cup's id among the topics. */
const EURO = 2043;

export function activities(server: StandIn): void {
  cups(server);
  const { activities, coupons, sports, tips } = server.world;
  /** Users who had their coupon for a free tip, and for a match: one each. */
  const joined = { tip: new Set<number>(), match: new Set<number>() };

  server.get('/api/hd/plan/coupon/join', (ask): CouponActivityAnswer => {
    const user = loggedIn(server, ask);
    if (!tips.couponForFree) return { isSuccess: false, errorCode: '104' };
    if (joined.tip.has(user.memberId)) return { isSuccess: false, errorCode: '506' };
    joined.tip.add(user.memberId);
    // The 18 goes into the coupon and again into the answer, so both have to change together.
    const coupon = coupons.give(user, { couponType: FREE, useCondition: 18, days: 3, originTypeDesc: '看免费推荐' });
    return { isSuccess: true, coupon: ['免费券', 18, coupon.useConditionStr], confirmDesc: '可免费查看一篇专家推荐' };
  });

  // Makes the same tests as the join route but marks nobody, so it can be asked again and again.
  server.get('/api/hd/match/coupon/check', ask => {
    const user = loggedIn(server, ask);
    if (!activities.matchCouponAfter) return { isSuccess: false, errorCode: '104' };
    if (joined.match.has(user.memberId)) return { isSuccess: false, errorCode: '506' };
    const confirmDesc = ask.query.withDesc === '1' ? '购买专家推荐时可抵扣' : undefined;
    return { isSuccess: true, limitTime: activities.matchCouponAfter, confirmDesc };
  });
  server.get('/api/hd/match/coupon/join', (ask): CouponActivityAnswer => {
    const user = loggedIn(server, ask);
    if (!activities.matchCouponAfter) return { isSuccess: false, errorCode: '104' };
    if (joined.match.has(user.memberId)) return { isSuccess: false, errorCode: '506' };
    joined.match.add(user.memberId);
    const coupon = coupons.give(user, { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: 3, originTypeDesc: '看比赛领券' });
    return { isSuccess: true, coupon: ['优惠券', 5, coupon.useConditionStr] };
  });

  server.sports('getRedpackedMatchList', ({ body }) => {
    // Without a list the answer covers the matches that have red packets. `Number` lets ids sent
    // as strings match the numeric ones, and the set drops repeats.
    const asked = Array.isArray(body.matchIds) ? new Set(body.matchIds.map(Number)) : undefined;
    const matchs = [...(asked ?? activities.redPackets)].flatMap(id => {
      const match = sports.matchById(id);
      if (!match) return [];
      // A 1 needs both red packets and a match that is on; a match asked for without red packets
      // stays in the list with 0.
      const redStatus = Number(activities.redPackets.has(id) && sports.isOn(match));
      return { matchId: id, redStatus, matchStatus: sports.board(match).status, pointJson: JSON.stringify(activities.goalsOf(match)) };
    });
    return matchs.length ? { code: 1, matchs } : { code: 2 };
  });

  server.get('/api/hd/match/redPacket/check', ask => {
    const { matchId, goalCount = '', checkOrJoin } = ask.query;
    // `visitor` instead of `loggedIn`, so the rain can be shown to someone not logged in. Joining
    // needs a user and a `checkOrJoin` of 1.
    const user = visitor(server, ask);
    if (!activities.isRaining(Number(matchId), goalCount)) return { isSuccess: false, errorCode: '1007', msg: '本场红包雨已结束' };
    if (user && activities.hasJoined(user, Number(matchId), goalCount))
      return { isSuccess: false, errorCode: '1008', msg: '您已参与过本场红包雨' };
    if (user && checkOrJoin === '1') activities.join(user, Number(matchId), goalCount);
    return { isSuccess: true, join: true, login: !!user, award: PRIZES };
  });
  server.get('/api/hd/match/redPacket/clickRed', ask => {
    const { matchId, goalCount = '' } = ask.query;
    const award = activities.draw(loggedIn(server, ask), Number(matchId), goalCount);
    return award ? { isSuccess: true, award } : { isSuccess: false, msg: '您的抽奖次数已用完' };
  });
}

/** What the world cup's block shows from the product's web site. */
const TILES = {
  'activity/worldCup/imgLink04': '世界杯专题',
  'activity/worldCup/imgLink05': '世界杯活动',
  'worldCup2022/imgInter04': '世界杯专区',
  'worldCup2022/imgInter05': '球队排行',
  'worldCup2022/imgInter06': '世界杯资讯',
};

/** The topics of the 2022 world cup and the 2024 euro cup. */
function cups(server: StandIn): void {
  const { world } = server;
  const { articles, experts, sports, tips } = world;
  server.sports('getWorldCupMatchListByDate', ({ body }): CupMatchAnswer => {
    // Takes a single id or a list, of which the first counts. An unknown league or season leaves
    // `days` empty and ends in code 2, unless the body names a date.
    const league = sports.league(Number([body.leagueIdList].flat()[0]));
    const season = league && seasonEntry(sports, league, body.seasonName ?? '2022');
    const days = season ? Map.groupBy(seasonMatches(sports, league, season), ({ day }) => day) : new Map<string, Match[]>();
    const dateArr = [...days.keys()].sort();
    // Without a date in the body it is the first match day from today on, or the last one when all
    // are past: days 20, 22 and 25 give 25 on the 23rd. Days are compared as text, so their text
    // order must be their order in time.
    const date = typeof body.date === 'string' ? body.date : (dateArr.find(day => day >= sports.today) ?? dateArr.at(-1));
    if (!date) return { code: 2 };
    const matches = days.get(date) ?? [];
    return { code: 1, date, dateArr, matchList: matches.map(match => ({ ...matchRow(sports, match), groupName: match.group })) };
  });

  server.sports('queryLeagueFootballTeamScoreForCup', ({ body }) => {
    const league = sports.league(Number(body.leagueId));
    const season = league && seasonEntry(sports, league, body.leagueSeasonId);
    if (!season) return { code: 2 };
    const groups = tablesOf(sports, league, season, {});
    const mapList = groups.map(({ group = '', rows }): StandingsGroup => ({
      groupName: group,
      teams: rows.map(row => standingRow(league, row, rows.length, true)),
    }));
    return { code: 1, mapList };
  });

  // The topic is fixed when the route is set up; the ranking is made at each request. `filter`
  // returns a new array, so the sort leaves `experts.all` in its order.
  const bestExperts = (topic: string) => (ask: Ask) => {
    const best = experts.all.filter(({ qiuFlag }) => qiuFlag === 1).sort((a, b) => hitRate(b.record) - hitRate(a.record));
    const open = newTexts(world, 1);
    // A missing `pageSize` becomes NaN, which `slice` treats as 0, so the list is then empty.
    const list = best.slice(0, Number(ask.query.pageSize)).map(({ id, nickName, icon, record }): CupExpertEntry => ({
      memberId: id,
      nickName,
      icon,
      unOpen: open.filter(({ expert }) => expert.id === id).length,
      tagList: [{ tagName: topic }, { tagName: '让球' }],
      record: topic + recentRecord(record),
      lhCount: currentStreak(record),
      winRatio: hitRate(record),
    }));
    return { isSuccess: true, list };
  };
  server.get('/api/hd/worldCup/2022/index/expert', bestExperts('世界杯'));
  // The paths end in .png but the pictures are SVG; the content type is what tells the browser.
  // For the kind `tile` the id is the text shown.
  for (const [file, name] of Object.entries(TILES))
    server.get(`/assets/img/${file}.png`, ({ raw }) => raw.body(drawPicture('tile', name) ?? '', 200, { 'content-type': 'image/svg+xml' }));
  server.get('/api/hd/euro/2024/index/expert', bestExperts('欧洲杯'));

  // Looked up once, when the routes are set up. Without this league the odds list is empty and
  // `top` below is an empty string.
  const euro = sports.league(EURO);
  // The odds grow with the square of the team's place in the list: 3.50 for place 0, 8.90 for
  // place 3 and 32.90 for place 7, the last that is not out.
  server.sports('getTeamChampionOddsList', () => ({
    code: 1,
    list: (euro?.teams ?? []).map(({ id, name, logo }, place): ChampionOddsEntry => ({
      teamId: id,
      teamName: name,
      teamLogo: logo,
      odds: (3.5 + place * place * 0.6).toFixed(2),
      isOut: place > 7,
    })),
  }));
  server.get('/api/hd/euro/2024/index/jd', ask => ({
    isSuccess: true,
    list: articles
      .recent(1)
      .slice(0, Number(ask.query.pageSize))
      .map(article => interpretationRow(world, article, visitor(server, ask))),
  }));
  server.get('/api/hd/euro/2024/index/match/top', () => {
    const season = euro && seasonEntry(sports, euro, '2024');
    // Takes the last entry as the final, so it relies on the order in which `seasonMatches` lists
    // them.
    const final = season && seasonMatches(sports, euro, season).at(-1);
    return { top: final ? String(final.qtMatchId) : '' };
  });
  // Shared by the two routes below, which differ in what they count. `ids` may be one id or a
  // list; those that fit no match are left out, and the answer is keyed by `qtMatchId`.
  const counts = (count: (match: Match) => number) => (ask: Ask) => {
    const matches = [ask.body.ids].flat().flatMap(id => sports.matchOfProvider(id) ?? []);
    return { isSuccess: true, data: Object.fromEntries(matches.map(match => [match.qtMatchId, count(match)])) as object };
  };
  server.post(
    '/api/hd/euro/2024/index/tjNum',
    counts(match => tips.countOn(match).tips),
  );
  server.post(
    '/api/hd/euro/2024/index/hitTjNum',
    counts(match => tips.on(match).filter(tip => tips.resultOf(tip) === 1).length),
  );
}
