// Pure: the local document database runs the same rules as its client.

import type { DocumentData } from '../types/documents.ts';

export type { DocumentData };

export type DocumentWrite =
  | { kind: 'set'; path: string; data: DocumentData; merge?: boolean }
  | { kind: 'update'; path: string; data: DocumentData }
  | { kind: 'delete'; path: string };

export type QueryFilter = { field: string; op: '==' | 'array-contains'; value: unknown };

export type QuerySpec = {
  /** Path of a collection; with `group` the last name of every collection to search. */
  collection: string;
  group?: boolean;
  filters?: QueryFilter[];
  order?: { field: string; direction: 'asc' | 'desc' };
  start?: { value: unknown; inclusive: boolean };
  limit?: number;
};

export type StoredDocument = { path: string; data: DocumentData };

const UNION = '__arrayUnion';
const REMOVAL = '__arrayRemove';

export const arrayUnionOf = (values: unknown[]): DocumentData => ({ [UNION]: values });
export const arrayRemoveOf = (values: unknown[]): DocumentData => ({ [REMOVAL]: values });
const isListChange = (value: DocumentData): boolean => Object.hasOwn(value, UNION) || Object.hasOwn(value, REMOVAL);

export const isMap = (value: unknown): value is DocumentData =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Database equality: the type counts, the order of fields doesn't. */
export function isSame(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (Array.isArray(a) && Array.isArray(b)) return a.length === b.length && a.every((item, i) => isSame(item, b[i]));
  if (!isMap(a) || !isMap(b)) return false;
  const keys = Object.keys(a);
  return keys.length === Object.keys(b).length && keys.every((key) => Object.hasOwn(b, key) && isSame(a[key], b[key]));
}

function resolve(before: unknown, value: unknown): unknown {
  if (!isMap(value)) return value;
  const { [UNION]: added, [REMOVAL]: removed } = value;
  const list = Array.isArray(before) ? [...before] : [];
  if (Array.isArray(removed)) return list.filter((known) => !removed.some((item) => isSame(known, item)));
  if (Array.isArray(added)) {
    for (const item of added) if (!list.some((known) => isSame(known, item))) list.push(item);
    return list;
  }
  return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, resolve(undefined, item)]));
}

function merge(before: DocumentData, change: DocumentData): DocumentData {
  const result = { ...before };
  for (const [key, value] of Object.entries(change)) {
    const known = Object.hasOwn(before, key) ? before[key] : undefined;
    const isNested = isMap(known) && isMap(value) && !isListChange(value);
    setOwn(result, key, isNested ? merge(known, value) : resolve(known, value));
  }
  return result;
}

/** Never reaches a prototype, whatever the name. */
function setOwn(target: DocumentData, key: string, value: unknown): void {
  Object.defineProperty(target, key, { value, enumerable: true, configurable: true, writable: true });
}

function updateField(data: DocumentData, names: string[], value: unknown): DocumentData {
  const [name = '', ...rest] = names;
  const known = Object.hasOwn(data, name) ? data[name] : undefined;
  const result = { ...data };
  setOwn(result, name, rest.length ? updateField(isMap(known) ? known : {}, rest, value) : resolve(known, value));
  return result;
}

/** A document after a write; in an update a dot in a field name leads into a map. */
export function applyWrite(before: DocumentData | undefined, write: DocumentWrite): DocumentData | undefined {
  if (write.kind === 'delete') return undefined;
  if (write.kind === 'set') return merge(write.merge && before ? before : {}, write.data);
  if (!before) return undefined;
  return Object.entries(write.data).reduce(
    (data, [field, value]) => updateField(data, field.split('.'), value),
    before,
  );
}

export const parentPath = (path: string): string => path.slice(0, Math.max(0, path.lastIndexOf('/')));
export const lastSegment = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

export const isInCollection = (path: string, query: QuerySpec): boolean =>
  query.group ? lastSegment(parentPath(path)) === query.collection : parentPath(path) === query.collection;

function fieldOf(data: DocumentData, field: string): unknown {
  return field
    .split('.')
    .reduce<unknown>((value, name) => (isMap(value) && Object.hasOwn(value, name) ? value[name] : undefined), data);
}

const passes = (data: DocumentData, { field, op, value }: QueryFilter): boolean => {
  const known = fieldOf(data, field);
  return op === '==' ? isSame(known, value) : Array.isArray(known) && known.some((item) => isSame(item, value));
};

const rank = (value: unknown): number => ['boolean', 'number', '', 'string'].indexOf(typeof value);

function compare(a: unknown, b: unknown): number {
  if (typeof a === 'number' && typeof b === 'number') return a - b;
  if (typeof a === 'string' && typeof b === 'string') return a < b ? -1 : Number(a > b);
  return rank(a) - rank(b);
}

/** The documents that a query gives, in its order. */
export function runQuery(documents: Iterable<StoredDocument>, query: QuerySpec): StoredDocument[] {
  const { order, start, filters = [] } = query;
  const sign = order?.direction === 'desc' ? -1 : 1;
  const valueOf = ({ data }: StoredDocument) => (order ? fieldOf(data, order.field) : undefined);
  const found = [...documents].filter((document) => {
    if (!filters.every((filter) => passes(document.data, filter))) return false;
    if (!order) return true;
    const value = valueOf(document);
    if (value === undefined) return false;
    const distance = start ? compare(value, start.value) * sign : 1;
    return distance > 0 || (distance === 0 && start?.inclusive === true);
  });
  found.sort((a, b) => sign * (compare(valueOf(a), valueOf(b)) || compare(a.path, b.path)));
  return query.limit === undefined ? found : found.slice(0, query.limit);
}
