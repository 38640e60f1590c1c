import type {
  CollectionReference,
  DocumentReference,
  Firestore,
  Query as SdkQuery,
  QueryConstraint as SdkConstraint,
} from '../types/documents';
import { arrayRemoveOf, arrayUnionOf, lastSegment, type QueryFilter, type QuerySpec } from './documentQuery';
import { createId } from './writeId';

/** The app sees the type only; the rest is what the server is asked. */
export type Query = SdkQuery & { readonly spec: QuerySpec };
type Collection = CollectionReference & Query;
type Constraint = SdkConstraint & { addTo(spec: QuerySpec): QuerySpec };

const database: Firestore = { type: 'firestore' };

export const getFirestore = (): Firestore => database;

export const toReference = (path: string): DocumentReference => ({ type: 'document', id: lastSegment(path), path });

export function doc(parent: Firestore | CollectionReference, ...segments: string[]): DocumentReference {
  if (!('path' in parent)) return toReference(segments.join('/'));
  return toReference([parent.path, ...(segments.length ? segments : [createId()])].join('/'));
}

export function collection(_db: Firestore, ...segments: string[]): Collection {
  const path = segments.join('/');
  return { type: 'collection', path, spec: { collection: path } };
}

export const collectionGroup = (_db: Firestore, id: string): Query => ({
  type: 'query',
  spec: { collection: id, group: true },
});

export const query = (source: Query, ...constraints: Constraint[]): Query => ({
  type: 'query',
  spec: constraints.reduce((spec, constraint) => constraint.addTo(spec), source.spec),
});

export const where = (field: string, op: QueryFilter['op'], value: unknown): Constraint => ({
  type: 'where',
  addTo: (spec) => ({ ...spec, filters: [...(spec.filters ?? []), { field, op, value }] }),
});
export const orderBy = (field: string, direction: 'asc' | 'desc' = 'asc'): Constraint => ({
  type: 'orderBy',
  addTo: (spec) => ({ ...spec, order: { field, direction } }),
});
export const limit = (count: number): Constraint => ({
  type: 'limit',
  addTo: (spec) => ({ ...spec, limit: count }),
});
export const startAt = (value: unknown): Constraint => ({
  type: 'startAt',
  addTo: (spec) => ({ ...spec, start: { value, inclusive: true } }),
});
export const startAfter = (value: unknown): Constraint => ({
  type: 'startAfter',
  addTo: (spec) => ({ ...spec, start: { value, inclusive: false } }),
});

export const arrayUnion = (...values: unknown[]): unknown => arrayUnionOf(values);
export const arrayRemove = (...values: unknown[]): unknown => arrayRemoveOf(values);
