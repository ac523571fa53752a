import { TestBed } from '@angular/core/testing';

import { Events } from '@app/core/events/events';
import { AppHttp } from '@app/core/http/app-http';
import { RootService } from '@app/core/root/root-service';

import { VipService } from './vip-service';

it('has screens load what members see once a bought membership is known, however slow the line', async () => {
  vi.useFakeTimers();
  const get = () =>
    new Promise(resolve => {
      setTimeout(() => resolve({ isSuccess: true, data: { vipMemberLevel: 7, orderCount: 1 } }), 2000);
    });
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: { get } }] });
  TestBed.inject(VipService);
  const root = TestBed.inject(RootService);
  root.saveUserCache({ userInfo: { memberId: 7 } });
  TestBed.inject(Events).publish('buyVipSuccess');
  await vi.advanceTimersByTimeAsync(1000);
  expect([root.rights(), root.isVipNow()]).toEqual([0, 0]);
  await vi.advanceTimersByTimeAsync(1000);
  expect([root.rights(), root.isVipNow()]).toEqual([1, 7]);
  vi.useRealTimers();
});
