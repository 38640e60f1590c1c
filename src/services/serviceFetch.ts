import { learnServiceTime, serviceNow } from '@/core/serviceTime';
import { answerPatience, second } from '@/core/times';
import { watchService, type WatchedService } from '@/core/waiting';
import { createContentHeaders, getApiUrl, getStoredApiMode } from './api/apiMode';

export type ServiceAnswer = {
  status: number;
  statusText: string;
  isOk: boolean;
  /** What the JSON says; null for an empty body. Absent with an error that came as something else. */
  body?: unknown;
};

/** There was an answer, but not the service's: it broke off, is a hotel's login page, or the like. */
class NoAnswerError extends Error {
  readonly retryAfter?: number;

  constructor(status: number, retryAfter?: number) {
    super(`No answer of use (${status})`);
    this.retryAfter = retryAfter;
  }
}

/** Says in seconds or as a date how long the service wants to be left alone. */
function readRetryAfter({ headers }: Response): number | undefined {
  const text = headers?.get('retry-after');
  if (!text) return undefined;
  const wait = Number(text) * second || Date.parse(text) - serviceNow();
  return wait > 0 ? wait : undefined;
}

async function readAnswer(response: Response): Promise<ServiceAnswer> {
  const { status, statusText, ok: isOk } = response;
  const answer = { status, statusText, isOk };
  try {
    const text = status === 204 ? '' : await response.text();
    return { ...answer, body: text.trim() ? JSON.parse(text) : null };
  } catch {
    if (isOk) throw new NoAnswerError(status);
    return answer;
  }
}

/** Whether the service is at work: it may refuse, but neither fail nor be too busy. */
const isOfUse = ({ status, body }: ServiceAnswer): boolean => status < 500 && status !== 429 && body !== undefined;

const askLightly =
  (path: string, createHeadersFor?: (url: string) => Promise<Record<string, string>>) =>
  async (signal: AbortSignal): Promise<void> => {
    const { stage, local, vultr } = getStoredApiMode();
    const url = getApiUrl(stage, local, vultr) + path;
    const headers = { 'Cache-Control': 'no-cache', ...(await createHeadersFor?.(url)) };
    const response = await fetch(url, { headers, signal });
    if (!isOfUse(await readAnswer(response))) throw new NoAnswerError(response.status, readRetryAfter(response));
  };

export const contentService = watchService(askLightly('/v2/settings', createContentHeaders));
export const userDataService = watchService(askLightly('/v2/comments/count?target_type=event&target_id=0'));

/**
 * Asks one of the two, and is the one judge of what comes back: a success whose body broke off or isn't JSON is no
 * answer. It also learns the services' time, and tells whoever watches the service how it went.
 */
export async function serviceFetch(service: WatchedService, url: string, options: RequestInit): Promise<ServiceAnswer> {
  const sentAt = Date.now();
  // Who waits this long wants to hear of it should the service be down and come back; many give up a second later.
  const silence = setTimeout(service.doubt, answerPatience - second);
  try {
    const response = await fetch(url, options);
    const receivedAt = Date.now();
    const answer = await readAnswer(response);
    if (isOfUse(answer)) {
      learnServiceTime(response, sentAt, receivedAt);
      service.answered();
    } else service.doubt();
    return answer;
  } catch (error) {
    // Who leaves a screen says nothing of the service.
    if (!options.signal?.aborted) service.doubt();
    throw error;
  } finally {
    clearTimeout(silence);
  }
}
