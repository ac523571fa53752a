import type { StandIn } from '../../answering.ts';
import { opponent } from '../../world/cast.ts';
import { highlightsOf } from '../../world/highlights.ts';
import { clubCounters, matchStatistics } from '../../world/match-statistics.ts';
import { CHANGE, OWN_GOAL, type Side } from '../../world/play.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';

const WEATHERS = ['晴', '多云', '局部有云', '阴', '阴有雨', '多云有雨/局部有雷暴', '薄雾', '雪', '小雨'];

export function liveEvents({ world: { sports }, ...server }: StandIn): void {
  server.sports('getMatchEvent', ({ body }) => {
    const match = sports.matchById(body.matchId);
    const events = match ? sports.eventsOf(match).filter(({ type }) => type > 0) : [];
    if (!match || !events.length) return { code: '2', msg: '暂无数据' };
    const eventList = events.reverse().map(({ id, type, side, minute, player = 0, other }) => {
      const squad = sports.squad(match[type === OWN_GOAL ? opponent(side) : side]);
      const [first, second] = [squad[player], other === undefined ? undefined : squad[other]];
      const name = first?.name ?? '';
      const isChange = type === CHANGE;
      return {
        eventId: id,
        eventType: type,
        elapsedTime: minute,
        home: Number(side === 'home'),
        playerId: isChange ? `${second?.id},${first?.id}` : String(first?.id),
        playerName: isChange ? `${second?.name}↑${name}↓` : second ? `${name}(助攻: ${second.name})` : name,
      };
    });
    return { code: '1', msg: '', eventList };
  });

  server.sports('getLeagueMatchEventHighlight', ({ body }) => {
    const match = sports.matchById(body.matchId);
    const list = match ? highlightsOf(sports, match) : [];
    return list.length ? { code: '1', msg: '', list } : { code: '2', msg: '暂无数据' };
  });

  // Nobody counts in a few of the small matches.
  const counted = (id: unknown): Match | undefined => {
    const match = sports.matchById(id);
    const isCounted = match?.sport === 1 && sports.stateOf(match) && !(match.league.tier && match.matchId % 3 === 0);
    return isCounted ? match : undefined;
  };
  server.sports('getMatchStanding', ({ body }) => {
    const match = counted(body.matchId);
    if (!match) return { code: '2', msg: '暂无数据' };
    const statistics = matchStatistics(sports, match);
    const team = (side: Side): object => {
      const { shots, shotsOnTarget, dangerousAttacks, possession, corners, reds, yellows } = statistics[side];
      return {
        shoot: shots,
        shootOn: shotsOnTarget,
        attack: Math.round(dangerousAttacks * 1.8),
        dangerousAttack: dangerousAttacks,
        controlStr: `${possession}%`,
        cornerKick: corners,
        rcard: reds,
        ycard: yellows,
      };
    };
    const teamStandingMap = { [match.home.id]: team('home'), [match.away.id]: team('away') };
    return { code: '1', msg: '', isViodeoTurn: Number(match.neutral && match.matchId % 2 === 0), teamStandingMap };
  });
  server.sports('getTeamLeagueMatchStanding', ({ body }) => {
    const match = counted(body.matchId);
    if (!match) return { code: '2', msg: '暂无数据' };
    const { home, away } = clubCounters(sports, match);
    const list = [
      { teamId: match.home.id, ...home },
      { teamId: match.away.id, ...away },
    ];
    return { code: '1', msg: '', list };
  });

  server.sports('getLegaueMatchWeather', ({ body }) => {
    const match = sports.matchById(body.matchId);
    if (!match) return { code: '2', msg: '暂无数据' };
    const random = new Random(`weather ${match.day} ${match.home.id}`);
    // Some grounds are not known, and some have no weather.
    const venue = random.chance(0.9) ? `${match.home.name}体育场` : '';
    if (!random.chance(0.9)) return { code: '1', msg: '', venue, weather: '' };
    return {
      code: '1',
      msg: '',
      venue,
      weather: random.pick(WEATHERS),
      temperature: `${random.int(3, 31)}°C`,
      humidity: `${random.int(35, 95)}%`,
      wind: `${random.int(1, 9)}m/s`,
      pressure: `${random.int(740, 775)}mmHg`,
    };
  });
}
