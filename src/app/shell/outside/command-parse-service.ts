import { inject, Injectable } from '@angular/core';

import { AppHttp } from '@app/core/http/app-http';
import type { PageParams } from '@app/core/navigation/nav-service';

import { OutsidePages } from './outside-pages';
import { isRecord } from './scheme-url';

/** A page that a copied command leads to. */
interface CommandPage {
  page?: string;
  params?: PageParams;
}

/** Opens the page behind a command that was copied to the clipboard: a code that the server knows, or the page itself. */
@Injectable({ providedIn: 'root' })
export class CommandParseService {
  readonly #http = inject(AppHttp);
  readonly #pages = inject(OutsidePages);

  /** Rejects when the text holds no command, or one that leads nowhere. */
  async parseCommand(text: string): Promise<void> {
    const code = /ð.+ð/.exec(text)?.[0];
    const inline = /&vmox&(.+)&vmox&/.exec(text)?.[1];
    const { page, params } = code ? await this.getCommandParseData(code) : readInline(inline);
    if (typeof page !== 'string' || !page) throw undefined;
    await this.#pages.open(page, isRecord(params) ? params : {});
  }

  async getCommandParseData(command: string): Promise<CommandPage> {
    return (await this.#http.post<CommandPage | null>('/api/hd/vip/bargain/command/parse', { command })) ?? {};
  }
}

function readInline(text: string | undefined): CommandPage {
  if (!text) return {};
  try {
    const command: unknown = JSON.parse(text);
    return isRecord(command) ? command : {};
  } catch (error) {
    console.error('unreadable command', error);
    return {};
  }
}
