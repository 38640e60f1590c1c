import { join } from 'node:path';
import type { DocumentData } from '../../src/platform/localServices/documentQuery.ts';
import { createAccounts, type Account } from '../auth/accounts.ts';
import { createDocumentStore } from '../documents/store.ts';
import { HttpError, type FacilityContext, type ServiceRequest } from '../http.ts';
import { createNodeStore } from '../realtime/store.ts';
import type { Viewer } from './access.ts';
import { openJournal } from './journal.ts';
import { PEOPLE } from './people.ts';

/**
 * What a text at the user-data service may bear the id of: its author's documents alone, whatever nobody has posted
 * before, or anything.
 */
export type IdRule = 'own' | 'first' | 'any';

export type Core = ReturnType<typeof createCore> & {
  /** Sees to it that a chat room or a comment list has its made-up content before it is read. */
  prepare: (collection: string) => void;
};

/** Long enough for a phone that was off for weeks before it repeats a write. */
const REMEMBERED = 90 * 24 * 3_600_000;

const bearerOf = (request: ServiceRequest): string => (request.headers.authorization ?? '').replace(/^Bearer\s+/i, '');

/** Seconds below a million millions, else milliseconds. */
const expiryOf = (value: unknown): number => (typeof value !== 'number' ? 0 : value < 1e12 ? value * 1000 : value);

/** What all stand-ins for user data share. */
export function createCore({ dataDir, fresh, now }: FacilityContext) {
  const journal = openJournal(join(dataDir, 'userdata.jsonl'), fresh);
  const accounts = createAccounts(journal, join(dataDir, 'userdata.key'), now, PEOPLE);
  const documents = createDocumentStore(journal);
  const nodes = createNodeStore(journal);
  const done = journal.table<number>('writes');
  for (const [id, at] of [...done.entries()]) if (at < now() - REMEMBERED) done.delete(id);

  const isSilenced = (profile: DocumentData | undefined): boolean =>
    [profile?.ban, profile?.mute].some((end) => expiryOf(end) > now());

  const toViewer = (account: Account | undefined): Viewer => {
    if (!account) return null;
    const { uid, isAnonymous } = account;
    const roles = documents.read(`users/${uid}`)?.roles;
    return {
      uid,
      isAnonymous,
      isAdmin: !isAnonymous && Array.isArray(roles) && roles.includes('admin'),
      isSilenced: isSilenced(documents.read(`usersPublic/${uid}`)),
    };
  };

  /** A write that is repeated, because its answer was lost, changes nothing. */
  function once(viewer: Viewer, id: unknown, write: () => void): void {
    const key = typeof id === 'string' ? `${viewer?.uid}/${id}` : undefined;
    if (key && done.get(key) !== undefined) return;
    write();
    if (key) done.set(key, now());
  }

  const idRule: { current: IdRule } = { current: 'own' };
  /** The service needn't answer a write with what was written, nor tell which document a comment is the same as. */
  const tellsMore = { current: false };

  return {
    now,
    once,
    idRule,
    tellsMore,
    answerWrite: <Written>(written: Written): Written | undefined => (tellsMore.current ? written : undefined),
    /** Whether somebody may post a text under an id that `poster` has posted one under before. */
    mayName(id: string, uid: string, poster: string | undefined): boolean {
      if (idRule.current === 'any') return true;
      if (poster !== undefined) return poster === uid;
      const texts = documents.named(id).filter(({ path }) => /\/(messages|comments)\/[^/]+$/.test(path));
      return idRule.current === 'first' || texts.every(({ data }) => data.uid === uid);
    },
    dataDir,
    journal,
    accounts,
    documents,
    nodes,
    /** Whether somebody is still there and may speak; the made-up people say no more than that either. */
    maySpeak(uid: string): boolean {
      const profile = documents.read(`usersPublic/${uid}`);
      return profile !== undefined && !isSilenced(profile);
    },
    viewerOfToken: (token: unknown): Viewer => toViewer(accounts.fromIdToken(token)),
    viewerOfUid: (uid: string): Viewer => toViewer(accounts.active(uid)),
    viewerOf: (request: ServiceRequest): Viewer => toViewer(accounts.fromIdToken(bearerOf(request))),
    accountOf(request: ServiceRequest): Account {
      const account = accounts.fromIdToken(bearerOf(request));
      if (!account) throw new HttpError(401, 'auth/user-token-expired', 'Sign in again.');
      return account;
    },
  };
}
