/*
 * Drives the shared base class of the match pages through a bare subclass, with fake time and
 * stubbed services. The stubs read one mutable record of server knowledge at each call, so a test
 * can change the answers while the page is open. A page is created, given its inputs and entered;
 * then time is moved on by hand, and the page's signals or the calls to the stubs are checked. The
 * stubs outlive a single test, so what tests change in them is put back before each one.
 */
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { vi } from 'vitest';

import { HdMatchCouponService } from '@app/activities';
import { Events } from '@app/core/events/events';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import type { DetailMatch, LiveRoom, MatchMediaInfo } from '@app/live';
import { MatchListUtilsService, MatchScoreService } from '@app/matches';

import { DetailTab } from './detail-tab';
import { HeaderType } from './header-media';
import { MatchDetailBase } from './match-detail-base';

/**
 * Both the fake clock and the kick-off times are counted from this moment, so the age of a match
 * is exact.
 */
const NOW = Date.UTC(2027, 0, 1);

/** What the servers know. */
let world: {
  /**
   * Its two ids differ on purpose: live score and media are keyed by leagueMatchId 7, follow state
   * and tips by qtMatchId 70.
   */
  match: DetailMatch;
  tips: number;
  hasEvents: boolean;
  attack: string;
  media: MatchMediaInfo;
  rooms: LiveRoom[];
  followAnswer: object;
};

/**
 * Functions instead of fixed values: a changed `world` shows in the next answer without a new
 * stub.
 */
const matchScore = {
  needUpdateList: false,
  queryMatchInfoById: vi.fn(() => Promise.resolve({ code: '1', leagueMatchVO: world.match })),
  queryTimelyMatchInfo: vi.fn(() => Promise.resolve({ code: '1', matchIdLiveMap: { 7: { status: world.match.matchStatus } } })),
  // Key 1 is the homeTeamId of the record in `world`.
  queryMatchStanging: () => Promise.resolve({ code: '1', teamStandingMap: { 1: { attack: world.attack } } }),
  queryMatchLiveRooms: () => Promise.resolve({ isSuccess: true, list: world.rooms }),
  getChatroomOnlineCountApi: () => Promise.resolve({ code: 1, online: 5 }),
  followMatch: () => Promise.resolve(world.followAnswer),
};
const matchList = {
  getFollowStatusAndTjNumber: () => Promise.resolve({ data: { 70: { isFollow: false, tjNum: world.tips } } }),
  getVideoAndCartoonInfoWithIds: () => Promise.resolve({ code: 1, data: { 7: world.media } }),
};
const msg = vi.fn();

/**
 * The template is empty, so there is no frame and no tab host, and the base class must do without
 * both.
 */
@Component({ template: '' })
class Page extends MatchDetailBase<DetailMatch> {
  override readonly raceType = 1;
  protected override matchDataExtra(match: DetailMatch): DetailMatch {
    return match;
  }
  /**
   * Only the status is carried over, which is enough to move a match from one phase to the next.
   */
  protected override dealRefreshData(match: DetailMatch, live: { status: number }): DetailMatch {
    return { ...match, matchStatus: live.status };
  }
  protected override getEventLive(): Promise<boolean> {
    return Promise.resolve(world.hasEvents);
  }
}

describe('the page of a match', () => {
  beforeEach(() => {
    // Date is faked along with the timers; the page compares Date.now() with the kick-off and with
    // the time of a tap.
    vi.useFakeTimers({ now: NOW });
    // A successful follow sets this to true on the shared stub, which would otherwise leak into
    // the next test.
    matchScore.needUpdateList = false;
    matchScore.queryTimelyMatchInfo.mockClear();
    msg.mockClear();
    world = {
      match: { leagueMatchId: 7, qtMatchId: 70, matchStatus: 12, matchTime: NOW - 3600_000, homeTeamId: 1, awayTeamId: 2 },
      tips: 0,
      hasEvents: false,
      attack: '',
      media: {},
      rooms: [],
      followAnswer: { isSuccess: true },
    };
  });

  async function open(params: Record<string, string> = {}): Promise<ComponentFixture<Page>> {
    TestBed.configureTestingModule({
      providers: [
        { provide: MatchScoreService, useValue: matchScore },
        { provide: MatchListUtilsService, useValue: matchList },
        { provide: AlertService, useValue: { msg } },
        { provide: AppStartConfirm, useValue: { mediadPlaying: false } },
        { provide: HdMatchCouponService, useValue: { succConfirmSubject: new Subject(), enterMatch: vi.fn(), leaveMatch: vi.fn() } },
        { provide: LoginCache, useValue: { checkAndToLogin: () => false } },
      ],
    });
    const fixture = enter(params);
    // Zero milliseconds fire no later timer but let the answers that are already resolved run
    // through the page.
    await pass(0);
    return fixture;
  }
  // Kept apart from the set-up of the providers, because TestBed cannot be configured again once
  // it has made a component; a second page in the same test comes through here.
  function enter(params: Record<string, string>): ComponentFixture<Page> {
    const fixture = TestBed.createComponent(Page);
    // The inputs are set before the first change detection, so ngOnInit finds the ids and the tab.
    for (const [name, value] of Object.entries({ matchId: '7', ...params })) fixture.componentRef.setInput(name, value);
    fixture.componentInstance.ionViewDidEnter();
    return fixture;
  }
  async function pass(ms: number): Promise<void> {
    // The first tick starts what changed signals set off, so that its timers exist before time
    // moves; the last one passes on what the answers changed.
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
  }

  it.each([
    ['in play', { status: 12 }, DetailTab.chat],
    ['over, with events', { status: 2, hasEvents: true }, DetailTab.event],
    ['over, with statistics', { status: 2, attack: '50' }, DetailTab.event],
    ['over, with tips alone', { status: 2, tips: 3 }, DetailTab.article],
    ['to come, with tips', { status: 0, tips: 3 }, DetailTab.article],
    ['to come', { status: 0 }, DetailTab.analyze],
    ['opened on a tab', { status: 12, tab: '0' }, DetailTab.analyze],
    ['opened on a tab that there is not', { status: 12, tab: '4' }, -1],
  ])('%s: opens on its tab', async (_, { status, tab, ...known }: { status: number; tab?: string }, expected) => {
    // What is left of the row after status and tab overwrites `world`: { status: 0, tips: 3 } sets
    // its tips to 3.
    Object.assign(world, known);
    world.match.matchStatus = status;
    const { componentInstance: page } = await open(tab ? { tab } : {});
    // The tab '4' gives -1 and keeps it: only an undefined tab is filled in by the page.
    expect(page.tab()).toBe(expected);
  });

  it('asks for the score seldom before the kick-off, often in play, and never while hidden', async () => {
    world.match.matchStatus = 0;
    const { componentInstance: page } = await open();
    const asked = matchScore.queryTimelyMatchInfo;
    // This one request comes from loading the record; the poll has not yet had its first turn.
    expect(asked).toHaveBeenCalledTimes(1);
    world.match = { ...world.match, matchStatus: 11 };
    await pass(30_000);
    // The request at 30 seconds brings status 11, and from there the shorter interval counts: two
    // more follow within 20 seconds.
    expect(asked).toHaveBeenCalledTimes(2);
    await pass(20_000);
    expect(asked).toHaveBeenCalledTimes(4);
    page.ionViewWillLeave();
    await pass(60_000);
    expect(asked).toHaveBeenCalledTimes(4);
  });

  it('leaves a result alone that is long settled', async () => {
    // One minute past the limit of 150 minutes, with a final status.
    world.match = { ...world.match, matchStatus: 2, matchTime: NOW - 151 * 60_000 };
    await open();
    await pass(60_000);
    // Loading the record asks once regardless of its age; the poll then skips every turn.
    expect(matchScore.queryTimelyMatchInfo).toHaveBeenCalledTimes(1);
  });

  it('plays the wanted room by itself, and the back button closes it, also after another page was left', async () => {
    world.media = { is_video: true, is_cartoon: true };
    world.rooms = [
      { roomId: 1, anchorId: 10 },
      { roomId: 2, anchorId: 20 },
    ];
    const before = await open({ anchorId: '20' });
    // The second page is entered before the first one leaves, so the late leaving of the old page
    // must not end what the new one plays.
    const { componentInstance: page } = enter({ anchorId: '20' });
    before.componentInstance.ionViewWillLeave();
    await pass(1500);
    expect(before.componentInstance.media.headerType()).toBe(HeaderType.match);
    expect([page.media.headerType(), page.media.selectedLive()?.roomId]).toEqual([HeaderType.video, 2]);
    // The flag belongs to the whole app and not to a page, so both pages write to the same one.
    expect(TestBed.inject(AppStartConfirm).mediadPlaying).toBe(true);

    TestBed.inject(Events).publish('cancel-play');
    expect(page.media.headerType()).toBe(HeaderType.match);
    expect(TestBed.inject(AppStartConfirm).mediadPlaying).toBe(false);
  });

  it('plays the animation when nobody shows the match, as soon as a slow phone has slid the page in', async () => {
    world.media = { is_video: true, is_cartoon: true };
    // Swallows only the first call, the one that `enter` makes; the page has loaded its data but
    // does not count as shown yet.
    vi.spyOn(Page.prototype, 'ionViewDidEnter').mockReturnValueOnce();
    const { componentInstance: page } = await open();
    await pass(1500);
    expect(page.media.headerType()).toBe(HeaderType.match);
    page.ionViewDidEnter();
    await pass(0);
    expect(page.media.headerType()).toBe(HeaderType.animation);
    // With no rooms from the server the animation gets one of its own, and 5 is the number that
    // the chatroom stub reports.
    expect(page.media.videoRoomList()).toEqual([{ roomId: 1111, anchorId: -1, anchorName: '动画', online: 5 }]);
  });

  it.each([
    ['plays the animation once', { is_cartoon: true }, HeaderType.animation, 1111],
    ['leaves the user in the chat of the match until he chooses an anchor', { is_video: true }, HeaderType.match, undefined],
  ])('%s when the first answers got lost', async (_, media, header, room) => {
    world.media = media;
    world.rooms = [{ roomId: 1, anchorId: 10 }];
    vi.spyOn(matchList, 'getVideoAndCartoonInfoWithIds').mockRejectedValueOnce('lost');
    // The rooms fail twice and the media answer once; later calls reach the plain stubs again, so
    // the page has to ask anew by itself.
    vi.spyOn(matchScore, 'queryMatchLiveRooms').mockRejectedValueOnce('lost').mockRejectedValueOnce('lost');
    const { componentInstance: page } = await open();
    await pass(10_000);
    expect([page.media.headerType(), page.media.selectedLive()?.roomId]).toEqual([header, room]);
    page.media.closeAllMedia();
    // Playing by itself happens once: after the user has closed the media, a further minute must
    // not open it again.
    await pass(60_000);
    expect(page.media.headerType()).toBe(HeaderType.match);
    page.media.startLive();
    // Without a chosen room, startLive falls to the first one, room 1; after the animation it is
    // 1111 again.
    expect(page.media.selectedLive()?.roomId).toBe(room ?? 1);
  });

  it('keeps a star that was tapped while the follow state was asked for', async () => {
    let answer = (_: object): void => undefined;
    // The promise hands out its resolve function, so the test decides when the answer arrives.
    const late = new Promise<never>(resolve => (answer = resolve as typeof answer));
    vi.spyOn(matchList, 'getFollowStatusAndTjNumber').mockReturnValueOnce(late);
    const { componentInstance: page } = await open();
    // Fake time stands still between the request and this tap, so both carry the same timestamp
    // and the page must treat equal times as tapped later.
    await page.updateFollow();
    answer({ data: { 70: { isFollow: false, tjNum: 3 } } });
    await pass(0);
    // The star comes from the tap, the number of tips from the late answer.
    expect(page.match()).toMatchObject({ isFollow: true, tjNum: 3 });
  });

  it('follows the match and lets the lists know, unless it is refused', async () => {
    const { componentInstance: page } = await open();
    world.followAnswer = { isSuccess: false, errorCode: '关注已达上限' };
    await page.updateFollow();
    // A refusal changes neither the record nor the flag for the lists, and its errorCode is shown
    // as text.
    expect([page.match()?.isFollow, matchScore.needUpdateList]).toEqual([false, false]);
    expect(msg).toHaveBeenCalledWith('关注已达上限');
    world.followAnswer = { isSuccess: true };
    await page.updateFollow();
    expect([page.match()?.isFollow, matchScore.needUpdateList]).toEqual([true, true]);
  });
});
