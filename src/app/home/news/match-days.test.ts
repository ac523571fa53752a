/*
 * Checks how `reportDays` assigns reports to days and sorts them.
 */
import type { BrokeNewsReport } from '@app/match_detail_football';
import { reportDays } from './match-days';

const report = (title: string, kickOff: string, matchStatus: number, createTime = 0) =>
  ({ title, matchTime: new Date(`2027-03-${kickOff}`).getTime(), matchStatus, createTime }) as BrokeNewsReport;

it('counts match days from noon to noon, and puts matches still to end first', () => {
  const days = reportDays([
    report('over', '05T20:00', 2, 9),
    report('night', '06T02:00', 1, 1),
    report('newer', '05T19:00', 1, 2),
    report('noon', '06T12:00', 2),
    report('morning', '06T11:30', 2, 8),
  ]);
  // Twelve hours back, 11:30 on the 6th is 23:30 on the 5th, but 12:00 is midnight of the 6th.
  // Within the 5th, status 1 precedes 2, then the higher `createTime` leads.
  expect(days.map(({ day, reports }) => [day, ...reports.map(({ title }) => title)])).toEqual([
    ['3月6日', 'noon'],
    ['3月5日', 'newer', 'night', 'over', 'morning'],
  ]);
});
