import * as v from 'valibot';
import { answerPatience, minute } from '@/core/times';
import { type Waiter } from '@/core/waiting';
import { auth, onAuthStateChanged } from '@/platform/auth';
import { createKeyValueStore } from '@/platform/keyValue';
import { read } from '../schemas';
import { userDataService } from '../serviceFetch';
import { recordOf } from '../talk/authorship';
import { serviceId } from '../talk/ids';
import { UserDataApiError } from './client';
import { recordFailureThrottled } from './failures';
import type { AnyKind } from './outboxKind';
import { currentOwner } from './owner';
import { isFault, isRefusal, isUndone, PointlessError } from './refusals';

const keptEntry = v.object({
  owner: v.string(),
  kind: v.string(),
  subject: v.string(),
  params: v.unknown(),
  record: v.exactOptional(serviceId),
});

type Entry = v.InferOutput<typeof keptEntry> & {
  /** Sorts in the order made. */
  key: string;
  /** Otherwise it gets one try. */
  isKept: boolean;
  state: 'held' | 'waiting' | 'under way';
  /** What it has to wait for before it may go out. */
  due?: Promise<unknown>;
  /** How often the service has failed on it in this run. */
  faults: number;
  resolve: (answer: unknown) => void;
  reject: (error: unknown) => void;
};

const MOST_AT_ONCE = 4;
const MOST_KEPT = 1000;
const LONGEST_PAUSE = 10 * minute;
const MOST_FAULTS = 5;

const DEVICE = 'device';

const kinds = new Map<string, AnyKind>();
const store = createKeyValueStore('outbox');
const storedText = v.pipe(v.string(), v.parseJson(), keptEntry);

let entries = store
  .getAllKeys()
  .sort()
  .flatMap((key): Entry[] => {
    const entry = read(storedText, store.getString(key));
    if (entry) return [{ ...entry, key, isKept: true, state: 'waiting', faults: 0, resolve() {}, reject() {} }];
    store.delete(key);
    return [];
  });
let lastPlace = Number.parseInt(entries.at(-1)?.key ?? '0', 10);

function save(entry: Entry): void {
  // It may have become pointless on its way.
  if (!entries.includes(entry)) return;
  const { key, owner, kind, subject, params, record } = entry;
  store.set(key, JSON.stringify({ owner, kind, subject, params, record }));
}

function end(entry: Entry, settle: () => void): void {
  const line = lineOf(entry);
  entries = entries.filter((other) => other !== entry);
  if (!entries.some((other) => lineOf(other) === line)) endRest(line);
  store.delete(entry.key);
  settle();
}
const fail = (entry: Entry, error: unknown): void => end(entry, () => entry.reject(error));

const isOfCurrent = ({ owner }: Entry, current: string | undefined): boolean => owner === current || owner === DEVICE;
const lineOf = ({ owner, subject }: Pick<Entry, 'owner' | 'subject'>): string => `${owner} ${subject}`;

/** For the lines of which a call has failed. */
const rests = new Map<string, Waiter>();

function rest(line: string, { service = userDataService }: AnyKind): void {
  // What somebody has done goes out whether they look or not, but only as the account that made it.
  const isNeeded = () => entries.some((entry) => lineOf(entry) === line && isOfCurrent(entry, currentOwner()));
  const waiter = rests.get(line) ?? service.waiter(sendDue, { isNeeded, longestPause: LONGEST_PAUSE });
  rests.set(line, waiter);
  waiter.failed();
}

function endRest(line: string): void {
  rests.get(line)?.stop();
  rests.delete(line);
}

/** What the service fails on again and again gets a line of its own, so that the next of its subject may pass. */
function noteFault(entry: Entry, { join }: AnyKind, error: unknown): void {
  if (join || !isFault(error)) return;
  entry.faults += 1;
  if (entry.faults !== MOST_FAULTS) return;
  endRest(lineOf(entry));
  entry.subject += ` ${entry.key}`;
  save(entry);
}

/** Calls on their way, also those that have become pointless. */
const underWay = new Set<Entry>();

/** An account and its device speak of the same things: neither may overtake the other. */
const isOvertaking = ({ owner, subject }: Entry): boolean =>
  [...underWay].some((other) => other.subject === subject && (other.owner === DEVICE) !== (owner === DEVICE));

async function send(entry: Entry, kind: AnyKind): Promise<void> {
  const line = lineOf(entry);
  const latest = entries.at(-1)!;
  entry.state = 'under way';
  underWay.add(entry);
  if (kind.isCounted) store.delete(entry.key);
  try {
    const answer = await kind.send(v.parse(kind.params, entry.params), entry.record);
    endRest(line);
    end(entry, () => entry.resolve(answer));
  } catch (error) {
    recordFailureThrottled(kind.label, error);
    entry.state = 'waiting';
    const isAnswered = error instanceof UserDataApiError;
    // What is refused to somebody else says nothing to its owner; what is the device's own gets no newer proof.
    const isOver = kind.isOfDevice
      ? isRefusal(error) || (isAnswered && error.status === 401)
      : isRefusal(error) && entry.owner === currentOwner();
    if (!entry.isKept || isOver || (kind.isCounted && !isUndone(error))) {
      fail(entry, error);
    } else {
      if (kind.isCounted) save(entry);
      noteFault(entry, kind, error);
      // Who waits behind it for an outcome learns that there is none now; who came meanwhile gets a try of their own.
      const waiting = entries.filter((other) => !other.isKept && lineOf(other) === lineOf(entry));
      for (const other of waiting) if (other.key <= latest.key) fail(other, error);
      if (!waiting.some(({ key }) => key > latest.key)) rest(lineOf(entry), kind);
    }
  }
  underWay.delete(entry);
  sendDue();
}

/** Sends the first of each line, unless it rests. */
function sendDue(): void {
  const owner = currentOwner();
  let atOnce = entries.filter(({ state }) => state === 'under way').length;
  const lines = new Set<string>();
  for (const entry of entries) {
    const kind = kinds.get(entry.kind);
    // Another version of the app may have kept what this one can't send.
    if (entry.state === 'held' || !kind) continue;
    const line = lineOf(entry);
    const isFirst = !lines.has(line);
    lines.add(line);
    if (entry.state === 'under way') continue;
    if (!isOfCurrent(entry, owner)) {
      if (!entry.isKept) fail(entry, new Error('Somebody else is signed in.'));
      continue;
    }
    const mayGo = isFirst && !rests.get(line)?.isWaiting() && !isOvertaking(entry);
    if (mayGo && (atOnce < MOST_AT_ONCE || !entry.isKept)) {
      atOnce += 1;
      void send(entry, kind);
    }
  }
}

onAuthStateChanged(auth(), sendDue);

function makeRoom(): void {
  const [oldest, ...others] = entries.filter(({ isKept }) => isKept);
  if (oldest && others.length >= MOST_KEPT) fail(oldest, new Error('Too much waits for the service.'));
}

/** A change that still waits and that a later one takes in. */
function findJoined(name: string, { join, params }: AnyKind, line: string): Entry | undefined {
  const last = entries.findLast((entry) => lineOf(entry) === line);
  const isWaiting = last?.kind === name && last.isKept && last.state !== 'under way';
  return join && isWaiting && v.is(params, last.params) ? last : undefined;
}

/**
 * "never" is one try. "slow" is one, too, but what has neither arrived nor failed within ten seconds is kept, and so is
 * what was on its way when the app was closed.
 */
export type Keeping = 'always' | 'slow' | 'never';

/** Takes a call of a known kind, which goes out no sooner than `after` is done. */
export function addCall(name: string, given: unknown, keeping: Keeping, after?: Promise<unknown>): Promise<unknown> {
  const kind = kinds.get(name)!;
  const isKept = keeping === 'always';
  const owner = kind.isOfDevice ? DEVICE : currentOwner();
  if (!owner) return isKept ? Promise.resolve(null) : Promise.reject(new Error('Nobody is signed in.'));
  const subject = kind.subjectOf(given);
  const line = lineOf({ owner, subject });
  const joined = isKept ? findJoined(name, kind, line) : undefined;
  const params = joined ? kind.join?.(v.parse(kind.params, joined.params), given) : given;
  lastPlace += 1;
  const key = `${String(lastPlace).padStart(12, '0')} ${Math.random().toString(36).slice(2)}`;
  // It also waits for what the earlier change had to wait for.
  const due = joined?.state === 'held' ? Promise.allSettled([joined.due]).then(() => after) : after;
  const state = due ? 'held' : 'waiting';
  const remark = kind.remarkOf?.(params);
  const record = (remark && recordOf(remark)) ?? undefined;
  const settled = new Promise<unknown>((resolve, reject) => {
    const settling = { faults: 0, resolve, reject };
    const entry: Entry = { key, owner, kind: name, subject, params, record, isKept, state, due, ...settling };
    entries = [...entries, entry];
    if (keeping !== 'never') save(entry);
    if (keeping === 'slow') setTimeout(() => (entry.isKept = true), answerPatience);
    due?.then(
      () => {
        entry.state = 'waiting';
        sendDue();
      },
      (error: unknown) => fail(entry, error),
    );
  });
  // Not everybody wants to know.
  settled.catch(() => {});
  if (joined) end(joined, () => joined.resolve(settled));
  makeRoom();
  rests.get(line)?.goOn();
  sendDue();
  return settled;
}

/** An account that is gone takes what it kept with it. */
export function dropOutgoingOf(uid: string): void {
  for (const entry of entries) if (entry.owner.startsWith(`${uid} `)) fail(entry, new Error('The account is gone.'));
}

export function dropCalls(name: string, isPointless: (params: unknown) => boolean): void {
  for (const entry of entries) {
    if (entry.kind === name && isPointless(entry.params)) fail(entry, new PointlessError('It has become pointless.'));
  }
}

/** What is kept of a kind, whoever made it, in the order made. */
export const keptParams = (name: string): unknown[] =>
  entries.filter(({ kind, isKept }) => kind === name && isKept).map(({ params }) => params);

/** From now on calls of this kind can be sent, those of an earlier run as well. */
export function addKind(name: string, kind: AnyKind): void {
  kinds.set(name, kind);
  void Promise.resolve().then(sendDue);
}
