import type { StandIn } from '../../stand-in.ts';
import { CHANGE } from '../../world/play.ts';

export function liveEvents({ world: { sports }, ...server }: StandIn): void {
  server.sports('getMatchEvent', ({ body }) => {
    const match = sports.match(String(body.matchId));
    const events = match ? sports.eventsOf(match).filter(({ type }) => type > 0) : [];
    if (!match || !events.length) return { code: '2', msg: '暂无数据' };
    const eventList = events.reverse().map(({ id, type, side, minute, player = 0, other }) => {
      const squad = sports.squad(match[side]);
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
}
