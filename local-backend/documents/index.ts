/*
 * Answers requests under /services/firestore/ that read, count, version or commit stored
 * documents. The facility takes the call's name from the path and passes the JSON body and the
 * viewer on. The three reading calls share readTarget, which checks access before it asks the
 * store; commits compare versions, check the shape of the writes and hand the store an access
 * check to run on the changes. The store and the clock come from core. Malformed input ends in a
 * 400 and an outdated version in a 409, both thrown as HttpError.
 */
import {
  isMap,
  type DocumentWrite,
  type QuerySpec,
  type StoredDocument,
} from '../../src/platform/localServices/documentQuery.ts';
import { HttpError, type Facility } from '../http.ts';
import { checkCollectionRead, checkDocumentRead, checkDocumentWrites, type Viewer } from '../userdata/access.ts';
import type { Core } from '../userdata/core.ts';

type DocumentTarget = { document?: string; query?: QuerySpec };

/**
 * Narrows a value from a request body, so it tests types at run time. A missing filters list
 * counts as empty, but null does not, because a default replaces undefined alone. For example, a
 * collection with limit 5 passes, while limit '5' fails.
 */
export function isQuery(value: unknown): value is QuerySpec {
  if (!isMap(value)) return false;
  const { collection, filters = [], order, start, limit } = value;
  return (
    typeof collection === 'string' &&
    Array.isArray(filters) &&
    filters.every((filter) => isMap(filter) && typeof filter.field === 'string') &&
    (order === undefined || (isMap(order) && typeof order.field === 'string')) &&
    (start === undefined || isMap(start)) &&
    (limit === undefined || typeof limit === 'number')
  );
}

/** What a viewer gets for a document or a query; throws when it is closed to them. */
export function readTarget(core: Core, viewer: Viewer, { document, query }: DocumentTarget): StoredDocument[] {
  const { documents } = core;
  // A path takes precedence: if the body has both a document and a query, the query is ignored.
  if (typeof document === 'string') {
    // Must come before the read, so that a closed document throws whether or not it exists.
    checkDocumentRead(viewer, document);
    const data = documents.read(document);
    // A missing document is an empty list and not an error, so count answers 0 for it.
    return data ? [{ path: document, data }] : [];
  }
  if (!isQuery(query)) throw new HttpError(400, 'firestore/invalid-argument');
  checkCollectionRead(viewer, query.collection, query.group === true);
  if (!query.group) core.prepare(query.collection);
  // A group query spans parents and has no single collection to prepare, so the parents are taken
  // from its filter values. A value of 'x7' prepares comments/x7/comments and
  // newsComments/x7/comments. This has to happen before the query below runs.
  for (const { value } of query.group ? (query.filters ?? []) : []) {
    for (const store of ['comments', 'newsComments']) core.prepare(`${store}/${String(value)}/comments`);
  }
  return documents.query(query);
}

function toWrites(value: unknown): DocumentWrite[] {
  const isWrite = (item: unknown): item is DocumentWrite => {
    // The empty object stands in for a null item, which could not be destructured; without a path
    // it is then rejected as an ordinary bad write.
    const { kind, path, data } = (item ?? {}) as { kind?: unknown; path?: unknown; data?: unknown };
    if (typeof path !== 'string') return false;
    // A delete needs no data. The null test is needed because typeof null is also 'object'.
    return kind === 'delete' || ((kind === 'set' || kind === 'update') && typeof data === 'object' && data !== null);
  };
  // One bad item rejects the whole list before anything is committed. An empty list passes.
  if (!Array.isArray(value) || !value.every(isWrite)) throw new HttpError(400, 'firestore/invalid-argument');
  return value;
}

/** Everybody can read comments, so their authors' addresses stay out of them. */
function withoutAddress(write: DocumentWrite): DocumentWrite {
  // The slash in front matters: 'comments/x7/comments/c1' matches, while the parent 'comments/x7'
  // does not. Deletes carry no data to change.
  if (write.kind === 'delete' || !write.path.includes('/comments/') || !isMap(write.data.added_data)) return write;
  // Copies each level it changes, leaving the write from the request as it was. The email becomes
  // null even if none was sent.
  return { ...write, data: { ...write.data, added_data: { ...write.data.added_data, email: null } } };
}

/**
 * The fields come straight from JSON and stay unknown until the code that uses them has examined
 * them.
 */
type Commit = { id?: unknown; documents?: unknown; versions?: unknown };

/** `versions` are those on which a transaction has built. */
export function commitDocuments(core: Core, viewer: Viewer, { id, documents: writes, versions }: Commit): void {
  const { documents } = core;
  // Version checks and the write sit in one callback with no await between them, so no other
  // request can slip in between the comparison and the call to commit.
  core.once(viewer, id, () => {
    // Without versions the loop has nothing to compare and the commit goes ahead. If the client
    // built on version 3 and the store is at 4, the commit stops here with nothing written.
    for (const [path, version] of Object.entries((versions ?? {}) as Record<string, number>)) {
      if (documents.versionOf(path) !== version) throw new HttpError(409, 'firestore/aborted', 'A document changed.');
    }
    // Read once, so that the access check judges all changes of a commit against the same moment.
    const now = core.now();
    // Shape check and address removal are finished before the store receives the list. The access
    // check goes along as a callback because it works on the changes that the store passes to it.
    documents.commit(toWrites(writes).map(withoutAddress), (changes) => checkDocumentWrites(viewer, changes, now));
  });
}

export function createDocumentsFacility(core: Core): Facility {
  const { documents } = core;
  const calls: Record<string, (body: Record<string, unknown>, viewer: Viewer) => unknown> = {
    read: (body, viewer) => readTarget(core, viewer, body),
    // Counts by reading, so the same access rules apply as for read and a closed target throws
    // instead of revealing a number.
    count: (body, viewer) => ({ count: readTarget(core, viewer, body).length }),
    version(body, viewer) {
      // For a missing document the list is empty and found is undefined, so data is left out of
      // the JSON answer.
      const [found] = readTarget(core, viewer, body);
      return { data: found?.data, version: documents.versionOf(String(body.document)) };
    },
    commit(body, viewer) {
      commitDocuments(core, viewer, body);
      return {};
    },
  };
  return {
    async handle(request) {
      // The pattern is anchored at both ends, so a path with a further segment after the name does
      // not match.
      const name = /^\/services\/firestore\/(\w+)$/.exec(request.path)?.[1];
      // \w+ also matches inherited names such as 'constructor'; hasOwn keeps those from being
      // called. An unknown path or name gives undefined, not an error.
      if (!name || !Object.hasOwn(calls, name)) return undefined;
      // A JSON null becomes an empty body, which then fails with the usual 400 in readTarget or
      // toWrites instead of a TypeError.
      const body = ((await request.json()) ?? {}) as Record<string, unknown>;
      return { body: calls[name]?.(body, core.viewerOf(request)) };
    },
  };
}
