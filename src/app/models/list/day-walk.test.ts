/*
 * Runs DayWalk against scripted answers and compares the dates it asked for with the days it
 * shows. `walkOver` hands out the answers in order, whatever date is asked for, and logs each
 * date. The last test builds its own walk, because it has to hold one answer back and release it
 * later.
 */
import { TestBed } from '@angular/core/testing';

import type { DayAnswer, ModelPrediction } from '../catalog/model-records';
import { DayWalk } from './day-walk';

/**
 * The rows carry just a matchId: the walk counts rows and does not look into them.
 */
const rows = (count: number): DayAnswer => ({ matchs: Array.from({ length: count }, (_, matchId) => ({ matchId }) as ModelPrediction) });

function walkOver(answers: (DayAnswer | Error)[], daysBack = 90): { walk: DayWalk; asked: string[] } {
  const asked: string[] = [];
  const load = (date: string): Promise<DayAnswer> => {
    asked.push(date);
    // When the script runs out, each further day is an accepted empty one, so a walk goes on to
    // its oldest day instead of failing.
    const answer = answers.shift() ?? { isSuccess: false, empty: true };
    return answer instanceof Error ? Promise.reject(answer) : Promise.resolve(answer);
  };
  // The constructor injects DestroyRef, which works in an injection context alone.
  return { walk: TestBed.runInInjectionContext(() => new DayWalk(load, () => Promise.resolve(daysBack))), asked };
}

it('goes back until more than five matches are there', async () => {
  // Five rows are not more than five, so the walk goes on. The needVip day adds no rows but stays
  // with its 3 hidden ones, the third day is skipped, and the fourth makes six. The nine rows are
  // left for `next`.
  const { walk, asked } = walkOver([rows(5), { errorCode: 'needVip', count: 3 }, { isSuccess: false }, rows(1), rows(9)]);
  await walk.refresh();
  expect(asked).toHaveLength(4);
  expect(walk.days().map(day => [day.rows.length, day.hidden])).toEqual([
    [5, undefined],
    [0, 3],
    [1, undefined],
  ]);
  expect(walk.hasNext()).toBe(true);
});

it('asks for a day that failed again, so that none is missing', async () => {
  const { walk, asked } = walkOver([rows(6), new Error('no network'), rows(6)]);
  await walk.refresh();
  await expect(walk.next()).rejects.toThrow();
  await walk.next();
  expect(asked[2]).toBe(asked[1]);
  expect(walk.days().map(({ key }) => key)).toEqual([asked[0], asked[1]]);
});

it('keeps its days when they could not be read anew, and then begins with today', async () => {
  // The failed refresh leaves the walk at today, so `next` asks for today again and replaces the
  // old six rows with seven.
  const { walk, asked } = walkOver([rows(6), new Error('no network'), rows(7)]);
  await walk.refresh();
  await expect(walk.refresh()).rejects.toThrow();
  expect(walk.days().map(day => day.rows.length)).toEqual([6]);
  await walk.next();
  expect([asked[2], walk.days().map(day => day.rows.length)]).toEqual([asked[0], [7]]);
});

it('goes on from the day on which it began, also past midnight', async () => {
  // Months count from 0, so this is 6 March. Counted from the new date, the second request would
  // ask for 6 March again.
  vi.useFakeTimers({ now: new Date(2027, 2, 6, 23, 50) });
  const { walk, asked } = walkOver([rows(6), rows(6)]);
  await walk.refresh();
  vi.setSystemTime(new Date(2027, 2, 7, 0, 10));
  await walk.next();
  // Real time returns before the check, so a failed expectation does not leave later tests on the
  // fake clock.
  vi.useRealTimers();
  expect(asked).toEqual(['2027-03-06', '2027-03-05']);
});

it('ends at the oldest day', async () => {
  const { walk, asked } = walkOver([], 3);
  await walk.refresh();
  // The offsets 0 to 3 make four days, today included.
  expect(asked).toHaveLength(4);
  expect(walk.hasNext()).toBe(false);
});

it('drops what an earlier walk still brings', async () => {
  let answerLate: (answer: DayAnswer) => void = () => undefined;
  const answers = [new Promise<DayAnswer>(resolve => (answerLate = resolve)), Promise.resolve(rows(6))];
  const walk = TestBed.runInInjectionContext(
    () =>
      new DayWalk(
        () => answers.shift()!,
        () => Promise.resolve(90),
      ),
  );
  const earlier = walk.refresh();
  // Gives the first walk the turn it needs to take the late answer. Without it, that walk would
  // stop before asking, and the second would wait for an answer that is released after it.
  await Promise.resolve();
  await walk.refresh();
  answerLate(rows(8));
  await earlier;
  expect(walk.days().map(day => day.rows.length)).toEqual([6]);
});
