/*
 * Renders the plan with a mocked service and checks its text, once for the draw and once for the
 * choice of plans.
 */
import { TestBed } from '@angular/core/testing';

import type { JieduInfo } from '../jiedu-info';
import { TjInterpretationService } from '../tj-interpretation-service';
import { LotteryPlan } from './lottery-plan';

describe('the plan of an article on the fourteen matches', () => {
  // Not drawn by default; a test overrides this for a single call.
  const getLotteryDraw = vi.fn().mockResolvedValue({ code: 1, open: 0 });

  function open(): (jiedu: Partial<JieduInfo>) => Promise<string> {
    TestBed.configureTestingModule({ providers: [{ provide: TjInterpretationService, useValue: { getLotteryDraw } }] });
    const plan = TestBed.createComponent(LotteryPlan);
    return async jiedu => {
      // The spread makes a new object each time, so even equal fields count as a new record and
      // the draw is asked for again.
      plan.componentRef.setInput('jiedu', { id: 1, issueNo: '27066', ...jiedu });
      await plan.whenStable();
      await settled();
      return (plan.nativeElement as HTMLElement).textContent;
    };
  }

  it('shows the draw once the article is loaded anew after it', async () => {
    const textOf = open();
    expect(await textOf({})).not.toContain('一等奖金');
    getLotteryDraw.mockResolvedValueOnce({ code: 1, open: 1, data: { result: '3 1 0', firstPrizeMoney: '1,427,890' } });
    expect(await textOf({})).toContain('1427890元');
  });

  it('shows every plan of nine matches that leave out the first one', async () => {
    const match = { homeTeam: '曼联', guestTeam: '狼队' };
    // The first match has no picks at all, so a check of that one alone would lose 缩水, which has
    // "31" in the second.
    const left = { ...match, values: '', shrinkValues: '', handpickValues: '' };
    const raceMatchList = [left, { ...match, values: '310', shrinkValues: '31', handpickValues: '' }];
    // Without looked there would be no plans to show.
    const text = await open()({ looked: true, raceMatchList });
    expect(text).toContain('缩水');
    expect(text).not.toContain('精选');
  });
});
