/*
 * Checks that the separate answers about one match agree with each other and with the world's
 * score board. One server is shared by the tests and 25 matches are picked from it beforehand. For
 * each match the test compares goals, highlights, cards, shots and goals against, then replays the
 * events on the line-up to see that those who act are on the pitch.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { startStandIn, type RunningStandIn } from '../../stand-in.ts';
import type { Match } from '../../world/match.ts';

interface Event {
  eventId: number;
  eventType: number;
  home: number;
  playerId: string;
}
interface Team {
  teamId: number;
  goalsAgainst: number;
  assists: number;
}
interface Player {
  id: number;
  type: number;
}

// With Date alone faked, the clock stands still between requests while real timers keep the
// network calls working.
vi.useFakeTimers({ toFake: ['Date'] });
let server: RunningStandIn;
let matches: Match[];
beforeAll(async () => {
  server = await startStandIn({ seed: 3 });
  const { sports } = server.world;
  // Takes matches of tier 0 that are in state 1 or 2, as one that has not begun has no events to
  // compare.
  matches = sports
    .matchesOf(sports.today, 1)
    .filter(match => !match.league.tier && [1, 2].includes(sports.stateOf(match) ?? 0))
    .slice(-25);
});
afterAll(() => server.close());

async function ask<T>(apiName: string, id: number): Promise<T> {
  const headers = { 'content-type': 'application/json' };
  const body = JSON.stringify({ apiName, matchId: id, leagueMatchId: id });
  return (await (await fetch(`${server.url}/sportdata/f`, { method: 'POST', headers, body })).json()) as T;
}

it('tells the same match by its events, highlights, statistics and line-ups', async () => {
  expect(matches.length).toBe(25);
  for (const match of matches) {
    const { parts, reds, yellows } = server.world.sports.board(match);
    // Falls back to parts[1] and then to 0:0 when parts[2] is missing.
    const [home = 0, away = 0] = parts[2] ?? parts[1] ?? [];
    const name = `${match.home.name} ${match.away.name}`;

    const { eventList = [] } = await ask<{ eventList?: Event[] }>('getMatchEvent', match.matchId);
    const goals = eventList.filter(({ eventType }) => [1, 7, 8].includes(eventType));
    expect([goals.filter(goal => goal.home).length, goals.filter(goal => !goal.home).length], name).toEqual([home, away]);
    const { list: highlights = [] } = await ask<{ list?: Event[] }>('getLeagueMatchEventHighlight', match.matchId);
    // The highlights must be a subset of the events, matched by their ids.
    expect(eventList.map(({ eventId }) => eventId)).toEqual(expect.arrayContaining(highlights.map(({ eventId }) => eventId)));

    const { teamStandingMap } = await ask<{ teamStandingMap: Record<string, Record<string, number>> }>('getMatchStanding', match.matchId);
    const sides = [match.home, match.away].map(team => teamStandingMap[team.id]!);
    expect(sides.map(({ rcard, ycard }) => [rcard, ycard])).toEqual([0, 1].map(side => [reds[side], yellows[side]]));
    expect(sides.every(({ shoot = 0, shootOn = 0 }) => shoot >= shootOn)).toBe(true);
    const { list } = await ask<{ list: Team[] }>('getTeamLeagueMatchStanding', match.matchId);
    // Crossed on purpose: what the away team scored is what the home team conceded.
    expect(list.map(({ goalsAgainst }) => goalsAgainst)).toEqual([away, home]);

    const { matchLineupVO } = await ask<{ matchLineupVO?: Record<string, Player[]> }>('getMatchLineup', match.matchId);
    if (!matchLineupVO) continue;
    // Whoever does something stands on the pitch at that moment.
    const players = [...matchLineupVO.homeLineupList!, ...matchLineupVO.awayLineupList!];
    const onPitch = new Set(players.filter(({ type }) => type === 1).map(({ id }) => id));
    // Events arrive with the latest first, so a reversed copy replays them in the order of play.
    for (const { eventType, playerId } of [...eventList].reverse()) {
      const [first, second] = playerId.split(',').map(Number);
      // For a change, type 11, playerId reads on,off. For other types the first id is the one who
      // acts, and a second one, the assist, is not checked.
      const [on, off] = eventType === 11 ? [first, second] : [undefined, first];
      expect(onPitch.has(off!), `${name} ${eventType} ${playerId}`).toBe(true);
      // After these types the player is off the pitch, so a later event by the same player fails
      // the check above.
      if ([2, 9, 11].includes(eventType)) onPitch.delete(off!);
      if (on) onPitch.add(on);
    }
  }
});
