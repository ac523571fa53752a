/*
 * Mounts MatchExperts with faked services and checks what it lists, folds, asks for again and
 * forgets. A page comes from open, which takes one plan answer, a number of experts and a sport,
 * and returns helpers to tap a button by its text and to count elements. It resets the request
 * mocks, but the rights signal and root live outside it and keep what a test did to them, so no
 * test should count on their starting values.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { type JieduListItem, TjInterpretationService } from '@app/interpretations';
import { MatchScoreService } from '@app/matches';
import { WindMarkService } from '@app/models';
import { VipService } from '@app/vip';

import { MatchExperts } from './match-experts';

const readings = (count: number): JieduListItem[] =>
  Array.from({ length: count }, (_, id) => ({
    tjInterpretationSimple: { id, title: `解读${id}`, price: 0, raceStatus: 0, vmoxMemberId: 1 },
  }));
const tip = (planNo: number): object => ({ planNo, exportName: `红人${planNo}`, passType: 1, raceStatus: 0 });

const queryPlanByMatchIdNew = vi.fn();
const saveVipInfo = vi.fn();
/**
 * Raising this number is how the tests announce a login or a change of user; the component is
 * expected to load again after it.
 */
const rights = signal(0);
const root = { isVipNow: () => 0, saveVipInfo, rights, userInfo: { id: 1 } };
const queryWindMarkByFixId = vi.fn();

async function open(answer: object, experts = 0, sport = 1) {
  // Only page 1 has content. Later pages answer {}, so a list that asks on comes to an end instead
  // of repeating the same tips.
  queryPlanByMatchIdNew.mockReset().mockImplementation((_sport, _id, _sort, page) => Promise.resolve(page === 1 ? answer : {}));
  saveVipInfo.mockReset();
  // The entry is filed under 27, the same id that is set as qtMatchId below; the two must change
  // together.
  const windMark = { success: true, windMark: { 27: { tjExpertCount: experts, unlock: 1 } }, hasData: true };
  queryWindMarkByFixId.mockReset().mockResolvedValue(windMark);
  TestBed.configureTestingModule({
    providers: [
      { provide: MatchScoreService, useValue: { queryPlanByMatchIdNew } },
      { provide: TjInterpretationService, useValue: { queryTwoForOneByIdList: () => Promise.resolve({}) } },
      { provide: WindMarkService, useValue: { queryWindMarkByFixId, getWindMarkUnlockInfo: vi.fn() } },
      { provide: VipService, useValue: { getVipPageInfoOf640: () => Promise.resolve({}) } },
      { provide: RootService, useValue: root },
      { provide: StatisticsService, useValue: { reportTap: vi.fn() } },
      { provide: AlertService, useValue: { msg: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(MatchExperts);
  fixture.componentRef.setInput('qtMatchId', '27');
  fixture.componentRef.setInput('sport', sport);
  await settled();
  const page = fixture.nativeElement as HTMLElement;
  const tap = async (text: string): Promise<void> => {
    // The text must match exactly after trimming, and a missing button throws here, so a tap
    // cannot silently do nothing.
    [...page.querySelectorAll('button')].find(button => button.textContent.trim() === text)!.click();
    await settled();
  };
  return { page, tap, count: (selector: string) => page.querySelectorAll(selector).length };
}

// With 12 readings and a size of 10, ten are shown and a fold button appears. Exactly 10 need no
// button, and without a size all 12 stand open.
it.each([
  ['more than fit', 12, 10, 10, true],
  ['just as many as fit', 10, 10, 10, false],
  ['any number without a size', 12, undefined, 12, false],
])('folds %s of the interpretations', async (_, all, showInterSize, shown, canFold) => {
  const { tap, count } = await open({ interList: readings(all), showInterSize });
  expect(count('interpretation-list .k-tip')).toBe(shown);
  expect(count('.fold')).toBe(Number(canFold));
  if (!canFold) return;
  await tap('全部解读');
  expect(count('interpretation-list .k-tip')).toBe(all);
  await tap('收起');
  expect(count('interpretation-list .k-tip')).toBe(shown);
});

it('shows no tip of the order before, and asks for nothing when the order stays', async () => {
  const { tap, count } = await open({ planList: [tip(1), tip(2)] });
  expect(count('plan-list .k-tip')).toBe(2);
  // The calls so far are counted instead of assumed, since the first load may ask for more than
  // one page.
  const asked = queryPlanByMatchIdNew.mock.calls.length;
  await tap('命中率');
  expect(queryPlanByMatchIdNew).toHaveBeenCalledTimes(asked);
  // This request never settles, so the list is seen while the new order is still loading: the old
  // tips must be gone before any answer comes.
  queryPlanByMatchIdNew.mockReturnValueOnce(new Promise(() => undefined));
  await tap('回报率');
  // The arguments are sport, match id, order and page: the new order is 8, and it begins at page
  // 1.
  expect(queryPlanByMatchIdNew).toHaveBeenLastCalledWith(1, '27', 8, 1);
  expect(count('plan-list .k-tip')).toBe(0);
});

it('starts from the first page after a login', async () => {
  const { count } = await open({ planList: [tip(1)] });
  const asked = queryPlanByMatchIdNew.mock.calls.length;
  rights.update(count => count + 1);
  // The new request follows the signal at some later moment, so the test polls for it. One call
  // more is expected, again for page 1 and in the unchanged order 1.
  await vi.waitFor(() => expect(queryPlanByMatchIdNew).toHaveBeenCalledTimes(asked + 1));
  expect(queryPlanByMatchIdNew.mock.lastCall).toEqual([1, '27', 1, 1]);
  expect(count('plan-list .k-tip')).toBe(1);
});

// The page is first filled for user 1, with 5 experts so that 专家风向标 is there to disappear.
it('leaves nothing of one user to the next, whose answers get lost', async () => {
  const { page, count } = await open({ planList: [tip(1)], interList: readings(1) }, 5);
  expect(page.textContent).toContain('专家风向标');
  // With both requests failing for user 2, no new answer can overwrite the old content; whatever
  // remained on the page would be user 1's.
  for (const ask of [queryPlanByMatchIdNew, queryWindMarkByFixId]) ask.mockRejectedValue({});
  // open does not put user 1 back, so the tests after this one run as user 2.
  root.userInfo = { id: 2 };
  rights.update(count => count + 1);
  await settled();
  expect(page.textContent).not.toContain('专家风向标');
  expect(count('.k-tip')).toBe(0);
});

// The cases put the limit for sport 1 between 4 and 5 experts, while in sport 2 a single one is
// enough. Below the limit the page offers 立即开通会员 instead, and saveVipInfo is not called.
it.each([
  [1, 4, false],
  [1, 5, true],
  [2, 1, true],
])('in sport %i lets %i experts speak for the match: %s', async (sport, experts, isShown) => {
  const { page } = await open({}, experts, sport);
  expect(page.textContent.includes('专家风向标')).toBe(isShown);
  expect(page.textContent.includes('立即开通会员')).toBe(!isShown);
  expect(saveVipInfo).toHaveBeenCalledTimes(isShown ? 1 : 0);
});
