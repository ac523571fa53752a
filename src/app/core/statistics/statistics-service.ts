/*
 * Sends usage reports for starts, pages, taps and things with an id. Each request is silent and
 * goes through `quietly`, so a failure ends as a console line. URLs are matched against a table of
 * rules, and each match goes on to `report`, which waits on a timer and then consults the ids kept
 * in storage. Taps wait on a timer of their own.
 */
import { inject, Injectable } from '@angular/core';

import { DEPLOYMENT } from '../config/deployment';
import { AppHttp } from '../http/app-http';
import { path } from '../http/paths';
import { LoginCache } from '../login/login-cache';
import { StorageService } from '../storage/storage-service';
import { URL_REPORT_RULE } from './url-report-rules';

const REPORTED_KEY = 'REPORT_BIZ_ID_CACHE_KEY';

/** Tells the server what is used. A report never fails for its caller and never shows anything. */
@Injectable({ providedIn: 'root' })
export class StatisticsService {
  readonly #http = inject(AppHttp);
  readonly #storage = inject(StorageService);
  readonly #login = inject(LoginCache);
  readonly #deployment = inject(DEPLOYMENT);

  reportStatisticForStart(): Promise<void> {
    return this.#get('/api/statistic/report/start', { screenInfo: screenInfo() });
  }

  /** A page that was shown, with the pattern of its route. */
  autoReportForPageUrl(pageUrl: string, routePattern: string): void {
    if (pageUrl) void this.reportStatisticForUrl(pageUrl, routePattern);
  }

  reportStatisticForUrl(pagePath: string, lastPageUrl: string): Promise<void> {
    return this.#get('/api/statistic/report/url', { pagePath, lastPageUrl, screenInfo: screenInfo() });
  }

  /** Every rule that fits gives a report of its own. */
  autoReportWithUrl(url: string): void {
    if (!url || !this.#login.isLogin()) return;
    for (const { index, patterns } of URL_REPORT_RULE) {
      for (const pattern of patterns) {
        const match = pattern.exec(url);
        // A captured id is passed unforced and so counts once; a pattern that captures nothing has
        // no id to remember and is forced each time.
        if (match) this.report(index, match[1], match[1] === undefined);
      }
    }
  }

  /** Unless forced, a thing that has an id is reported once per installation. */
  report(bizType: number, bizId = '', force = true, delayMs = 1000): { cancel(): void } {
    // Storage is read when the timer fires, not at the call, so a second unforced report of the
    // same id within the delay finds the first one's entry and is skipped.
    const timer = setTimeout(() => {
      const reported = this.#storage.getObject<Record<string, 1>>(REPORTED_KEY) ?? {};
      if (force || !reported[bizId]) void this.reportStatistic(bizType, bizId);
      // Forced reports are stored too, which holds back a later unforced one with that id. An
      // empty id is never stored, so it is sent every time.
      if (bizId) this.#storage.setObject(REPORTED_KEY, { ...reported, [bizId]: 1 });
    }, delayMs);
    // Works only until the timer fires; after that it changes nothing.
    return { cancel: () => clearTimeout(timer) };
  }

  reportStatistic(bizType: number, bizId?: string): Promise<void> {
    return this.#get(path`/api/statistic/report/${bizType}`, { bizId });
  }

  /** A tap. Waits, so that the report doesn't compete with what the tap itself asks for. */
  reportTap(key: string, params?: object): void {
    // The key is checked inside the timer, so an empty one is logged half a second after the tap
    // and sends nothing.
    setTimeout(() => {
      if (key) void this.reportStatisticForClick(key, params);
      else console.error('key值为空');
    }, 500);
  }

  reportStatisticForClick(key: string, params?: object): Promise<void> {
    const body = { key, params: this.#paramText(key, params), screenInfo: screenInfo() };
    return quietly(this.#http.post('/api/statistic/report/click', body, { silent: true }));
  }

  #paramText(key: string, params: object | undefined): string {
    try {
      // `JSON.stringify` throws on circular objects, for instance; the tap is then still reported,
      // with empty params.
      return params ? encodeURIComponent(JSON.stringify(params)) : '';
    } catch (error) {
      const text = `上报参数发生异常key:${key}params:${String(params)}`;
      console.error(text, error);
      // The alert comes up only on the configured test host; without one the first check keeps it
      // off.
      if (this.#deployment.testHost && location.host === this.#deployment.testHost) alert(text);
      return '';
    }
  }

  #get(address: string, params: Record<string, unknown>): Promise<void> {
    return quietly(this.#http.get(address, { params, silent: true }));
  }
}

/**
 * Resolves in both cases, so callers that drop the promise cause no unhandled rejection.
 */
const quietly = (report: Promise<unknown>): Promise<void> =>
  report.then(
    () => undefined,
    (error: unknown) => console.error('report failed', error),
  );

/**
 * The full size steps in where the available one is 0 or missing, and the pixel ratio falls back
 * to 1: 390, 844 and 3 give "390*844*3".
 */
function screenInfo(): string {
  const { availWidth, availHeight, width, height } = screen;
  return `${availWidth || width}*${availHeight || height}*${devicePixelRatio || 1}`;
}
