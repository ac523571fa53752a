/*
 * Drives the odds line through a match on fake timers and counts the requests of each stage. The
 * stages build on each other: the component keeps its last answer and its polling rhythm from one
 * to the next, so their order matters.
 */
import { TestBed } from '@angular/core/testing';

import { MatchDetailService } from '@app/matches';

import { TimelyScoreDataComponent } from './timely-score-data';

describe('odds in play', () => {
  it('are asked for while there are some or may come back, and once more when the match begins and when it has ended', async () => {
    vi.useFakeTimers();
    const getScoreDataApi = vi.fn(() => Promise.resolve({ code: 1, isShow: 0 }));
    TestBed.configureTestingModule({ providers: [{ provide: MatchDetailService, useValue: { getScoreDataApi } }] });
    const fixture = TestBed.createComponent(TimelyScoreDataComponent);
    fixture.componentRef.setInput('matchId', 1);
    fixture.componentRef.setInput('matchType', 1);
    fixture.componentRef.setInput('shown', true);
    const asked = async (matchStatus: number, ms: number): Promise<number> => {
      // Forgets the counted calls but keeps the answer set before.
      getScoreDataApi.mockClear();
      fixture.componentRef.setInput('match', { matchStatus });
      fixture.detectChanges();
      TestBed.tick();
      await vi.advanceTimersByTimeAsync(ms);
      return getScoreDataApi.mock.calls.length;
    };

    expect(await asked(0, 60_000)).toBe(1);
    getScoreDataApi.mockResolvedValue({ code: 1, isShow: 1 });
    expect(await asked(11, 10_000)).toBe(1);
    getScoreDataApi.mockResolvedValueOnce({ code: 1, isShow: 0 });
    // The empty answer does not stop the polling, as the match is still in play: two polls, 25
    // seconds apart, fit into these 50.
    expect(await asked(12, 50_000)).toBe(2);
    expect(await asked(2, 60_000)).toBe(1);
  });
});
