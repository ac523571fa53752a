import { Injectable } from '@angular/core';

import type { LoginParams } from '../login/login-cache';

/** Every topic of the bus with its arguments, one a line, sorted. */
export interface AppEvents {
  buyVipSuccess: [];
  'cancel-play': [];
  h5ChargeComplete: [result: { chargeState: string }];
  loginSuccess: [];
  LoginPopChangeStatus: [status: { code?: number; params?: unknown }];
  'league:tabs:change': [tab: unknown];
  'league:tabs:change:ft': [tab: unknown, params?: object];
  logoutSuccess: [];
  openLogin: [];
  /** A monthly order of an expert has gone through. */
  PayPushOrderSuccess: [];
  /** A purchase may have changed which interpretations come two for one. */
  refreshTwoForOne: [];
  selectRootTab: [tab?: string | number, params?: Record<string, unknown>];
  showLoginPop: [params?: LoginParams | string | number];
  /** An expert has answered a note. */
  successfulReplyNote: [reply: { noteId: number; content: string; display: number }];
  thirdLogin: [request: { type: 'wx' | 'qq' | 'wb'; needClose: true }];
  'user:ajaxLogin': [params?: LoginParams | string];
  /** The user has unlocked a wind mark, which pages below may still show as locked. */
  windmarkUnlock: [];
}

type Handler<T extends keyof AppEvents> = (...args: AppEvents[T]) => void;

/** How services and pages that do not know each other tell each other something. */
@Injectable({ providedIn: 'root' })
export class Events {
  readonly #handlers = new Map<keyof AppEvents, unknown[]>();

  publish<T extends keyof AppEvents>(topic: T, ...args: AppEvents[T]): void {
    for (const handler of this.#of(topic)) {
      try {
        handler(...args);
      } catch (error) {
        // One that fails must not keep the news from the others, nor stop the publisher.
        console.error(topic, error);
      }
    }
  }

  subscribe<T extends keyof AppEvents>(topic: T, handler: Handler<T>): { unsubscribe(): void } {
    // A fresh list each time: a handler may subscribe or leave while the topic is being published.
    this.#handlers.set(topic, [...this.#of(topic), handler]);
    return { unsubscribe: () => this.unsubscribe(topic, handler) };
  }

  /** Without a handler every handler of the topic goes, those of others included: pages use their own handle. */
  unsubscribe<T extends keyof AppEvents>(topic: T, handler?: Handler<T>): void {
    const left = handler ? this.#of(topic).filter(known => known !== handler) : [];
    this.#handlers.set(topic, left);
  }

  #of<T extends keyof AppEvents>(topic: T): Handler<T>[] {
    return (this.#handlers.get(topic) ?? []) as Handler<T>[];
  }
}
