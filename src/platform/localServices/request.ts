import { settings } from '../settings';

/** What the SDKs throw: callers branch on `code` ("auth/user-not-found"). */
export class ServiceError extends Error {
  readonly code: string;

  constructor(code: string, message: string = code) {
    super(`[${code}] ${message}`);
    this.name = 'ServiceError';
    this.code = code;
  }
}

/** No answer came; whether the service has acted is unknown. */
export const isOutOfReach = (error: unknown): boolean =>
  /\/(unavailable|network-request-failed)$/.test(String((error as { code?: unknown }).code));

/** How long an answer is waited for before there counts as being none. */
export const PATIENCE = 10_000;

type Options = {
  token?: string | null;
  method?: string;
  body?: string | Blob;
  type?: string;
  patience?: number;
  signal?: AbortSignal;
};
type Answer = { error?: { code?: string; message?: string } } | null;

export async function requestService(
  path: string,
  { token, method = 'POST', body, type, patience = PATIENCE, signal }: Options,
): Promise<unknown> {
  const [service = 'services'] = path.split('/');
  const unavailable = service === 'auth' ? 'auth/network-request-failed' : `${service}/unavailable`;
  const headers = { ...(type && { 'Content-Type': type }), ...(token && { Authorization: `Bearer ${token}` }) };
  const abort = new AbortController();
  const giveUp = () => abort.abort();
  const timer = setTimeout(giveUp, patience);
  signal?.addEventListener('abort', giveUp);
  let response: Response;
  let answer: Answer;
  try {
    response = await fetch(`${settings.servicesUrl}/${path}`, { method, headers, body, signal: abort.signal });
    // A success that breaks off, or is a hotel's login page, is no answer.
    const text = await response.text();
    answer = response.ok || text.startsWith('{') ? (JSON.parse(text || 'null') as Answer) : null;
    if (abort.signal.aborted) throw new Error('Too late');
  } catch {
    throw new ServiceError(unavailable, 'The service can not be reached.');
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', giveUp);
  }
  if (response.ok) return answer;
  const { code, message = `HTTP ${response.status}` } = answer?.error ?? {};
  // A service in trouble says nothing about what it was asked.
  const isJudged = (response.status < 500 && response.status !== 429) || code?.startsWith(`${service}/`);
  throw new ServiceError(isJudged ? (code ?? `${service}/unknown`) : unavailable, message);
}

/** One call of a local service; the answer has the shape that the service promises. */
export async function callService<T>(path: string, body: unknown = {}, token?: string | null): Promise<T> {
  return (await requestService(path, { body: JSON.stringify(body), type: 'application/json', token })) as T;
}
