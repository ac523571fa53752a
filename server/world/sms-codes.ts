import { randomInt } from 'node:crypto';

import type { Clock } from './clock.ts';

/** The kinds of code, as the app numbers them. */
export const CodeKind = { register: 47, phone: 49, login: 51, retrieve: 52 } as const;

export interface SentCode {
  phone: string;
  kind: number;
  code: string;
  sentAt: number;
  wrong: number;
}

const VALID_FOR = 5 * 60 * 1000;
const MAX_WRONG = 5;

/** SMS codes on their way to phones. One counts for five minutes, for five wrong tries, and once. */
export class SmsCodes {
  readonly #clock: Clock;
  readonly #sent = new Map<string, SentCode>();

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  /** Newest first. */
  get sent(): SentCode[] {
    return [...this.#sent.values()].sort((a, b) => b.sentAt - a.sentAt);
  }

  send(phone: string, kind: number): void {
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    this.#sent.set(`${kind}:${phone}`, { phone, kind, code, sentAt: this.#clock.now(), wrong: 0 });
  }

  /** The reason why the code does not count, or nothing when it does. `keep` leaves it valid for a next step. */
  refuse(phone: string, kind: number, code: string, keep = false): string | undefined {
    const key = `${kind}:${phone}`;
    const sent = this.#sent.get(key);
    if (!sent) return '请先获取验证码';
    if (this.#clock.now() - sent.sentAt > VALID_FOR) return '验证码已过期，请重新获取';
    if (sent.wrong >= MAX_WRONG) return '验证码错误次数过多，请重新获取';
    if (sent.code !== code) {
      sent.wrong++;
      return '验证码错误';
    }
    if (!keep) this.#sent.delete(key);
    return undefined;
  }

  /** Wrong tries against the code that was sent last. */
  wrongTries(phone: string, kind: number): number {
    return this.#sent.get(`${kind}:${phone}`)?.wrong ?? 0;
  }
}
