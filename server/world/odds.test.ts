/*
 * Checks rules that the generated odds, results and line-ups of a world must keep together, not
 * fixed values. Each test gets a new World from the same argument, so goals scored in one do not
 * reach the next.
 */
import { beforeEach, expect, it, vi } from 'vitest';

import { dayNumber, dayOfNumber } from './days.ts';
import { absentOf } from './injuries.ts';
import { lineUpOf } from './line-ups.ts';
import { bookmakersOf, oddsOf } from './odds.ts';
import { World } from './world.ts';

let world: World;
// With Date alone replaced, the time stands still during a test while other timers run as usual.
vi.useFakeTimers({ toFake: ['Date'] });
beforeEach(() => (world = new World(7)));

it.each([1, 2] as const)('has an average of sport %i that is the mean of all companies', sport => {
  const now = world.clock.now();
  for (const match of world.sports.matchesOf(world.sports.today, sport).filter(({ league }) => !league.tier)) {
    const [average, ...others] = bookmakersOf(match).map(company => oddsOf(match, company, now)!.live.europe[0]!);
    const mean = others.reduce((sum, price) => sum + price, 0) / others.length;
    expect(Math.abs(mean / average! - 1), match.home.name).toBeLessThan(0.01);
  }
});

it('sets points lines that about half of the games reach', () => {
  const today = dayNumber(world.sports.today);
  const games = Array.from({ length: 30 }, (_, ago) => world.sports.matchesOf(dayOfNumber(today - ago), 2)).flat();
  for (const quarter of [10, 12]) {
    const over = games.flatMap(game => {
      const [result, odds] = [world.sports.resultOf(game), world.sports.odds(game)];
      return result && odds && game.league.quarter === quarter ? [result[0] + result[1] > odds.live.total[1]] : [];
    });
    // If no game qualifies, this is NaN and both expectations fail, so an empty sample cannot
    // pass.
    const share = over.filter(Boolean).length / over.length;
    expect(share).toBeGreaterThan(0.4);
    expect(share).toBeLessThan(0.6);
  }
});

it('offers less on a side that has scored while the match is on', () => {
  const { sports } = world;
  const match = sports.inPlay(1, ({ league }) => league.kind === 'league');
  // The prices must be read before the goals are scored, as the test compares the two readings.
  const [before, , other] = sports.oddsNow(match)!.europe;
  for (let goals = 0; goals < 2; goals++) sports.goal(match.matchId, 'home');
  const [after, , others] = sports.oddsNow(match)!.europe;
  expect(after).toBeLessThan(before!);
  expect(others).toBeGreaterThan(other!);
});

it('lines up nobody who is told to be absent', () => {
  const { sports, clock } = world;
  const matches = sports.matchesOf(sports.today, 1).filter(({ league }) => !league.tier);
  const absent = matches.map(match => absentOf(sports, match, 'home').map(({ player }) => player.id));
  // Without an absent player the loop below would pass and prove nothing.
  expect(absent.flat().length).toBeGreaterThan(0);
  matches.forEach((match, place) => {
    // A match that has no line-up yet counts as an empty list.
    const listed = lineUpOf(sports, match, clock.now())?.players.map(({ id }) => id) ?? [];
    expect(listed.filter(id => absent[place]!.includes(id))).toEqual([]);
  });
});
