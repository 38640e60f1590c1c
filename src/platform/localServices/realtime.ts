import type { Database, DatabaseReference, DataSnapshot } from '../types/realtime';
import { tell } from '../inner/listeners';
import { recall, remember } from './answers';
import { listen } from './connection';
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
import { keepWrite, ownWrites } from './outbox';
import { callService, isOutOfReach, ServiceError } from './request';
import { getViewerToken } from './session';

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

/** The server's value with the own writes on top; nothing as long as neither says what is there. */
function withOwnWrites(path: string, stored: NodeValue | undefined): NodeValue | undefined {
  const segments = segmentsOf(path);
  let value = stored;
  for (const [place, written] of ownWrites().flatMap(({ nodes = {} }) => Object.entries(nodes))) {
    if (value === undefined && !`${path}/`.startsWith(`${place}/`)) continue;
    const at = segmentsOf(place);
    const tree = withValueAt(null, segments, value ?? null);
    value = valueAt(withValueAt(tree, at, resolveValue(valueAt(tree, at), written)), segments);
  }
  return value;
}

function watch({ path }: Reference, next: (value: NodeValue) => void, onError?: (error: Error) => void): () => void {
  const target = { node: path };
  let stored = recall<NodeValue>(target);
  let last: string | undefined;
  let isActive = true;
  const refresh = () => {
    const value = isActive ? withOwnWrites(path, stored) : undefined;
    const text = JSON.stringify(value);
    if (value === undefined || text === last) return;
    last = text;
    tell(next, value);
  };
  const stop = () => {
    isActive = false;
    unlisten();
  };
  const unlisten = listen(target, {
    accept(data) {
      stored = data as NodeValue;
      remember(target, stored);
    },
    refresh,
    fail(code) {
      stop();
      if (onError) tell(onError, new ServiceError(code, 'The listener was ended by the server.'));
    },
  });
  void Promise.resolve().then(refresh);
  return stop;
}

export const onValue = (
  reference: Reference,
  next: (snapshot: DataSnapshot) => void,
  onError?: (error: Error) => void,
): (() => void) => watch(reference, (value) => next(createSnapshot(reference.key, value)), onError);

/** Calls `next` for the children that `isWanted` picks by their texts before and now; one that isn't there has none. */
function watchChildren(
  reference: Reference,
  isWanted: (before: string | undefined, now: string | undefined) => boolean,
  next: (snapshot: DataSnapshot) => void,
  onError?: (error: Error) => void,
): () => void {
  let known = new Map<string, string>();
  return watch(
    reference,
    (value) => {
      const before = known;
      const children = isBranch(value) ? value : {};
      known = new Map(Object.entries(children).map(([key, child]) => [key, JSON.stringify(child)]));
      for (const key of new Set([...before.keys(), ...known.keys()])) {
        if (!isWanted(before.get(key), known.get(key))) continue;
        tell(next, createSnapshot(key, JSON.parse(known.get(key) ?? before.get(key) ?? 'null') as NodeValue));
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
): (() => void) =>
  watchChildren(reference, (before, now) => before !== undefined && now !== undefined && before !== now, next, onError);

export const onChildRemoved = (
  reference: Reference,
  next: (snapshot: DataSnapshot) => void,
  onError?: (error: Error) => void,
): (() => void) => watchChildren(reference, (_before, now) => now === undefined, next, onError);

/** From the server, else what the device knows; without either it waits for the connection. */
export async function get(reference: Reference): Promise<DataSnapshot> {
  const { key, path } = reference;
  try {
    const answer = await callService<{ value: NodeValue }>('database/read', { node: path }, await getViewerToken());
    return createSnapshot(key, withOwnWrites(path, answer.value) ?? null);
  } catch (error) {
    if (!isOutOfReach(error)) throw error;
  }
  return new Promise((resolve, reject) => {
    const stop = onValue(
      reference,
      (snapshot) => {
        stop();
        resolve(snapshot);
      },
      reject,
    );
  });
}

export const set = ({ path }: Reference, value: NodeValue | Increment): Promise<void> =>
  keepWrite({ nodes: { [path]: value } });

export const update = ({ path }: Reference, values: NodeWrites): Promise<void> =>
  keepWrite({
    nodes: Object.fromEntries(
      Object.entries(values).map(([place, value]) => [segmentsOf(`${path}/${place}`).join('/'), value]),
    ),
  });
