import { createNewestEntries } from './inner/newestEntries';

export type LoggedRequest = {
  id: number;
  at: number;
  method: string;
  url: string;
  requestHeaders: Record<string, string>;
  requestBody?: string;
  status?: number;
  duration?: number;
  error?: string;
};

const MASK = '•••';
const SECRET_HEADERS = /authorization|token|cookie|secret|api-key/i;
/** Fields of a body and parameters of an address, the one-time codes of sign-in links among them. */
const SECRET_NAMES = /token|password|secret|credential|authorization|email|code$|^(api[-_]?)?key$/i;

const requests = createNewestEntries<LoggedRequest>(300);
let count = 0;

export const maskUrl = (url: string): string =>
  url.replace(/([?&])([^=&#]+)=[^&#]*/g, (whole, start, name) =>
    SECRET_NAMES.test(name) ? `${start}${name}=${MASK}` : whole,
  );

export function maskHeaders(headers: Record<string, string>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [name, SECRET_HEADERS.test(name) ? MASK : value]),
  );
}

function maskFields(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(maskFields);
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [name, SECRET_NAMES.test(name) ? MASK : maskFields(field)]),
  );
}

/** JSON with its secret fields covered; of anything else only the size is told. */
export function maskBody(body: unknown): string | undefined {
  if (body === undefined || body === null) return undefined;
  if (typeof body !== 'string') return '(binary)';
  try {
    return JSON.stringify(maskFields(JSON.parse(body)));
  } catch {
    return `(${body.length} characters)`;
  }
}

type Fetch = typeof globalThis.fetch;

function recorded(original: Fetch): Fetch {
  return async (input, init) => {
    const url = typeof input === 'string' ? input : 'url' in input ? input.url : String(input);
    const startedAt = Date.now();
    const entry: LoggedRequest = {
      id: ++count,
      at: startedAt,
      method: init?.method ?? 'GET',
      url: maskUrl(url),
      requestHeaders: maskHeaders(Object.fromEntries(new Headers(init?.headers).entries())),
      requestBody: maskBody(init?.body),
    };
    requests.add(entry);
    try {
      const response = await original(input, init);
      entry.status = response.status;
      return response;
    } catch (error) {
      entry.error = error instanceof Error ? error.message : String(error);
      throw error;
    } finally {
      entry.duration = Date.now() - startedAt;
    }
  };
}

let isStarted = false;

/** Keeps the newest requests for the administrators' log, without anything secret. */
export const requestLog = {
  start(): void {
    if (isStarted) return;
    isStarted = true;
    globalThis.fetch = recorded(globalThis.fetch.bind(globalThis));
  },
  entries: requests.entries,
  clear: requests.clear,
};
