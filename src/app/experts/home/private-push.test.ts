/*
 * Renders PrivatePush over a stubbed push service and checks which texts a logged-in user sees for
 * each mix of buy count, order status and today's match count. The stub spreads the orders over
 * two pages with expert 9 only on the second, so the walk through the pages is exercised too.
 */
import { TestBed } from '@angular/core/testing';

import { ExpertPushService } from '@app/core/experts/expert-push-service';
import { LoginCache } from '@app/core/login/login-cache';

import { PrivatePush } from './private-push';

const match = { interpretationId: 5, matchTime: 0, homeTeamName: '兹沃勒', guestTeamName: '前进之鹰' };

it.each([
  ['its matches to who has an order', 1, 2, 1, '专家今日已推1场', '包月是一种私人定制'],
  ['no matches of today to whose order begins tomorrow', 1, 1, 1, '专家今日推送暂未更新', '今日已推'],
  ['the last matches of an order that is over with them', 0, 3, 1, '专家今日已推1场', '您已订购'],
  ['an offer to everybody else', 0, 3, 0, '包月是一种私人定制', '今日已推'],
])('shows %s', async (_, buyCount, status, toDayMatchCount, shown, hidden) => {
  const service = {
    queryExpertPushMenu: () => Promise.resolve({ orderInfo: { buyCount } }),
    // The match is sent back in every row, so whether it shows depends on the order alone.
    queryPrivatePushToday: () => Promise.resolve([match]),
    // Others were ordered since.
    queryMyBaoYueExpertList: (page: number) =>
      Promise.resolve({ expertList: [{ expertMemberId: page === 2 ? 9 : 8, status, toDayMatchCount }], hasNext: page < 2 }),
  };
  TestBed.configureTestingModule({ providers: [{ provide: ExpertPushService, useValue: service }] });
  // Without a login the orders are not even asked for, and the matches would stay hidden.
  TestBed.inject(LoginCache).loginSuccessAfter('token');
  const fixture = TestBed.createComponent(PrivatePush);
  fixture.componentRef.setInput('expertId', 9);
  const text = () => (fixture.nativeElement as HTMLElement).textContent;
  await vi.waitFor(() => expect(text()).toContain(shown));
  expect(text()).not.toContain(hidden);
});
