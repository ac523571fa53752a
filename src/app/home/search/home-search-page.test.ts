/*
 * Drives the rendered search page through its input and buttons, with HTTP and alerts mocked and
 * the clock faked. `type` and `tap` act as the user does, `pass` moves the clock and lets Angular
 * draw. One `post` mock serves proposals and searches alike, so an answer queued with a `Once`
 * method goes to whichever request comes next, and the order of the steps matters.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';
import { AlertService } from '@app/core/overlays/alert-service';

import { HomeSearchPage } from './home-search-page';

type Post = (address: string, body: { keyWord: string; searchType?: number; pageNo?: number }) => Promise<object>;

/**
 * A group without results is enough to get a tab.
 */
const found = (resultType: number, tab: string) => ({ resultType, tab, resultList: [] });

describe('HomeSearchPage', () => {
  const post = vi.fn<Post>();
  const msg = vi.fn();
  let fixture: ComponentFixture<HomeSearchPage>;
  const page = (): HTMLElement => fixture.nativeElement as HTMLElement;
  // A label that no button has taps nothing and throws nothing; the test then fails only at a
  // later expectation.
  const tap = async (label: string): Promise<void> => {
    [...page().querySelectorAll('button')].find(({ textContent }) => textContent.trim() === label)?.click();
    await pass(0);
  };
  async function pass(ms: number): Promise<void> {
    // The async form also lets waiting promises run, so even 0 ms brings a resolved answer in
    // before the page is drawn.
    await vi.advanceTimersByTimeAsync(ms);
    TestBed.tick();
  }
  async function type(word: string): Promise<void> {
    const input = page().querySelector('input')!;
    input.value = word;
    // Setting `value` from code fires no event, so the page would not notice the word.
    input.dispatchEvent(new Event('input'));
    await pass(0);
  }
  // Nothing stored reads as an empty object.
  const history = (): unknown => JSON.parse(localStorage.getItem('words') ?? '{}');

  beforeEach(async () => {
    // Comes before the page is created, so that its timers run on the fake clock.
    vi.useFakeTimers();
    localStorage.clear();
    msg.mockReset();
    // Carries both `list` and `result`, both empty, so that it fits either kind of request.
    post.mockReset().mockResolvedValue({ isSuccess: true, list: [], result: [] });
    TestBed.configureTestingModule({
      providers: [
        { provide: AppHttp, useValue: { post, get: () => Promise.resolve({ isSuccess: true, hotWords: [{ keyWord: '英超' }] }) } },
        { provide: AlertService, useValue: { msg } },
      ],
    });
    fixture = TestBed.createComponent(HomeSearchPage);
    await pass(0);
  });

  it('proposes words after a pause, and drops them when they come after the search', async () => {
    let propose: (answer: object) => void = () => undefined;
    // Stays open until `propose` is called, which happens only after the search has answered.
    post.mockReturnValueOnce(new Promise(resolve => (propose = resolve)));
    await type('巴');
    await type('巴萨');
    await pass(300);
    // Two inputs within one pause make a single request.
    expect(post.mock.calls).toHaveLength(1);
    post.mockResolvedValueOnce({ isSuccess: true, result: [found(2, '联赛'), found(4, '专家')] });
    await tap('搜索');
    propose({ isSuccess: true, list: [{ keyWord: '巴黎' }] });
    await pass(0);
    expect(page().textContent).not.toContain('巴黎');
    const tabs = (): string[] => [...page().querySelectorAll('[role=tab]')].map(({ textContent }) => textContent.trim());
    expect(tabs()).toEqual(['全部', '联赛', '专家']);
    // Asked for again in vain, what was found stays whole.
    post.mockRejectedValueOnce({});
    await tap('搜索');
    expect(tabs()).toHaveLength(3);
  });

  it('remembers only words that found something', async () => {
    await type('没有');
    await tap('搜索');
    expect(page().textContent).toContain('未找到匹配结果');
    expect(history()).toEqual({});
    await type('');
    // Lets the pause run out before the next answer is queued, so that no request for proposals
    // can use it up.
    await pass(300);
    post.mockResolvedValueOnce({ isSuccess: true, result: [found(2, '联赛')] });
    await tap('英超');
    // The word that found nothing is missing, and the tapped one is kept under `hotSearch`.
    expect(history()).toEqual({ hotSearch: ['英超'] });
  });

  it('tells a failure from an empty answer', async () => {
    post.mockRejectedValueOnce({ errorCode: 'network_error', errorMsg: '网络异常' });
    await type('巴萨');
    await tap('搜索');
    expect(msg).toHaveBeenCalledWith('网络异常');
    // The text for an empty result may not stand in for an error.
    expect(page().textContent).not.toContain('未找到匹配结果');
  });
});
