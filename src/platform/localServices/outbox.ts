import { createListeners } from '../inner/listeners';
import { createKeyValueStore } from '../keyValue';
import type { DocumentWrite } from './documentQuery';
import type { NodeWrites } from './nodeTree';
import { ServiceError } from './request';
import { getSession, onSessionChange } from './session';
import { createId } from './writeId';

/** One write: all of its changes or none. */
export type OwnWrite = { id: string; documents?: DocumentWrite[]; nodes?: NodeWrites };

const store = createKeyValueStore('writes');
const changes = createListeners<OwnWrite | undefined>();
const confirmed = createListeners<OwnWrite>();
const waiting = new Map<string, { resolve(): void; reject(error: Error): void }>();

const currentUser = (): string => getSession()?.account.uid ?? '';

// Keys lead with the account and go on with the write's place in its queue.
const keysOf = (uid: string): string[] =>
  store
    .getAllKeys()
    .filter((key) => key.startsWith(`${uid}/`))
    .sort();

function readQueue(): OwnWrite[] {
  return keysOf(currentUser()).flatMap((key) => {
    try {
      return [JSON.parse(store.getString(key) ?? '') as OwnWrite];
    } catch {
      return [];
    }
  });
}

let queue = readQueue();
let lastPlace = Math.max(0, ...store.getAllKeys().map((key) => Number(key.split('/')[1])));

/** What the signed-in user wrote and the server hasn't confirmed, in the order made. */
export const ownWrites = (): readonly OwnWrite[] => queue;

/** Hears a new write, and nothing when the queue changed in another way. */
export const onOwnWrites = changes.add;
export const onWriteConfirmed = confirmed.add;

/** As strict as the phones' SDKs. */
function checkFields(value: unknown): void {
  if (value === undefined) throw new TypeError('Unsupported field value: undefined');
  if (typeof value === 'object' && value !== null) Object.values(value).forEach(checkFields);
}

/** Keeps a write, also over a restart, until the server has it; the promise waits for that. */
export function keepWrite(change: Omit<OwnWrite, 'id'>): Promise<void> {
  for (const write of change.documents ?? []) if (write.kind !== 'delete') checkFields(write.data);
  checkFields(change.nodes ?? null);
  const id = createId();
  const text = JSON.stringify({ id, ...change });
  const write = JSON.parse(text) as OwnWrite;
  lastPlace += 1;
  store.set(`${currentUser()}/${String(lastPlace).padStart(12, '0')}/${id}`, text);
  queue = [...queue, write];
  const settled = new Promise<void>((resolve, reject) => waiting.set(id, { resolve, reject }));
  changes.emit(write);
  return settled;
}

export type Verdict = { id: string; error?: { code: string; message: string } };

/** Takes the server's verdicts; once listeners have been told, the function it gives tells the writers. */
export function settleWrites(verdicts: Verdict[]): () => void {
  const errors = new Map(verdicts.map(({ id, error }) => [id, error]));
  // They may be those of a user who has left meanwhile.
  for (const key of store.getAllKeys()) if (errors.has(key.split('/')[2] ?? '')) store.delete(key);
  const settled = queue.filter(({ id }) => errors.has(id));
  queue = queue.filter(({ id }) => !errors.has(id));
  for (const write of settled) if (!errors.get(write.id)) confirmed.emit(write);
  return () => {
    for (const { id, error } of verdicts) {
      const writer = waiting.get(id);
      waiting.delete(id);
      if (error) writer?.reject(new ServiceError(error.code, error.message));
      else writer?.resolve();
    }
  };
}

/** An account that is gone takes its writes with it. */
export function dropWritesOf(uid: string): void {
  const error = { code: 'auth/user-not-found', message: 'The account is gone.' };
  settleWrites(keysOf(uid).map((key) => ({ id: key.split('/')[2] ?? '', error })))();
  changes.emit(undefined);
}

onSessionChange(() => {
  queue = readQueue();
  changes.emit(undefined);
});
