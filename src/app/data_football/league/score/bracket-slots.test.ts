/*
 * Tests the way from raw slots to drawn pairings. Most cases build slots with the helpers and send
 * them through placeSlots and pairingsOf together; the sums are read from placeSlots alone. They
 * cover the place in the draw, the score lines, the totals, and which teams count as known or as
 * winners.
 */
import { type BracketSlot, pairingsOf, placeSlots } from './bracket-slots';

/**
 * The ids differ by round and number, so that no team comes through by chance: slot(2, 1) has 202
 * and 203.
 */
const slot = (roundNum: number, number: number, fields: Partial<BracketSlot> = {}): BracketSlot => ({
  roundNum,
  number,
  homeTeamId: roundNum * 100 + number * 2,
  awayTeamId: roundNum * 100 + number * 2 + 1,
  homeTeamName: '主队',
  awayTeamName: '客队',
  ...fields,
});
/**
 * Fills both fields as the service does: score is a list of texts, scoreDetail a list whose
 * entries are JSON once more. A null leg is a match to come, '' in the one and null in the other.
 */
const legs = (...scores: ([string, string, string] | null)[]): Partial<BracketSlot> => ({
  score: JSON.stringify(scores.map(leg => leg?.[0] ?? '')),
  scoreDetail: JSON.stringify(scores.map(leg => leg && JSON.stringify(leg))),
});
const draw = (...slots: BracketSlot[]) => pairingsOf(placeSlots(slots));

// The largest round becomes 4: of five rounds, round 1 gets 1 + 4 - 5 = 0, a key that stays in the
// map. The third place doesn't count towards the largest and is 4_2 whatever its number.
it.each([
  ['four rounds', [slot(1, 8), slot(4, 1)], ['1_8', '4_1']],
  ['five rounds, of which the first falls out', [slot(1, 1), slot(2, 1), slot(5, 1)], ['0_1', '1_1', '4_1']],
  ['a final alone', [slot(1, 1)], ['4_1']],
  ['a third place, whatever its round', [slot(3, 1), slot(7, 5, { roundName: '3rd Place' })], ['4_1', '4_2']],
])('ends %s in the final', (_, slots, keys) => {
  expect(Object.keys(draw(...slots))).toEqual(keys);
});

it.each([
  ['two matches', { typeId: 5, ...legs(['1:0', '', ''], ['1:2', '1:1', '4:3']) }, ['1-0', '1-2'], '点球 4-3'],
  ['extra time without kicks', legs(['1:1', '0:1', '0:0']), ['1-1'], '加时 0-1'],
  ['a second match to come', { typeId: 5, ...legs(['10:9', '', ''], null) }, ['10-9', '-'], undefined],
  ['matches whose own list is missing', { ...legs(['1:0', '', ''], ['2:2', '', '']), score: '' }, ['1-0', '2-2'], undefined],
  ['the best of three', { typeId: 8, ...legs(['2:1', '', ''], ['0:1', '', ''], ['3:0', '', '']) }, ['2-1', 'BO3'], undefined],
  ['nothing yet', { score: '[""]', minMatchTime: new Date(2027, 2, 9, 7, 5).getTime() }, ['03/09', '07:05'], undefined],
  ['no matches', { score: '[]' }, ['-'], undefined],
  ['a text that is no list', { score: '1:0' }, ['-'], undefined],
])('tells the score of %s', (_, fields, lines, detail) => {
  const text = (line: unknown): string => (typeof line === 'string' ? line : Object.values(line as object).join('-'));
  // A lone slot is the last round, hence the final's key.
  const pairing = draw(slot(1, 1, fields))['4_1']!;
  expect(pairing.lines.map(text)).toEqual(lines);
  expect(pairing.detail && `${pairing.detail.word} ${text(pairing.detail.score)}`).toBe(detail);
});

it('adds up the goals of all matches, extra time and kicks on their own', () => {
  // Matches add up to 1 + 1 and 0 + 2. The first leg's empty extra time and kicks are left out, so
  // those sums hold the second leg only.
  const entry = placeSlots([slot(1, 1, legs(['1:0', '', ''], ['1:2', '1:1', '4:3']))])['4_1'];
  expect(entry).toMatchObject({ sum: [2, 2], extraSum: [1, 1], penaltySum: [4, 3] });
});

it('knows a team only when it came through, and no winner among open sides', () => {
  const feeders = [slot(1, 1, { homeTeamId: 7 }), slot(1, 2)];
  // The slot in round 4 keeps round 2 at key 2_1; without it round 2 would become the final.
  const known = (homeTeamId: number, ...before: BracketSlot[]): boolean =>
    draw(...before, slot(2, 1, { homeTeamId }), slot(4, 1))['2_1']!.home.isKnown;
  // Team 7 stands in a feeder, 8 in neither, and 0 is an open side. With one feeder absent, 8 gets
  // the benefit of the doubt.
  expect([known(7, ...feeders), known(8, ...feeders), known(0, ...feeders), known(8, feeders[0]!)]).toEqual([true, false, false, true]);
  // Winner and sides all have id 0, so equality alone would make both sides winners.
  const open = draw(slot(1, 1, { homeTeamId: 0, awayTeamId: 0, winnerTeamId: 0 }))['4_1']!;
  expect([open.home.isWinner, open.away.isWinner]).toEqual([false, false]);
});
