/*
 * Runs the schedule component against a mocked service and checks three things: the move from
 * coming matches to results, late answers, and paging after a failure. All tests go through
 * opened(), which creates the component with the shared selection, and each sets how post answers
 * before that, because the first request goes out as the component opens.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { DataHttp } from '@app/core/http/data-http';

import { SeasonChoice } from '../../season-choice/season-choice';
import type { TeamSelection } from '../selection';
import { TeamSchedule } from './team-schedule';

interface Request {
  matchStatus: number;
  pageNo: number;
  homeAway: number;
}

/**
 * Takes the place of the service for all tests in turn. Its recorded calls show which requests the
 * component made.
 */
const post = vi.fn<(request: Request) => Promise<object>>();
const selection: TeamSelection = { teamId: 7, seasonName: '2026-2027', leagueIds: [1], hasCurrent: true, homeAway: 0 };
const match = (matchId: number) => ({
  matchId,
  matchDate: '2026-12-30',
  homeName: `主队${matchId}`,
  awayName: '客队',
  score: ['0:0', '1:0'],
});

/**
 * Both inputs are set before waiting, so on return the first requests have gone out and those that
 * can be answered have been.
 */
async function opened(): Promise<ComponentFixture<TeamSchedule>> {
  TestBed.configureTestingModule({ providers: [{ provide: DataHttp, useValue: { post } }] });
  const fixture = TestBed.createComponent(TeamSchedule);
  fixture.componentRef.setInput('selection', selection);
  fixture.componentRef.setInput('choice', new SeasonChoice());
  await settled();
  return fixture;
}
const textOf = (fixture: ComponentFixture<unknown>): string => (fixture.nativeElement as HTMLElement).textContent ?? '';

beforeEach(() => {
  // Removes the calls and the behaviour left by the previous test; otherwise the checks on
  // recorded calls would see them.
  post.mockReset();
});

it('shows the results of a team that has no match to come', async () => {
  // Only status 1 has a match, so the component has to ask a second time by itself, which the
  // expected order 0, 1 confirms.
  post.mockImplementation(({ matchStatus }) => Promise.resolve({ code: '1', matchList: matchStatus ? [match(5)] : [] }));
  const fixture = await opened();
  expect(post.mock.calls.map(([{ matchStatus }]) => matchStatus)).toEqual([0, 1]);
  expect(textOf(fixture)).toContain('主队5');
});

it('keeps the answer to an earlier choice out', async () => {
  // Receives the resolver of the first request, so the test decides when that answer arrives.
  let answerFirst = (_answer: object): void => undefined;
  // A homeAway of 0 stays open, and 1 is answered at once with match 2.
  post.mockImplementation(({ homeAway }) =>
    homeAway ? Promise.resolve({ code: 1, matchList: [match(2)] }) : new Promise(resolve => (answerFirst = resolve)),
  );
  const fixture = await opened();
  fixture.componentRef.setInput('selection', { ...selection, homeAway: 1, keepsStatus: true });
  await settled();
  // The first request is answered only now, after the newer choice has its match on show.
  answerFirst({ code: 1, matchList: [match(1)] });
  await settled();
  expect(textOf(fixture)).toContain('主队2');
  expect(textOf(fixture)).not.toContain('主队1');
});

it('asks for a failed page again, and counts each page once', async () => {
  const rates = { played: 1, win: 1, goals: 1 };
  // Every page brings the same counts and says that there are two pages, so the sum tells how many
  // pages were counted.
  post.mockImplementation(({ pageNo }) => Promise.resolve({ code: 1, matchList: [match(pageNo)], totalPage: 2, teamMatchRateVO: rates }));
  const fixture = await opened();
  fixture.componentRef.setInput('selection', { ...selection, hasCurrent: false });
  await settled();
  const component = fixture.componentInstance;
  // Applies to the next request alone, which is the first try for page 2; the one after it
  // succeeds again.
  post.mockRejectedValueOnce({ errorMsg: '超时' });
  await expect(component['list'].next()).rejects.toBeTruthy();
  await component['list'].next();
  // Both tries ask for page 2, so the failure has not moved the list on.
  expect(post.mock.calls.slice(-2).map(([{ pageNo }]) => pageNo)).toEqual([2, 2]);
  // One from page 1 and one from page 2 make 2; a failed page that was counted would make 3. The
  // counts hold no draw, which has to come out as 0.
  expect(component['rates']()).toMatchObject({ played: 2, win: 2, draw: 0, goals: 2 });
});
