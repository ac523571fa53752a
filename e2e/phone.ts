import { globSync, readFileSync } from 'node:fs';

import type { Page } from '@playwright/test';

/** The machine that an emulator runs on. */
const HOST = 'http://10.0.2.2:5200';

type Options = Record<string, unknown>;

/**
 * Runs the app as an Android phone does: behind the bridge's own script and with the calls that the plugins' native code
 * declares, whose other end is played here. Only what lies behind that code is left to a real phone.
 */
export class Phone {
  /** Every call, such as "SplashScreen.hide". */
  readonly calls: string[] = [];
  /** What the phone answers to a call, when that is not nothing. */
  readonly answers: Record<string, Options> = {
    'Device.getInfo': { model: 'Pixel 8', manufacturer: 'Google', osVersion: '15', androidSDKVersion: 35 },
    'Device.getId': { identifier: 'a-phone' },
  };
  readonly #page: Page;
  readonly #standInUrl: string;
  readonly #listeners = new Map<string, string[]>();

  private constructor(page: Page, standInUrl: string) {
    this.#page = page;
    this.#standInUrl = standInUrl;
  }

  static async around(page: Page, standInUrl: string): Promise<Phone> {
    const phone = new Phone(page, standInUrl);
    await page.route(`${HOST}/**`, async route =>
      route.fulfill({ response: await route.fetch({ url: phone.#reach(route.request().url()) }) }),
    );
    const browser = await page.context().newCDPSession(page);
    // The page lies under the clock, as in web views from 140 on.
    await browser.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 47 } });
    await page.exposeFunction('postToPhone', (message: string) => phone.#take(message));
    await page.addInitScript(
      ({ plugins }) => {
        const post = (window as unknown as { postToPhone: (message: string) => void }).postToPhone;
        Object.assign(window, { androidBridge: { postMessage: post }, Capacitor: { PluginHeaders: plugins } });
      },
      { plugins: nativePlugins() },
    );
    await page.addInitScript({ path: 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js' });
    return phone;
  }

  /** The last call to a plugin. */
  last(plugin: string): string | undefined {
    return this.calls.findLast(call => call.startsWith(`${plugin}.`));
  }

  /** Something happens on the phone, such as "App.backButton". */
  async event(name: string, data: Options = {}): Promise<void> {
    for (const listener of this.#listeners.get(name) ?? []) await this.#answer(listener, { data, save: true });
  }

  async #take(message: string): Promise<void> {
    const { callbackId, pluginId, methodName, options } = JSON.parse(message) as PluginCall;
    if (methodName === 'addListener') {
      const event = `${pluginId}.${String(options['eventName'])}`;
      this.#listeners.set(event, [...(this.#listeners.get(event) ?? []), callbackId]);
      return;
    }
    const call = `${pluginId}.${methodName}`;
    this.calls.push([call, ...Object.values(options).filter(value => typeof value === 'string')].join(' '));
    await this.#answer(callbackId, { data: await this.#result(call, options) });
  }

  async #result(call: string, options: Options): Promise<Options> {
    if (!call.startsWith('CapacitorHttp.')) return this.answers[call] ?? {};
    const url = new URL(this.#reach(String(options['url'])));
    for (const [name, value] of Object.entries(options['params'] ?? {})) url.searchParams.set(name, String(value));
    const method = call.replace('CapacitorHttp.', '').toUpperCase();
    const headers = new Headers(options['headers'] as Record<string, string>);
    headers.set('User-Agent', 'Dalvik/2.1.0 (Linux; U; Android 15; Pixel 8)');
    const isForm = options['dataType'] === 'formData';
    // The form finds a boundary of its own.
    if (isForm) headers.delete('Content-Type');
    const body = isForm ? formOf(options['data'] as FormField[]) : method === 'POST' ? JSON.stringify(options['data']) : undefined;
    const answer = await fetch(url, { method, headers, body });
    return { status: answer.status, url: answer.url, headers: Object.fromEntries(answer.headers), data: await answer.text() };
  }

  #reach(url: string): string {
    return url.replace(HOST, this.#standInUrl);
  }

  async #answer(callbackId: string, result: { data: Options; save?: boolean }): Promise<void> {
    // The page may be gone by now.
    await this.#page
      .evaluate(answer => (window as unknown as { Capacitor: { fromNative(answer: object): void } }).Capacitor.fromNative(answer), {
        callbackId,
        success: true,
        ...result,
      })
      .catch(() => undefined);
  }
}

interface PluginCall {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Options;
}

interface FormField {
  key: string;
  value: string;
  type: 'string' | 'base64File';
  contentType?: string;
  fileName?: string;
}

function formOf(fields: FormField[]): FormData {
  const form = new FormData();
  for (const { key, value, type, contentType, fileName } of fields) {
    if (type === 'string') form.append(key, value);
    else form.append(key, new Blob([Buffer.from(value, 'base64')], { type: contentType }), fileName);
  }
  return form;
}

/** The plugins as the bridge would announce them, read from their native code. */
function nativePlugins(): { name: string; methods: { name: string; rtype?: string }[] }[] {
  const code = globSync('node_modules/@capacitor/*/{android,capacitor}/src/main/java/**/*.{java,kt}').map(file =>
    readFileSync(file, 'utf8'),
  );
  return code.flatMap(text => {
    const [, options = '', className] = /@CapacitorPlugin(.*?)class (\w+)/s.exec(text) ?? [];
    if (!className) return [];
    const declared = text.matchAll(/@PluginMethod(\(.*?CALLBACK\))?[^(]*?(?:fun|void) (\w+)\(/g);
    const methods = [...declared].map(([, callback, name = '']) => ({ name, rtype: callback ? 'callback' : 'promise' }));
    const ofAll = ['checkPermissions', 'requestPermissions', 'removeAllListeners'].map(name => ({ name, rtype: 'promise' }));
    const listening = ['addListener', 'removeListener'].map(name => ({ name }));
    return [{ name: /name = "(\w+)"/.exec(options)?.[1] ?? className, methods: [...methods, ...ofAll, ...listening] }];
  });
}
