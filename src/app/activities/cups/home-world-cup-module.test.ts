/*
 * Runs the world cup block against a mocked service and reads what it draws. The setup answers
 * with three days and two groups and lets the first load finish, so each test starts on the middle
 * day with live scores in place. The last table needs no component for its checks: it calls
 * cupMatchView directly.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { NavService } from '@app/core/navigation/nav-service';

import { type CupMatch, cupMatchView } from './cup-match';
import { HomeWorldCupModuleComponent } from './home-world-cup-module';
import { WorldCupService } from './world-cup-service';

const DAYS = ['2022-11-20', '2022-11-21', '2022-11-22'];
const match = (fields: Partial<CupMatch>): CupMatch => ({ matchId: 1, status: 0, homeName: '甲队', awayName: '乙队', ...fields });
const service = {
  getMatchList: vi.fn(),
  queryTimelyMatchInfo: vi.fn(),
  getMatchGroupData: vi.fn(),
  getExpertData: vi.fn(),
};
let fixture: ComponentFixture<HomeWorldCupModuleComponent>;

beforeEach(async () => {
  vi.clearAllMocks();
  // The test's browser has none.
  Element.prototype.scrollBy = vi.fn();
  // Without a date the middle day is answered, as if the server had chosen it. That day has a
  // match of group B and the others one of group A, so the group on show reveals which day was
  // loaded.
  service.getMatchList.mockImplementation((date: string = DAYS[1]!) =>
    Promise.resolve({ date, dateArr: DAYS, matchList: [match({ groupName: date === DAYS[1] ? 'B' : 'A' })] }),
  );
  // The key 1 is the matchId that match() gives by default. These fields are laid over a match
  // that has not begun, which makes it live with the goals 2 and 1.
  service.queryTimelyMatchInfo.mockResolvedValue({ matchIdLiveMap: { 1: { status: 1, elapsedTime: 30, score: ['1:0', '2:1'] } } });
  service.getMatchGroupData.mockResolvedValue({ code: 1, mapList: ['A', 'B'].map(groupName => ({ groupName, teams: [] })) });
  service.getExpertData.mockRejectedValue({});
  TestBed.configureTestingModule({
    providers: [
      { provide: WorldCupService, useValue: service },
      { provide: NavService, useValue: {} },
    ],
  });
  fixture = TestBed.createComponent(HomeWorldCupModuleComponent);
  for (const [name, value] of Object.entries({ moduleStr: '23', shown: false, refreshes: 1 })) fixture.componentRef.setInput(name, value);
  await settled();
});

/**
 * Taking out all white space joins the name and the note of a tab, hence 11月21日周一.
 */
const texts = (selector: string): string[] =>
  [...(fixture.nativeElement as HTMLElement).querySelectorAll(selector)].map(one => one.textContent.replace(/\s/g, ''));
async function tapDay(index: number): Promise<void> {
  // The selector finds the tabs of days and groups alike; the days come first, so 0 to 2 are the
  // days.
  (fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('cup-strip [role=tab]')[index]!.click();
  await settled();
}

it('shows the chosen day with live scores, and the table of the group that plays', async () => {
  expect(texts('[role=tab].is-on')).toEqual(['11月21日周一', 'B组']);
  expect(texts('.side b')).toEqual(['2', '1']);
  await tapDay(0);
  // No group was tapped: the table moved from B to A because the matches of the new day belong to
  // A.
  expect(texts('[role=tab].is-on')).toEqual(['11月20日周日', 'A组']);
});

it('returns to the day before when another one fails, so that a second tap tries again', async () => {
  // Fails one call only; the second tap gets the usual answer again. If the mark had stayed on the
  // failed day, that tap would count as a tap on the current day and load nothing.
  service.getMatchList.mockRejectedValueOnce({});
  await tapDay(2);
  expect(texts('[role=tab].is-on')[0]).toBe('11月21日周一');
  await tapDay(2);
  expect(texts('[role=tab].is-on')[0]).toBe('11月22日周二');
});

it('keeps a part that was on once', async () => {
  // Leaves out the digits 2 and 3 from the setup; the two sections have to remain all the same.
  fixture.componentRef.setInput('moduleStr', '5');
  await fixture.whenStable();
  expect(texts('.k-sec')).toHaveLength(2);
  expect(texts('.links')).toHaveLength(1);
});

// The goals are joined by a dash, so two sides without goals read as three dashes. The second row
// has no second score and falls back to 0 for both sides; status 5 in the third has no text and
// counts as open, which hides the score it has.
it.each<[Partial<CupMatch>, string, string]>([
  [{ status: 9, score: ['0:0', '1:1'] }, '1-1 live', '点球'],
  [{ status: 2, score: ['0:0'] }, '0-0 final', '已完场'],
  [{ status: 5, score: ['0:0', '1:1'] }, '--- open', ''],
])('draws the status of %o', (fields, goals, status) => {
  const view = cupMatchView(match(fields));
  expect([`${view.sides.map(side => side.goals).join('-')} ${view.state}`, view.status]).toEqual([goals, status]);
});
