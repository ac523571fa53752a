/*
 * Holds the loads of a `LatestAnswer` open and ends them by hand, so that a test picks the order
 * in which they finish. A new choice or a refresh adds an entry to `asked`, whose index is the
 * order of asking: `asked[0]` is the load for 'spring' that `setUp` starts. A load that has been
 * overtaken must leave value and state alone.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { LatestAnswer } from './latest-answer';

/** An answer whose requests the test answers by hand, in any order. */
function setUp() {
  vi.spyOn(console, 'warn').mockReturnValue();
  const choice = signal<string | undefined>('spring');
  const asked: { of: string; answer: (value?: string[]) => void; fail: () => void }[] = [];
  const table = TestBed.runInInjectionContext(
    () =>
      new LatestAnswer(choice, of => {
        return new Promise<string[] | undefined>((answer, reject) => asked.push({ of, answer, fail: () => reject(new Error('down')) }));
      }),
  );
  const choose = (next?: string): void => {
    choice.set(next);
    // The effect on the choice runs in this tick; without it `asked` would have no new entry.
    TestBed.tick();
  };
  const shown = () => [table.value(), table.state()];
  TestBed.tick();
  return { table, asked, choose, shown };
}

it('shows the newest choice alone, in whatever order the answers come', async () => {
  const { asked, choose, shown } = setUp();
  choose('broken');
  choose('autumn');
  asked[2]!.answer(['autumn']);
  await settled();
  asked[0]!.answer(['spring']);
  asked[1]!.fail();
  await settled();
  expect(shown()).toEqual([['autumn'], 'rows']);
  choose(undefined);
  expect([shown(), asked.length]).toEqual([[undefined, 'waiting'], 3]);
});

it('takes the old rows away at another choice, and keeps them when the same one fails to refresh', async () => {
  const { table, asked, choose, shown } = setUp();
  asked[0]!.answer(['spring']);
  await settled();
  const refreshed = table.refresh();
  asked[1]!.fail();
  await expect(refreshed).rejects.toThrow('down');
  expect(shown()).toEqual([['spring'], 'rows']);

  choose('autumn');
  expect(shown()).toEqual([undefined, 'waiting']);
  // The value went at the choice, so this gives 'failed'; the refresh above still had rows and
  // went back to 'loaded'.
  asked[2]!.fail();
  await settled();
  expect(shown()).toEqual([undefined, 'failed']);
  const again = table.refresh();
  asked[3]!.answer([]);
  await again;
  expect([asked[3]!.of, ...shown()]).toEqual(['autumn', [], 'empty']);
});

it('keeps what the user has changed since it asked', async () => {
  const { table, asked, shown } = setUp();
  asked[0]!.answer(['spring']);
  await settled();
  const refreshed = table.refresh();
  table.set(['followed']);
  // `set` raised the run number and ended the loading, so this answer is dropped.
  asked[1]!.answer(['spring']);
  await refreshed;
  expect([...shown(), table.loading()]).toEqual([['followed'], 'rows', false]);
});

it('ends with its component: what comes later is shown and told nowhere', async () => {
  const { asked, shown } = setUp();
  const warn = vi.mocked(console.warn);
  TestBed.resetTestingModule();
  // The destroyed module has raised the run number, so `refresh` swallows this error and nothing
  // reaches the warning.
  asked[0]!.fail();
  await settled();
  expect([shown(), warn.mock.calls]).toEqual([[undefined, 'waiting'], []]);
});
