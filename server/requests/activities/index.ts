import type { StandIn } from '../../answering.ts';
import { PRIZES } from '../../world/activities.ts';
import { AMOUNT_OFF, FREE } from '../../world/coupons.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import { currentStreak, hitRate, recentRecord } from '../../world/experts.ts';
import { seasonEntry, tablesOf } from '../../world/league-seasons.ts';
import type { Match } from '../../world/match.ts';
import { standingRow } from '../data_football/standings.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { matchRow } from '../shared/match-rows.ts';

/** Days of every size that the world cup's block draws in its own way. */
const SIZES = [6, 4, 3, 1];
const REACH = 10;

export function activities(server: StandIn): void {
  worldCup(server);
  const { activities, coupons, sports, tips } = server.world;
  /** Users who had their coupon for a free tip, and for a match: one each. */
  const joined = { tip: new Set<number>(), match: new Set<number>() };

  server.get('/api/hd/plan/coupon/join', ask => {
    const user = loggedIn(server, ask);
    if (!tips.couponForFree) return { isSuccess: false, errorCode: '104' };
    if (joined.tip.has(user.memberId)) return { isSuccess: false, errorCode: '506' };
    joined.tip.add(user.memberId);
    const coupon = coupons.give(user, { couponType: FREE, useCondition: 18, days: 3, originTypeDesc: '看免费推荐' });
    return { isSuccess: true, coupon: ['免费券', 18, coupon.useConditionStr], confirmDesc: '可免费查看一篇专家推荐' };
  });

  server.get('/api/hd/match/coupon/check', ask => {
    const user = loggedIn(server, ask);
    if (!activities.matchCouponAfter) return { isSuccess: false, errorCode: '104' };
    if (joined.match.has(user.memberId)) return { isSuccess: false, errorCode: '506' };
    const confirmDesc = ask.query.withDesc === '1' ? '购买专家推荐时可抵扣' : undefined;
    return { isSuccess: true, limitTime: activities.matchCouponAfter, confirmDesc };
  });
  server.get('/api/hd/match/coupon/join', ask => {
    const user = loggedIn(server, ask);
    if (!activities.matchCouponAfter) return { isSuccess: false, errorCode: '104' };
    if (joined.match.has(user.memberId)) return { isSuccess: false, errorCode: '506' };
    joined.match.add(user.memberId);
    const coupon = coupons.give(user, { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: 3, originTypeDesc: '看比赛领券' });
    return { isSuccess: true, coupon: ['优惠券', 5, coupon.useConditionStr] };
  });

  server.sports('getRedpackedMatchList', ({ body }) => {
    const asked = Array.isArray(body.matchIds) ? new Set(body.matchIds.map(Number)) : undefined;
    const matchs = [...(asked ?? activities.redPackets)].flatMap(id => {
      const match = sports.match(id);
      if (!match) return [];
      const redStatus = Number(activities.redPackets.has(id) && sports.isOn(match));
      return { matchId: id, redStatus, matchStatus: sports.board(match).status, pointJson: JSON.stringify(activities.goalsOf(match)) };
    });
    return matchs.length ? { code: 1, matchs } : { code: 2 };
  });

  server.get('/api/hd/match/redPacket/check', ask => {
    const { matchId, goalCount = '', checkOrJoin } = ask.query;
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

function worldCup({ world: { experts, sports }, ...server }: StandIn): void {
  server.sports('getWorldCupMatchListByDate', ({ body }) => {
    const league = sports.league(Number([body.leagueIdList].flat()[0]));
    const today = dayNumber(sports.today);
    const matchesOn = (day: string): Match[] => sports.matchesOf(day, 1).filter(match => match.league === league);
    const dateArr = Array.from({ length: 2 * REACH }, (_, place) => dayOfNumber(today - REACH + place)).filter(
      day => matchesOn(day).length,
    );
    const date = typeof body.date === 'string' ? body.date : (dateArr.find(day => day >= sports.today) ?? dateArr.at(-1));
    if (!date) return { code: 2 };
    const matches = matchesOn(date).slice(0, SIZES[dateArr.indexOf(date) % SIZES.length]);
    return { code: 1, date, dateArr, matchList: matches.map(match => ({ ...matchRow(sports, match), groupName: match.group })) };
  });

  server.sports('queryLeagueFootballTeamScoreForCup', ({ body }) => {
    const league = sports.league(Number(body.leagueId));
    const season = league && seasonEntry(sports, league, body.leagueSeasonId);
    if (!season) return { code: 2 };
    const groups = tablesOf(sports, league, season, {});
    const mapList = groups.map(({ group, rows }) => ({
      groupName: group,
      teams: rows.map(row => standingRow(league, row, rows.length, true)),
    }));
    return { code: 1, mapList };
  });

  server.get('/api/hd/worldCup/2022/index/expert', ({ query }) => {
    const best = experts.all.filter(({ qiuFlag }) => qiuFlag === 1).sort((a, b) => hitRate(b.record) - hitRate(a.record));
    const list = best.slice(0, Number(query.pageSize)).map(({ id, nickName, icon, record }, place) => ({
      memberId: id,
      nickName,
      icon,
      unOpen: (place * 2) % 3,
      tagList: [{ tagName: '世界杯' }, { tagName: '让球' }],
      record: recentRecord(record),
      lhCount: currentStreak(record),
      winRatio: hitRate(record),
    }));
    return { isSuccess: true, list };
  });
}
