/*
 * Runs ReplayOpinion against mocked services, with the real signals and helpers in between. Each
 * test first queues the server's answers, then builds the opinion through a shared helper, taps,
 * and compares the signals with the calls that went out.
 */
import { TestBed } from '@angular/core/testing';

import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';

import { ReplayOpinion } from './replay-opinion';
import { ReplayService } from './replay-service';

/**
 * As in the class under test, true from checkAndToLogin means that the tap must stop.
 */
const login = { isLogin: vi.fn(() => true), checkAndToLogin: () => !login.isLogin() };
const users = { attentionExpertNew: vi.fn(() => Promise.resolve({})), updateReplayLike: vi.fn(() => Promise.resolve({ likeCount: 8 })) };
const replays = { queryExpertReplayInfo: vi.fn() };
const msg = vi.fn();

const opinion = async (): Promise<ReplayOpinion> => {
  TestBed.configureTestingModule({
    providers: [
      { provide: LoginCache, useValue: login },
      { provide: UserCenterService, useValue: users },
      { provide: ReplayService, useValue: replays },
      { provide: AlertService, useValue: { msg } },
    ],
  });
  // The class calls inject() in its field initializers, which throws outside an injection context.
  const made = TestBed.runInInjectionContext(() => new ReplayOpinion());
  made.on({ id: 5, likeCount: 7 }, { vmoxMemberId: 1, zenqoMemberId: 2, nickName: '老雷' });
  // Waits for the request only, not for its answer, so a test can still act in between.
  await vi.waitFor(() => expect(replays.queryExpertReplayInfo).toHaveBeenCalled());
  return made;
};

beforeEach(() => {
  vi.clearAllMocks();
  login.isLogin.mockReturnValue(true);
});

it('keeps on following an author who was followed on another page meanwhile', async () => {
  // The first answer goes to the refresh that on() starts, the later ones to the check inside
  // follow().
  replays.queryExpertReplayInfo.mockResolvedValueOnce({ isAttention: false }).mockResolvedValue({ isAttention: true });
  const own = await opinion();
  await vi.waitFor(() => expect(own.follows()).toBe(false));
  // The tap wants true and the server already says true, so no toggle is sent. The next tap wants
  // false, which differs, and sends one.
  await own.follow();
  expect([own.follows(), users.attentionExpertNew.mock.calls.length]).toEqual([true, 0]);
  await own.follow();
  expect([own.follows(), users.attentionExpertNew.mock.calls.length]).toEqual([false, 1]);
});

it('takes a like back, and shows the count of the server', async () => {
  replays.queryExpertReplayInfo.mockResolvedValue({ isLike: 1 });
  const own = await opinion();
  await vi.waitFor(() => expect(own.likes()).toBe(true));
  await own.like();
  expect(users.updateReplayLike).toHaveBeenCalledWith(5, 2);
  expect([own.likes(), own.likeCount()]).toEqual([false, 8]);
});

it('keeps a like that was tapped before the first answer came', async () => {
  let answer = (_: object): void => undefined;
  replays.queryExpertReplayInfo.mockReturnValueOnce(new Promise(resolve => (answer = resolve))).mockResolvedValue({ isLike: 1 });
  const own = await opinion();
  // The first request is still open here, and its late `isLike: 0` must not undo this tap.
  await own.like();
  answer({ isLike: 0 });
  // follows starts as undefined, so false shows that an answer has been applied.
  await vi.waitFor(() => expect(own.follows()).toBe(false));
  expect(own.likes()).toBe(true);
});
