import { onConnectionChange } from '../browser';
import { settings } from '../settings';
import { onOwnWrites, type OwnWrite, ownWrites, settleWrites, type Verdict } from './outbox';
import { PATIENCE } from './request';
import { getSession, getViewerToken, isStaleAccount, onSessionChange } from './session';

/** What a listener is told by the connection that all of them share. */
export type Listening = {
  /** Takes the server's answer; `refresh` follows once a whole message is taken. */
  accept(data: unknown): void;
  /** The server's answer or the own writes changed. */
  refresh(): void;
  /** The server ends the listening. */
  fail(code: string): void;
  /** There is no server to ask for now. */
  offline?(): void;
};

type ClientMessage = {
  viewer?: string | null;
  writes?: readonly OwnWrite[];
  listen?: { id: number; target: unknown }[];
  stop?: number;
};
/** Answers every message of ours; what a write changed comes together with its verdict. */
type ServerMessage = { updates?: { id: number; data?: unknown; error?: string }[]; verdicts?: Verdict[] };

const FIRST_PAUSE = 500;
const LONGEST_PAUSE = 8_000;
const SOCKET_URL = `${settings.servicesUrl.replace(/^http/, 'ws')}/socket`;

const listenings = new Map<number, { target: unknown; listening: Listening }>();

let socket: WebSocket | undefined;
/** True while the server knows who is asking. */
let isReady = false;
/** False while the signed-in account isn't accepted: its writes are nobody else's. */
let mayWrite = false;
let identities = 0;
let pause = FIRST_PAUSE;
let timer: ReturnType<typeof setTimeout> | undefined;
let alarm: ReturnType<typeof setTimeout> | undefined;
let lastId = 0;

const isNeeded = (): boolean => listenings.size > 0 || ownWrites().length > 0;

/** A connection that stays silent is none. */
function expectAnswer(): void {
  alarm ??= setTimeout(lose, PATIENCE);
}

function calm(): void {
  clearTimeout(alarm);
  alarm = undefined;
}

function send(message: ClientMessage): void {
  if (!isReady) return;
  socket?.send(JSON.stringify(message));
  expectAnswer();
}

/** Answers follow the rights of who is signed in, so nothing is asked or written before that is told. */
async function identify(connected: WebSocket): Promise<void> {
  isReady = false;
  const turn = ++identities;
  const isCurrent = () => socket === connected && turn === identities;
  let viewer: string | null = null;
  try {
    viewer = await getViewerToken();
  } catch (error) {
    if (!isStaleAccount(error)) {
      if (isCurrent()) lose();
      return;
    }
  }
  if (!isCurrent()) return;
  isReady = true;
  mayWrite = viewer !== null || !getSession();
  pause = FIRST_PAUSE;
  send({
    viewer,
    writes: mayWrite ? ownWrites() : [],
    listen: Array.from(listenings, ([id, { target }]) => ({ id, target })),
  });
}

function refreshAll(): void {
  for (const { listening } of [...listenings.values()]) listening.refresh();
}

function take({ updates = [], verdicts = [] }: ServerMessage): void {
  calm();
  const told = new Set<Listening>();
  // While somebody else signs in, what comes was still meant for the one before.
  for (const { id, data, error } of isReady ? updates : []) {
    const entry = listenings.get(id);
    if (!entry) continue;
    if (error) {
      listenings.delete(id);
      entry.listening.fail(error);
    } else {
      entry.listening.accept(data);
      told.add(entry.listening);
    }
  }
  const tellWriters = settleWrites(verdicts);
  if (verdicts.length) refreshAll();
  else for (const listening of told) listening.refresh();
  tellWriters();
  setTimeout(closeWhenIdle, 0);
}

function connect(): void {
  if (socket || timer || !isNeeded()) return;
  const opened = new WebSocket(SOCKET_URL);
  socket = opened;
  expectAnswer();
  opened.onopen = () => {
    calm();
    void identify(opened);
  };
  opened.onmessage = ({ data }) => socket === opened && take(JSON.parse(String(data)) as ServerMessage);
  opened.onerror = () => {};
  opened.onclose = () => socket === opened && lose();
}

function disconnect(): void {
  const left = socket;
  socket = undefined;
  isReady = false;
  calm();
  left?.close();
}

function lose(): void {
  disconnect();
  timer ??= setTimeout(retry, pause);
  pause = Math.min(pause * 2, LONGEST_PAUSE);
  for (const { listening } of [...listenings.values()]) listening.offline?.();
}

function retry(): void {
  clearTimeout(timer);
  timer = undefined;
  connect();
}

/** An idle app holds no connection. */
function closeWhenIdle(): void {
  if (!isNeeded()) disconnect();
}

export function listen(target: unknown, listening: Listening): () => void {
  const id = ++lastId;
  listenings.set(id, { target, listening });
  send({ listen: [{ id, target }] });
  if (timer) setTimeout(() => listenings.has(id) && listening.offline?.(), 0);
  else connect();
  return () => {
    if (!listenings.delete(id)) return;
    send({ stop: id });
    setTimeout(closeWhenIdle, 0);
  };
}

onOwnWrites((write) => {
  refreshAll();
  if (write && mayWrite) send({ writes: [write] });
  connect();
});
onSessionChange(() => {
  if (socket?.readyState === WebSocket.OPEN) void identify(socket);
  else connect();
});
onConnectionChange((isOnline) => (isOnline ? retry() : lose()));
connect();
