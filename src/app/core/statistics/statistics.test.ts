import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '../http/app-http';
import { RfcDirective } from './rfc';
import { StatisticsService } from './statistics-service';

function setUp() {
  vi.useFakeTimers();
  vi.stubGlobal('devicePixelRatio', 2);
  // The expected '375*667*2' comes from these numbers: an availWidth of 0 gives way to width,
  // while availHeight 667 is taken before height 700.
  vi.stubGlobal('screen', { availWidth: 0, availHeight: 667, width: 375, height: 700 });
  const http = { get: vi.fn(() => Promise.resolve({})), post: vi.fn(() => Promise.resolve({})) };
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: http }] });
  return { http, statistics: TestBed.inject(StatisticsService) };
}

describe('StatisticsService', () => {
  // A row holds a url, then the reports due on its first and on its second visit. An id taken from
  // the url is reported once, so 923174851 is gone the second time. '/special/index' fits two
  // patterns of one rule and counts twice; '/plan/pay-ok' has no number and fits none.
  it.each([
    ['/tjInterpretation/123', [[923174851, '123'], [923175157]], [[923175157]]],
    ['/plan/45;from=ad', [[923155847, '45'], [923175157]], [[923175157]]],
    ['/plan/pay-ok', [], []],
    ['/special/index', [[923155710], [923155710]], [[923155710], [923155710]]],
    ['/tabs/match-bk?tab=1', [[923155608]], [[923155608]]],
    ['/wind-mark-lis;qiuFlag=1', [[923155710]], [[923155710]]],
    ['/wind-mark-lis/looked', [], []],
    ['', [], []],
  ])('reports the first and the second visit of "%s"', (url, ...visits) => {
    const { http, statistics } = setUp();
    // Without a token nothing is sent, and the visit does not use up the once-only report that the
    // loop expects next.
    statistics.autoReportWithUrl(url);
    vi.runAllTimers();
    expect(http.get).not.toHaveBeenCalled();

    localStorage.setItem('vmox_token', 'token');
    for (const reports of visits) {
      http.get.mockClear();
      statistics.autoReportWithUrl(url);
      vi.advanceTimersByTime(999);
      expect(http.get).not.toHaveBeenCalled();
      vi.advanceTimersByTime(1);
      expect(http.get.mock.calls).toEqual(
        reports.map(([index, bizId = '']) => [`/api/statistic/report/${index!}`, { params: { bizId }, silent: true }]),
      );
    }
  });

  it('takes a report back', () => {
    const { http, statistics } = setUp();
    statistics.report(1).cancel();
    vi.runAllTimers();
    expect(http.get).not.toHaveBeenCalled();
  });

  it('never fails for its caller', async () => {
    const { http, statistics } = setUp();
    const logged = vi.spyOn(console, 'error').mockReturnValue();
    // Only get fails. The two logged errors are this one and the record that contains itself,
    // whose tap is still posted with empty params.
    http.get.mockRejectedValue({ errorCode: 'network_error' });
    await statistics.reportStatisticForStart();
    const circle: Record<string, unknown> = {};
    circle['self'] = circle;
    await statistics.reportStatisticForClick('key', circle);
    expect(http.post).toHaveBeenCalledWith(
      '/api/statistic/report/click',
      { key: 'key', params: '', screenInfo: '375*667*2' },
      { silent: true },
    );
    expect(logged).toHaveBeenCalledTimes(2);
  });
});

@Component({
  imports: [RfcDirective],
  template: `<button [rfc]="key()" [jsonParams]="{ tab: '全部' }" [disabled]="busy()" (click)="key.set('later')"></button>`,
})
class Screen {
  readonly key = signal('wddl-dl');
  readonly busy = signal(false);
}

describe('rfc', () => {
  it('reports a tap half a second later', () => {
    const { http } = setUp();
    const screen = TestBed.createComponent(Screen);
    screen.detectChanges();
    const button = (screen.nativeElement as HTMLElement).querySelector('button')!;
    button.click();
    vi.advanceTimersByTime(499);
    expect(http.post).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    // The tap itself sets the key to 'later', but the report carries the key as it was when
    // tapped.
    const body = { key: 'wddl-dl', params: encodeURIComponent('{"tab":"全部"}'), screenInfo: '375*667*2' };
    expect(http.post).toHaveBeenCalledExactlyOnceWith('/api/statistic/report/click', body, { silent: true });

    screen.componentInstance.busy.set(true);
    screen.detectChanges();
    expect(button.disabled).toBe(true);
  });
});
