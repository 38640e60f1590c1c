import { createListeners } from './inner/listeners';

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
  answer?: string;
};

const MASK = '•••';
const SECRET_HEADERS = /authorization|token|cookie|secret|api-key/i;
/** Fields of a body and parameters of an address, the one-time codes of sign-in links among them. */
const SECRET_NAMES = /token|password|secret|credential|authorization|email|code$|^(api[-_]?)?key$/i;

const MOST_REQUESTS = 300;
const LONGEST_ANSWER = 20_000;

/** Never changed, always replaced: who shows it sees by that what is new. */
let requests: readonly LoggedRequest[] = [];
let count = 0;
let isKeepingAnswers = false;
const changes = createListeners<void>();

function replace(next: readonly LoggedRequest[]): void {
  requests = next;
  changes.emit();
}

const complete = (id: number, fields: Partial<LoggedRequest>): void =>
  replace(requests.map((request) => (request.id === id ? { ...request, ...fields } : request)));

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

async function keepAnswer(id: number, response: Response): Promise<void> {
  try {
    complete(id, { answer: maskBody(await response.text())?.slice(0, LONGEST_ANSWER) });
  } catch {
    // It was called off.
  }
}

function recorded(original: Fetch): Fetch {
  return async (input, init) => {
    const url = typeof input === 'string' ? input : 'url' in input ? input.url : String(input);
    const at = Date.now();
    const id = ++count;
    const request: LoggedRequest = {
      id,
      at,
      method: init?.method ?? 'GET',
      url: maskUrl(url),
      requestHeaders: maskHeaders(Object.fromEntries(new Headers(init?.headers).entries())),
      requestBody: maskBody(init?.body),
    };
    replace([...requests.slice(1 - MOST_REQUESTS), request]);
    try {
      const response = await original(input, init);
      complete(id, { status: response.status, duration: Date.now() - at });
      if (isKeepingAnswers) void keepAnswer(id, response.clone());
      return response;
    } catch (error) {
      complete(id, { error: error instanceof Error ? error.message : String(error), duration: Date.now() - at });
      throw error;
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
  /** Oldest first. */
  entries: () => requests,
  subscribe: (listener: () => void): (() => void) => changes.add(listener).remove,
  /** For those who read the log; nobody else's device holds more than it needs. */
  keepAnswers(isOn: boolean): void {
    isKeepingAnswers = isOn;
  },
};
