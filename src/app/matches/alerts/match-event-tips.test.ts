/*
 * Checks the event tips on a fake clock, with the event service, the sounds and the vibration
 * replaced by mocks. A test lays out rows with show, gives the next poll its events with happen,
 * and moves time with wait, which returns the banner's text. The seconds in the tests follow from
 * the component's timing: a poll every 10 s, a banner of 6 s and a pause of 0.8 s after it.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { Sounds } from '@app/platform/sounds';
import { Vibration } from '@app/platform/vibration';

import { MatchDetailService } from '../data/match-detail-service';
import type { MatchRow } from '../data/match-records';
import { SettingService } from '../settings/setting-service';
import { MatchEventTipsComponent } from './match-event-tips';

/**
 * The second score is the one the banner normally reads. The given fields are spread last and so
 * replace the defaults.
 */
const row = (matchId: number, fields: Partial<MatchRow> = {}): MatchRow => ({
  ...{ matchId, status: 12, matchDate: '2026-12-19', matchTime: '20:00', isFollow: true },
  ...{ homeName: `主${matchId}`, awayName: `客${matchId}`, score: ['0:0', '1:0'], ...fields },
});
/**
 * The home flag is loosely typed on purpose of the cases below: true and 1 mean the home side,
 * false and 0 the away side.
 */
const event = (eventType: number, elapsedTime: number, home: unknown = true, teamName = '') => ({ eventType, elapsedTime, home, teamName });

describe('MatchEventTipsComponent', () => {
  const service = { queryMatchEventBatch: vi.fn() };
  const sounds = { preload: vi.fn(), play: vi.fn() };
  const vibration = { vibrate: vi.fn() };
  let fixture: ComponentFixture<MatchEventTipsComponent>;

  beforeEach(async () => {
    vi.useFakeTimers();
    // Told events are remembered for the session. Several tests use the same goal of match 1 in
    // minute 63, so a leftover entry would silence it in the next test.
    sessionStorage.clear();
    localStorage.clear();
    service.queryMatchEventBatch.mockReset().mockResolvedValue({ code: 1 });
    sounds.play.mockReset();
    vibration.vibrate.mockReset();
    TestBed.configureTestingModule({
      providers: [
        { provide: MatchDetailService, useValue: service },
        { provide: Sounds, useValue: sounds },
        { provide: Vibration, useValue: vibration },
      ],
    });
    fixture = TestBed.createComponent(MatchEventTipsComponent);
    fixture.componentRef.setInput('shown', true);
    show(row(1), row(2));
    // Lets the component take in its inputs and start polling, so the tests count their seconds
    // from here.
    await wait(0);
  });

  const show = (...rows: MatchRow[]): void => fixture.componentRef.setInput('matchList', rows);
  // Holds for one poll only and files the events under match 1; later polls get the default answer
  // without events.
  const happen = (...events: unknown[]): unknown =>
    service.queryMatchEventBatch.mockResolvedValueOnce({ code: 1, eventListMap: { 1: events } });
  // Without white space the parts run together: "63'1主10客1" is minute 63, 1 for 主1 and 0 for 客1.
  const banner = (): string => (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, '');

  // The asynchronous advance also lets promises settle between timers, which the awaited answer of
  // a poll needs.
  async function wait(seconds: number): Promise<string> {
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    fixture.detectChanges();
    return banner();
  }

  it('tells of each goal and red card once, one after the other', async () => {
    // The event of type 3 is neither a goal nor a red card and must not turn up between the other
    // two.
    happen(event(1, 63), event(3, 64), event(2, 65, 0));
    expect(await wait(10)).toBe("63'1主10客1");
    expect(sounds.play.mock.calls).toEqual([['goal']]);
    // The score reaches the row after the event.
    show(row(1, { score: ['0:0', '2:0'] }));
    // The banner finds its row in the current list again, so the new score shows while the banner
    // stands.
    expect(await wait(1)).toBe("63'2主10客1");
    // At 16 s the first banner has had its 6 s; the red card follows at 16.8 s.
    expect(await wait(5)).toBe('');
    expect(await wait(1)).toBe("65'2主10客1");
    expect(sounds.play).toHaveBeenCalledTimes(1);

    // Ends at 25 s, after the empty poll at 20 s and the end of the second banner at 22.8 s. The
    // repeated events then come with the poll at 30 s, when nothing else is showing.
    await wait(8);
    happen(event(1, 63), event(2, 65));
    expect(await wait(10)).toBe('');
  });

  it('tells a goal of extra time with the score that it made', async () => {
    // Status 13 makes the banner read the third score, 3:2, and not the 2:2 before it.
    show(row(1, { status: 13, score: ['0:0', '2:2', '3:2'] }));
    happen(event(1, 91));
    expect(await wait(10)).toBe("91'3主12客1");
  });

  // A team name that fits one of the row's sides outweighs the home flag; without a name the flag
  // decides.
  it.each([
    ['the home side without a name', true, '', '主1'],
    ['the away side without a name', 0, '', '客1'],
    ['a home side that the lottery names second', true, '客1', '客1'],
    ['an away side that the lottery names first', false, '主1', '主1'],
  ])('marks %s', async (_, home, teamName, marked) => {
    happen(event(1, 63, home, teamName));
    await wait(10);
    expect((fixture.nativeElement as HTMLElement).querySelector('.k-cut.is-marked')?.textContent).toBe(marked);
  });

  it('tells in the ways that are set', async () => {
    // Goals are set to vibrate and red cards to sound. Neither has a banner, hence the empty text.
    TestBed.inject(SettingService).changeFootball({ goalTip: [2], redCardTip: [1] });
    happen(event(7, 10), event(2, 11));
    expect(await wait(10)).toBe('');
    expect([vibration.vibrate.mock.calls, sounds.play.mock.calls]).toEqual([[[1500]], []]);
    // Without a banner no timer calls up the next event, so the red card waits for the poll at 20
    // s.
    await wait(10);
    expect([vibration.vibrate.mock.calls, sounds.play.mock.calls]).toEqual([[[1500]], [['red']]]);
  });

  it.each([
    ['followed matches in play', true, [1, 5]],
    ['all matches in play', false, [1, 2, 5]],
  ])('watches %s, also those that began since', async (_, tipForFocusMatchesOnly, ids) => {
    TestBed.inject(SettingService).changeFootball({ tipForFocusMatchesOnly });
    show(row(1), row(2, { isFollow: false }), row(3, { status: 2 }), row(4, { status: 0 }), row(5, { status: 0 }));
    await wait(5);
    // Row 5 begins between two polls. The list is read at the poll itself, so 5 is among the ids
    // although it had not begun at the start.
    show(row(1), row(2, { isFollow: false }), row(3, { status: 2 }), row(4, { status: 0 }), row(5, { status: 11 }));
    await wait(5);
    expect(service.queryMatchEventBatch.mock.calls).toEqual([[ids, 10]]);
  });

  it('asks again for the time whose answer got lost', async () => {
    service.queryMatchEventBatch.mockRejectedValueOnce({ errorCode: 'network_error' });
    await wait(30);
    // The poll at 10 s fails, so the one at 20 s asks for the whole 20 s. That one succeeds, and
    // the next needs only 10 s again.
    expect(service.queryMatchEventBatch.mock.calls.map(([, seconds]: unknown[]) => seconds)).toEqual([10, 20, 10]);
  });

  it('asks for nothing without a match to watch', async () => {
    // One match is in play but not followed, the other followed but not in play.
    show(row(1, { isFollow: false }), row(2, { status: 2 }));
    await wait(30);
    expect(service.queryMatchEventBatch).not.toHaveBeenCalled();
  });

  it('is silent while the page is left, and goes on with what waits', async () => {
    // Both goals arrive in one poll: the first is shown, the second still waits when the page is
    // left.
    happen(event(1, 5), event(1, 6));
    await wait(10);
    fixture.componentRef.setInput('shown', false);
    expect(await wait(60)).toBe('');
    expect(service.queryMatchEventBatch).toHaveBeenCalledTimes(1);
    fixture.componentRef.setInput('shown', true);
    await wait(0);
    // The waiting goal must appear even though this poll fails, since showing does not depend on a
    // new answer.
    service.queryMatchEventBatch.mockRejectedValueOnce({ errorCode: 'network_error' });
    expect(await wait(10)).toContain("6'");
  });
});
