/*
 * Drives a `PagedList` through a loader whose promises stay open until the test answers or fails
 * them, so that late, overtaken and failed pages can be made on purpose. The list calls its loader
 * before it first waits, so the new entry stands in `calls` as soon as `first`, `next` or
 * `refresh` returns its promise. The test of shortened lists uses a loader that answers at once
 * from an array instead.
 */
import { TestBed } from '@angular/core/testing';

import { type ListOptions, type ListPage, PagedList, type PageLoader } from './paged-list';

/** A loader whose answers the test gives by hand, in any order. */
function loader() {
  const calls: { page: number; choice: string; answer: (page: ListPage<string>) => void; fail: (error: unknown) => void }[] = [];
  const load = (page: number, choice: string) =>
    new Promise<ListPage<string>>((answer, fail) => calls.push({ page, choice, answer, fail }));
  return { calls, load };
}

/**
 * The constructor injects `DestroyRef`, so it needs an injection context; as this one is the test
 * module's, resetting the module ends the list.
 */
const listOf = (load: PageLoader<string, string>, options?: ListOptions<string>) =>
  TestBed.runInInjectionContext(() => new PagedList<string, string>(load, options));

describe('PagedList', () => {
  it('drops an answer that a later choice has overtaken', async () => {
    const { calls, load } = loader();
    const list = listOf(load);
    const early = list.first('mon');
    const late = list.first('tue');
    // Servers write flags as text too.
    calls[1]!.answer({ rows: ['tue 1'], hasNext: '0' });
    await late;
    calls[0]!.answer({ rows: ['mon 1'], hasNext: true });
    await early;
    expect(list.rows()).toEqual(['tue 1']);
    expect(list.hasNext()).toBe(false);
  });

  it('keeps what the user has changed while an older answer was on its way, and no longer', async () => {
    const { calls, load } = loader();
    const list = listOf(load);
    const first = list.first('mon');
    calls[0]!.answer({ rows: ['one', 'two'], hasNext: false });
    await first;
    const older = list.refresh();
    list.edit(row => (row === 'two' ? 'two, followed' : row));
    // The rows are replaced by this answer, then the stored edit runs on them again. The next
    // `refresh` empties the stored edits, so its answer stands as it came.
    calls[1]!.answer({ rows: ['two', 'one'], hasNext: false });
    await older;
    expect(list.rows()).toEqual(['two, followed', 'one']);
    const newer = list.refresh();
    calls[2]!.answer({ rows: ['one', 'two'], hasNext: false });
    await newer;
    expect(list.rows()).toEqual(['one', 'two']);
  });

  it('loads all that was read for who comes back to it, unless he reads on meanwhile', async () => {
    const { calls, load } = loader();
    const list = listOf(load);
    // No page has been read, so this resolves without calling the loader.
    await list.revisit();
    const answer = async (done: Promise<void>, ...pages: string[][]): Promise<void> => {
      for (const rows of pages) {
        calls.at(-1)!.answer({ rows, hasNext: true });
        // `revisit` asks for page 2 only once page 1 is there, so its next call must be made
        // before `calls.at(-1)` is read again.
        await settled();
      }
      await done;
    };
    await answer(list.first('mon'), ['one', 'two']);
    await answer(list.next(), ['three', 'four']);
    await answer(list.revisit(), ['two', 'three'], ['four', 'five']);
    expect(list.rows()).toEqual(['two', 'three', 'four', 'five']);
    const older = list.revisit();
    const next = list.next();
    // `revisit` doesn't count as loading, so `next` went ahead and asked for page 3 as the last
    // call. That raised the run number, and this answer to the older call is thrown away.
    calls.at(-2)!.answer({ rows: ['old'], hasNext: true });
    await older;
    await answer(next, ['six']);
    expect(list.rows()).toEqual(['two', 'three', 'four', 'five', 'six']);
  });

  it('ends with its component: what comes later is shown and told nowhere', async () => {
    const { calls, load } = loader();
    const list = listOf(load);
    const answered = list.first('mon');
    const failed = list.first('tue');
    TestBed.resetTestingModule();
    calls[0]!.answer({ rows: ['mon 1'], hasNext: true });
    // 'tue' was still the newest choice at the reset, so only the end of the module keeps this
    // failure from rejecting.
    calls[1]!.fail('down');
    await expect(Promise.all([answered, failed])).resolves.toBeDefined();
    expect(list.rows()).toEqual([]);
  });

  it('returns to the earlier choice with its rows and pages when another one fails', async () => {
    const { calls, load } = loader();
    const list = listOf(load);
    const first = list.first('mon');
    calls[0]!.answer({ rows: ['mon 1'], hasNext: true });
    await first;
    const other = list.first('tue');
    expect([list.rows(), list.isLeaving()]).toEqual([['mon 1'], true]);
    calls[1]!.fail('down');
    await expect(other).rejects.toBe('down');
    expect([list.choice(), list.state()]).toEqual(['mon', 'rows']);
    // The page number changes only with an answer, so the failed 'tue' left it at 1, and this asks
    // for 1 + 1 = 2.
    const next = list.next();
    expect(calls[2]).toMatchObject({ page: 2, choice: 'mon' });
    calls[2]!.answer({ rows: ['mon 2'], hasNext: false });
    await next;
    expect(list.rows()).toEqual(['mon 1', 'mon 2']);
  });

  it('empties at another choice alone, where rows may not stay, and lets that choice stand when it fails', async () => {
    const { calls, load } = loader();
    const list = listOf(load, { empties: true });
    const first = list.first('mon');
    calls[0]!.answer({ rows: ['mon 1'], hasNext: true });
    await first;
    // `empties` compares with the loaded choice: the same one keeps its rows, even through a
    // failure.
    const refreshed = list.refresh();
    calls[1]!.fail('down');
    await expect(refreshed).rejects.toBe('down');
    expect([list.choice(), list.rows(), list.hasNext()]).toEqual(['mon', ['mon 1'], true]);
    const other = list.first('tue');
    expect([list.rows(), list.head(), list.state()]).toEqual([[], undefined, 'waiting']);
    // The rows of 'mon' were dropped with their choice, so there is nothing to return to and 'tue'
    // stays.
    calls[2]!.fail('down');
    await expect(other).rejects.toBe('down');
    expect([list.choice(), list.state()]).toEqual(['tue', 'failed']);
  });

  it.each([1, 4, 10, 13])('shows the rest of a list that the server has shortened by %i rows', async count => {
    let listed = Array.from({ length: 35 }, (_, i) => String(i));
    const load = (page: number): Promise<ListPage<string>> =>
      Promise.resolve({ rows: listed.slice(page * 10 - 10, page * 10), hasNext: listed.length > page * 10 });
    const list = listOf(load, { idOf: row => row });
    await list.first('all');
    await list.next();
    const all = listed;
    listed = listed.slice(count);
    // With 20 rows loaded in pages of 10, the next page is 3 less the pages that are gone, rounded
    // up. For 13 that is 3 - 2 = 1, which now holds 13 to 22: 13 to 19 are known and left out, 20
    // to 22 are added. Asking for page 3 would have skipped 20 to 32.
    list.shortened(count);
    while (list.hasNext()) await list.next();
    expect(list.rows()).toEqual(all);
  });

  it('asks for a failed next page again, and tells failed from empty', async () => {
    const { calls, load } = loader();
    const list = listOf(load);
    const failed = list.first('mon');
    expect(list.state()).toBe('waiting');
    calls[0]!.fail('down');
    await expect(failed).rejects.toBe('down');
    expect(list.state()).toBe('failed');
    const again = list.refresh();
    calls[1]!.answer({ rows: ['1'], hasNext: true });
    await again;
    const next = list.next();
    calls[2]!.fail('down');
    await expect(next).rejects.toBe('down');
    // The failure left page number and `hasNext` as they were, so page 2 is asked for again. This
    // call stays unanswered; only its page matters.
    void list.next();
    expect(calls[3]!.page).toBe(2);
    expect(list.rows()).toEqual(['1']);
  });
});
