/*
 * Follows the focus matches through a failed first load and the successful one after it. The data
 * service rejects once and then answers with a match, and the polling timer is driven by hand
 * between the two.
 */
import { TestBed } from '@angular/core/testing';

import { NavService } from '@app/core/navigation/nav-service';
import { BtDataService } from '@app/core/sports/bt-data-service';

import { HomeService } from '../home-service';
import { HomeFocusMatchesComponent } from './home-focus-matches';

it('says of matches that got lost neither that there are none nor anything else, and asks for them again', async () => {
  // Only the date and intervals are faked; timeouts stay real, so waiting for the page to settle
  // does not stall.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  const match = { qtMatchId: 7, matchId: 70, status: 12, homeName: '曼联', awayName: '热刺' };
  const getFtMatchListByIds = vi
    .fn()
    .mockRejectedValueOnce({})
    .mockResolvedValue({ code: 1, matchListMap: { day: [match] } });
  TestBed.configureTestingModule({
    providers: [
      { provide: BtDataService, useValue: { getFtMatchListByIds, getHomeFtMatchInfo: () => Promise.resolve({ code: 2 }) } },
      { provide: HomeService, useValue: {} },
      { provide: NavService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(HomeFocusMatchesComponent);
  const clientModuleResult = { id: 1, moduleStyle: 11 };
  // The fxid 7 equals the qtMatchId of the record, which is how the component joins the two.
  fixture.componentRef.setInput('modelItem', { clientModuleResult, raceConfigs: [{ fxid: 7, raceType: 1 }] });
  fixture.componentRef.setInput('shown', true);
  const text = async (): Promise<string> => {
    await settled();
    return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ').trim();
  };
  // Just the heading and the link: a failure must not read like an empty day.
  expect(await text()).toBe('今日赛程 全部比赛');
  // One polling period. In the failed state the tick repeats the whole load instead of asking for
  // live scores.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await text()).toContain('曼联');
});
