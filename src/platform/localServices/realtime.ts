import type { Database, DatabaseReference, DataSnapshot } from '../types/realtime';
import { listen, whenListenersKnow } from './connection';
import {
  type Increment,
  isBranch,
  type NodeValue,
  type NodeWrites,
  resolveValue,
  segmentsOf,
  valueAt,
  withValueAt,
} from './nodeTree';
import { callService, ServiceError } from './request';
import { getViewerToken } from './session';
import { createId } from './writeId';

type Reference = DatabaseReference & { readonly path: string };

const database: Database = { type: 'database' };

export const getDatabase = (): Database => database;

export function ref(_db: Database, path = ''): Reference {
  const segments = segmentsOf(path);
  return {
    key: segments.at(-1) ?? null,
    path: segments.join('/'),
    get ref() {
      return this;
    },
  };
}

export const increment = (by: number): Increment => ({ '.sv': { increment: by } });

function toPlain(value: NodeValue): unknown {
  if (!isBranch(value)) return value;
  const entries = Object.entries(value).map(([key, child]) => [key, toPlain(child)] as const);
  const last = Math.max(...entries.map(([key]) => (/^(0|[1-9]\d*)$/.test(key) ? Number(key) : Infinity)));
  if (last >= entries.length * 2) return Object.fromEntries(entries);
  const list: unknown[] = Array.from({ length: last + 1 }, () => null);
  for (const [key, child] of entries) list[Number(key)] = child;
  return list;
}

const createSnapshot = (key: string | null, value: NodeValue): DataSnapshot => ({
  key,
  exists: () => value !== null,
  val: () => toPlain(value),
});

// Own writes under way with the values they lead to, shown before the server has confirmed them.
const pending = new Map<string, { path: string; value: NodeValue }[]>();
const watchers = new Set<Watcher>();

type Watcher = { path: string; refresh(): void; shown(): NodeValue | undefined };

function withPending(path: string, stored: NodeValue): NodeValue {
  const segments = segmentsOf(path);
  let tree = withValueAt(null, segments, stored);
  for (const write of [...pending.values()].flat()) tree = withValueAt(tree, segmentsOf(write.path), write.value);
  return valueAt(tree, segments);
}

function watch({ path }: Reference, next: (value: NodeValue) => void, onError?: (error: Error) => void): () => void {
  let stored: NodeValue | undefined;
  let last: string | undefined;
  const shown = () => (stored === undefined ? undefined : withPending(path, stored));
  const refresh = () => {
    const value = shown();
    if (value === undefined) return;
    const text = JSON.stringify(value);
    if (text === last) return;
    last = text;
    next(value);
  };
  const watcher: Watcher = { path, refresh, shown };
  const stop = () => {
    watchers.delete(watcher);
    stored = undefined;
    unlisten();
  };
  const unlisten = listen(
    { node: path },
    {
      accept: (data) => void (stored = data as NodeValue),
      refresh,
      fail(code) {
        stop();
        onError?.(new ServiceError(code, 'The listener was ended by the server.'));
      },
    },
  );
  watchers.add(watcher);
  return stop;
}

export const onValue = (
  reference: Reference,
  next: (snapshot: DataSnapshot) => void,
  onError?: (error: Error) => void,
): (() => void) => watch(reference, (value) => next(createSnapshot(reference.key, value)), onError);

/** Calls `next` for the children that `isWanted` picks by their texts before and now. */
function watchChildren(
  reference: Reference,
  isWanted: (before: string | undefined, now: string) => boolean,
  next: (snapshot: DataSnapshot) => void,
  onError?: (error: Error) => void,
): () => void {
  let known = new Map<string, string>();
  return watch(
    reference,
    (value) => {
      const before = known;
      const children = isBranch(value) ? Object.entries(value) : [];
      known = new Map(children.map(([key, child]) => [key, JSON.stringify(child)]));
      for (const [key, child] of children) {
        if (isWanted(before.get(key), known.get(key) ?? '')) next(createSnapshot(key, child));
      }
    },
    onError,
  );
}

export const onChildAdded = (
  reference: Reference,
  next: (snapshot: DataSnapshot) => void,
  onError?: (error: Error) => void,
): (() => void) => watchChildren(reference, (before) => before === undefined, next, onError);

export const onChildChanged = (
  reference: Reference,
  next: (snapshot: DataSnapshot) => void,
  onError?: (error: Error) => void,
): (() => void) => watchChildren(reference, (before, now) => before !== undefined && before !== now, next, onError);

export async function get({ key, path }: Reference): Promise<DataSnapshot> {
  const answer = await callService<{ value: NodeValue }>('database/read', { node: path }, await getViewerToken());
  return createSnapshot(key, withPending(path, answer.value));
}

function refreshWatchers(): void {
  for (const { refresh } of [...watchers]) refresh();
}

/** What listeners show at a place now; an increment can only be shown on top of that. */
function shownAt(path: string): NodeValue | undefined {
  for (const watcher of watchers) {
    const isInside = path === watcher.path || path.startsWith(`${watcher.path}/`);
    const shown = isInside ? watcher.shown() : undefined;
    if (shown !== undefined) return valueAt(shown, segmentsOf(path.slice(watcher.path.length)));
  }
  return undefined;
}

async function write(values: NodeWrites): Promise<void> {
  const id = createId();
  const expected = Object.entries(values).flatMap(([path, value]) => {
    const before = shownAt(path);
    return before === undefined ? [] : [{ path, value: resolveValue(before, value) }];
  });
  pending.set(id, expected);
  refreshWatchers();
  const settle = () => {
    pending.delete(id);
    refreshWatchers();
  };
  try {
    await callService('database/write', { values }, await getViewerToken());
  } catch (error) {
    settle();
    throw error;
  }
  whenListenersKnow(id, settle);
}

export const set = ({ path }: Reference, value: NodeValue | Increment): Promise<void> => write({ [path]: value });

export const update = ({ path }: Reference, values: NodeWrites): Promise<void> =>
  write(
    Object.fromEntries(
      Object.entries(values).map(([place, value]) => [segmentsOf(`${path}/${place}`).join('/'), value]),
    ),
  );
