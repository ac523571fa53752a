/*
 * Runs the wait after a purchase on fake timers, with a server that reports the membership late.
 */
import { TestBed } from '@angular/core/testing';

import { Events } from '@app/core/events/events';
import { AppHttp } from '@app/core/http/app-http';
import { RootService } from '@app/core/root/root-service';

import { VipService } from './vip-service';

it('has screens load what members see once a bought membership is known, however late that is', async () => {
  vi.useFakeTimers();
  // A payment app tells the server after the user.
  const get = vi.fn(() => Promise.resolve({ isSuccess: true, data: { vipMemberLevel: 7, orderCount: 1 } }));
  // The first request gets level 0, so one answer isn't enough; later ones fall back to level 7.
  get.mockResolvedValueOnce({ isSuccess: true, data: { vipMemberLevel: 0, orderCount: 0 } });
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: { get } }] });
  // The service subscribes to `buyVipSuccess` in its constructor, so it has to exist before the
  // event is published.
  TestBed.inject(VipService);
  const root = TestBed.inject(RootService);
  root.saveUserCache({ userInfo: { memberId: 7 } });
  TestBed.inject(Events).publish('buyVipSuccess');
  await vi.advanceTimersByTimeAsync(1900);
  expect([root.rights(), root.isVipNow()]).toEqual([0, 0]);
  await vi.advanceTimersByTimeAsync(1000);
  expect([root.rights(), root.isVipNow()]).toEqual([1, 7]);
  vi.useRealTimers();
});
