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

type Options = { token?: string | null; method?: string; body?: string | Blob; type?: string };

export async function requestService(path: string, { token, method, body, type }: Options): Promise<unknown> {
  const [service = 'services'] = path.split('/');
  let response: Response;
  try {
    response = await globalThis.fetch(`${settings.servicesUrl}/${path}`, {
      method: method ?? 'POST',
      headers: { ...(type && { 'Content-Type': type }), ...(token && { Authorization: `Bearer ${token}` }) },
      body,
    });
  } catch {
    const code = service === 'auth' ? 'auth/network-request-failed' : `${service}/unavailable`;
    throw new ServiceError(code, 'The service can not be reached.');
  }
  const answer = (await response.json().catch(() => null)) as { error?: { code?: string; message?: string } } | null;
  if (response.ok) return answer;
  throw new ServiceError(
    answer?.error?.code ?? `${service}/unknown`,
    answer?.error?.message ?? `HTTP ${response.status}`,
  );
}

/** One call of a local service; the answer has the shape that the service promises. */
export async function callService<T>(path: string, body: unknown = {}, token?: string | null): Promise<T> {
  return (await requestService(path, { body: JSON.stringify(body), type: 'application/json', token })) as T;
}
