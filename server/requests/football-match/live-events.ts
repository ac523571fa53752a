/*
 * Answers for a match's events and its weather. Events come from the world's sports, while weather
 * is drawn from a seeded generator; an unknown match gets code '2' from both.
 */
import type { StandIn } from '../../stand-in.ts';
import { CHANGE } from '../../world/play.ts';
import { Random } from '../../world/random.ts';

const WEATHERS = ['晴', '多云', '局部有云', '阴', '阴有雨', '多云有雨/局部有雷暴', '薄雾', '雪', '小雨'];

/**
 * Two things are called sports here: the bare name is the world's data, and server.sports
 * registers a handler.
 */
export function liveEvents({ world: { sports }, ...server }: StandIn): void {
  server.sports('getMatchEvent', ({ body }) => {
    const match = sports.match(String(body.matchId));
    const events = match ? sports.eventsOf(match).filter(({ type }) => type > 0) : [];
    if (!match || !events.length) return { code: '2', msg: '暂无数据' };
    // The filter above made a new array, so reversing it leaves the match's own events in order.
    const eventList = events.reverse().map(({ id, type, side, minute, player = 0, other }) => {
      const squad = sports.squad(match[side]);
      // Without other, place -1 finds nobody and second is empty, so no assist is shown. In a
      // change, second comes on and first goes off.
      const [first = '', second = ''] = [player, other ?? -1].map(place => squad[place]?.name);
      return {
        eventId: id,
        eventType: type,
        elapsedTime: minute,
        home: Number(side === 'home'),
        playerName: type === CHANGE ? `${second}↑${first}↓` : second ? `${first}(助攻: ${second})` : first,
      };
    });
    return { code: '1', msg: '', eventList };
  });

  server.sports('getLegaueMatchWeather', ({ body }) => {
    const match = sports.match(String(body.matchId));
    if (!match) return { code: '2', msg: '暂无数据' };
    // Seeded by day and home team, so repeated requests agree. The venue is drawn first and is
    // therefore the same whether or not weather follows.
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
