import { tell } from '../inner/listeners';
import type {
  DocumentChange,
  DocumentSnapshot,
  QueryDocumentSnapshot,
  QuerySnapshot,
  SnapshotMetadata,
} from '../types/documents';
import { knownTargets, recall, remember } from './answers';
import { listen } from './connection';
import {
  applyWrite,
  type DocumentData,
  type DocumentWrite,
  isInCollection,
  isSame,
  lastSegment,
  type QuerySpec,
  runQuery,
  type StoredDocument,
} from './documentQuery';
import { toReference } from './documentReferences';
import { onWriteConfirmed, ownWrites } from './outbox';
import { ServiceError } from './request';

export type Target = { document: string } | { query: QuerySpec };

/** The documents of a target as the app sees them, with the paths of those that the server hasn't confirmed. */
export type View = { documents: StoredDocument[]; pending: ReadonlySet<string>; fromCache: boolean };

const metadataOf = ({ pending, fromCache }: View, path: string): SnapshotMetadata => ({
  fromCache,
  hasPendingWrites: pending.has(path),
});

export const createSnapshot = (
  path: string,
  data: DocumentData | undefined,
  metadata: SnapshotMetadata,
): DocumentSnapshot => ({
  id: lastSegment(path),
  ref: toReference(path),
  metadata,
  exists: () => data !== undefined,
  data: () => data,
});

export const toDocumentSnapshot = (path: string, view: View): DocumentSnapshot =>
  createSnapshot(path, view.documents[0]?.data, metadataOf(view, path));

export function toQuerySnapshot(view: View, before: StoredDocument[] = []): QuerySnapshot {
  const toDoc = ({ path, data }: StoredDocument) =>
    createSnapshot(path, data, metadataOf(view, path)) as QueryDocumentSnapshot;
  const docs = view.documents.map(toDoc);
  return {
    docs,
    empty: !docs.length,
    size: docs.length,
    metadata: {
      fromCache: view.fromCache,
      hasPendingWrites: view.documents.some(({ path }) => view.pending.has(path)),
    },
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

function withWrites(target: Target, stored: StoredDocument[], writes: DocumentWrite[]): StoredDocument[] {
  if (!writes.length) return stored;
  const byPath = new Map(stored.map(({ path, data }) => [path, data]));
  for (const write of writes) {
    const data = applyWrite(byPath.get(write.path), write);
    if (data) byPath.set(write.path, data);
    else byPath.delete(write.path);
  }
  const documents = Array.from(byPath, ([path, data]) => ({ path, data }));
  return 'query' in target ? runQuery(documents, target.query) : documents;
}

const concerns = (target: Target, { path }: DocumentWrite): boolean =>
  'document' in target ? path === target.document : isInCollection(path, target.query);

/** The server's documents with the own writes on top. */
export function toView(target: Target, stored: StoredDocument[], fromCache = false): View {
  const writes = ownWrites()
    .flatMap(({ documents = [] }) => documents)
    .filter((write) => concerns(target, write));
  return {
    documents: withWrites(target, stored, writes),
    pending: new Set(writes.map(({ path }) => path)),
    fromCache,
  };
}

// What is kept of the server's answers follows the own writes, listened to or not.
onWriteConfirmed(({ documents = [] }) => {
  for (const target of documents.length ? (knownTargets() as Target[]) : []) {
    if (!('document' in target) && !('query' in target)) continue;
    const writes = documents.filter((write) => concerns(target, write));
    if (writes.length) remember(target, withWrites(target, recall<StoredDocument[]>(target) ?? [], writes));
  }
});

/** What a listener can be told apart from the documents: who confirmed them. */
const metadataIn = ({ documents, pending, fromCache }: View): string =>
  [fromCache, ...documents.map(({ path }) => pending.has(path))].join();

export function watch(
  target: Target,
  next: (view: View, before: StoredDocument[]) => void,
  onError: (error: Error) => void = () => {},
  includeMetadataChanges = false,
): () => void {
  let stored = recall<StoredDocument[]>(target) ?? [];
  let last: StoredDocument[] | undefined;
  let lastMetadata = '';
  let fromCache = true;
  /** Without any document there is nothing to show before the server has answered or can't be reached. */
  let isSettled = false;
  let isActive = true;

  const refresh = () => {
    if (!isActive) return;
    const view = toView(target, stored, fromCache);
    const metadata = includeMetadataChanges ? metadataIn(view) : '';
    const isUnchanged = last && metadata === lastMetadata && isSame(last, view.documents);
    if (last ? isUnchanged : !isSettled && !view.documents.length) return;
    const before = last ?? [];
    last = view.documents;
    lastMetadata = metadata;
    tell(next, view, before);
  };
  const stop = () => {
    isActive = false;
    unlisten();
  };
  const unlisten = listen(target, {
    accept(data) {
      stored = data as StoredDocument[];
      fromCache = false;
      isSettled = true;
      remember(target, stored);
    },
    refresh,
    fail(code) {
      stop();
      tell(onError, new ServiceError(code, 'The listener was ended by the server.'));
    },
    offline() {
      fromCache = true;
      isSettled = true;
      refresh();
    },
  });
  void Promise.resolve().then(refresh);
  return stop;
}
