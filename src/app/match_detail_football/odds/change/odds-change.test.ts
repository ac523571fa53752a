/*
 * Mounts the odds change popup on a faked match data service and checks the text it renders.
 * `open` sets default answers, creates the component and hands back two helpers, one to tap a
 * button and one to read text without its spaces. The three mocks are shared by the tests, so a
 * test that needs another answer sets it after `open` and then taps, which makes the component ask
 * again.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { MatchDataService } from '@app/core/sports/match-data-service';

import { OddsChangeComponent } from './odds-change';

/**
 * The average stands first, as `withoutAverage` expects it; once it is dropped, 北岸 is the default
 * company.
 */
const COMPANIES = [
  { oddsId: 1, providerId: 0, providerName: '百家平均' },
  { oddsId: 2, providerId: 5, providerName: '北岸(North)' },
  { oddsId: 3, providerId: 6, providerName: '海德利' },
];
/**
 * `changes(2)` gives the times 第0次 and 第1次, so a test can tell which rows are drawn.
 */
const changes = (count: number): object[] => Array.from({ length: count }, (_, i) => ({ winOdds: `1.${i}`, timestr: `第${i}次` }));

const queryAllCompany = vi.fn();
const getOddDetail = vi.fn();
const getFirstOdd = vi.fn();

/**
 * Resets the mocks before giving them answers, so neither calls nor answers leak in from the test
 * before.
 */
async function open(inputs: object = {}) {
  queryAllCompany.mockReset().mockResolvedValue({ code: '1', list: COMPANIES });
  getOddDetail.mockReset().mockResolvedValue({ code: '1', list: changes(2), pageNo: 1, totalPage: 1, totalCount: 2 });
  getFirstOdd.mockReset().mockResolvedValue({ code: 1, result: { homeWinOdds: '1.90', homeWinNum: 12, drawNum: 3, awayWinNum: 4 } });
  const none = vi.fn().mockResolvedValue({ code: 2 });
  const data = { queryAllCompany, getOddDetail, getFirstOdd, getFirstOddAll: none, getInTimeOdd: none, getInTimeOddAll: none };
  TestBed.configureTestingModule({
    providers: [
      { provide: MatchDataService, useValue: data },
      { provide: AlertService, useValue: { msg: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(OddsChangeComponent);
  for (const [name, value] of Object.entries({ matchId: 7, type: 1, leagueName: '西甲', ...inputs }))
    fixture.componentRef.setInput(name, value);
  const page = fixture.nativeElement as HTMLElement;
  const tap = async (text: string): Promise<void> => {
    [...page.querySelectorAll('button')].find(button => button.textContent.trim() === text)!.click();
    await settled();
  };
  await settled();
  const text = (selector: string): string => page.querySelector(selector)?.textContent.replace(/\s+/g, '') ?? '';
  return { tap, text };
}

it('shows the tapped company, after a change of kind the first of that kind', async () => {
  const { tap, text } = await open({ oddsId: 3, providerId: 6, providerName: '海德利' });
  expect(text('.companies')).toBe('北岸海德利');
  expect(text('.company.is-on')).toBe('海德利');
  expect(text('same-odds')).toContain('初赔同赔1.90全部胜平负西甲12胜3平4负');
  await tap('让球');
  expect(queryAllCompany).toHaveBeenLastCalledWith(7, 2);
  expect(text('.company.is-on')).toBe('北岸');
});

// Opened without an `oddsId`, the popup falls back to 北岸. Both requests for 海德利 then fail, and the
// old figures must be gone all the same.
it('never leaves the figures of one company under another', async () => {
  const { tap, text } = await open();
  expect(text('odds-history')).toContain('第0次');
  getOddDetail.mockRejectedValue({});
  getFirstOdd.mockRejectedValue({});
  await tap('海德利');
  expect(text('odds-history')).not.toContain('第0次');
  expect(text('same-odds')).not.toContain('12胜');
});

// With 2 rows of 2, the row at index 1 is the last and gets 初盘 in place of its time. With 20 rows
// of 45 the last index would be 44, which isn't loaded, so no row may be marked.
it('marks the opening odds only where the whole history ends', async () => {
  const { text, tap } = await open();
  expect(text('odds-history')).toMatch(/第0次.*初盘/);
  getOddDetail.mockResolvedValue({ code: '1', list: changes(20), pageNo: 1, totalPage: 3, totalCount: 45 });
  await tap('海德利');
  expect(text('odds-history')).not.toContain('初盘');
});
