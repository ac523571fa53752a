import { Injectable } from '@angular/core';
import { CapacitorHttp, type HttpResponse } from '@capacitor/core';

import { PLUGIN_NOT_FOUND } from './bridge';

/** What the plugin answers: the body as text. */
export interface NativeAnswer {
  status: number;
  headers: Record<string, string>;
  url: string;
  data: string;
}

/** The phone's own HTTP client: it is not bound by the web view's cross-origin rules. */
@Injectable({ providedIn: 'root' })
export class NativeHttp {
  readonly plugin: Pick<typeof CapacitorHttp, 'get' | 'post'> = CapacitorHttp;
  #timeoutMs = 6000;

  setRequestTimeout(seconds: number): void {
    this.#timeoutMs = seconds * 1000;
  }

  get(url: string, params: Record<string, string | string[]>, headers: Record<string, string>): Promise<NativeAnswer> {
    return answerOf(this.plugin.get({ ...this.#limits(), url, params, headers, responseType: 'text' }));
  }

  post(url: string, data: unknown, headers: Record<string, string>): Promise<NativeAnswer> {
    const allHeaders = { ...headers, 'Content-Type': 'application/json' };
    return answerOf(this.plugin.post({ ...this.#limits(), url, data, headers: allHeaders, responseType: 'text' }));
  }

  #limits(): { connectTimeout: number; readTimeout: number } {
    return { connectTimeout: this.#timeoutMs, readTimeout: this.#timeoutMs };
  }
}

/** Rejects with a status of -1 where no server was reached; the plugin itself tells only the system's words for it. */
async function answerOf(asked: Promise<HttpResponse>): Promise<NativeAnswer> {
  try {
    const answer = await asked;
    return { ...answer, data: textOf(answer) };
  } catch (error) {
    const { code, message } = error as { code?: string; message?: string };
    throw code === 'UNIMPLEMENTED' ? { error: PLUGIN_NOT_FOUND } : { status: -1, error: message ?? '' };
  }
}

/** The plugin parses JSON bodies by itself, whatever answer type was asked for. Of an empty one the iPhone makes an error text. */
function textOf({ data, headers }: { data: unknown; headers: Record<string, string> }): string {
  if (data == null || new Headers(headers).get('content-length') === '0') return '';
  return typeof data === 'string' ? data : JSON.stringify(data);
}
