/*
 * Checks how slots are given their keys in the bracket and what each pairing then tells. The
 * helpers build slots with predictable team ids, and `draw` runs `placeSlots` and `pairingsOf` in
 * turn, as both steps shape the result.
 */
import { type BracketSlot, pairingsOf, placeSlots } from './bracket-slots';

/**
 * Ids follow from round and number: slot 1 of round 1 has 102 and '103'. One is a number and the
 * other a text, so comparisons must bear both.
 */
const slot = (roundNum: number, number: number, fields: Partial<BracketSlot> = {}): BracketSlot => ({
  roundNum,
  number,
  homeTeamId: roundNum * 100 + number * 2,
  awayTeamId: String(roundNum * 100 + number * 2 + 1),
  homeTeamName: '俄克拉荷马城雷霆',
  awayTeamName: '雷霆',
  ...fields,
});
const round = (roundNum: number, count: number): BracketSlot[] => Array.from({ length: count }, (_, place) => slot(roundNum, place + 1));
const third = slot(4, 2, { groupNum: 2, roundName: '3rd Place' });
const draw = (...slots: BracketSlot[]) => pairingsOf(placeSlots(slots));

// Four slots in round 1 and none in round 4 move everything on by one, so 3_1 becomes 4_1. A third
// place with `roundNum` 4 stops that shift.
it.each([
  ['sixteen teams', [...round(1, 8), slot(4, 1), third], ['1_8', '4_1', '4_2']],
  ['eight teams, one round further in', [...round(1, 4), slot(3, 1)], ['2_4', '4_1']],
  ['byes', [...round(1, 2), slot(4, 1)], ['1_2', '4_1']],
  ['a third place that is told of the fourth round', [...round(1, 4), slot(3, 1), third], ['1_4', '3_1', '4_2']],
])('places a draw with %s', (_, slots, keys) => {
  expect(Object.keys(draw(...slots))).toEqual(expect.arrayContaining(keys));
});

it('shows a team only where it came out of the series before, and anybody behind an empty one', () => {
  const final = slot(4, 1, { homeTeamId: 302 + 2, awayTeamId: 999 });
  // Of round 2 just two slots exist, so 3_2 has no series before it and both its teams count as
  // known.
  const pairings = draw(...round(1, 8), slot(2, 1, { homeTeamId: 103, awayTeamId: 103 }), slot(2, 2), ...round(3, 2), final);
  const known = (key: string): (boolean | undefined)[] => [pairings[key]?.home.isKnown, pairings[key]?.away.isKnown];
  expect(known('2_1')).toEqual([true, false]);
  expect(known('2_2')).toEqual([false, false]);
  expect(known('3_2')).toEqual([true, true]);
  // The winner of the other half may be named first.
  expect(known('4_1')).toEqual([true, false]);
});

// The number 0 counts as no score, whereas the text '0' is truthy and is shown.
it.each([
  ['a lead', { homeScore: '2', awayScore: 0 }, [{ home: '2', away: '0' }], [true, false]],
  ['a level series', { homeScore: 2, awayScore: '2' }, [{ home: '2', away: '2' }], [false, false]],
  ['texts of nothing', { homeScore: '0', awayScore: '0' }, [{ home: '0', away: '0' }], [false, false]],
  ['no score yet', { homeScore: 0, minMatchTime: new Date(2027, 3, 23, 19, 30).getTime() }, ['04-23', '19:30'], [false, false]],
  ['neither score nor time', {}, ['', ''], [false, false]],
])('tells %s', (_, fields, lines, ahead) => {
  const pairing = draw(slot(4, 1, fields))['4_1']!;
  expect(pairing.lines).toEqual(lines);
  expect([pairing.home.isAhead, pairing.away.isAhead]).toEqual(ahead);
  expect(pairing.home.name).toBe('俄克拉荷');
});
