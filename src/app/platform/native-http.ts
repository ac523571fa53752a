import { Injectable } from '@angular/core';
import { CapacitorHttp, type HttpResponse } from '@capacitor/core';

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
  #timeoutMs = 6000;

  setRequestTimeout(seconds: number): void {
    this.#timeoutMs = seconds * 1000;
  }

  async get(url: string, params: Record<string, string | string[]>, headers: Record<string, string>): Promise<NativeAnswer> {
    return asText(await CapacitorHttp.get({ ...this.#limits(), url, params, headers, responseType: 'text' }));
  }

  async post(url: string, data: unknown, headers: Record<string, string>): Promise<NativeAnswer> {
    return asText(
      await CapacitorHttp.post({
        ...this.#limits(),
        url,
        data,
        headers: { ...headers, 'Content-Type': 'application/json' },
        responseType: 'text',
      }),
    );
  }

  #limits(): { connectTimeout: number; readTimeout: number } {
    return { connectTimeout: this.#timeoutMs, readTimeout: this.#timeoutMs };
  }
}

// The plugin parses JSON bodies by itself, whatever answer type was asked for.
function asText(answer: HttpResponse): NativeAnswer {
  const data: unknown = answer.data;
  return { ...answer, data: typeof data === 'string' ? data : data == null ? '' : JSON.stringify(data) };
}
