/*
 * Checks how an answer about a match is merged into what is known, and when the reading for
 * members is shown or hidden. The first group calls withAnswer directly; the second renders
 * MatchInformation with its services replaced and reads the page's text. Fake timers drive the
 * component's delay, and `open` builds the component and returns `pass` to move time on.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { MatchDetailService } from '@app/matches';
import { VipService } from '@app/vip';

import { BrokeNewsService } from './broke-news-service';
import { type IntelligenceInfo, type MatchInFocus, NO_INTELLIGENCE, withAnswer } from './intelligence';
import { MatchInformation } from './match-information';

/**
 * Shared by the tests of the file, and counted up to stand for a change of the user's rights.
 */
const rights = signal(0);
const FOCUS: MatchInFocus = { sport: 1, matchId: 7, qtMatchId: '27', isOver: false, home: { name: '甲队' }, away: { name: '乙队' } };

describe('an answer about a match', () => {
  it('sorts clues by team and kind, and reads causes of absence', () => {
    // Team 1 may come as number or text; other values and none go to the away team. Kind 3 is
    // unknown and lands under 0.
    const info: IntelligenceInfo = {
      leagueMatchInfomations: [
        { home: 1, contentType: 1, content: 'a' },
        { home: '1', contentType: '2', content: 'b' },
        { home: 0, contentType: 3, content: 'c' },
        { contentType: 1, content: 'd' },
      ],
      homeInjuryList: [{ name: '丙', cause: '3:出战成疑' }, { name: '丁', cause: '2' }, { name: '戊' }],
    };
    const { home, away } = withAnswer(NO_INTELLIGENCE, info);
    expect(home.clues).toEqual({ 0: [], 1: ['a'], 2: ['b'] });
    expect(away.clues).toEqual({ 0: ['c'], 1: ['d'], 2: [] });
    // '3:出战成疑' is split and its text shortened, '2' has no text after the code, and a player
    // without a cause stays as he is.
    expect(home.injuries.map(({ cause, causeStr }) => [cause, causeStr])).toEqual([
      ['3', '成疑'],
      ['2', undefined],
      [undefined, undefined],
    ]);
  });

  it('leaves what it does not tell of, except the clues', () => {
    const reading = [{ content: 'x' }];
    const known = withAnswer(NO_INTELLIGENCE, { leagueMatchInfomations: [{ content: 'a' }], matchForecast: reading });
    // The first answer had a clue, so hasClues was true; an answer without clues sets it back
    // while the forecast stays.
    expect(withAnswer(known, {})).toMatchObject({ hasClues: false, matchForecast: reading });
  });
});

describe('the reading for members', () => {
  const vipLevel = signal(0);
  const isLogin = vi.fn();

  beforeEach(() => {
    vipLevel.set(0);
    isLogin.mockReset().mockReturnValue(true);
    vi.useFakeTimers();
  });
  afterEach(() => vi.useRealTimers());

  const ANSWER = { isSuccess: true, info: { matchForecast: [{ content: '主队占优' }] }, showInfo: { showRead: true } };

  async function open(focus: Partial<MatchInFocus> = {}, getMatchInfomationList = () => Promise.resolve(ANSWER)) {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: MatchDetailService,
          useValue: {
            getMatchInfomationList,
            getArticleListForMatchDetail: () => Promise.resolve({}),
          },
        },
        { provide: BrokeNewsService, useValue: { queryBrokeNewsByFxId: () => Promise.resolve({}) } },
        {
          provide: VipService,
          useValue: { getVipPageInfoOf640: () => Promise.resolve({ isSuccess: true, vipPrice: 30, day2: 7 }) },
        },
        { provide: RootService, useValue: { isVipNow: () => vipLevel(), rights } },
        { provide: LoginCache, useValue: { isLogin } },
        { provide: AlertService, useValue: { msg: vi.fn() } },
      ],
    });
    const fixture = TestBed.createComponent(MatchInformation);
    fixture.componentRef.setInput('match', { ...FOCUS, ...focus });
    // Changed inputs take effect with the first detectChanges, then time passes, and the second
    // one draws what has arrived meanwhile.
    const pass = async (ms: number): Promise<string> => {
      fixture.detectChanges();
      await vi.advanceTimersByTimeAsync(ms);
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, '');
    };
    // 400 ms go past the 300 that the component waits before it asks.
    return { fixture, pass, text: await pass(400) };
  }

  it('is closed until the match is over', async () => {
    isLogin.mockReturnValue(false);
    // The mock returns the variable's present value, so the assignment below changes what the next
    // load gets.
    let answer = { ...ANSWER, info: { matchForecast: [] as { content: string }[] } };
    const { fixture, pass, text } = await open({}, () => Promise.resolve(answer));
    // 30 over 7 days is 4.29 a day.
    expect(text).toContain('开通会员即可查看低至4.29元/天');
    answer = ANSWER;
    fixture.componentRef.setInput('match', { ...FOCUS, isOver: true });
    expect(await pass(400)).toContain('主队占优');
  });

  it('is offered also when the server has nothing else to tell', async () => {
    isLogin.mockReturnValue(false);
    // The rejection carries showRead, which the component reads in its catch block.
    const refused = () => Promise.reject<typeof ANSWER>({ errorCode: 'refused', errorMsg: '暂无情报', showInfo: { showRead: true } });
    expect((await open({}, refused)).text).toContain('开通会员即可查看');
  });

  it('closes again when the tab is loaded anew after a logout', async () => {
    vipLevel.set(7);
    const { pass, text } = await open();
    expect(text).toContain('主队占优');
    vipLevel.set(0);
    isLogin.mockReturnValue(false);
    // A lower level alone triggers no load; the reading goes when rights changes.
    expect(await pass(400)).toContain('主队占优');
    rights.update(count => count + 1);
    expect(await pass(800)).not.toContain('主队占优');
  });
});
