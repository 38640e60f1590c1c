import { isRemarkId } from './ids';

/** What every message and comment has. A time that is none would disorder all the others of a list. */
export function isSaid(value: unknown): boolean {
  const { id, uid, created_at, updated_at } = (value ?? {}) as Record<string, unknown>;
  const isNamed = isRemarkId(id) && typeof uid === 'string' && uid !== '';
  return isNamed && Number.isFinite(created_at) && (updated_at === undefined || Number.isFinite(updated_at));
}
