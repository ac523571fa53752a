/*
 * Starts a local HTTP server that plays the app's backend out of a world held in memory. The
 * registered requests fill the routes, a table of sports operations and a table of sockets; then
 * the server begins to listen. Routes and operations share one path through answer: a fault may
 * step in, a missing handler gives 404, the body is read, the world is settled, and the handler's
 * result becomes a response. Tests hold the same world, faults and switches as the handlers, so
 * what they change shows in the next answer.
 */
import type { IncomingMessage, Server } from 'node:http';
import type { Duplex } from 'node:stream';

import { serve } from '@hono/node-server';
import { serveStatic } from '@hono/node-server/serve-static';
import { Hono, type Context } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import { type Handler, Refusal } from './answering.ts';
import { Faults } from './faults.ts';
import { requests } from './requests/index.ts';
import { Switches } from './switches.ts';
import { wholeAddresses } from './whole-addresses.ts';
import { World } from './world/world.ts';

export interface RunningStandIn {
  url: string;
  world: World;
  /** Lets a test break the next answers. */
  faults: Faults;
  /** What appears only now and then: `switches.turn('worldCup')`. */
  switches: Switches;
  close(): Promise<void>;
}

export interface StandInOptions {
  /** 0 takes any free one. */
  port?: number;
  /** A built app to serve on the same address. */
  appFolder?: string;
  /** The same seed gives the same world. */
  seed?: number;
  /** The moment at which its clock begins; now when not given. */
  begin?: number;
}

/**
 * A browser stops a request from another origin that carries a custom header not named here, so a
 * new header of the app has to be added.
 */
const APP_HEADERS = ['content-type', 'deviceUuid', 'responseType', 'sessionLoginCookie', 'validateCode', 'vmoxSessionId', 'vmoxToken'];

export async function startStandIn(options: StandInOptions = {}): Promise<RunningStandIn> {
  const world = new World(options.seed, options.begin);
  const faults = new Faults();
  const switches = new Switches(world, faults);
  const app = new Hono();
  // An app served from elsewhere, a phone's web view among them, asks across origins.
  app.use(cors({ origin: '*', allowHeaders: APP_HEADERS, exposeHeaders: ['status-transform-from'] }));
  // Comes before the routes, since it wraps only what is registered after it.
  app.use(wholeAddresses);
  // Sports requests share one address and are told apart by apiName, so they cannot be routes.
  const operations = new Map<string, Handler>();
  const sockets = new Map<string, (request: IncomingMessage, socket: Duplex, head: Buffer) => void>();

  const answer = async (
    context: Context,
    name: string,
    handler: Handler | undefined,
    fields?: Record<string, unknown>,
  ): Promise<Response> => {
    // The page that mends them always answers.
    const broken = name.startsWith('/dev') ? undefined : await faults.apply(name);
    if (broken) return broken;
    if (!handler) return context.json({ errorCode: 'no_such_request', errorMsg: `The stand-in has no answer for ${name}` }, 404);
    // The sports routes hand over their fields, having taken them from the request already; other
    // requests are read here, and only when posted.
    const body = fields ?? (context.req.method === 'POST' ? await jsonBody(context) : {});
    try {
      // Books what has come due by the world's clock before the handler looks, so balances are up
      // to date after the clock has moved.
      world.settlements.settle();
      const result = await handler({
        query: context.req.query(),
        body,
        path: context.req.param(),
        headers: context.req.header(),
        raw: context,
      });
      if (result instanceof Response) return result;
      // A handler that returns nothing is answered with an empty object, so the app still gets
      // valid JSON.
      return typeof result === 'string' ? context.text(result) : context.json(result ?? {});
    } catch (error) {
      // Only a Refusal is an answer meant for the app; other errors go on to Hono, which makes
      // them a 500.
      if (!(error instanceof Refusal)) throw error;
      return context.json({ errorCode: error.errorCode, errorMsg: error.errorMsg }, error.status as ContentfulStatusCode);
    }
  };

  for (const register of requests) {
    register({
      world,
      switches,
      // The pattern itself serves as the name, so a fault on /api/pay/page/:id meets every order.
      get: (path, handler) => void app.get(path, context => answer(context, path, handler)),
      post: (path, handler) => void app.post(path, context => answer(context, path, handler)),
      sports: (apiName, handler) => void operations.set(apiName, handler),
      socket: (path, handler) => void sockets.set(path, handler),
    });
  }

  app.get('/sportdata/f/:apiName', context => {
    const apiName = context.req.param('apiName');
    return answer(context, apiName, operations.get(apiName), JSON.parse(context.req.query('json') ?? '{}') as Record<string, unknown>);
  });
  // Without an apiName the name becomes "undefined", which finds no handler and ends in the 404.
  app.post('/sportdata/f', async context => {
    const { apiName, ...fields } = await jsonBody(context);
    return answer(context, String(apiName), operations.get(String(apiName)), fields);
  });
  // Stands after the routes, so a file is looked for only when none of them has answered.
  if (options.appFolder) app.use('/*', compress(), serveStatic({ root: options.appFolder, onFound: keepNamed }));

  // Waits until the server listens, because a port chosen by the system is known only then.
  const server = await new Promise<Server>(resolve => {
    const started = serve({ fetch: app.fetch, port: options.port ?? 0, hostname: '127.0.0.1' }, () => resolve(started as Server));
  });
  const upgraded = new Set<Duplex>();
  server.on('upgrade', (request, socket, head) => {
    upgraded.add(socket);
    socket.on('close', () => upgraded.delete(socket));
    // Compares only the beginning, so a query string does no harm. The first match in order of
    // registration wins: a path that begins with another has to be registered before it.
    const handler = [...sockets].find(([path]) => request.url?.startsWith(path))?.[1];
    if (handler) handler(request, socket, head);
    else socket.destroy();
  });
  const { port } = server.address() as { port: number };

  return {
    url: `http://127.0.0.1:${port}`,
    world,
    faults,
    switches,
    close: () =>
      new Promise<void>(resolve => {
        // Resolves once every connection has ended; idle ones kept alive would hold it up, so they
        // are closed right after.
        server.close(() => resolve());
        server.closeAllConnections();
        // These no longer count among them.
        upgraded.forEach(socket => socket.destroy());
      }),
  };
}

/** A file with a hash in its name never changes. */
function keepNamed(path: string, context: Context): void {
  // Matches a name such as main-AB12cd_9.js, which may then be kept for 31,536,000 seconds, or 365
  // days. An index.html gets no such header.
  if (/-[\w-]{8}\.(js|css)$/.test(path)) context.header('Cache-Control', 'public, max-age=31536000, immutable');
}

/**
 * Gives an empty object for a body that is not declared as JSON, and for a JSON null, so callers
 * can take fields out of it unchecked. Malformed JSON still throws.
 */
async function jsonBody(context: Context): Promise<Record<string, unknown>> {
  if (!context.req.header('content-type')?.includes('json')) return {};
  return (await context.req.json<Record<string, unknown> | null>()) ?? {};
}
