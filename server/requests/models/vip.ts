import type { VipListAnswer, VipSpecialMatch } from '../../../src/app/models/vip/catalog/vip-records.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber, weekday } from '../../world/days.ts';
import { injuriesOf } from '../../world/injuries.ts';
import { chances, exchange, figuresOf, type Prices, pricesOfAverage } from '../../world/model-figures.ts';
import type { Match } from '../../world/match.ts';
import { betIdOf } from '../../world/second-ids.ts';
import { streaksBefore } from '../../world/streaks.ts';
import { visitor } from '../shared/logged-in.ts';
import { vipModelDetails } from './vip-details.ts';

const PAGE_SIZE = 10;
const FREE = 2;
const EXCHANGE = 6;
const MOVES = 10;
const INJURIES = 11;
const ALL_STREAKS = 12;
const STREAKS = [7, 8, 9, ALL_STREAKS];
/** Shorter streaks are no news. */
const LONG = 3;
const NEWS = 99;
/** Of a favourite's chance: smaller changes are no news. */
const MOVED = 0.03;

/** The lists and details of the models that the membership opens. */
export function vipModels(server: StandIn): void {
  const { models, sports, clock, memberships } = server.world;

  const isMember = (ask: Ask): boolean => {
    const user = visitor(server, ask);
    const record = user && memberships.record(user);
    return !!record && record.vipStatus !== 2;
  };
  const members = (ask: Ask): void => {
    if (!isMember(ask)) throw new Refusal('need_vip', '需要开通会员才能看哦');
  };
  vipModelDetails(server, members);

  const prices = (match: Match): { before: Prices; now: Prices } | undefined => {
    const [before, now] = [pricesOfAverage(match, clock.now(), 'opening'), pricesOfAverage(match, clock.now(), 'live')];
    return before && now && { before, now };
  };
  /** The favourite at first, and by how much its chance has changed. */
  const move = ({ before, now }: { before: Prices; now: Prices }): { outcome: 0 | 1 | 2; change: number } => {
    const outcome = before.indexOf(Math.min(...before)) as 0 | 1 | 2;
    return { outcome, change: chances(now)[outcome] / chances(before)[outcome] - 1 };
  };
  const streakKind = ({ matchId }: Match): number => 7 + (matchId % 3);
  const hasStreak = (match: Match, type: number): boolean => {
    const kind = streakKind(match);
    if (type !== ALL_STREAKS && type !== kind) return false;
    const market = (['', 'Asia', 'Bs'] as const)[kind - 7] ?? '';
    const streaks = streaksBefore(sports, match);
    return Math.max(streaks[`home${market}NowNum`] ?? 0, streaks[`away${market}NowNum`] ?? 0) >= LONG;
  };

  const matchesOf = (day: string, type: number): Match[] =>
    sports.matchesOf(day, 1).filter(match => {
      const odds = match.lottery[407] || match.lottery[405] ? prices(match) : undefined;
      if (!odds) return false;
      if (type === MOVES) return Math.abs(move(odds).change) >= MOVED;
      return !STREAKS.includes(type) || hasStreak(match, type);
    });
  const chosen = (matches: Match[], matchType: number): Match[] => {
    if (matchType === 2) return matches.filter(({ league }) => league.hot);
    if (matchType === 3) return matches.filter(({ single }) => single);
    const fourteen = matchType === 4 ? (sports.issue()?.matches ?? []) : matches;
    return matches.filter(match => fourteen.includes(match));
  };

  const figures = (match: Match, type: number): Partial<VipSpecialMatch> => {
    const odds = prices(match);
    const time = Math.min(clock.now(), match.kickOff);
    if (!odds) return {};
    if (type === 3) {
      const same = figuresOf(1, match, time, models.past).predictionSameOddsJsonDo;
      if (!same) return {};
      const [fhomeWinOdds, fdrawOdds, fawayWinOdds, homeWinOdds, drawOdds, awayWinOdds] = [...odds.before, ...odds.now];
      const { firstWinNum: fhomeWinNum, firstDrawNum: fdrawNum, firstLoseNum: fawayWinNum } = same;
      const { winNum: homeWinNum, drawNum, loseNum: awayWinNum } = same;
      const texts = { fhomeWinOdds, fdrawOdds, fawayWinOdds, homeWinOdds, drawOdds, awayWinOdds };
      return { tongpeiData: JSON.stringify({ ...texts, fhomeWinNum, fdrawNum, fawayWinNum, homeWinNum, drawNum, awayWinNum }) };
    }
    if (type === 2) {
      const kelly = figuresOf(2, match, time, models.past).predictionKellyJsonDo;
      if (!kelly) return {};
      const block = {
        ...{ initialWinKelly: kelly.firstWinKelly, initialDrawKelly: kelly.firstDrawKelly, initialLoseKelly: kelly.firstLoseKelly },
        ...{ initialWinVariance: kelly.firstWinFc, initialDrawVariance: kelly.firstDrawFc, initialLoseVariance: kelly.firstLoseFc },
        ...{ immediateWinKelly: kelly.winKelly, immediateDrawKelly: kelly.drawKelly, immediateLoseKelly: kelly.loseKelly },
        ...{ immediateWinVariance: kelly.winFc, immediateDrawVariance: kelly.drawFc, immediateLoseVariance: kelly.loseFc },
        ...{ initialLostRate: kelly.firstRate, immediateLostRate: kelly.rate },
      };
      return { kailiData: JSON.stringify(block) };
    }
    if (type === 1) {
      const spread = figuresOf(3, match, time, models.past).predictionLsJsonDo;
      if (!spread) return {};
      const block = {
        ...{
          startedWinDiscreteVal: spread.firstWinLs,
          startedDrawDiscreteVal: spread.firstDrawLs,
          startedLostDiscreteVal: spread.firstLoseLs,
        },
        ...{ winDiscreteVal: spread.winLs, drawDiscreteVal: spread.drawLs, lostDiscreteVal: spread.loseLs },
      };
      return { lisanData: JSON.stringify(block) };
    }
    if (type === EXCHANGE) {
      const traded = exchange(match, time);
      if (!traded) return {};
      const hundred = (values: Prices): number[] => values.map(value => Math.round(value * 100));
      const [homeOdds, drawOdds, awayOdds] = hundred(traded.odds);
      const [homeIndex, drawIndex, awayIndex] = hundred(traded.indexes);
      return {
        bifaData: JSON.stringify({ homeOdds, drawOdds, awayOdds, homeIndex, drawIndex, awayIndex, matchBetId: betIdOf(match) }),
      };
    }
    if (type === MOVES) {
      const { outcome, change } = move(odds);
      const tenThousand = (values: Prices): number[] => values.map(value => Math.round(value * 10_000));
      const [firstHomeWin, firstDraw, firstAwayWin] = tenThousand(odds.before);
      const [homeWin, draw, awayWin] = tenThousand(odds.now);
      const modelYdMatchVo = {
        ...{ homeAway: 2 - outcome, firstHomeWin, firstDraw, firstAwayWin, homeWin, draw, awayWin },
        ...{ changeValue: Math.abs(change), updateTime: time },
      };
      return { modelData: JSON.stringify({ modelYdMatchVo }) };
    }
    if (type === INJURIES) return { modelData: JSON.stringify(injuriesOf(sports, match)) };
    if (STREAKS.includes(type)) {
      const extremeRecor = { ...streaksBefore(sports, match), homeMatchs: undefined, awayMatchs: undefined };
      return { dataType: streakKind(match), modelData: JSON.stringify({ extremeRecor }) };
    }
    return {};
  };
  const row = (match: Match, type: number): VipSpecialMatch => {
    const { parts, status, clock: elapsedTime } = sports.board(match);
    return {
      matchId: match.matchId,
      matchNo: match.lottery[407] ?? match.lottery[405],
      leagueName: match.league.name,
      matchTime: match.kickOff,
      homeTeamName: match.home.name,
      homeTeamLogo: match.home.logo,
      awayTeamName: match.away.name,
      awayTeamLogo: match.away.logo,
      status,
      score: (parts[1] ?? parts[0])?.join(':'),
      elapsedTime,
      ...figures(match, type),
    };
  };

  server.get('/api/queryDateList', () => {
    const today = dayNumber(sports.today);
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
      if (type !== EXCHANGE) members(ask);
      return { isSuccess: true, freeMatchsFlag: 1, dataList: matches.slice(0, FREE).map(match => ({ ...row(match, type), free: 1 })) };
    }
    const clear = (match: Match): number => Math.min(...(prices(match)?.now ?? [9]));
    const sorted = matches.toSorted((one, other) =>
      Number(ask.query.order) === 2 ? clear(one) - clear(other) : one.kickOff - other.kickOff,
    );
    return {
      isSuccess: true,
      dataList: sorted.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).map(match => row(match, type)),
      isHasNext: sorted.length > page * PAGE_SIZE,
    };
  });

  server.sports('getModelResultDataMatchApi', ({ body }) => ({
    code: '1',
    msg: '',
    count: matchesOf(String(body.date), Number(body.dataType)).length,
  }));
}
