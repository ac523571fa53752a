/*
 * Checks the simulated matches, from day lists to whole seasons, by moving the world's clock
 * instead of waiting. Each test gets a fresh World, so forced statuses, day sizes and clock moves
 * don't reach the next one. Some tests let time pass in steps and compare boards or tables, others
 * force a match into a status and watch where it goes, and the rest read schedules and past
 * seasons as they are.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { HOUR, MINUTE } from '../../src/app/core/dates/spans.ts';
import { dayNumber, dayOfNumber, dayText, hourText } from './days.ts';
import { goals } from './football-play.ts';
import type { Match } from './match.ts';
import { matchesOfSeason, scheduleOf } from './schedule.ts';
import { World } from './world.ts';

let world: World;
// Only Date is faked; timers stay real.
vi.useFakeTimers({ toFake: ['Date'] });
beforeEach(() => (world = new World(7)));

/** Lets time pass until the clock shows this hour. */
function waitUntil(hour: string): void {
  // Goes on past midnight if need be, so today may be another day afterwards. A text that hourText
  // never gives would loop without end.
  while (hourText(world.clock.now()) !== hour) world.clock.forward(MINUTE);
}

function inPlay(sport: 1 | 2): Match {
  return world.sports.listOf(world.sports.today, sport).find(match => world.sports.isOn(match))!;
}

describe("today's list", () => {
  it.each(['00:01', '02:40', '06:00', '11:15', '16:30', '21:05', '23:59'])('holds what is over, on and to come at %s', hour => {
    waitUntil(hour);
    const now = world.clock.now();
    for (const sport of [1, 2] as const) {
      const list = world.sports.listOf(world.sports.today, sport);
      const near = list.filter(match => Math.abs(match.kickOff - now) <= 3 * HOUR);
      // Each of the three states has to occur; others, such as undefined for a match that was put
      // off, may be there too.
      expect(near.map(match => world.sports.stateOf(match))).toEqual(expect.arrayContaining([0, 1, 2]));
      expect(Math.min(...list.map(match => match.kickOff))).toBeLessThan(now - 2 * HOUR);
      expect(Math.max(...list.map(match => match.kickOff))).toBeGreaterThan(now + 2 * HOUR);
      // The list joins matches of neighbouring days, so an id could come up twice.
      expect(new Set(list.map(match => match.matchId)).size).toBe(list.length);
    }
  });

  it('shows a new score within a few minutes', () => {
    const total = (): number => {
      const boards = [1, 2].flatMap(sport =>
        world.sports.listOf(world.sports.today, sport as 1 | 2).map(match => world.sports.board(match)),
      );
      return boards.reduce((sum, board) => sum + board.total[0] + board.total[1], 0);
    };
    const before = total();
    world.clock.forward(3 * MINUTE);
    expect(total()).not.toBe(before);
  });
});

describe('a match', () => {
  it('never takes a goal back, and its events make its score', () => {
    const matches = world.sports.matchesOf(world.sports.today, 1);
    const seen = new Map<Match, number[]>();
    // 80 steps of 20 minutes are 26 hours and 40 minutes, so the day's matches are over before
    // events and scores are compared below.
    for (let i = 0; i < 80; i++) {
      for (const match of matches) {
        const { total, corners, reds, yellows } = world.sports.board(match);
        const now = [...total, ...corners, ...reds, ...yellows];
        const before = seen.get(match) ?? [];
        // Compares place by place with the look before; in the first round there is nothing to
        // compare. 2,1 turning into 1,1 fails.
        if (before.some((count, place) => count > now[place]!)) expect.fail(`${match.matchId}: ${before.join()} became ${now.join()}`);
        seen.set(match, now);
      }
      world.clock.forward(20 * MINUTE);
    }
    for (const match of matches.filter(one => one.league.kind === 'league')) {
      const scored = world.sports.eventsOf(match).filter(event => goals(event) && event.side === 'home');
      expect(scored).toHaveLength(world.sports.board(match).total[0]);
    }
  });

  // Each row holds the sport, the status that is set, the one that must follow, and the clock
  // shown then. The clock is compared for football alone and not before penalties, so it counts in
  // the first two rows.
  it.each([
    [1, 11, 14, '45'],
    [1, 12, 2, '90'],
    [1, 13, 9, '120'],
    [2, 1, 2, '10:00'],
  ] as const)('of sport %i set to status %i goes on from there to %i', (sport, status, next, clock) => {
    const match = world.sports
      .matchesOf(world.sports.today, sport)
      .find(one => one.league.kind === 'league' && world.sports.stateOf(one) === 0)!;
    world.sports.setStatus(match.matchId, status);
    expect(world.sports.board(match).status).toBe(status);
    // Stops at the first change of status, or after 70 minutes, when the check below fails if
    // nothing has changed.
    for (let i = 0; i < 70 && world.sports.board(match).status === status; i++) world.clock.forward(MINUTE);
    // After a level extra time there are penalties, else the end.
    expect(next === 9 ? [9, 2] : [next]).toContain(world.sports.board(match).status);
    if (sport === 1 && next !== 9) expect(world.sports.board(match).clock).toBe(clock);
  });

  it('set to penalties is decided by them', () => {
    const match = inPlay(1);
    world.sports.setStatus(match.matchId, 9);
    world.clock.forward(HOUR);
    const { status, parts } = world.sports.board(match);
    expect(status).toBe(2);
    // The third part has to be level, and the fourth must not be.
    expect(parts[2]![0]).toBe(parts[2]![1]);
    expect(parts[3]![0]).not.toBe(parts[3]![1]);
  });

  it('can be stopped by a test', () => {
    const match = inPlay(1);
    world.sports.setStatus(match.matchId, 8);
    world.clock.forward(5 * HOUR);
    expect(world.sports.board(match).status).toBe(8);
  });
});

it('finds matches on any day, by the id that is asked for alone', () => {
  for (const sport of [1, 2] as const) {
    const match = world.sports.matchesOf('2026-03-28', sport).at(-1)!;
    expect(dayText(match.kickOff)).toBe('2026-03-28');
    expect(world.sports.matchById(String(match.matchId))).toBe(match);
    expect(world.sports.matchOfProvider(match.qtMatchId)).toBe(match);
    // The lookup behind both methods takes either id, so each has to turn the other kind away
    // itself.
    expect([world.sports.matchById(match.qtMatchId), world.sports.matchOfProvider(match.matchId)]).toEqual([undefined, undefined]);
  }
});

it('gives every match of a day a number of its own', () => {
  for (const sport of [1, 2] as const) {
    // Asks the schedule directly, not the world: 61 days for each sport, the last being
    // 2026-07-19.
    for (let day = dayNumber('2026-05-20'); day < dayNumber('2026-07-20'); day++) {
      const ids = scheduleOf(dayOfNumber(day), sport).map(({ matchId }) => matchId);
      if (new Set(ids).size < ids.length) expect.fail(`Two matches of ${dayOfNumber(day)} share a number`);
    }
  }
});

describe('a season', () => {
  it('lies in its years, leaves its teams some days of rest, and counts in the table', () => {
    const league = world.sports.league(1)!;
    const { name, from, to } = world.sports.season(league);
    expect([name, from.slice(0, 7), to.slice(0, 4)]).toEqual(['2026-2027', '2026-08', '2027']);
    const own = matchesOfSeason(league, { from }).filter(({ home, away }) => [home.name, away.name].includes('利物浦'));
    const days = own.map(({ day }) => dayNumber(day));
    expect(own).toHaveLength(38);
    // Pairs each day with the one before it. The smallest gap must be 3 days or more, and a list
    // out of order fails too.
    expect(Math.min(...days.slice(1).map((day, place) => day - days[place]!))).toBeGreaterThan(2);
    const table = world.sports.table(league.id);
    expect(table.map(row => row.rank)).toEqual(league.teams.map((_, place) => place + 1));
    // A goal scored is one conceded elsewhere, so the sums cancel out.
    expect(table.reduce((sum, row) => sum + row.scored - row.conceded, 0)).toBe(0);
  });

  it('is played to its end, whatever was put off on the way', () => {
    const league = world.sports.league(1)!;
    const played = new Map(league.teams.map(team => [team, 0]));
    for (const { match } of world.sports.results(league, world.sports.season(league, 1)))
      for (const team of [match.home, match.away]) played.set(team, played.get(team)! + 1);
    // Comparing sets leaves room for one value only: all teams must have played 38.
    expect(new Set(played.values())).toEqual(new Set([38]));
  });

  it('counts a match in its table as soon as that is over', () => {
    const { sports, clock } = world;
    const match = sports.inPlay(1, ({ league }) => league.kind === 'league');
    const playedBy = (): number => sports.table(match.league.id).find(({ team }) => team === match.home)!.played;
    // Taken while the match is still on, so the finished match has to make the table be worked out
    // again.
    const before = playedBy();
    while (sports.isOn(match)) clock.forward(MINUTE);
    expect(playedBy()).toBe(before + 1);
  });

  it.each(['欧冠', '英联杯', '亚冠精英', '世界杯', 'NBA'])('of %s ends with a final between two who won their ways there', name => {
    const league = world.sports.leagues.find(one => one.name === name)!;
    const matches = matchesOfSeason(league, world.sports.season(league, 1));
    const [final] = matches.slice(-1);
    expect(final?.tie).toEqual({ of: 1, place: 0 });
    // A team may stand here more than once if its pairing has several matches, which
    // arrayContaining allows.
    const halves = matches.filter(({ tie }) => tie?.of === 2).flatMap(({ home, away }) => [home, away]);
    expect(halves).toEqual(expect.arrayContaining([final!.home, final!.away]));
  });
});

it('has days of any size a test asks for', () => {
  // Also clears the days already made, so the new size counts at once.
  world.sports.setDaySize(600);
  expect(world.sports.matchesOf(world.sports.today, 1)).toHaveLength(600);
});
