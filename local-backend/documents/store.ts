/*
 * Keeps documents by path in a journal table, each with the version of the commit that last
 * changed it. A second index in memory lists the paths under each parent, so that a query of one
 * collection need not walk the whole table. Changes go through `commit`, which first works out the
 * results in memory, then lets the caller's check refuse them, and only then touches the table,
 * the index and the listeners.
 */
import {
  applyWrite,
  isInCollection,
  isSame,
  parentPath,
  runQuery,
  type DocumentData,
  type DocumentWrite,
  type QuerySpec,
  type StoredDocument,
} from '../../src/platform/localServices/documentQuery.ts';
import { HttpError, isShallow, MOST_LEVELS } from '../http.ts';
import type { Journal } from '../userdata/journal.ts';

const tooDeep = () => new HttpError(400, 'firestore/invalid-argument', 'A document is nested too deep.');

export type DocumentChange = { path: string; before?: DocumentData; after?: DocumentData };
export type DocumentChanges = ReadonlyMap<string, DocumentChange>;

type Version = { data: DocumentData; version: number };

export function createDocumentStore(journal: Journal) {
  const table = journal.table<Version>('documents');
  const listeners = new Set<(changes: DocumentChanges) => void>();
  const collections = new Map<string, Set<string>>();
  // Rebuilt below from the highest version still stored, so that numbers go on rising after a
  // restart instead of starting again at 1.
  let lastVersion = 0;

  function place(path: string): void {
    const parent = parentPath(path);
    const known = collections.get(parent);
    if (known) known.add(path);
    else collections.set(parent, new Set([path]));
  }
  for (const [path, { version }] of table.entries()) {
    place(path);
    lastVersion = Math.max(lastVersion, version);
  }

  const read = (path: string): DocumentData | undefined => table.get(path)?.data;
  // 0 means that there is no document, since the first commit already gives 1.
  const versionOf = (path: string): number => table.get(path)?.version ?? 0;

  function* documentsOf(query: QuerySpec): Iterable<StoredDocument> {
    const paths = query.group
      ? Array.from(table.entries(), ([path]) => path)
      : (collections.get(query.collection) ?? []);
    for (const path of paths) {
      const data = read(path);
      if (data && isInCollection(path, query)) yield { path, data };
    }
  }

  /** All writes or none; `check` sees the whole and may refuse it by throwing. */
  function commit(writes: DocumentWrite[], check?: (changes: DocumentChanges) => void): void {
    const changes = new Map<string, DocumentChange>();
    for (const write of writes) {
      // Several writes may name one path. `before` stays what the table held, while `after` builds
      // up from write to write, so a set followed by an update of the same new path passes the
      // test below.
      const known = changes.get(write.path) ?? { path: write.path, before: read(write.path), after: read(write.path) };
      if (write.kind === 'update' && !known.after) {
        throw new HttpError(404, 'firestore/not-found', `No document to update: ${write.path}`);
      }
      // A dotted field name leads as deep as it is long.
      if (write.kind === 'update' && Object.keys(write.data).some((name) => name.split('.').length > MOST_LEVELS)) {
        throw tooDeep();
      }
      changes.set(write.path, { ...known, after: applyWrite(known.after, write) });
    }
    // Depth is measured on the finished documents, because an update can hang shallow data deep
    // inside an old one. Nothing is stored yet, so throwing here or in `check` leaves the table as
    // it was.
    if (![...changes.values()].every(({ after }) => isShallow(after))) throw tooDeep();
    check?.(changes);
    // One number serves the whole commit. A document that comes out the same keeps its old
    // version, although the counter has moved on.
    lastVersion += 1;
    for (const { path, before, after } of changes.values()) {
      if (after) {
        if (!isSame(before, after)) table.set(path, { data: after, version: lastVersion });
        place(path);
      } else {
        table.delete(path);
        collections.get(parentPath(path))?.delete(path);
      }
    }
    // The table is complete by now, so a listener that reads gets the new state. The map also
    // holds paths whose data did not change.
    for (const listener of listeners) listener(changes);
  }

  return {
    read,
    versionOf,
    /** All documents of one id, wherever they lie. */
    named(id: string): StoredDocument[] {
      // A parent stays in the index after its last document is deleted, hence the read before a
      // path is returned.
      return [...collections.keys()].flatMap((parent) => {
        const path = `${parent}/${id}`;
        const data = read(path);
        return data ? [{ path, data }] : [];
      });
    },
    query: (query: QuerySpec): StoredDocument[] => runQuery(documentsOf(query), query),
    commit,
    /** The server's own writes, which nobody checks. */
    put: (path: string, data: DocumentData) => commit([{ kind: 'set', path, data }]),
    onChange: (listener: (changes: DocumentChanges) => void) => void listeners.add(listener),
  };
}
