/*
 * Runs the line-up component and the player's card with their real templates, while the requests,
 * the navigation and the dialogs are replaced by fakes. Every request ends in the fake DataHttp,
 * which looks up its reply in the shared `answers`; tests reassign that between loads to play a
 * reload, a refusal or a broken network. The setup before each test restores the answers and
 * clears the mocks, so the tests don't depend on their order.
 */
import { TestBed } from '@angular/core/testing';

import { DataHttp } from '@app/core/http/data-http';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';

import type { FtMatchDetail } from '../ft-match-detail';
import type { LineupPlayer } from './lineup';
import { MatchDetailArrangeComponent } from './match-detail-arrange';
import { ZqMatchPlayerDetailComponent } from './zq-match-player-detail';

/**
 * Eleven starters in rows of 1, 4, 3 and 3, so the formation is 4-3-3 and the worth 11 × 100 =
 * 1100. The ids run from 100 to 110 or from 200 to 210, so the two teams don't share any.
 */
const players = (from: number): LineupPlayer[] =>
  [0, 1, 1, 1, 1, 2, 2, 2, 3, 3, 3].map((pos, n) => ({ id: from + n, name: `球员${from + n}`, num: n + 1, type: 1, pos, worth: 100 }));
/**
 * Without team names, so the ones on the page have to come from the match.
 */
const lineup = { code: 1, matchLineupVO: { homeLineupList: players(100), awayLineupList: players(200), homeCoachName: '莫雷诺' } };
/**
 * No status here: each test gives its own, or leaves it out on purpose.
 */
const match = {
  leagueMatchId: 7,
  leagueId: 3,
  leagueSeasonId: 4,
  homeTeamName: '甲队',
  awayTeamName: '乙队',
  matchTime: 0,
} as FtMatchDetail;

/**
 * Read at the moment of each request, so a new value also counts for a component that already
 * exists.
 */
let answers: Record<string, object>;
const [createModal, push, msg] = [vi.fn(() => Promise.resolve()), vi.fn(() => Promise.resolve()), vi.fn()];

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  for (const mock of [createModal, push, msg]) mock.mockClear();
  // The one event belongs to the home player 101, which makes exactly one set of marks on the
  // pitch.
  answers = { getMatchLineup: lineup, getMatchEvent: { code: 1, eventList: [{ eventType: 3, playerId: '101', elapsedTime: 9 }] } };
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: { createModal, msg } },
      { provide: NavService, useValue: { push } },
      {
        provide: DataHttp,
        useValue: {
          post: ({ apiName }: { apiName: string }) => {
            const answer = answers[apiName] ?? { code: 2 };
            // An Error stands for a request that fails, any other object for one that was
            // answered, be it with a refusal.
            return answer instanceof Error ? Promise.reject(answer) : Promise.resolve(answer);
          },
        },
      },
    ],
  });
});

describe('the line-ups', () => {
  // The inputs are set before the first rendering, because ngOnInit already reads the required
  // matchId.
  async function show(fields: Partial<FtMatchDetail>) {
    const fixture = TestBed.createComponent(MatchDetailArrangeComponent);
    fixture.componentRef.setInput('matchId', 7);
    fixture.componentRef.setInput('match', { ...match, ...fields });
    await settled();
    const page = fixture.nativeElement as HTMLElement;
    return { fixture, page, text: () => page.textContent.replace(/\s+/g, '') };
  }

  it('stay when a reload brings nothing new', async () => {
    const { fixture, page, text } = await show({ matchStatus: 12 });
    const before = text();
    expect(before).toContain('甲队4-3-3教练：莫雷诺球队身价：€1100万');
    expect(page.querySelectorAll('pitch-player .marks')).toHaveLength(1);
    // The line-up fails by rejection and the events by code 2, so one reload covers both ways of
    // bringing nothing.
    answers = { getMatchLineup: new Error('no network'), getMatchEvent: { code: 2 } };
    await fixture.componentInstance.doRefresh();
    await settled();
    expect(text()).toBe(before);
  });

  it.each([
    ['nothing', undefined, '暂无首发阵容数据'],
    ['lists without anyone', { homeLineupList: [], awayLineupList: [] }, '暂无首发阵容数据'],
    ['those of one team', { homeLineupList: players(100) }, '甲队4-3-3'],
  ])('appear when they come out during the match, asked for once a minute, after %s', async (_, early, seen) => {
    const out = answers;
    // With nothing early, each request gets code 2.
    answers = early ? { getMatchLineup: { code: 1, matchLineupVO: early } } : {};
    const { fixture, page, text } = await show({ matchStatus: 12 });
    answers = out;
    // Less than a minute after the first request: the line-up is there to be had but isn't asked
    // for, so the page still shows the early state.
    await fixture.componentInstance.doRefresh(true);
    await settled();
    expect(text()).toContain(seen);
    // The clock moves on by a minute, after which the same call fetches both teams, 11 + 11 = 22
    // players.
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
    await fixture.componentInstance.doRefresh(true);
    await settled();
    expect(page.querySelectorAll('pitch-player')).toHaveLength(22);
  });

  it('say so when there are none', async () => {
    answers = {};
    const { text } = await show({ matchStatus: 2 });
    expect(text()).toBe('暂无首发阵容数据');
    expect(msg).not.toHaveBeenCalled();
  });

  // Either status field being 0 leads to the page; a later status, or none at all, leads to the
  // card.
  it.each([
    [{ matchStatus: 0 }, 1, 0],
    [{ status: 0 }, 1, 0],
    [{ matchStatus: 12 }, 0, 1],
    [{}, 0, 1],
  ])('lead from a player to his page before the match, to his card later: %j', async (fields, pages, cards) => {
    const { page } = await show(fields);
    page.querySelector<HTMLElement>('.line button')?.click();
    expect([push.mock.calls.length, createModal.mock.calls.length]).toEqual([pages, cards]);
    if (pages) expect(push).toHaveBeenCalledWith('PlayerInfoPage', { leagueId: 3, seasonId: 4, playerId: 100 });
  });
});

describe("a player's card", () => {
  async function open(player: LineupPlayer) {
    const fixture = TestBed.createComponent(ZqMatchPlayerDetailComponent);
    fixture.componentRef.setInput('player', player);
    fixture.componentRef.setInput('matchId', 7);
    await settled();
    return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, '');
  }

  it('keeps what was told of him earlier', async () => {
    // The same object is used for all three cards, since what was told is kept on it.
    const player: LineupPlayer = { id: 1, name: '全名', num: 9, rating: 7.5 };
    expect(await open(player)).toMatch(/^全名9号.*7\.5本场评分本场数据上场时间0'进球（点球）0\(0\)/);
    // A code given as text counts as well; 2 goals with 1 penalty read 2(1).
    answers['getMatchLineupStanding'] = { code: '1', matchLineupStandingVo: { nameCnShort: '短名', goalsfor: 2, penaltyKick: 1 } };
    expect(await open(player)).toMatch(/^短名9号.*进球（点球）2\(1\)/);
    answers = {};
    expect(await open(player)).toMatch(/^短名9号.*进球（点球）2\(1\)/);
  });

  it('stays away when nothing can be told', async () => {
    answers['getMatchLineupStanding'] = new Error('no network');
    expect(await open({ id: 1, name: '全名' })).toBe('');
    expect(msg).toHaveBeenCalledWith('查询球员信息失败');
  });
});
