import { isDevMode } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

import { PLUGIN_NOT_FOUND } from './bridge';

/**
 * A plugin that the phone shell brings along, with no package of its own. Elsewhere it is absent, unless a development
 * build names it in the local-storage text "dev_plugins" ("WechatSdk,CarrierLogin"): then the fixed answers stand in.
 */
export class ShellPlugin<T extends object> {
  readonly name: string;
  readonly fixedAnswers?: T;
  readonly #plugin: T;

  constructor(name: string, fixedAnswers?: T) {
    this.name = name;
    this.fixedAnswers = fixedAnswers;
    this.#plugin = registerPlugin<T>(name);
  }

  get present(): boolean {
    return this.#found !== undefined;
  }

  /** Runs the call, or rejects with "plugin no found". */
  async call<R>(run: (plugin: T) => Promise<R>): Promise<R> {
    const found = this.#found;
    if (!found) throw PLUGIN_NOT_FOUND;
    return run(found);
  }

  get #found(): T | undefined {
    if (Capacitor.isPluginAvailable(this.name)) return this.#plugin;
    return isDevMode() && localStorage.getItem('dev_plugins')?.split(',').includes(this.name) ? this.fixedAnswers : undefined;
  }
}
