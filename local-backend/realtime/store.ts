/*
 * Holds a tree of values in memory and mirrors it in a journal table that has one entry for each
 * leaf, keyed by its full path. The tree is rebuilt from those entries at the start and answers
 * the reads. A write works out its changes, has them checked, then updates tree and table together
 * and tells the listeners.
 */
import {
  isBranch,
  resolveValue,
  segmentsOf,
  valueAt,
  withValueAt,
  type NodeValue,
  type NodeWrites,
} from '../../src/platform/localServices/nodeTree.ts';
import type { Journal } from '../userdata/journal.ts';

export type NodeChange = { path: string; before: NodeValue; after: NodeValue };

/** A tree of values, kept on disk leaf by leaf. */
export function createNodeStore(journal: Journal) {
  const leaves = journal.table<NodeValue>('nodes');
  const listeners = new Set<(paths: string[]) => void>();
  // Keys come from outside: none of them may mean a prototype.
  const createBranch = (): { [key: string]: NodeValue } => Object.create(null);
  const root = createBranch();
  for (const [path, value] of leaves.entries()) {
    const segments = segmentsOf(path);
    const key = segments.pop();
    let branch = root;
    // For "a/b/c" this walks or creates the branches a and b; c is then set as the leaf.
    for (const segment of segments) branch = (branch[segment] ??= createBranch()) as typeof root;
    if (key) branch[key] = value;
  }
  let tree: NodeValue = root;

  function store(path: string, value: NodeValue): void {
    // null means that there is no value, so it removes the entry instead of storing it.
    if (!isBranch(value)) return value === null ? leaves.delete(path) : leaves.set(path, value);
    for (const [key, child] of Object.entries(value)) store(`${path}/${key}`, child);
  }

  function forget(path: string, value: NodeValue): void {
    if (!isBranch(value)) return leaves.delete(path);
    for (const [key, child] of Object.entries(value)) forget(`${path}/${key}`, child);
  }

  const read = (path: string): NodeValue => valueAt(tree, segmentsOf(path));

  /** All places or none; `check` sees them together and may refuse by throwing. */
  function write(values: NodeWrites, check?: (changes: NodeChange[]) => void): void {
    const changes = Object.entries(values).map(([path, value]) => {
      // Read before anything is written, so no change in the set sees the result of another.
      const before = read(path);
      return { path, before, after: resolveValue(before, value) };
    });
    check?.(changes);
    for (const { path, before, after } of changes) {
      tree = withValueAt(tree, segmentsOf(path), after);
      // The old leaves must go first. When {a: 1, b: 2} becomes {a: 3}, b would otherwise return
      // at the next start, and in the opposite order the new a would be deleted.
      forget(path, before);
      store(path, after);
    }
    for (const listener of listeners) listener(changes.map(({ path }) => path));
  }

  return { read, write, onChange: (listener: (paths: string[]) => void) => void listeners.add(listener) };
}
