import { settings } from '../settings';
import { getViewerToken, onSessionChange } from './session';

/** What a listener is told by the connection that all of them share. */
export type Listening = {
  /** Takes the server's answer; `refresh` follows once a whole message is taken. */
  accept(data: unknown): void;
  refresh(): void;
  /** The server ends the listening. */
  fail(code: string): void;
  /** There is no server to ask for now. */
  offline?(): void;
};

type ServerMessage = {
  updates?: { id: number; data?: unknown; error?: string }[];
  /** A write of ours whose effects have all been told. */
  synced?: string;
};

const FIRST_PAUSE = 500;
const LONGEST_PAUSE = 8_000;
const SOCKET_URL = `${settings.servicesUrl.replace(/^http/, 'ws')}/socket`;

const listenings = new Map<number, { target: unknown; listening: Listening; isSent: boolean }>();
/** Writes that the server has confirmed, with what to do once listeners know of them. */
const confirmed = new Map<string, () => void>();

let socket: WebSocket | undefined;
/** True while the server knows who is asking. */
let isReady = false;
let identities = 0;
let pause = FIRST_PAUSE;
let timer: ReturnType<typeof setTimeout> | undefined;
let lastId = 0;

function send(message: object): void {
  if (isReady) socket?.send(JSON.stringify(message));
}

/** Answers follow the rights of who is signed in, so nothing is asked before that is told. */
async function identify(connected: WebSocket): Promise<void> {
  isReady = false;
  const turn = ++identities;
  let viewer: string | null = null;
  try {
    viewer = await getViewerToken();
  } catch (error) {
    if ((error as { code?: string }).code === 'auth/network-request-failed') {
      connected.close();
      return;
    }
  }
  if (socket !== connected || turn !== identities) return;
  isReady = true;
  pause = FIRST_PAUSE;
  send({ viewer });
  for (const [id, entry] of listenings) {
    if (!entry.isSent) send({ listen: id, target: entry.target });
    entry.isSent = true;
  }
  for (const write of confirmed.keys()) send({ sync: write });
}

function settleConfirmed(): void {
  const settled = [...confirmed.values()];
  confirmed.clear();
  for (const settle of settled) settle();
}

function take(message: ServerMessage): void {
  const told = new Set<Listening>();
  for (const { id, data, error } of message.updates ?? []) {
    const entry = listenings.get(id);
    if (!entry) continue;
    if (error) {
      listenings.delete(id);
      setTimeout(closeWhenIdle, 0);
      entry.listening.fail(error);
    } else {
      entry.listening.accept(data);
      told.add(entry.listening);
    }
  }
  for (const listening of told) listening.refresh();
  if (message.synced === undefined) return;
  const settle = confirmed.get(message.synced);
  confirmed.delete(message.synced);
  settle?.();
}

function connect(): void {
  timer = undefined;
  if (socket || !listenings.size) return;
  const opened = new WebSocket(SOCKET_URL);
  socket = opened;
  opened.onopen = () => void identify(opened);
  opened.onmessage = ({ data }) => take(JSON.parse(String(data)) as ServerMessage);
  opened.onerror = () => {};
  opened.onclose = () => {
    if (socket !== opened) return;
    socket = undefined;
    isReady = false;
    for (const entry of [...listenings.values()]) {
      entry.isSent = false;
      entry.listening.offline?.();
    }
    timer ??= setTimeout(connect, pause);
    pause = Math.min(pause * 2, LONGEST_PAUSE);
  };
}

/** An idle app holds no connection. */
function closeWhenIdle(): void {
  if (listenings.size) return;
  const idle = socket;
  socket = undefined;
  isReady = false;
  idle?.close();
  settleConfirmed();
}

export function listen(target: unknown, listening: Listening): () => void {
  const id = ++lastId;
  listenings.set(id, { target, listening, isSent: isReady });
  send({ listen: id, target });
  if (timer) setTimeout(() => listenings.has(id) && listening.offline?.(), 0);
  else connect();
  return () => {
    if (!listenings.delete(id)) return;
    send({ stop: id });
    setTimeout(closeWhenIdle, 0);
  };
}

/** Runs `settle` once every listener has been told what the confirmed write changed. */
export function whenListenersKnow(write: string, settle: () => void): void {
  if (!listenings.size) {
    settle();
    return;
  }
  confirmed.set(write, settle);
  send({ sync: write });
}

onSessionChange(() => {
  if (socket?.readyState === WebSocket.OPEN) void identify(socket);
});
