import { TestBed } from '@angular/core/testing';

import { TjInterpretationService } from '../tj-interpretation-service';
import { LotteryPlan } from './lottery-plan';

it('shows the draw once the article is loaded anew after it', async () => {
  const data = { result: '3 1 0', firstPrizeMoney: '1,427,890' };
  const getLotteryDraw = vi.fn().mockResolvedValueOnce({ code: 1, open: 0 }).mockResolvedValue({ code: 1, open: 1, data });
  TestBed.configureTestingModule({ providers: [{ provide: TjInterpretationService, useValue: { getLotteryDraw } }] });
  const plan = TestBed.createComponent(LotteryPlan);
  const text = async (): Promise<string> => {
    plan.componentRef.setInput('jiedu', { id: 1, issueNo: '27066' });
    await plan.whenStable();
    await settled();
    return (plan.nativeElement as HTMLElement).textContent;
  };
  expect(await text()).not.toContain('一等奖金');
  expect(await text()).toContain('1427890元');
});
