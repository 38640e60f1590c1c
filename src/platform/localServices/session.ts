import { createListeners } from '../inner/listeners';
import { createKeyValueStore } from '../keyValue';
import { callService, ServiceError } from './request';

export type AccountInfo = {
  uid: string;
  isAnonymous: boolean;
  displayName: string | null;
  email: string | null;
  photoURL: string | null;
  providerData: {
    providerId: string;
    uid: string;
    displayName: string | null;
    email: string | null;
    photoURL: string | null;
  }[];
  metadata: { creationTime?: string };
};

export type Session = { account: AccountInfo; refreshToken: string; idToken: string; expiresAt: number };
type SessionAnswer = Omit<Session, 'expiresAt'> & { expiresIn: number };

const KEY = 'session';
const MARGIN = 5 * 60_000;

const store = createKeyValueStore('auth');
const changes = createListeners<Session | null>();

function readSession(): Session | null {
  try {
    const session = JSON.parse(store.getString(KEY) ?? 'null') as Session | null;
    return typeof session?.account?.uid === 'string' && typeof session.refreshToken === 'string' ? session : null;
  } catch {
    return null;
  }
}

let current = readSession();
const refreshes = new Map<string, Promise<string>>();

/** A sign-in or a renewal, with the end of its token by this device's clock. */
export async function callForSession(path: string, body: unknown, token?: string): Promise<Session> {
  const { expiresIn, ...session } = await callService<SessionAnswer>(path, body, token);
  return { ...session, expiresAt: Date.now() + expiresIn };
}

/** The account is gone or closed; any other failure says nothing about who is signed in. */
export const isStaleAccount = (error: unknown): boolean =>
  /^auth\/(user|invalid-user)-/.test(String((error as { code?: unknown }).code));

export const getSession = (): Session | null => current;
export const onSessionChange = changes.add;

function keep(session: Session | null): void {
  current = session;
  if (session) store.set(KEY, JSON.stringify(session));
  else store.delete(KEY);
}

export function setSession(session: Session | null): void {
  keep(session);
  changes.emit(session);
}

async function refresh(uid: string, refreshToken: string): Promise<string> {
  const session = await callForSession('auth/token', { refreshToken });
  if (current?.account.uid === uid) keep(session);
  return session.idToken;
}

/** The ID token of one user; callers that ask together share one refresh. */
export function getIdTokenOf(uid: string, isForced = false): Promise<string> {
  const session = current;
  if (session?.account.uid !== uid) {
    return Promise.reject(new ServiceError('auth/user-token-expired', 'The user has signed out.'));
  }
  if (!isForced && session.expiresAt - MARGIN > Date.now()) return Promise.resolve(session.idToken);
  let running = refreshes.get(uid);
  if (!running) {
    running = refresh(uid, session.refreshToken).finally(() => refreshes.delete(uid));
    refreshes.set(uid, running);
  }
  return running;
}

/** What the other services take as proof of the user; none without one. */
export const getViewerToken = async (): Promise<string | null> =>
  current ? await getIdTokenOf(current.account.uid) : null;
