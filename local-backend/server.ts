/*
 * Runs one HTTP server that answers for a list of facilities and, after them, for the web app. A
 * request passes the preflight and health answers, then waits at the clock, then goes to the
 * facilities in order until one returns a result. Service and API paths that nobody takes end in a
 * JSON 404, and other paths go to the web app. Thrown errors become JSON answers in one place. The
 * facilities share one context, and WebSocket upgrades are offered to the same list.
 */
import { mkdirSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createClock } from './clock.ts';
import { createConfigFacility } from './config/index.ts';
import { HttpError, parseSent, type Facility, type FacilityContext, type Host, type ServiceRequest } from './http.ts';
import { createWebApp } from './webApp.ts';

const MAX_BODY = 20 * 1024 * 1024;

const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE, OPTIONS',
  'Access-Control-Allow-Headers':
    'Authorization, Application-Token, X-Api-Version, Accept-Language, X-Firebase-ID-Token, Content-Type, Accept, User-Agent',
  'Access-Control-Max-Age': '86400',
};

async function readBody(message: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of message as AsyncIterable<Buffer>) {
    size += chunk.length;
    // Counting while reading stops a large body before it is all in memory. Exactly 20,971,520
    // bytes pass, one more gives 413.
    if (size > MAX_BODY) throw new HttpError(413, 'TOO_LARGE');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

/** "/stage/api/v2/x" is the staging host's "/v2/x"; without a host it is the local server's. */
function splitHost(path: string): { host: Host | null; rest: string } {
  // "/live/api/v2/me" gives host "live" and rest "/v2/me". "/services/health" does not match and
  // keeps its path, with host null.
  const match = /^(?:\/(live|stage|local))?\/api(\/.*)$/.exec(path);
  if (!match?.[2]) return { host: null, rest: path };
  return { host: (match[1] as Host | undefined) ?? 'local', rest: match[2] };
}

function toServiceRequest(message: IncomingMessage, url: URL): ServiceRequest {
  const { host, rest } = splitHost(url.pathname);
  let body: Promise<Buffer> | undefined;
  // The promise is kept, not the bytes, so several callers share one read of a stream that can be
  // consumed only once.
  const bytes = () => (body ??= readBody(message));
  return {
    method: message.method ?? 'GET',
    path: rest,
    host,
    query: url.searchParams,
    headers: message.headers,
    bytes,
    async json() {
      const text = (await bytes()).toString('utf8');
      return text ? parseSent(text) : undefined;
    },
  };
}

function send(response: ServerResponse, status: number, headers: Record<string, string>, body: unknown): void {
  const isBytes = Buffer.isBuffer(body);
  const content = isBytes ? body : body === undefined ? '' : JSON.stringify(body);
  // Later entries win, so a facility's own headers replace the defaults.
  response.writeHead(status, {
    ...CORS,
    ...(isBytes ? {} : { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' }),
    ...headers,
  });
  response.end(content);
}

type ServerOptions = {
  port: number;
  /** Who may ask: only this machine, unless it is told otherwise. */
  host?: string;
  dataDir: string;
  webDir: string;
  fresh?: boolean;
  facilities?: Array<(context: FacilityContext) => Facility | Facility[]>;
};

export type RunningServer = { url: string; port: number; close(): Promise<void> };

/** Starts the local services and the web app at one address. */
export async function startServer(options: ServerOptions): Promise<RunningServer> {
  mkdirSync(options.dataDir, { recursive: true });
  const clock = createClock();
  const context: FacilityContext = { dataDir: options.dataDir, fresh: options.fresh ?? false, now: clock.now };
  const creators = [createConfigFacility, ...(options.facilities ?? [])];
  // The order matters: the clock comes first, then the config facility, then the given ones, and
  // the first result wins.
  const facilities = [clock, ...creators.flatMap((create) => create(context))];
  const webApp = createWebApp(options.webDir);

  async function answer(message: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = new URL(`http://localhost${message.url ?? '/'}`);
    if (message.method === 'OPTIONS') return send(response, 204, {}, undefined);
    if (url.pathname === '/services/health') return send(response, 200, {}, { status: 'ok' });
    const request = toServiceRequest(message, url);
    // Control requests skip this wait, so they get through while others are held here.
    if (!url.pathname.startsWith('/services/control/')) await clock.enter(response);
    // The connection may have ended during the wait.
    if (response.destroyed) return;
    response.setHeader('Date', new Date(clock.now()).toUTCString());
    for (const facility of facilities) {
      const result = await facility.handle(request);
      // Status 599 is never sent. It tells the server to drop the connection without an answer.
      if (result?.status === 599) return void response.destroy();
      if (result) return send(response, result.status ?? 200, result.headers ?? {}, result.body);
    }
    if (request.host || url.pathname.startsWith('/services/')) throw new HttpError(404, 'NOT_FOUND');
    let file: string;
    try {
      file = decodeURIComponent(url.pathname);
    } catch {
      // A malformed escape such as "%E0%" makes decoding throw, which would otherwise end as a
      // 500.
      throw new HttpError(400, 'BAD_PATH');
    }
    await webApp(file, response);
  }

  const server = createServer((message, response) => {
    answer(message, response).catch((error: unknown) => {
      const known = error instanceof HttpError ? error : new HttpError(500, 'INTERNAL', 'Internal error');
      if (!(error instanceof HttpError)) console.error(message.method, message.url?.split('?')[0], error);
      // Once headers are out the status cannot change, so cutting the connection is the only
      // signal left.
      if (response.headersSent) response.destroy();
      else send(response, known.status, {}, { data: null, error: { code: known.code, message: known.message } });
    });
  });
  server.on('upgrade', (message, socket, head) => {
    // Without a listener, an error on this raw socket would be thrown and could end the process.
    socket.on('error', () => socket.destroy());
    if (!facilities.some((facility) => facility.upgrade?.(message, socket, head))) socket.destroy();
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port, options.host ?? '127.0.0.1', resolve);
  });
  const { port } = server.address() as AddressInfo;
  return {
    url: `http://127.0.0.1:${port}`,
    port,
    async close() {
      for (const facility of facilities) await facility.close?.();
      // server.close waits for open connections, so they are cut first.
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
