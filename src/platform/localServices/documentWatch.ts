import type {
  DocumentChange,
  DocumentSnapshot,
  QueryDocumentSnapshot,
  QuerySnapshot,
  SnapshotMetadata,
} from '../types/documents';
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
import { ServiceError } from './request';
import { onSessionChange } from './session';

const KEPT_RESULTS = 200;

// What was read or written lately, so that a screen opened again starts from it.
export const results = new Map<string, StoredDocument[]>();
// Own writes under way, shown before the server has confirmed them.
export const pending = new Map<string, DocumentWrite[]>();
const watchers = new Set<() => void>();

// One user's documents are nothing for the next.
onSessionChange(() => results.clear());

export function remember(key: string, documents: StoredDocument[]): void {
  results.delete(key);
  results.set(key, documents);
  const [oldest] = results.keys();
  if (results.size > KEPT_RESULTS && oldest !== undefined) results.delete(oldest);
}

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

export function createQuerySnapshot(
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

export type Target = { document: string } | { query: QuerySpec };

/** The server's documents with the own writes on top. */
export function withPending(
  target: Target,
  stored: StoredDocument[],
): { documents: StoredDocument[]; isPending: boolean } {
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

export function watch(target: Target, next: (told: Told) => void, onError?: (error: Error) => void): () => void {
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

export function refreshWatchers(): void {
  for (const refresh of [...watchers]) refresh();
}
