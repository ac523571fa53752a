/*
 * Checks how matches are grouped into days that begin at noon.
 */
import { gameDays } from './game-days';

it('counts a match before noon among those of the evening before', () => {
  const matches = [
    { matchId: 1, matchDate: '2024-05-06', matchTime: '11:30' },
    { matchId: 2, matchDate: '2024-05-06', matchTime: '12:00' },
    { matchId: 3 },
    { matchId: 4, matchDate: '2024-05-05', matchTime: '22:00' },
  ];
  // 11:30 less twelve hours is 23:30 on the 5th; 12:00 gives midnight of the 6th. Match 3 has no
  // date and drops out.
  expect(gameDays(matches).map(({ day, weekday, matches }) => [day, weekday, matches.map(({ matchId }) => matchId)])).toEqual([
    ['5月5日', '周日', [1, 4]],
    ['5月6日', '周一', [2]],
  ]);
});
