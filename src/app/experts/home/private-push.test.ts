import { TestBed } from '@angular/core/testing';

import { ExpertPushService } from '@app/core/experts/expert-push-service';

import { PrivatePush } from './private-push';

const match = { interpretationId: 5, matchTime: 0, homeTeamName: '兹沃勒', guestTeamName: '前进之鹰' };

it.each([
  ['its matches to who has an order', 1, [match], '专家今日已推1场', '包月是一种私人定制'],
  ['the last matches of an order that is over with them', 0, [match], '专家今日已推1场', '您已订购'],
  ['an offer to everybody else', 0, [], '包月是一种私人定制', '暂未更新'],
])('shows %s', async (_, buyCount, pushed, shown, hidden) => {
  const service = {
    queryExpertPushMenu: () => Promise.resolve({ orderInfo: { buyCount } }),
    queryPrivatePushToday: () => Promise.resolve(pushed),
  };
  TestBed.configureTestingModule({ providers: [{ provide: ExpertPushService, useValue: service }] });
  const fixture = TestBed.createComponent(PrivatePush);
  fixture.componentRef.setInput('expertId', 9);
  const text = () => (fixture.nativeElement as HTMLElement).textContent;
  await vi.waitFor(() => expect(text()).toContain(shown));
  expect(text()).not.toContain(hidden);
});
