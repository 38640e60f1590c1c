import type { IncomingHttpHeaders, IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';

/** The back-end that a REST address belongs to; null for the stand-ins and the web app. */
export type Host = 'live' | 'stage' | 'local';

export type ServiceRequest = {
  method: string;
  /** REST: what follows "/api" ("/v2/mobile/events"); else the whole path. Not decoded. */
  path: string;
  host: Host | null;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** The parsed JSON body; undefined when there is none. Rejects with an `HttpError` 400 when it is malformed. */
  json(): Promise<unknown>;
  bytes(): Promise<Buffer>;
};

/** Where the client finds the services. */
export function originOf({ headers }: ServiceRequest): string {
  const host = /^[\w.:[\]-]+$/.test(headers.host ?? '') ? headers.host : 'localhost:3001';
  return `${headers['x-forwarded-proto'] === 'https' ? 'https' : 'http'}://${host}`;
}

export type ServiceResponse = {
  status?: number;
  headers?: Record<string, string>;
  /** A Buffer goes out as it is (name its type in `headers`), anything else as JSON. */
  body?: unknown;
};

export type Facility = {
  /** Nothing when the path is not this facility's. */
  handle(request: ServiceRequest): Promise<ServiceResponse | undefined> | ServiceResponse | undefined;
  /** True when it took the connection. */
  upgrade?(request: IncomingMessage, socket: Duplex, head: Buffer): boolean;
  close?(): void | Promise<void>;
};

export type FacilityContext = {
  /** Folder for what must survive a restart; it exists. */
  dataDir: string;
  /** Start without what was written earlier. */
  fresh: boolean;
  now(): number;
};

export class HttpError extends Error {
  readonly status: number;
  readonly code: string;

  constructor(status: number, code: string, message: string = code) {
    super(message);
    this.status = status;
    this.code = code;
  }
}

/** What is nested deeper could be read, but not written again. */
export const MOST_LEVELS = 30;

export const isShallow = (value: unknown, levels = MOST_LEVELS): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (levels > 0 && Object.values(value).every((item) => isShallow(item, levels - 1)));

/** What a client has sent. */
export function parseSent(text: string): unknown {
  try {
    const value: unknown = JSON.parse(text);
    if (isShallow(value)) return value;
  } catch {
    // Said below.
  }
  throw new HttpError(400, 'BAD_JSON');
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    throw new HttpError(400, 'BAD_PATH');
  }
}

/**
 * Matches "/v2/mobile/events/:id" against a path; gives the parameters, each of them one segment
 * also after `read` has decoded it.
 */
export function matchPath(pattern: string, path: string, read = decode): Record<string, string> | undefined {
  const wanted = pattern.split('/');
  const given = path.split('/');
  if (wanted.length !== given.length) return undefined;
  const params: Record<string, string> = {};
  for (const [index, part] of wanted.entries()) {
    const value = given[index] ?? '';
    if (part.startsWith(':')) {
      const param = read(value);
      if (!param || param.includes('/')) return undefined;
      params[part.slice(1)] = param;
    } else if (part !== value) {
      return undefined;
    }
  }
  return params;
}
