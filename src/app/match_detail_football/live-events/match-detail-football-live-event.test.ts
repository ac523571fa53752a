/*
 * Runs the whole tab against a fake DataHttp, so the real services, polling and templates work
 * together and only the network and the overlays are replaced. Each test fills `answers` by API
 * name, calls `open` to build the page, then changes inputs with `give` or clicks with `tap` and
 * reads the text that results. `asked` records which requests were made, `createModal` whether a
 * highlight was opened.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { DataHttp } from '@app/core/http/data-http';
import { AlertService } from '@app/core/overlays/alert-service';

import type { FtMatchDetail } from '../ft-match-detail';
import { MatchDetailFootballLiveEventComponent } from './match-detail-football-live-event';

/**
 * The time has no zone and is read as local time, so the kick-off text comes out the same wherever
 * the tests run.
 */
const match: FtMatchDetail = {
  leagueMatchId: 7,
  matchStatus: 12,
  matchTime: Date.parse('2027-01-01T20:00'),
  homeTeamId: 1,
  homeTeamName: '甲队',
  awayTeamId: 2,
  awayTeamName: '乙队',
};
/**
 * Id 70 is the one that the highlight test names again, which is how this goal gets its mark.
 */
const goal = { eventId: 70, eventType: 1, elapsedTime: 12, home: 1, playerName: '洛佩斯' };
const standing = { shoot: 9, shootOn: 4, attack: 60, dangerousAttack: 30, controlStr: '55%', cornerKick: 3 };

/**
 * Looked up at each request, so a test can change what the next refresh gets without building the
 * page again.
 */
let answers: Record<string, object>;
const createModal = vi.fn(() => Promise.resolve());
const asked = vi.fn();

/**
 * `now` overrides single fields of the match, and `gif` is the place of the highlight that a link
 * names.
 */
async function open(now: Partial<FtMatchDetail> = {}, gif?: string) {
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: { createModal, msg: vi.fn() } },
      {
        provide: DataHttp,
        useValue: {
          post: ({ apiName }: { apiName: string }) => {
            // Noted before the answer is chosen, so a request that fails counts as asked too.
            asked(apiName);
            const answer = answers[apiName] ?? { code: 2 };
            // An Error stands for a failed request and rejects; other objects resolve, whatever
            // their code.
            return answer instanceof Error ? Promise.reject(answer) : Promise.resolve(answer);
          },
        },
      },
    ],
  });
  const fixture: ComponentFixture<MatchDetailFootballLiveEventComponent> = TestBed.createComponent(MatchDetailFootballLiveEventComponent);
  const give = async (inputs: Record<string, unknown>): Promise<void> => {
    // Setting inputs through the component reference lets signals and effects react as they would
    // under a parent.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await settled();
  };
  await give({ matchId: 7, match: { ...match, ...now }, gif, shown: true });
  const page = fixture.nativeElement as HTMLElement;
  // All white space goes, so expected texts are written without gaps. An element that isn't there
  // reads as an empty text.
  const text = (selector = 'ion-content'): string => page.querySelector(selector)?.textContent.replace(/\s+/g, '') ?? '';
  const tap = async (label: string): Promise<void> => {
    // The whole trimmed label has to match. Without such a button the click throws and the test
    // fails there.
    [...page.querySelectorAll('button')].find(button => button.textContent.trim() === label)!.click();
    await settled();
  };
  return { give, text, tap, page };
}

describe('the live events', () => {
  beforeEach(() => {
    vi.spyOn(console, 'warn').mockReturnValue();
    answers = { getMatchEvent: { code: '1', eventList: [goal] } };
    createModal.mockClear();
    // A linked highlight is marked as opened in the session; a mark left by one test would keep it
    // closed in the next.
    sessionStorage.clear();
  });
  afterEach(() => void vi.useRealTimers());

  it('begin by themselves at kick-off and rest while the page is covered', async () => {
    // Only intervals are faked. Timeouts and promises go on in real time, so waiting for the page
    // to settle still ends.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    answers = {};
    const { give, text } = await open({ matchStatus: 0 });
    expect(text()).toContain('比赛尚未开始，请耐心等待2027-01-0120:00开赛');
    answers = { getMatchEvent: { code: '1', eventList: [goal] } };
    // Lets one refresh period of 5000 ms pass and tells whether events were asked for in it. The
    // empty `give` changes no input and only waits.
    const polls = async (): Promise<boolean> => {
      asked.mockClear();
      await vi.advanceTimersByTimeAsync(5000);
      await give({});
      return asked.mock.calls.flat().includes('getMatchEvent');
    };
    expect(await polls()).toBe(false);
    // Nothing but the status changes here, from 0 to 11, and that alone has to start the polling.
    await give({ match: { ...match, matchStatus: 11 } });
    expect(await polls()).toBe(true);
    expect(text('event-timeline')).toContain('1:0洛佩斯');
    await give({ shown: false });
    expect(await polls()).toBe(false);
  });

  // The first failure finds no events, so the retry appears. The second comes on returning to the
  // events after one good answer, and that answer has to stay.
  it('keep what is there when a refresh fails, and offer to try again when nothing is', async () => {
    answers = { getMatchEvent: new Error('no network') };
    const { text, tap } = await open();
    expect(text()).toContain('加载失败');
    answers = { getMatchEvent: { code: '1', eventList: [goal] } };
    await tap('点击重试');
    answers = { getMatchEvent: new Error('no network') };
    await tap('统计');
    await tap('事件');
    expect(text('event-timeline')).toContain('洛佩斯');
  });

  // The home id is the text '1' here and the number 1 in the match, so both forms have to be taken
  // as equal. A home count of 0 and an away count that is missing both show as a dash.
  it('compare both clubs, and nobody while one is missing', async () => {
    const home = { teamId: '1', assists: 3, fouls: 0 };
    answers['getTeamLeagueMatchStanding'] = { code: '1', list: [home] };
    const { text, tap } = await open();
    await tap('统计');
    expect(text('team-standing')).toBe('暂无统计数据');
    answers['getTeamLeagueMatchStanding'] = { code: '1', list: [{ teamId: 2, assists: '1' }, home] };
    await tap('事件');
    await tap('统计');
    expect(text('team-standing')).toMatch(/^进攻和防守3助攻1.*-犯规-/);
  });

  // Covering and showing the page again runs the opening effect anew, yet the count stays at 1. A
  // tap on the goal isn't bound by that mark and makes it 2.
  it('open the highlight that a link names once', async () => {
    answers['getLeagueMatchEventHighlight'] = { code: 1, list: [{ eventId: 1 }, { eventId: 70, title: '破门' }] };
    const { give, page } = await open({}, '1');
    await give({ shown: false });
    await give({ shown: true });
    expect(createModal).toHaveBeenCalledTimes(1);
    expect(createModal).toHaveBeenCalledWith(expect.anything(), expect.objectContaining({ index: 1 }), true, 'modal2');
    page.querySelector<HTMLElement>('event-timeline li .event')?.click();
    expect(createModal).toHaveBeenCalledTimes(2);
  });

  // Shots off target are derived: 9 - 4 = 5 for the home side and 4 - 4 = 0, shown as a dash, for
  // the away side. Equal values put nobody ahead, so only 9 and 5 are marked.
  it('show the statistics of both sides or none', async () => {
    answers['getMatchStanding'] = {
      code: 1,
      isViodeoTurn: 1,
      teamStandingMap: { 1: standing, 2: { ...standing, shoot: 4, controlStr: '45%' } },
    };
    const { text, give, page } = await open();
    expect(text('match-standing-football')).toBe('9射门次数45射偏-4射正球门4进攻6060危险进攻3030控球率55453--角球/红黄牌--3');
    expect([...page.querySelectorAll('.is-ahead')].map(value => value.textContent)).toEqual(['9', '5']);
    expect(text()).toContain('提示：以下数据"甲队"为主队，与动画赛况主客队相反');
    answers['getMatchStanding'] = { code: 1, teamStandingMap: { 1: standing } };
    // The new status makes the card ask again, and an answer with one side only has to clear both.
    await give({ match: { ...match, matchStatus: 2 } });
    expect(text('match-standing-football')).not.toMatch(/\d/);
  });
});
