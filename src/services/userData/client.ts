import type { ApiMode } from '@/core/admin/flags';
import { themeChoice } from '@/core/shared/appAtoms';
import { refusedProofsState } from '@/core/shared/authState';
import { languageChoice } from '@/core/shared/language';
import { store } from '@/core/store';
import { longestPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { auth, type AuthUser } from '@/platform/auth';
import { createHeaders, getApiUrl, getStoredApiMode } from '../api/apiMode';
import { isRecord } from '../api/listBody';
import { qs, type QueryValue } from '../api/query';
import { list, read, type Schema } from '../schemas';
import { serviceFetch, userDataService } from '../serviceFetch';

/**
 * "required" sends nothing without an identified user; "application-and-viewer" also says which
 * app is asking. An anonymous user counts as none.
 */
export type ApiAuthMode = 'required' | 'optional' | 'application-and-viewer';

type ApiPagination = { has_more?: boolean; next_cursor?: string | null };
export type ApiEnvelope = {
  data?: unknown;
  meta?: { pagination?: ApiPagination | null } | null;
  error?: { code?: string; message?: string } | null;
};
export type ApiListPage<Item = unknown> = { data: Item[]; pagination: ApiPagination };
export type ApiRequestOptions = {
  method?: string;
  /** JSON text. */
  body?: string;
  signal?: AbortSignal;
  headers?: Record<string, string>;
};

/** The service answered, but not with success. */
export class UserDataApiError extends Error {
  readonly status: number;
  readonly code?: string;
  /** False when it came with something else than the service's words. */
  readonly isReadable: boolean;

  constructor(status: number, code: string | undefined, message: string, isReadable = true) {
    super(message);
    this.name = 'UserDataApiError';
    this.status = status;
    this.code = code;
    this.isReadable = isReadable;
  }
}

export const getStoredTheme = (): string | undefined => store.get(themeChoice.own) ?? undefined;
export const getStoredLanguage = (): string | undefined => store.get(languageChoice.own) ?? undefined;

export function getIdentifiedUser(): AuthUser | null {
  const user = auth().currentUser;
  return user && !user.isAnonymous ? user : null;
}

/** Whether it is still the same person: what somebody began is never said by the next. */
export const isSignedIn = (uid: string | null): boolean => (auth().currentUser?.uid ?? null) === uid;

export const isAccountSignedIn = (): boolean => getIdentifiedUser() !== null;

/** "?a=1&b=2", or nothing when every value is absent or empty. */
export function toQuery(record: Record<string, QueryValue>): string {
  const query = qs(record);
  return query && `?${query}`;
}

async function credentialHeaders(
  mode: ApiMode,
  authMode: ApiAuthMode,
  token: string | undefined,
): Promise<Record<string, string>> {
  if (authMode !== 'application-and-viewer') return token ? { Authorization: `Bearer ${token}` } : {};
  const application = await createHeaders(mode);
  return token ? { ...application, 'X-Firebase-ID-Token': token } : application;
}

async function request(
  path: string,
  options: ApiRequestOptions,
  mode: ApiMode,
  authMode: ApiAuthMode,
  isRenewed = false,
): Promise<ApiEnvelope | null> {
  const { method, body, signal, headers } = options;
  const user = getIdentifiedUser();
  const token = await user?.getIdToken(isRenewed).catch((error: unknown) => {
    // Without a connection a new proof can't be had, and nothing else would ask the service.
    userDataService.doubt();
    if ((error as { code?: unknown }).code !== 'auth/network-request-failed')
      store.set(refusedProofsState, (count) => count + 1);
    throw error;
  });
  if (!token && authMode === 'required') return null;
  const {
    status,
    isOk,
    body: answer,
  } = await serviceFetch(userDataService, `${getApiUrl(mode.stage, mode.local, mode.vultr)}${path}`, {
    method,
    body,
    signal,
    headers: {
      ...(await credentialHeaders(mode, authMode, token)),
      Accept: 'application/json',
      ...(body && { 'Content-Type': 'application/json' }),
      ...headers,
    },
  });
  // A device whose clock is behind takes a token that has ended for a good one.
  const hasEnded = status === 401 && token && !isRenewed && !headers?.Authorization;
  if (hasEnded && getIdentifiedUser()?.uid === user?.uid) return request(path, options, mode, authMode, true);
  const envelope: ApiEnvelope = isRecord(answer) ? answer : {};
  if (isOk) return envelope;
  const message = envelope.error?.message || `HTTP ${status} ${path}`;
  throw new UserDataApiError(status, envelope.error?.code, message, answer !== undefined);
}

/**
 * One call of the service; null when it needs a user and there is none. Slow isn't dead, so it may take a minute: who
 * lets a person wait for it looks after ten seconds what else there is to show or to tell.
 */
export const apiRequest = (
  path: string,
  options: ApiRequestOptions,
  mode: ApiMode,
  authMode: ApiAuthMode,
): Promise<ApiEnvelope | null> =>
  answerWithin(longestPatience, (signal) => request(path, { ...options, signal }, mode, authMode), options.signal);

/** The answer's data; null without data or without an identified user. */
export async function userApiFetch(
  path: string,
  options: ApiRequestOptions = {},
  mode = getStoredApiMode(),
): Promise<unknown> {
  const envelope = await apiRequest(path, options, mode, 'required');
  return envelope?.data ?? null;
}

/**
 * A call that changes something. Once accepted it is done, whatever the answer holds. Without an identified user nothing
 * is sent, and it fails.
 */
export async function userApiSend(path: string, options: ApiRequestOptions): Promise<unknown> {
  const envelope = await apiRequest(path, options, getStoredApiMode(), 'required');
  if (!envelope) throw new Error('Nobody is signed in.');
  return envelope.data ?? null;
}

/** The service has nothing of the kind, and says so itself; of a device that it doesn't know it says no more than that. */
export const isNotFound = (error: unknown): boolean =>
  error instanceof UserDataApiError && error.status === 404 && error.isReadable && error.code !== 'DEVICE_NOT_FOUND';

/**
 * Asks what the service knows. Nothing is an answer, too, where it says so itself: then the data are null. Any other
 * answer without data is a failure. Null without an identified user where one is needed.
 */
export async function askService(
  path: string,
  authMode: ApiAuthMode,
  { mode = getStoredApiMode(), signal }: { mode?: ApiMode; signal?: AbortSignal } = {},
): Promise<ApiEnvelope | null> {
  const envelope = await apiRequest(path, { signal }, mode, authMode).catch((error: unknown) => {
    if (isNotFound(error)) return { data: null };
    throw error;
  });
  if (envelope && envelope.data === undefined) throw new Error(`No data came from ${path}`);
  return envelope;
}

/** A page of records; what isn't one is left out. An answer with anything but a list is a failure. */
export async function userApiFetchList(path: string, authMode: ApiAuthMode = 'required'): Promise<ApiListPage | null> {
  const envelope = await askService(path, authMode);
  if (!envelope) return null;
  const records = envelope.data ?? [];
  if (!Array.isArray(records)) throw new Error(`No list came from ${path}`);
  return { data: records.filter(isRecord), pagination: envelope.meta?.pagination ?? {} };
}

/** A page without the entries that can't be read. */
export const readPage = <Entry extends Schema>(entry: Entry, page: ApiListPage | null) =>
  page && { ...page, data: read(list(entry), page.data) ?? [] };

/** The options of a call that sends a JSON body. */
export const withBody = (method: string, body: unknown): ApiRequestOptions => ({ method, body: JSON.stringify(body) });
