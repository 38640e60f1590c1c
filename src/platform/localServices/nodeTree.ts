// Pure: the local realtime database runs the same rules as its client.

import type { NodeValue } from '../types/realtime.ts';

export type { NodeValue };

/** A value that the database works out itself: the old number plus this one. */
export type Increment = { '.sv': { increment: number } };

export type NodeWrites = Record<string, NodeValue | Increment>;

export const segmentsOf = (path: string): string[] => path.split('/').filter(Boolean);

export const isBranch = (value: unknown): value is { [key: string]: NodeValue } =>
  typeof value === 'object' && value !== null;

const incrementOf = (value: NodeValue | Increment): number | undefined => {
  const rule = isBranch(value) && Object.hasOwn(value, '.sv') ? value['.sv'] : undefined;
  return isBranch(rule) && typeof rule.increment === 'number' ? rule.increment : undefined;
};

export function valueAt(tree: NodeValue, segments: string[]): NodeValue {
  return segments.reduce<NodeValue>(
    (value, key) => (isBranch(value) && Object.hasOwn(value, key) ? (value[key] ?? null) : null),
    tree,
  );
}

/** What a write leaves at its place. */
export function resolveValue(before: NodeValue, value: NodeValue | Increment): NodeValue {
  const by = incrementOf(value);
  return by === undefined ? (value as NodeValue) : (typeof before === 'number' ? before : 0) + by;
}

/** The tree with another value at a place; a branch that gets empty disappears. */
export function withValueAt(tree: NodeValue, segments: string[], value: NodeValue): NodeValue {
  const [key, ...rest] = segments;
  if (key === undefined) return isBranch(value) && !Object.keys(value).length ? null : value;
  const branch = new Map(isBranch(tree) ? Object.entries(tree) : []);
  const child = withValueAt(branch.get(key) ?? null, rest, value);
  if (child === null) branch.delete(key);
  else branch.set(key, child);
  return branch.size ? Object.fromEntries(branch) : null;
}
