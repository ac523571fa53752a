/*
 * Checks when the service asks about a goal and when it opens the rain page, with faked requests,
 * navigation and clock. The faked match list is built from goals at the moment of each post, so a
 * test sets goals before it starts to watch. Time moves only through advanceTimersByTimeAsync,
 * which also lets the pending promises settle.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';

import { Events } from '@app/core/events/events';
import { AppHttp, type RequestOptions } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';

import { MatchRedPacketsService } from './match-red-packets-service';

const get = vi.fn<(path: string, options: RequestOptions) => Promise<object>>();
const post = vi.fn();
const navigateForward = vi.fn();
let service: MatchRedPacketsService;
/** Seconds since the goals of match 7, by their count. */
let goals: Record<string, number>;

beforeEach(() => {
  vi.useFakeTimers();
  get.mockReset().mockResolvedValue({ isSuccess: true, join: true, award: [] });
  navigateForward.mockReset().mockResolvedValue(true);
  post.mockReset().mockImplementation(() => {
    // Counted back from the present at each post, so a goal keeps its age on every poll: one of
    // 100 seconds is still 100 seconds old a minute later.
    const times = Object.entries(goals).map(([count, age]) => [count, Date.now() - age * 1000]);
    return Promise.resolve({
      code: 1,
      matchs: [{ matchId: 7, redStatus: 1, matchStatus: 1, pointJson: JSON.stringify(Object.fromEntries(times)) }],
    });
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { get } },
      { provide: DataHttp, useValue: { post } },
      { provide: NavController, useValue: { navigateForward } },
    ],
  });
  service = TestBed.inject(MatchRedPacketsService);
});
afterEach(() => service.stopRedPacketSubscribe());

const asked = (): unknown[] => get.mock.calls.map(([, { params }]) => params?.['goalCount']);

// The limits themselves are tested: 60 seconds is not yet enough, 300 still counts and 301 does
// not. In the last case goal 1 is too old, and 2 comes before 3 by its number, not by its age.
it.each([
  ['too fresh', { 1: 60 }, []],
  ['still in time', { 1: 300 }, [1]],
  ['too old', { 1: 301 }, []],
  ['the first of two', { 1: 400, 3: 70, 2: 200 }, [2]],
])('asks about a goal: %s', async (_, ages, counts) => {
  goals = ages;
  service.setRedPacketRainMatch(7);
  // The first request goes out at once, so no time has to pass, only promises have to settle.
  await vi.advanceTimersByTimeAsync(0);
  expect(asked()).toEqual(counts);
  expect(service.getRedPacketMatche('7')?.shake).toBe(counts[0] ?? 0);
  expect(navigateForward).toHaveBeenCalledTimes(counts.length);
});

it('opens one rain for a goal, and the next a minute after the last was joined', async () => {
  goals = { 1: 100, 2: 90 };
  service.setRedPacketRainMatch(7);
  await vi.advanceTimersByTimeAsync(0);
  service.setJoinedTime(Date.now(), '7', '1');
  service.toUnlockRain();
  // The polls at 10 to 50 seconds find goal 2 and let its button shake, but the minute since
  // joining is not over. The poll at exactly 60 seconds opens the rain.
  await vi.advanceTimersByTimeAsync(59_000);
  expect(navigateForward).toHaveBeenCalledTimes(1);
  expect(service.getRedPacketMatche(7)?.shake).toBe(2);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(navigateForward.mock.calls[1]![0]).toEqual(['/match-packet/packet', { matchId: '7', goalCount: 2 }]);
});

it('opens nothing for a match that is not watched, nor above another rain, nor for who may not join', async () => {
  goals = { 1: 100 };
  service.setRedPacketRainMatch(8);
  await vi.advanceTimersByTimeAsync(0);
  expect(service.getRedPacketMatche(7)?.shake).toBe(1);
  service.toLockRain();
  // The timers run since match 8 was set, so this only changes the watched match; the next poll
  // comes after 10 seconds and meets the lock.
  service.setRedPacketRainMatch(7);
  await vi.advanceTimersByTimeAsync(10_000);
  service.toUnlockRain();
  get.mockResolvedValue({ isSuccess: true, join: '0' });
  await vi.advanceTimersByTimeAsync(10_000);
  expect(navigateForward).not.toHaveBeenCalled();
});

it('accepts a refusal for good until somebody else logs in, and asks nothing once the match is left', async () => {
  goals = { 1: 100 };
  get.mockResolvedValue({ isSuccess: false, errorCode: '1008' });
  service.setRedPacketRainMatch(7);
  // Two more polls pass without a question, because the code 1008 settled the goal. The login
  // clears that memory.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(asked()).toEqual([1]);
  TestBed.inject(Events).publish('loginSuccess');
  await vi.advanceTimersByTimeAsync(10_000);
  expect(asked()).toEqual([1, 1]);
  service.stopRedPacketSubscribe();
  post.mockClear();
  // Longer than both intervals, so the rare search for new matches would show up here too.
  await vi.advanceTimersByTimeAsync(2_000_000);
  expect(post).not.toHaveBeenCalled();
});
