/*
 * Renders the euro cup block against a stubbed service and reads the outcome from the DOM. The
 * open helper feeds one day's match list to the mock, creates the component and waits; texts then
 * collects the visible strings without whitespace. The groups, statistics, experts and news get an
 * answer of code 2, which leaves those parts without data, so the tests speak of the match cards
 * and their counts.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { type CupMatch, EuroCupService } from '@app/activities';
import { NavService } from '@app/core/navigation/nav-service';

import { HomeService } from '../home-service';
import { HomeEuroCupModuleComponent } from './home-euro-cup-module';

/**
 * The two ids differ on purpose: match 5 has qtMatchId 105, so an assertion shows which of them a
 * request or an answer used.
 */
const match = (matchId: number, fields: Partial<CupMatch> = {}): CupMatch => ({
  matchId,
  qtMatchId: 100 + matchId,
  status: 0,
  homeName: `主${matchId}`,
  awayName: `客${matchId}`,
  ...fields,
});
const none = () => Promise.resolve({ code: 2 });
const service = {
  getEurocupLeagueId: () => 2043,
  getEurocupSeasonId: () => 38114,
  getMatchList: vi.fn(),
  queryTimelyMatchInfo: none,
  getMatchGroupData: none,
  getLeagueStatistics: none,
  getTeamData: none,
  getJdData: none,
  getExpertData: none,
  getMatchTop: vi.fn(() => Promise.resolve({ top: '105,999' })),
  getMatchTjNum: vi.fn(() => Promise.resolve({ data: { 105: 7 } })),
  getMatchHitTjNum: vi.fn(() => Promise.resolve({ data: {} })),
  getChatroomOnlineCount: vi.fn(() => Promise.resolve({ code: 1, online: 236 })),
};

let fixture: ComponentFixture<HomeEuroCupModuleComponent>;
async function open(matchList: CupMatch[]): Promise<void> {
  // Clears recorded calls but keeps the implementations given to vi.fn, so call counts begin at
  // zero in each test.
  vi.clearAllMocks();
  Element.prototype.scrollBy = vi.fn();
  service.getMatchList.mockResolvedValue({ date: '2024-06-20', dateArr: ['2024-06-20'], matchList });
  TestBed.configureTestingModule({
    providers: [
      { provide: EuroCupService, useValue: service },
      { provide: HomeService, useValue: { queryInformation: none } },
      { provide: NavService, useValue: {} },
    ],
  });
  fixture = TestBed.createComponent(HomeEuroCupModuleComponent);
  for (const [name, value] of Object.entries({ moduleStr: '1', refreshes: 1 })) fixture.componentRef.setInput(name, value);
  await settled();
}
const texts = (selector: string): string[] =>
  [...(fixture.nativeElement as HTMLElement).querySelectorAll(selector)].map(one => one.textContent.replace(/\s/g, ''));

// Of the pinned ids 105 and 999 only the first is in the list, so match 5 moves to the front and
// 999 is dropped. The large cards are then 5 and 1, and four matches leave two small buttons.
it('shows four matches, the pinned one first, and counts for the large cards only', async () => {
  await open([1, 2, 3, 4, 5, 6].map(id => match(id)));
  expect(texts('euro-match-card .teams > b:first-child')).toEqual(['主5', '主1']);
  expect(texts('.small > button')).toHaveLength(2);
  // One request for both large cards, in their order. Its answer knows only 105, hence 7 for the
  // first card and 0 for the second.
  expect(service.getMatchTjNum.mock.calls).toEqual([[[105, 101]]]);
  expect(texts('euro-match-card em')).toEqual(['7', '0']);

  // A new value of refreshes would show a second request for the pinned ids if the component did
  // not keep the first.
  fixture.componentRef.setInput('refreshes', 2);
  await settled();
  expect(service.getMatchTop).toHaveBeenCalledOnce();
});

// The score shown is the second entry of the list. The finished match has no entry in the answer
// about hits, so a dash stands in place of its number.
it.each<[string, Partial<CupMatch>, string[]]>([
  ['in play', { status: 13, elapsedTime: 61, score: ['0:0', '1:0'] }, ['比赛中-61’', '1-0', '动画赛况', '236人在热聊']],
  ['over after penalties', { status: 2, score: ['0:0', '1:1', '0:0', '4:2'] }, ['已完场', '1-1', '比赛统计', '-位专家命中']],
  ['between teams not yet known', { awayName: '第3场的胜者' }, ['未开赛', 'VS', '基本数据', '独家情报', '0位专家解读', '动画赛况']],
])('tells of a match %s', async (_, fields, expected) => {
  await open([match(1, fields)]);
  expect(texts('euro-match-card :is(i, .score, .ways > button)')).toEqual(expected);
  expect(texts('euro-match-card team-logo')).toHaveLength(fields.awayName ? 1 : 2);
  // The entries after the first are 90 minutes, extra time and penalties; here 4:2 on penalties
  // decides for the home side.
  expect(texts('.extra')).toEqual(fields.status === 2 ? ['90分钟[1:1]，加时[0:0]，点球[4:2]，主1胜'] : []);
});
