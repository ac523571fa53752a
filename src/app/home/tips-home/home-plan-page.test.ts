/*
 * Drives the plan page with fake timers and a mocked service to check three things: which sport it
 * opens on and hands to its lists, that late or failed answers don't mix sports, and when a return
 * loads anew. The table at the end checks the choice of interpretation list.
 */
import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';

import { NavService, type TabPush } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { TabsShown } from '@app/core/screens/shown-page';

import { HomeService } from '../home-service';
import { HomePlanPage } from './home-plan-page';
import { interpretationsType } from './interpretations-type';

const template = (title: string) => ({ templateId: 1, homeData: { title, homeModel: [] } });

describe('HomePlanPage', () => {
  const queryExpertTemplate = vi.fn<(sport: number) => Promise<object>>();
  const push = vi.fn(() => Promise.resolve());
  const msg = vi.fn();
  let fixture: ComponentFixture<HomePlanPage>;
  const page = (): HomePlanPage => fixture.componentInstance;
  // Effects run on a tick, so one comes before the clock moves and one after it; the async advance
  // also lets settled promises continue.
  async function pass(ms: number): Promise<void> {
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
  }
  // The title counts only while there are rows, so undefined in second place means that nothing is
  // drawn.
  const shown = (): unknown[] => [page().qiuFlag(), page().homeModel() && page().title()];

  beforeEach(async () => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    // The sport's number in the title shows whose answer is on screen, and 不中退款 in it makes the
    // page pass `notWinRefund: true`.
    queryExpertTemplate.mockReset().mockImplementation(sport => Promise.resolve(template(`不中退款${sport}`)));
    TestBed.configureTestingModule({
      providers: [
        { provide: HomeService, useValue: { queryExpertTemplate } },
        { provide: NavService, useValue: { push, tabPush: signal<TabPush | undefined>(undefined) } },
        { provide: AlertService, useValue: { msg, loading: vi.fn(), hideLoading: vi.fn() } },
        { provide: ActivatedRoute, useValue: { snapshot: { queryParams: { qiuFlag: '2' } } } },
      ],
    });
    TestBed.overrideComponent(HomePlanPage, { set: { imports: [], template: '' } });
    TestBed.inject(TabsShown).shown.set(true);
    fixture = TestBed.createComponent(HomePlanPage);
    Object.defineProperty(page(), 'content', { value: () => ({ scrollToTop: vi.fn() }) });
    await pass(0);
  });

  it('opens on the sport of the link, and its lists are those of the sport', () => {
    expect(shown()).toEqual([2, '不中退款2']);
    page().toJdList(3);
    page().toPlanList();
    expect(push.mock.calls).toEqual([
      ['JieduListPage', { type: '2', notWinRefund: true }],
      ['PlanListPage', { qiuFlag: 2, notWinRefund: true }],
    ]);
  });

  it('never shows a sport under the name of another', async () => {
    page().ionViewDidEnter();
    // Holds back the answer for sport 1 while sport 4 is chosen and answered. When the old answer
    // arrives at last, the page must stay on 4.
    let answer: (value: object) => void = () => undefined;
    queryExpertTemplate.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
    page().changeTab(1);
    page().changeTab(4);
    await pass(0);
    answer(template('football'));
    await pass(0);
    expect(shown()).toEqual([4, '不中退款4']);

    // From here on each request fails. Refreshing the sport on screen keeps its rows, whereas
    // changing to sport 1 must take the rows of sport 4 away.
    queryExpertTemplate.mockRejectedValue({ errorCode: 'network_error', errorMsg: '网络异常' });
    await page().doRefresh();
    expect(shown()).toEqual([4, '不中退款4']);
    page().changeTab(1);
    await pass(0);
    expect(shown()).toEqual([1, undefined]);
    expect(msg).toHaveBeenLastCalledWith('网络异常');
  });

  it('loads anew on a return after three minutes', async () => {
    page().ionViewDidEnter();
    await pass(179_000);
    // The first absence ends 180 seconds after the load, so the return loads again. The second
    // return follows at once and finds fresh data, which makes two calls with the one on opening.
    for (const wait of [1000, 0]) {
      page().ionViewWillLeave();
      await pass(wait);
      page().ionViewDidEnter();
      await pass(0);
    }
    expect(queryExpertTemplate).toHaveBeenCalledTimes(2);
  });
});

it.each([
  [1, undefined, '0'],
  [1, 3, '1'],
  [1, 7, '5'],
  [4, 5, '4'],
  [4, undefined, '3'],
  [2, 3, '2'],
])('finds the list of interpretations of sport %i and race %s', (sport, race, type) => {
  expect(interpretationsType(sport, race)).toBe(type);
});
