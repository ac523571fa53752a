import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';

import type { Context } from 'hono';

import type { Switches } from './switches.ts';
import type { World } from './world/world.ts';

/** What a request brings along. */
export interface Ask {
  /** Query parameters, or the fields of a sports-data operation. */
  query: Record<string, string>;
  body: Record<string, unknown>;
  /** Values of the path's ":name" parts. */
  path: Record<string, string>;
  headers: Record<string, string>;
  raw: Context;
}

type Answer = object | string | Response | undefined;
export type Handler = (ask: Ask) => Answer | Promise<Answer>;

/** Thrown by a handler to refuse a request with the server's error record. */
export class Refusal {
  readonly errorCode: string;
  readonly errorMsg: string;
  readonly status: number;
  constructor(errorCode: string, errorMsg: string, status = 400) {
    this.errorCode = errorCode;
    this.errorMsg = errorMsg;
    this.status = status;
  }
}

/** What the files of requests register their answers with. */
export interface StandIn {
  world: World;
  switches: Switches;
  get(path: string, handler: Handler): void;
  post(path: string, handler: Handler): void;
  /** One operation of the sports-data service, however it is asked for. Fields of a GET arrive in `body` too. */
  sports(apiName: string, handler: Handler): void;
  /** A WebSocket upgrade below this path. */
  socket(path: string, handler: (request: IncomingMessage, socket: Duplex, head: Buffer) => void): void;
}
