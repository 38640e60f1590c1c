export type RecordKey = { id: number; uuid: string };

/** What can name a record in a link or a message: a number, a uuid or another plain word. */
export const isRecordId = (value: unknown): value is string =>
  typeof value === 'string' && /^[A-Za-z0-9_-]{1,128}$/.test(value);

/** The number that an id stands for, also when a link or a message gave it as text; 0 for anything else. */
function toId(id: unknown): number {
  if (typeof id === 'number') return Number.isNaN(id) ? 0 : id;
  return typeof id === 'string' && /^\s*\d+(\.\d+)?\s*$/.test(id) ? Number(id) : 0;
}

/** What a screen was asked for: an id, or a uuid, which links and messages may also give in place of the id. */
export function toRecordKey({ id, uuid }: { id?: unknown; uuid?: unknown }): RecordKey {
  const knownId = toId(id);
  const textId = typeof id === 'string' && !knownId && Number(id) !== 0 ? id.trim() : '';
  return { id: knownId, uuid: textId || (typeof uuid === 'string' ? uuid : '') };
}

/** Whether a loaded record is the one asked for; one that doesn't tell its uuid was the answer to it. */
export const isSameRecord = (asked: RecordKey, loaded: RecordKey): boolean =>
  asked.id ? asked.id === Number(loaded.id) : !loaded.uuid || asked.uuid.toLowerCase() === loaded.uuid.toLowerCase();
