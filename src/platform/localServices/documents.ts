import type {
  CollectionReference,
  DocumentData,
  DocumentReference,
  DocumentSnapshot,
  Firestore,
  QuerySnapshot,
  Transaction,
} from '../types/documents';
import { recall, remember } from './answers';
import type { DocumentWrite, StoredDocument } from './documentQuery';
import { doc, type Query } from './documentReferences';
import {
  createSnapshot,
  type Target,
  toDocumentSnapshot,
  toQuerySnapshot,
  toView,
  type View,
  watch,
} from './documentWatch';
import { keepWrite, onWriteConfirmed } from './outbox';
import { callService, isOutOfReach, type ServiceError } from './request';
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
  target: Query,
  options: { includeMetadataChanges: boolean },
  next: (snapshot: QuerySnapshot) => void,
  onError?: (error: Error) => void,
): () => void;
export function onSnapshot(target: DocumentReference | Query, ...rest: unknown[]): () => void {
  const [options, next, onError] = (typeof rest[0] === 'function' ? [undefined, ...rest] : rest) as [
    { includeMetadataChanges: boolean } | undefined,
    (snapshot: DocumentSnapshot | QuerySnapshot) => void,
    ((error: Error) => void)?,
  ];
  if (target.type === 'document') {
    const { path } = target;
    return watch({ document: path }, (view) => next(toDocumentSnapshot(path, view)), onError);
  }
  const tell = (view: View, before: StoredDocument[]) => next(toQuerySnapshot(view, before));
  return watch({ query: target.spec }, tell, onError, options?.includeMetadataChanges);
}

async function read(target: Target): Promise<View> {
  let isOutdated = false;
  const hearing = onWriteConfirmed(() => void (isOutdated = true));
  const stored = await callService<StoredDocument[]>('firestore/read', target, await getViewerToken()).finally(() =>
    hearing.remove(),
  );
  // What was confirmed on the way may be missing in the answer, and isn't among the own writes any more.
  if (isOutdated) return read(target);
  remember(target, stored);
  return toView(target, stored);
}

/** From the server, else what the device knows: of a document something, of a list whatever there is. */
async function readOrRecall(target: Target): Promise<View> {
  try {
    return await read(target);
  } catch (error) {
    if (!isOutOfReach(error)) throw error;
    const known = recall<StoredDocument[]>(target);
    const view = toView(target, known ?? [], true);
    if (!known && 'document' in target && !view.pending.size) throw error;
    return view;
  }
}

export const getDoc = async ({ path }: DocumentReference): Promise<DocumentSnapshot> =>
  toDocumentSnapshot(path, await readOrRecall({ document: path }));

export const getDocFromServer = async ({ path }: DocumentReference): Promise<DocumentSnapshot> =>
  toDocumentSnapshot(path, await read({ document: path }));

export const getDocs = async ({ spec }: Query): Promise<QuerySnapshot> =>
  toQuerySnapshot(await readOrRecall({ query: spec }));

export async function getCountFromServer({ spec }: Query): Promise<{ data(): { count: number } }> {
  const answer = await callService<{ count: number }>('firestore/count', { query: spec }, await getViewerToken());
  return { data: () => answer };
}

export const setDoc = ({ path }: DocumentReference, data: DocumentData, options?: { merge?: boolean }): Promise<void> =>
  keepWrite({ documents: [{ kind: 'set', path, data, merge: options?.merge }] });

export const updateDoc = ({ path }: DocumentReference, data: DocumentData): Promise<void> =>
  keepWrite({ documents: [{ kind: 'update', path, data }] });

export const deleteDoc = ({ path }: DocumentReference): Promise<void> =>
  keepWrite({ documents: [{ kind: 'delete', path }] });

export async function addDoc(parent: CollectionReference, data: DocumentData): Promise<DocumentReference> {
  const reference = doc(parent);
  await setDoc(reference, data);
  return reference;
}

/** Sent once more when the answer is lost: the server knows the write by its id. */
async function commit(documents: DocumentWrite[], versions: Record<string, number>): Promise<void> {
  const body = { id: createId(), documents, versions };
  const send = async () => callService('firestore/commit', body, await getViewerToken());
  await send().catch((error: unknown) => {
    if (!isOutOfReach(error)) throw error;
    return send();
  });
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
        return createSnapshot(path, found.data, { fromCache: false, hasPendingWrites: false });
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
