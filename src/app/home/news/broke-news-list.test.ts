/*
 * Takes the insider news list through a purchase and a logout, with the alert and the news service
 * replaced by stubs. The membership level is a signal put in place of `isVipNow`, so setting it
 * runs the component's own effect, and the rendered text tells whether the report is open.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { BrokeNewsService } from '@app/match_detail_football';

import { BrokeNewsList } from './broke-news-list';

it('opens with a membership and takes its reports away with a logout', async () => {
  const level = signal(0);
  const queryBrokeNewsList = vi.fn(() =>
    Promise.resolve({
      isSuccess: true,
      isVip: level() > 0,
      list: [{ fixId: 1, title: '内幕', userType: 1, matchStatus: 0, matchTime: 0 }],
    }),
  );
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: { msg: () => Promise.resolve() } },
      { provide: BrokeNewsService, useValue: { queryBrokeNewsList } },
    ],
  });
  vi.spyOn(TestBed.inject(RootService), 'isVipNow').mockImplementation(level);
  const fixture = TestBed.createComponent(BrokeNewsList);
  const seen = async (): Promise<boolean> => {
    await fixture.whenStable();
    return (fixture.nativeElement as HTMLElement).textContent.includes('内幕');
  };
  expect(await seen()).toBe(false);
  level.set(7);
  expect(await seen()).toBe(true);
  // The reload after the logout fails here, so the title must go by the clearing of the list and
  // not by a new answer.
  queryBrokeNewsList.mockRejectedValueOnce({ errorMsg: '超时' });
  level.set(0);
  expect(await seen()).toBe(false);
});
