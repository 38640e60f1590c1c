import { noteUnanswered } from '@/core/hooks/patiently';
import { LANGUAGES } from '@/core/shared/language';
import { answerPatience, longestPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import type { FetchTokenOptions, FetchTokenResult } from '../records/list';
import { contentService, serviceFetch } from '../serviceFetch';
import { askTogether, forgetQuestions } from './askTogether';
import { createContentHeaders, withContentLang } from './apiMode';
import { isRecord, isSuccess } from './listBody';
import { getCache, getFamilyKey, isOutdated, nextTurn, outdateCache, removeKeyFamily, setCache } from './responseCache';

/** What can be used of a successful answer's body; nothing when none of it can. */
type ReadBody = (body: unknown) => unknown;

const anyRecord: ReadBody = (body) => (isRecord(body) ? body : undefined);

function readAnswer(answer: FetchTokenResult, read: ReadBody = anyRecord): FetchTokenResult | undefined {
  const data = read(answer.data);
  return data === undefined ? undefined : { ...answer, data };
}

type CacheOptions = Pick<FetchTokenOptions, 'skipLiveTime'> & { read?: ReadBody };

/** The stored answer for an address that already carries its language. */
export async function fetchTokenCache(
  key: string,
  { skipLiveTime, read }: CacheOptions = {},
): Promise<FetchTokenResult> {
  const keyFamily = getFamilyKey(key);
  const entry = getCache({ keyFamily, key, skipLiveTime });
  const answer = entry && readAnswer(entry.data, read);
  if (!answer) throw new Error(`Cache empty family: ${keyFamily} key: ${key}`);
  return answer;
}

/** What stands in for an answer that doesn't come: the last one, if need be in the language before. */
async function olderAnswer(key: string, read?: ReadBody): Promise<FetchTokenResult> {
  const inLanguages = LANGUAGES.map((language) => key.replace(/([?&]lang=)[^&]*/, `$1${language}`));
  for (const known of [key, ...inLanguages]) {
    const answer = await fetchTokenCache(known, { skipLiveTime: true, read }).catch(() => undefined);
    if (answer) return answer;
  }
  throw new Error(`No older answer for ${key}`);
}

async function request(url: string, options: RequestInit): Promise<FetchTokenResult> {
  const headers = await createContentHeaders(url);
  const { status, statusText, body } = await serviceFetch(contentService, url, { ...options, headers });
  if (body === undefined) throw new Error(`No answer of use (${status})`);
  return { status, statusText, data: body };
}

/** The content has changed: from now on nothing stored counts as fresh, nor what is still on its way. */
export function outdateAnswers(): void {
  outdateCache();
  forgetQuestions();
}

type KeepOptions = FetchTokenOptions & { asked: number };

function keep(key: string, data: FetchTokenResult, { liveTime = 0, refreshing, asked }: KeepOptions): void {
  try {
    const keyFamily = getFamilyKey(key);
    // What another refresh has brought meanwhile is as new.
    if (refreshing) removeKeyFamily(keyFamily, asked);
    setCache({ keyFamily, key, liveTime: isOutdated(asked) ? 0 : liveTime, data });
  } catch {
    // A full store costs the next offline start this answer, not this one.
  }
}

/**
 * Reads from the content service: a fresh stored answer at once, else the network, and without a
 * usable answer a stored one of any age. An error status comes back as it is; neither it nor what
 * can't be used is ever stored. Whoever brings a signal waits until it is aborted (see `patiently`),
 * anybody else for ten seconds; the answer is stored even then.
 */
export async function fetchToken(
  url: string,
  options: FetchTokenOptions & { read?: ReadBody } = {},
): Promise<FetchTokenResult> {
  const { refreshing, skipLiveTime, skipStore, abortController, read } = options;
  const signal = abortController?.signal;
  const key = withContentLang(url);
  const stored = refreshing ? undefined : await fetchTokenCache(key, { skipLiveTime, read }).catch(() => undefined);
  if (stored) return stored;
  if (signal?.aborted) return olderAnswer(key, read);

  const asked = nextTurn();
  const use = (answer: FetchTokenResult) => {
    if (!isSuccess(answer.status)) return answer;
    const usable = readAnswer(answer, read);
    if (!usable) return olderAnswer(key, read).catch(() => ({ ...answer, data: null }));
    if (!skipStore) keep(key, usable, { ...options, asked });
    return usable;
  };
  const patience = signal ? longestPatience : answerPatience;
  try {
    return await askTogether(key, request, (answer) => answerWithin(patience, () => answer.then(use), signal));
  } catch (error) {
    const older = await olderAnswer(key, read).catch(() => {
      throw error;
    });
    if (signal && !signal.aborted) noteUnanswered(signal);
    return older;
  }
}
