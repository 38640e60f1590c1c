import type {
  CollectionReference,
  DocumentData,
  DocumentReference,
  DocumentSnapshot,
  Firestore,
  QuerySnapshot,
  SnapshotMetadata,
  Transaction,
} from '../types/documents';
import { whenListenersKnow } from './connection';
import type { DocumentWrite, StoredDocument } from './documentQuery';
import { doc, type Query } from './documentReferences';
import {
  createQuerySnapshot,
  createSnapshot,
  pending,
  refreshWatchers,
  remember,
  results,
  type Target,
  watch,
  withPending,
} from './documentWatch';
import { callService, type ServiceError } from './request';
import { getViewerToken } from './session';
import { createId } from './writeId';

export * from './documentReferences';

const TRIES = 5;

export function onSnapshot(
  target: DocumentReference,
  next: (snapshot: DocumentSnapshot) => void,
  onError?: (error: Error) => void,
): () => void;
export function onSnapshot(
  target: Query,
  next: (snapshot: QuerySnapshot) => void,
  onError?: (error: Error) => void,
): () => void;
export function onSnapshot(
  target: DocumentReference | Query,
  next: ((snapshot: DocumentSnapshot) => void) | ((snapshot: QuerySnapshot) => void),
  onError?: (error: Error) => void,
): () => void {
  if (target.type === 'document') {
    const { path } = target;
    const tell = next as (snapshot: DocumentSnapshot) => void;
    return watch(
      { document: path },
      ({ documents, metadata }) => tell(createSnapshot(path, documents[0]?.data, metadata)),
      onError,
    );
  }
  const tell = next as (snapshot: QuerySnapshot) => void;
  return watch(
    { query: target.spec },
    ({ documents, before, metadata }) => tell(createQuerySnapshot(documents, before, metadata)),
    onError,
  );
}

const FROM_SERVER: SnapshotMetadata = { fromCache: false, hasPendingWrites: false };

async function read(target: Target): Promise<StoredDocument[]> {
  const stored = await callService<StoredDocument[]>('firestore/read', target, await getViewerToken());
  remember(JSON.stringify(target), stored);
  return withPending(target, stored).documents;
}

/** From the server, else what the device still knows of it. */
async function readOrRecall(target: Target): Promise<{ documents: StoredDocument[]; metadata: SnapshotMetadata }> {
  try {
    return { documents: await read(target), metadata: FROM_SERVER };
  } catch (error) {
    const known = results.get(JSON.stringify(target));
    const { code } = error as ServiceError;
    if (!known || (code !== 'firestore/unavailable' && code !== 'auth/network-request-failed')) throw error;
    return { documents: withPending(target, known).documents, metadata: { ...FROM_SERVER, fromCache: true } };
  }
}

export async function getDoc({ path }: DocumentReference): Promise<DocumentSnapshot> {
  const { documents, metadata } = await readOrRecall({ document: path });
  return createSnapshot(path, documents[0]?.data, metadata);
}

export async function getDocFromServer({ path }: DocumentReference): Promise<DocumentSnapshot> {
  return createSnapshot(path, (await read({ document: path }))[0]?.data, FROM_SERVER);
}

export async function getDocs({ spec }: Query): Promise<QuerySnapshot> {
  const { documents, metadata } = await readOrRecall({ query: spec });
  return createQuerySnapshot(documents, [], metadata);
}

export async function getCountFromServer({ spec }: Query): Promise<{ data(): { count: number } }> {
  const answer = await callService<{ count: number }>('firestore/count', { query: spec }, await getViewerToken());
  return { data: () => answer };
}

/** Listeners see the writes at once; the promise waits for the server, and a refusal takes them back. */
async function commit(writes: DocumentWrite[], versions?: Record<string, number>): Promise<void> {
  const id = createId();
  pending.set(id, writes);
  refreshWatchers();
  const settle = () => {
    pending.delete(id);
    refreshWatchers();
  };
  try {
    await callService('firestore/commit', { writes, versions }, await getViewerToken());
  } catch (error) {
    settle();
    throw error;
  }
  whenListenersKnow(id, settle);
}

export const setDoc = ({ path }: DocumentReference, data: DocumentData, options?: { merge?: boolean }): Promise<void> =>
  commit([{ kind: 'set', path, data, merge: options?.merge }]);

export const updateDoc = ({ path }: DocumentReference, data: DocumentData): Promise<void> =>
  commit([{ kind: 'update', path, data }]);

export const deleteDoc = ({ path }: DocumentReference): Promise<void> => commit([{ kind: 'delete', path }]);

export async function addDoc(parent: CollectionReference, data: DocumentData): Promise<DocumentReference> {
  const reference = doc(parent);
  await setDoc(reference, data);
  return reference;
}

export async function runTransaction<T>(_db: Firestore, run: (transaction: Transaction) => Promise<T>): Promise<T> {
  for (let tries = 1; ; tries += 1) {
    const writes: DocumentWrite[] = [];
    const versions: Record<string, number> = {};
    const transaction: Transaction = {
      async get({ path }) {
        const body = { document: path };
        const found = await callService<{ data?: DocumentData; version: number }>(
          'firestore/version',
          body,
          await getViewerToken(),
        );
        versions[path] = found.version;
        return createSnapshot(path, found.data, FROM_SERVER);
      },
      set({ path }, data, options) {
        writes.push({ kind: 'set', path, data, merge: options?.merge });
        return transaction;
      },
      update({ path }, data) {
        writes.push({ kind: 'update', path, data });
        return transaction;
      },
      delete({ path }) {
        writes.push({ kind: 'delete', path });
        return transaction;
      },
    };
    const result = await run(transaction);
    try {
      if (writes.length) await commit(writes, versions);
      return result;
    } catch (error) {
      if ((error as ServiceError).code !== 'firestore/aborted' || tries >= TRIES) throw error;
    }
  }
}
