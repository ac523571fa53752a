import { inject, Injectable } from '@angular/core';

import { isNative } from '@app/platform/bridge';
import { NativeHttp } from '@app/platform/native-http';

import { AppConfig } from '../config/app-config';
import { Events } from '../events/events';
import { AlertService } from '../overlays/alert-service';
import { RootService } from '../root/root-service';
import { Consent } from '../start/consent';
import { StorageService } from '../storage/storage-service';
import { type ApiAnswer, isRefused } from './answers';
import { type ApiError, isLoggedOut, isToldByClient, networkError, systemError } from './api-error';
import { AppUpdate } from './app-update';
import { REFUSED_PATH } from './paths';
import { fieldTypes, withTypes } from './typed-fields';

export interface RequestOptions {
  params?: Record<string, unknown>;
  headers?: Record<string, string>;
  /** Milliseconds; counts for `get` and `get2` only. */
  timeout?: number;
  /** For requests that the user knows nothing of: a failure neither shows anything nor asks for a login. */
  silent?: boolean;
}

/** A record whose `apiName` names the operation of the sports-data service. */
export type SportsRequest = { apiName: string } & Record<string, unknown>;

interface RawAnswer {
  status: number;
  headers: { get(name: string): string | null };
  text: string;
}

/** What is compared of the matches that most sports data consists of. */
const MATCH_TYPES = fieldTypes({
  numbers: ['matchId', 'status', 'matchStatus', 'leagueType', 'part', 'homeRank', 'awayRank'],
  flags: ['jcDanguan', 'showTurnTips', 'is_video', 'is_cartoon', 'is_external'],
});

const TIMEOUT = 6000;
const DOWN = [500, 503, 408, 504, -1];

/** The one client of the API server and the sports-data service. Failures reject with an `ApiError`. */
@Injectable({ providedIn: 'root' })
export class AppHttp {
  readonly #config = inject(AppConfig);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);
  readonly #events = inject(Events);
  readonly #alert = inject(AlertService);
  readonly #update = inject(AppUpdate);
  readonly #consent = inject(Consent);
  readonly #nativeHttp = inject(NativeHttp);
  readonly #native = isNative();

  get<T>(path: string, options?: RequestOptions): Promise<T> {
    return this.get2<T>(this.#config.apiHost + path, options);
  }

  get2<T>(url: string, options?: RequestOptions): Promise<T> {
    return this.#send<T>('GET', url, undefined, options, options?.timeout || TIMEOUT);
  }

  post<T>(path: string, body?: object, options?: RequestOptions, timeoutMs = TIMEOUT): Promise<T> {
    return this.#send<T>('POST', this.#config.apiHost + path, clean(body ?? {}), options, timeoutMs);
  }

  /** Sports data by GET: the operation stands in the address, its fields in one parameter. */
  async sportDataPost<T>(path: string, body: SportsRequest, options?: RequestOptions): Promise<T> {
    const { apiName, ...fields } = body;
    const params = { ...options?.params, json: JSON.stringify(clean(fields)) };
    const url = `${this.#config.sportDataHost}${path}/${encodeURIComponent(apiName)}`;
    return withTypes(await this.#send<T>('GET', url, undefined, { ...options, params }, TIMEOUT), MATCH_TYPES);
  }

  /** Sports data by POST. */
  async sportDataPostOld<T>(path: string, body: SportsRequest, options?: RequestOptions): Promise<T> {
    const params = { ...options?.params, vmoxSessionId: this.#config.vmoxSessionId };
    const url = this.#config.sportDataHost + path;
    return withTypes(await this.#send<T>('POST', url, clean(body), { ...options, params }, TIMEOUT), MATCH_TYPES);
  }

  /** Installs a newer version from its address. */
  updateNewApp(url: string): Promise<void> {
    return this.#update.install(url);
  }

  async #send<T>(
    method: 'GET' | 'POST',
    url: string,
    body: object | undefined,
    options: RequestOptions | undefined,
    timeoutMs: number,
  ): Promise<T> {
    if (url.includes(REFUSED_PATH)) throw systemError();
    if (!this.#consent.given) await this.#consent.agreed;
    if (!this.#native) this.#config.uuid = '7111b88i574y160z';
    // The phone's plugin would leave a "+" in the query as it is, and servers read that as a blank.
    const address = withQuery(url, this.#params(options?.params));
    const headers = { ...options?.headers, ...this.headers(url) };

    let raw: RawAnswer;
    try {
      raw = this.#native
        ? await this.#sendNative(method, address, headers, body, timeoutMs)
        : await sendWeb(method, address, headers, body, timeoutMs);
    } catch (error) {
      console.error(method, url, error);
      throw this.#native && (error as { status?: number } | null)?.status === -1 ? networkError() : systemError();
    }

    const moved = raw.headers.get('status-transform-from');
    if (moved) console.warn('status-transform-from', moved, url);
    const status = moved ? Number(moved) : raw.status;
    const parsed = parse(raw.text);
    // Some servers refuse with an ordinary answer.
    const isRefusal = isToldByClient(parsed.value) && isRefused(parsed.value as ApiAnswer);
    if (status >= 200 && status < 300 && parsed.ok && !isRefusal) return parsed.value as T;
    throw this.#failure(status, parsed.ok ? parsed.value : undefined, url, headers['vmoxToken'], options?.silent);
  }

  async #sendNative(
    method: 'GET' | 'POST',
    url: string,
    headers: Record<string, string>,
    body: object | undefined,
    timeoutMs: number,
  ): Promise<RawAnswer> {
    this.#nativeHttp.setRequestTimeout(timeoutMs / 1000);
    const allHeaders = { ...headers, Accept: 'application/json,text/html' };
    const answer = method === 'GET' ? await this.#nativeHttp.get(url, {}, allHeaders) : await this.#nativeHttp.post(url, body, allHeaders);
    return { status: answer.status, headers: new Headers(answer.headers), text: answer.data };
  }

  #failure(status: number, body: unknown, url: string, token = '', silent = false): ApiError {
    if (DOWN.includes(status)) return networkError();
    const error = (body ?? {}) as ApiError;
    if (!error.errorCode) return systemError();
    if (silent) return error;

    if (isLoggedOut(error)) {
      if (!error.errorMsg || error.errorMsg === 'token为空') error.errorMsg = '用户未登录';
      // A late answer to a request from before the login must not end the new one.
      if (token !== this.#storage.get('vmox_token')) return error;
      this.#storage.remove('vmox_token');
      this.#storage.remove('vmox_userInfo');
      this.#root.setToken(undefined);
      this.#events.publish('user:ajaxLogin');
    } else if (error.errorCode === 'system_error') {
      void this.#alert.msg(error.errorMsg);
    } else if (error.errorCode === 'update_app' && !url.includes(VERSION_CHECK)) {
      void this.#update.ask(String(error.msg || error.errorMsg || ''), () =>
        this.get(VERSION_CHECK, { params: { client: this.#config.isIOS ? 2 : 1 } }),
      );
    }
    return error;
  }

  /** The caller's parameters win over the common ones. */
  #params(own: Record<string, unknown> = {}): Record<string, string | string[]> {
    const { agentId, platform, appVersion, packageId } = this.#config;
    const all = { agentId, platform, appVersion, packageId, ...clean(own) };
    return Object.fromEntries(
      Object.entries(clean(all)).map(([name, value]) => [name, Array.isArray(value) ? value.map(String) : String(value)]),
    );
  }

  /** Who asks, also for uploads that don't pass through here. Only our own servers learn the login. */
  headers(url: string): Record<string, string> {
    const { apiHost, sportDataHost, domainList, uuid, vmoxSessionId } = this.#config;
    const ours = [apiHost, sportDataHost, ...domainList].some(host => host && (url === host || url.startsWith(host + '/')));
    return {
      deviceUuid: uuid ?? '',
      vmoxToken: ours ? this.#storage.get('vmox_token') : '',
      sessionLoginCookie: this.#storage.get('session_login_cookie'),
      vmoxSessionId: vmoxSessionId ?? '',
    };
  }
}

const VERSION_CHECK = '/api/appVersion/checkNew';

async function sendWeb(
  method: string,
  url: string,
  headers: Record<string, string>,
  body: object | undefined,
  timeoutMs: number,
): Promise<RawAnswer> {
  const answer = await fetch(url, {
    method,
    headers: body ? { ...headers, 'Content-Type': 'application/json' } : headers,
    body: body ? JSON.stringify(body) : undefined,
    signal: AbortSignal.timeout(timeoutMs),
    // Equal requests would wait for each other until they time out.
    cache: 'no-store',
  });
  return { status: answer.status, headers: answer.headers, text: await answer.text() };
}

function withQuery(url: string, params: Record<string, string | string[]>): string {
  const pairs = Object.entries(params).flatMap(([name, value]) =>
    [value].flat().map(one => `${encodeURIComponent(name)}=${encodeURIComponent(one)}`),
  );
  return url + (url.includes('?') ? '&' : '?') + pairs.join('&');
}

/** Drops the fields without a value; zero and false stay. */
function clean(record: object): object {
  // Some requests send a list.
  if (Array.isArray(record)) return record as unknown[];
  return Object.fromEntries(
    Object.entries(record).filter(([, value]) => value != null && value !== '' && !(Array.isArray(value) && value.length === 0)),
  );
}

function parse(text: string): { ok: boolean; value?: unknown } {
  if (text === '') return { ok: true, value: '' };
  try {
    return { ok: true, value: withoutNulls(JSON.parse(text)) ?? '' };
  } catch {
    return { ok: false };
  }
}

/**
 * Servers send null for what they don't have, and defaults cover only what is undefined. Fields are emptied, not removed:
 * a live answer that is spread over a row still takes away a minute that is over.
 */
function withoutNulls(value: unknown): unknown {
  if (value === null) return undefined;
  if (typeof value === 'object') {
    const record = value as Record<string, unknown>;
    for (const name in record) {
      const field = record[name];
      if (typeof field === 'object') record[name] = withoutNulls(field);
    }
  }
  return value;
}
