/*
 * Checks the layout and the event lookup on small made-up teams, without any component.
 */
import { eventsByPlayer, type LineupPlayer, teamLayout } from './lineup';

/** Players who begin, by how many stand in each row from the goalkeeper's on. */
const team = (...rows: number[]): LineupPlayer[] =>
  rows.flatMap((count, pos) => Array.from({ length: count }, (_, n) => ({ id: pos * 10 + n, name: `${pos}${'abcde'[n]}`, type: 1, pos })));

describe('a line-up', () => {
  it.each([
    [[1, 4, 3, 3], '4-3-3'],
    [[1, 4, 2, 3, 1], '4-2-3-1'],
    [[1, 3, 1, 2, 2, 2], '3-1-2-2-2'],
    [[1, 4, 4, 1, 0, 1], '4-4-1'],
    [[11], ''],
    [[1, 5, 5], ''],
  ])('of the rows %j is %s', (rows, formation) => {
    // The rows 1, 4, 4, 1, 0, 1 give 4-4-1, as counting stops at the empty row; 1, 5, 5 has only
    // two outfield rows, too few for a formation.
    const layout = teamLayout(team(...rows));
    expect(layout.formation).toBe(formation);
    // Nobody is lost, whatever the formation says.
    expect(layout.firstLine.flat()).toHaveLength(11);
    expect(layout.firstLineList).toHaveLength(11);
  });

  it('turns the rows of the away team', () => {
    // The goalkeeper's row is skipped; the next one was told as 1a, 1b, 1c.
    const [, row] = teamLayout(team(1, 3), true).firstLine;
    expect(row?.map(({ name }) => name)).toEqual(['1c', '1b', '1a']);
  });

  it('adds up what all players are worth', () => {
    // 120 + 80 = 200; the rest count as 0. The index serves as type, so players who neither begin
    // nor substitute are summed too.
    const worths = ['120', 80, 'unknown', '', undefined, 0];
    expect(teamLayout(worths.map((worth, type) => ({ name: '', type, worth }))).worth).toBe(200);
  });

  it('gives an event to each of its players', () => {
    const change = { eventType: 11, playerId: '7,8' };
    const goal = { eventType: 1, playerId: 8 };
    // The number 8 and the 8 in '7,8' share one key, and the event without a player is dropped.
    const byPlayer = eventsByPlayer([change, goal, { eventType: 3 }]);
    expect([...byPlayer]).toEqual([
      ['7', [change]],
      ['8', [change, goal]],
    ]);
  });
});
