/*
 * Checks the list of win odds through its rendered company names and the arguments of its
 * requests. `open` stores the pinned companies, mounts the component with one default answer and
 * returns helpers to read the names, tap a button and pull to refresh. Tests queue single answers
 * with `mockResolvedValueOnce`; once those are used up, the default with the four companies
 * applies again. What matters throughout is which rows are kept, filtered or asked for anew.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { MatchDataService } from '@app/core/sports/match-data-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { StorageService } from '@app/core/storage/storage-service';

import { companyName } from '../companies';
import { EuropeOdds } from './europe-odds';

/**
 * The `oddsId` is 100 above the `providerId`, so a mix-up of the two would show in the history
 * test.
 */
const row = (providerId: number, providerName: string, isPrimary = 0): object => ({
  providerId,
  providerName,
  isPrimary,
  oddsId: 100 + providerId,
  winOdds: '1.62',
  winUpdown: '-1',
});
/**
 * Only 北岸 and 蓝湾 are main companies. The average is not, so the filter removes it too.
 */
const ALL = [row(0, '百家平均'), row(1, '北岸(North)', 1), row(2, '海德利'), row(3, '蓝湾', 1)];

const queryOdds = vi.fn();
const createModal = vi.fn();

/**
 * `totalCount` is 3 for four rows: the average isn't counted as a company.
 */
async function open(pinned: unknown = null, answer: object = { code: 1, list: ALL, totalCount: 3, pageNo: 1, totalPage: 1 }) {
  queryOdds.mockReset().mockResolvedValue(answer);
  createModal.mockReset().mockResolvedValue(undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: MatchDataService, useValue: { queryOdds } },
      { provide: StatisticsService, useValue: { reportTap: vi.fn() } },
      { provide: AlertService, useValue: { createModal, msg: vi.fn() } },
    ],
  });
  // Stored before the component is created, so the pinned companies are there for the first rows.
  TestBed.inject(StorageService).setObject('provider_top_list_cache', pinned);
  const fixture = TestBed.createComponent(EuropeOdds);
  fixture.componentRef.setInput('matchId', 7);
  await settled();
  const page = fixture.nativeElement as HTMLElement;
  const names = (): string => [...page.querySelectorAll('.name')].map(one => one.textContent).join(' ');
  // Matches a part of the text and takes the first button in the page that has it, so the short 机构
  // opens the menu before an entry in it is tapped.
  const tap = async (text: string): Promise<void> => {
    [...page.querySelectorAll('button')].find(button => button.textContent.includes(text))!.click();
    await settled();
  };
  // Sends the event of the refresher itself, in place of a pull gesture.
  const pull = async (): Promise<void> => {
    page.querySelector('ion-refresher')!.dispatchEvent(new CustomEvent('ionRefresh'));
    await settled();
  };
  return { page, names, tap, pull };
}

// The cut runs from the first bracket to the last, so two pairs go at once. Full-width brackets
// stay, and so does a closing bracket that stands before the opening one.
it.each([
  ['远帆(Farsail)(EU)国际', '远帆国际'],
  ['峡谷（亚洲）', '峡谷（亚洲）'],
  ['a)b(', 'a)b('],
  [undefined, ''],
])('names the company %s as %s', (name, shown) => expect(companyName(name)).toBe(shown));

// The ids 3, 9 and 2 come as text and as numbers. 9 isn't in this match and is skipped, 3 and 2
// keep their pinned order, and 北岸 follows as the rest.
it.each([
  ['those the match has, behind the average', [{ providerId: '3' }, { providerId: 9 }, { providerId: 2 }], '百家平均 蓝湾 海德利 北岸'],
  ['nothing when the stored list is broken', { providerId: 3 }, '百家平均 北岸 海德利 蓝湾'],
])('puts first of the pinned companies %s', async (_, pinned, shown) => {
  const { names } = await open(pinned);
  expect(names()).toBe(shown);
});

it('filters at once, and never shows the main companies as all of them', async () => {
  const { names, tap, pull } = await open();
  await tap('机构');
  await tap('主流机构');
  expect(names()).toBe('北岸 蓝湾');
  // Still one request: the filter worked on the rows already loaded.
  expect(queryOdds).toHaveBeenCalledTimes(1);
  // Two forms of an empty answer, and neither may clear the rows on show.
  for (const none of [{ code: '2' }, { code: 1, list: [], totalCount: 0 }]) {
    queryOdds.mockResolvedValueOnce(none);
    await pull();
    expect(names()).toBe('北岸 蓝湾');
  }

  // This refresh asks with 1 as the third argument and loads main companies only. Going back to
  // 所有机构 must therefore send a new request with 0, or the two rows would pass for the whole list.
  queryOdds.mockResolvedValueOnce({ code: 1, list: [ALL[1], ALL[3]], totalCount: 2 });
  await pull();
  expect(queryOdds).toHaveBeenLastCalledWith(1, 7, 1, 1, 100);
  await tap('机构');
  await tap('所有机构');
  expect(queryOdds).toHaveBeenLastCalledWith(1, 7, 0, 1, 100);
  expect(names()).toBe('百家平均 北岸 海德利 蓝湾');
});

it('says so when a match has no main companies', async () => {
  const { page, tap } = await open(null, { code: 1, list: [ALL[0], ALL[2]], totalCount: 1 });
  await tap('机构');
  await tap('主流机构');
  expect(page.querySelector('.k-table')?.textContent).toContain('暂无数据');
});

// Covers an answer without data and one with an error code; the rows loaded first must outlast
// both.
it('keeps the odds when a refresh finds none or is refused', async () => {
  const { names, pull } = await open();
  for (const answer of [{ code: '2' }, { code: 500, msg: '系统繁忙' }]) {
    queryOdds.mockResolvedValueOnce(answer);
    await pull();
    expect(names()).toBe('百家平均 北岸 海德利 蓝湾');
  }
});

// The average is tapped first, so a single call in the end proves that this tap opened nothing.
// The name is handed on without its brackets.
it('opens the history of a company, of the average none', async () => {
  const { tap } = await open();
  await tap('百家平均');
  await tap('北岸');
  await vi.waitFor(() => expect(createModal).toHaveBeenCalledOnce());
  expect(createModal.mock.calls[0]![1]).toMatchObject({ matchId: 7, type: 1, oddsId: 101, providerId: 1, providerName: '北岸' });
});
