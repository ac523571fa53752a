/*
 * Drives the live component against stubbed services and a fake clock, to see which match stays
 * chosen while lists and scores are polled. The template is emptied, so the tests read the
 * component's signals and the calls that the stubs received. After a change of input or answer,
 * time has to move through pass before anything is checked.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { MatchRedPacketsService } from '@app/activities';
import { NavService } from '@app/core/navigation/nav-service';
import { LiveListService, MatchListUtilsService, MatchScoreService } from '@app/matches';

import { BallLive } from './ball-live';

const match = (matchId: number) => ({ matchId, status: 12, matchDate: '2027-03-05', matchTime: '19:30', homeName: '', awayName: '' });

describe('BallLive', () => {
  const lists = { todayMatchSelected: undefined as unknown, queryFtBallLiveList: vi.fn<() => Promise<object>>() };
  const scores = {
    queryTimelyMatchInfo: vi.fn(() => Promise.resolve({ code: 1, matchIdLiveMap: { 2: { status: 14 } } })),
    getChatroomOnlineCountApi: vi.fn(() => Promise.resolve({ code: 1, online: 5 })),
  };
  let fixture: ComponentFixture<BallLive>;

  async function show(shown: boolean): Promise<void> {
    fixture.componentRef.setInput('shown', shown);
    await pass(0);
  }
  // The first tick lets effects see changed inputs, so the timers they start count in the wait;
  // the last one lets them see what the answers changed. Even a wait of 0 lets settled promises
  // run on.
  async function pass(ms: number): Promise<void> {
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
  }
  const selected = () => fixture.componentInstance.selected()?.match;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    // The list begins with match 1, so a choice of 2 can come only from what is remembered.
    lists.todayMatchSelected = match(2);
    lists.queryFtBallLiveList.mockResolvedValue({ liveMatchList: [match(1), match(2)] });
    TestBed.configureTestingModule({
      providers: [
        { provide: LiveListService, useValue: lists },
        { provide: MatchScoreService, useValue: scores },
        { provide: MatchListUtilsService, useValue: { getVideoAndCartoonInfoWithIds: () => Promise.resolve({ code: 2 }) } },
        { provide: NavService, useValue: {} },
        {
          provide: MatchRedPacketsService,
          useValue: { getRedPacketMatche: vi.fn(), setRedPacketRainMatch: vi.fn(), stopRedPacketSubscribe: vi.fn() },
        },
      ],
    });
    TestBed.overrideComponent(BallLive, { set: { imports: [], template: '' } });
    fixture = TestBed.createComponent(BallLive);
    fixture.componentRef.setInput('raceType', 1);
  });

  it('stays with the match that was looked at last as long as it is on', async () => {
    await show(true);
    expect(selected()?.matchId).toBe(2);
    // One period of the score poll: status 14 from the answer is laid over the row's 12.
    await pass(10_000);
    expect(selected()?.status).toBe(14);
    // With the ten seconds before, the next wait reaches the list poll at 60 seconds, which fails
    // and must leave the rows alone.
    lists.queryFtBallLiveList.mockRejectedValueOnce(new Error('down'));
    await pass(50_000);
    expect(selected()?.matchId).toBe(2);
    lists.queryFtBallLiveList.mockResolvedValue({ liveMatchList: [match(1)] });
    await pass(60_000);
    expect(selected()?.matchId).toBe(1);
  });

  it('asks for nothing on a hidden page, whatever arrives there', async () => {
    let answer: (value: object) => void = () => undefined;
    // Held open by hand, so that the page can be hidden before the answer comes.
    lists.queryFtBallLiveList.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
    await show(true);
    await show(false);
    answer({ liveMatchList: [match(1)] });
    // Long enough for two list polls and thirteen score polls. The one list request is the first
    // load's, and the late row would have given a score poll an id to ask for.
    await pass(130_000);
    expect(lists.queryFtBallLiveList).toHaveBeenCalledTimes(1);
    expect(scores.queryTimelyMatchInfo).not.toHaveBeenCalled();
  });
});
