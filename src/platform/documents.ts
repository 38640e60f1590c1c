import { listen, whenListenersKnow } from './localServices/connection';
import {
  applyWrite,
  arrayUnionOf,
  type DocumentData,
  type DocumentWrite,
  isInCollection,
  isSame,
  lastSegment,
  type QueryFilter,
  type QuerySpec,
  runQuery,
  type StoredDocument,
} from './localServices/documentQuery';
import { callService, ServiceError } from './localServices/request';
import { getViewerToken, onSessionChange } from './localServices/session';
import { createId } from './localServices/writeId';

export type { DocumentData } from './localServices/documentQuery';

export type Firestore = { readonly type: 'firestore' };
export type DocumentReference = { readonly type: 'document'; readonly id: string; readonly path: string };
export type Query = { readonly type: 'query' | 'collection'; readonly spec: QuerySpec };
export type CollectionReference = Query & { readonly type: 'collection'; readonly path: string };
export type QueryConstraint = (spec: QuerySpec) => QuerySpec;
export type SnapshotMetadata = { readonly fromCache: boolean; readonly hasPendingWrites: boolean };
export type DocumentSnapshot = {
  readonly id: string;
  readonly ref: DocumentReference;
  readonly metadata: SnapshotMetadata;
  exists(): boolean;
  data(): DocumentData | undefined;
};
export type QueryDocumentSnapshot = Omit<DocumentSnapshot, 'data'> & { data(): DocumentData };
export type DocumentChange = { readonly type: 'added' | 'modified' | 'removed'; readonly doc: QueryDocumentSnapshot };
export type QuerySnapshot = {
  readonly docs: QueryDocumentSnapshot[];
  readonly empty: boolean;
  readonly size: number;
  readonly metadata: SnapshotMetadata;
  /** What is new since the listener's last snapshot; everything in a first one. */
  docChanges(): DocumentChange[];
};
export type Transaction = {
  get(ref: DocumentReference): Promise<DocumentSnapshot>;
  set(ref: DocumentReference, data: DocumentData, options?: { merge?: boolean }): Transaction;
  update(ref: DocumentReference, data: DocumentData): Transaction;
  delete(ref: DocumentReference): Transaction;
};

const database: Firestore = { type: 'firestore' };
const TRIES = 5;
const KEPT_RESULTS = 200;

export const getFirestore = (): Firestore => database;

const toReference = (path: string): DocumentReference => ({ type: 'document', id: lastSegment(path), path });

/** `doc(db, 'users', uid)`, or `doc(collection)` for a new document with an id of its own. */
export function doc(parent: Firestore | CollectionReference, ...segments: string[]): DocumentReference {
  if (parent.type === 'firestore') return toReference(segments.join('/'));
  return toReference([parent.path, ...(segments.length ? segments : [createId()])].join('/'));
}

export function collection(_db: Firestore, ...segments: string[]): CollectionReference {
  const path = segments.join('/');
  return { type: 'collection', path, spec: { collection: path } };
}

/** Every collection of that name, wherever it lies. */
export const collectionGroup = (_db: Firestore, id: string): Query => ({
  type: 'query',
  spec: { collection: id, group: true },
});

export const query = (source: Query, ...constraints: QueryConstraint[]): Query => ({
  type: 'query',
  spec: constraints.reduce((spec, constraint) => constraint(spec), source.spec),
});

export const where =
  (field: string, op: QueryFilter['op'], value: unknown): QueryConstraint =>
  (spec) => ({ ...spec, filters: [...(spec.filters ?? []), { field, op, value }] });
export const orderBy =
  (field: string, direction: 'asc' | 'desc' = 'asc'): QueryConstraint =>
  (spec) => ({ ...spec, order: { field, direction } });
export const limit =
  (count: number): QueryConstraint =>
  (spec) => ({ ...spec, limit: count });
export const startAt =
  (value: unknown): QueryConstraint =>
  (spec) => ({ ...spec, start: { value, inclusive: true } });
export const startAfter =
  (value: unknown): QueryConstraint =>
  (spec) => ({ ...spec, start: { value, inclusive: false } });

/** A field value that adds what the stored list lacks. */
export const arrayUnion = (...values: unknown[]): unknown => arrayUnionOf(values);

// What was read or written lately, so that a screen opened again starts from it.
const results = new Map<string, StoredDocument[]>();
// Own writes under way, shown before the server has confirmed them.
const pending = new Map<string, DocumentWrite[]>();
const watchers = new Set<() => void>();

// One user's documents are nothing for the next.
onSessionChange(() => results.clear());

function remember(key: string, documents: StoredDocument[]): void {
  results.delete(key);
  results.set(key, documents);
  const [oldest] = results.keys();
  if (results.size > KEPT_RESULTS && oldest !== undefined) results.delete(oldest);
}

const createSnapshot = (path: string, data: DocumentData | undefined, metadata: SnapshotMetadata): DocumentSnapshot => ({
  id: lastSegment(path),
  ref: toReference(path),
  metadata,
  exists: () => data !== undefined,
  data: () => data,
});

function createQuerySnapshot(
  documents: StoredDocument[],
  before: StoredDocument[],
  metadata: SnapshotMetadata,
): QuerySnapshot {
  const toDoc = ({ path, data }: StoredDocument) => createSnapshot(path, data, metadata) as QueryDocumentSnapshot;
  const docs = documents.map(toDoc);
  return {
    docs,
    empty: !docs.length,
    size: docs.length,
    metadata,
    docChanges() {
      const known = new Map(before.map((document) => [document.path, document.data]));
      const changes: DocumentChange[] = [];
      for (const doc of docs) {
        const old = known.get(doc.ref.path);
        known.delete(doc.ref.path);
        if (!old) changes.push({ type: 'added', doc });
        else if (!isSame(old, doc.data())) changes.push({ type: 'modified', doc });
      }
      const removed = [...known].map(([path, data]) => ({ type: 'removed' as const, doc: toDoc({ path, data }) }));
      return [...removed, ...changes];
    },
  };
}

type Target = { document: string } | { query: QuerySpec };

/** The server's documents with the own writes on top. */
function withPending(target: Target, stored: StoredDocument[]): { documents: StoredDocument[]; isPending: boolean } {
  const writes = [...pending.values()]
    .flat()
    .filter(({ path }) => ('document' in target ? path === target.document : isInCollection(path, target.query)));
  if (!writes.length) return { documents: stored, isPending: false };
  const byPath = new Map(stored.map(({ path, data }) => [path, data]));
  for (const write of writes) {
    const data = applyWrite(byPath.get(write.path), write);
    if (data) byPath.set(write.path, data);
    else byPath.delete(write.path);
  }
  const documents = Array.from(byPath, ([path, data]) => ({ path, data }));
  return { documents: 'query' in target ? runQuery(documents, target.query) : documents, isPending: true };
}

type Told = { documents: StoredDocument[]; before: StoredDocument[]; metadata: SnapshotMetadata };

function watch(target: Target, next: (told: Told) => void, onError?: (error: Error) => void): () => void {
  const key = JSON.stringify(target);
  let stored = results.get(key);
  let last: StoredDocument[] | undefined;
  let isFromCache = true;
  let isActive = true;

  const refresh = () => {
    if (!isActive || !stored) return;
    const { documents, isPending } = withPending(target, stored);
    if (last && isSame(last, documents)) return;
    const before = last ?? [];
    last = documents;
    next({ documents, before, metadata: { fromCache: isFromCache, hasPendingWrites: isPending } });
  };
  const stop = () => {
    isActive = false;
    watchers.delete(refresh);
    unlisten();
  };
  const unlisten = listen(target, {
    accept(data) {
      stored = data as StoredDocument[];
      isFromCache = false;
      remember(key, stored);
    },
    refresh,
    fail(code) {
      stop();
      onError?.(new ServiceError(code, 'The listener was ended by the server.'));
    },
    offline() {
      isFromCache = true;
      stored ??= [];
      refresh();
    },
  });
  watchers.add(refresh);
  if (stored?.length) void Promise.resolve().then(refresh);
  return stop;
}

/** Calls `next` with the current state and at every change, until the function it gives is called. */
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

function refreshWatchers(): void {
  for (const refresh of [...watchers]) refresh();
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

/** Fails for a missing document; a dot in a field name leads into a map. */
export const updateDoc = ({ path }: DocumentReference, data: DocumentData): Promise<void> =>
  commit([{ kind: 'update', path, data }]);

export const deleteDoc = ({ path }: DocumentReference): Promise<void> => commit([{ kind: 'delete', path }]);

export async function addDoc(parent: CollectionReference, data: DocumentData): Promise<DocumentReference> {
  const reference = doc(parent);
  await setDoc(reference, data);
  return reference;
}

/** `run` may be called again when a document it read changed meanwhile. */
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
