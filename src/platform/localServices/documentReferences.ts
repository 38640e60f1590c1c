import { arrayUnionOf, type DocumentData, lastSegment, type QueryFilter, type QuerySpec } from './documentQuery';
import { createId } from './writeId';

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

export const getFirestore = (): Firestore => database;

export const toReference = (path: string): DocumentReference => ({ type: 'document', id: lastSegment(path), path });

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
