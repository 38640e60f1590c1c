import { WebSocketServer, type WebSocket } from 'ws';
import { isInCollection, isMap, type QuerySpec } from '../../src/platform/localServices/documentQuery.ts';
import { commitDocuments, isQuery, readTarget } from '../documents/index.ts';
import { HttpError, parseSent, type Facility } from '../http.ts';
import { writeNodes } from '../realtime/index.ts';
import { checkNodeRead, type Viewer } from './access.ts';
import type { Core } from './core.ts';

type Target = { document?: string; query?: QuerySpec; node?: string; push?: string };
type Listening = { target: Target; last?: string };
type Update = { id: number; data?: unknown; error?: string };
type Verdict = { id: string; error?: { code: string; message: string } };
type Answer = { updates: Update[]; verdicts: Verdict[] };
type Client = { socket: WebSocket; uid: string; listenings: Map<number, Listening>; answer?: Answer };
type Write = { id: string; documents?: unknown; nodes?: unknown };
type ClientMessage = {
  viewer?: unknown;
  writes?: Write[];
  listen?: { id: number; target: Target }[];
  stop?: number;
};

export type SocketHub = Facility & {
  /** Hands a push to the devices that `isWanted` names; gives how many heard it. */
  push(delivery: unknown, isWanted: (device: string) => boolean): number;
};

function isTarget(value: unknown): value is Target {
  const [entry, another] = Object.entries(isMap(value) ? value : {});
  if (!entry || another) return false;
  const [name, wanted] = entry;
  return name === 'query' ? isQuery(wanted) : ['document', 'node', 'push'].includes(name) && typeof wanted === 'string';
}

const isAbove = (path: string, other: string) => !path || other === path || other.startsWith(`${path}/`);

/** One connection a client, for everything that it listens to. */
export function createSocketHub(core: Core): SocketHub {
  const server = new WebSocketServer({ noServer: true });
  const clients = new Set<Client>();

  /** One message for all that happens in a turn: a write's verdict comes together with what it changed. */
  function answerOf(client: Client): Answer {
    if (client.answer) return client.answer;
    const answer: Answer = { updates: [], verdicts: [] };
    client.answer = answer;
    queueMicrotask(() => {
      client.answer = undefined;
      client.socket.send(JSON.stringify(answer));
    });
    return answer;
  }

  const read = (viewer: Viewer, target: Target): unknown => {
    if (target.node === undefined) return readTarget(core, viewer, target);
    checkNodeRead(viewer, target.node);
    return core.nodes.read(target.node);
  };

  /** Nothing when the listener already has this answer. */
  function toUpdate(viewer: Viewer, id: number, listening: Listening): Update | undefined {
    try {
      const data = read(viewer, listening.target);
      const text = JSON.stringify(data);
      if (text === listening.last) return undefined;
      listening.last = text;
      return { id, data };
    } catch (error) {
      if (!(error instanceof HttpError)) console.error(error);
      return { id, error: error instanceof HttpError ? error.code : 'unknown' };
    }
  }

  function tell(client: Client, isConcerned: (target: Target) => boolean): void {
    const viewer = core.viewerOfUid(client.uid);
    for (const [id, listening] of client.listenings) {
      if (listening.target.push !== undefined || !isConcerned(listening.target)) continue;
      const update = toUpdate(viewer, id, listening);
      if (update?.error) client.listenings.delete(id);
      if (update) answerOf(client).updates.push(update);
    }
  }

  const tellAll = (isConcerned: (target: Target) => boolean) => {
    for (const client of clients) tell(client, isConcerned);
  };

  core.documents.onChange((changes) => {
    const paths = [...changes.keys()];
    tellAll(({ document, query }) =>
      query ? paths.some((path) => isInCollection(path, query)) : document !== undefined && changes.has(document),
    );
  });
  core.nodes.onChange((paths) =>
    tellAll(({ node }) => node !== undefined && paths.some((path) => isAbove(node, path) || isAbove(path, node))),
  );

  function judge(client: Client, write: Write): Verdict {
    const viewer = core.viewerOfUid(client.uid);
    try {
      if (write.nodes) writeNodes(core, viewer, write);
      else commitDocuments(core, viewer, write);
      return { id: write.id };
    } catch (error) {
      if (!(error instanceof HttpError)) console.error(error);
      const { code, message } = error instanceof HttpError ? error : new HttpError(500, 'unknown');
      return { id: write.id, error: { code, message } };
    }
  }

  function take(client: Client, { viewer, writes = [], listen = [], stop }: ClientMessage): void {
    // It would be looked at with every write of anybody.
    if (!listen.every(({ id, target }) => typeof id === 'number' && isTarget(target))) throw new TypeError('No target');
    const { verdicts } = answerOf(client);
    // Proven once: the connection may outlive the token.
    if (viewer !== undefined) client.uid = core.viewerOfToken(viewer)?.uid ?? '';
    for (const write of writes) verdicts.push(judge(client, write));
    for (const { id, target } of listen) client.listenings.set(id, { target });
    if (listen.length) tell(client, (target) => listen.some((added) => added.target === target));
    if (typeof stop === 'number') client.listenings.delete(stop);
  }

  server.on('connection', (socket) => {
    const client: Client = { socket, uid: '', listenings: new Map() };
    clients.add(client);
    socket.on('message', (data) => {
      try {
        take(client, parseSent(String(data)) as ClientMessage);
      } catch {
        socket.close(1007);
      }
    });
    socket.on('error', () => socket.terminate());
    socket.on('close', () => clients.delete(client));
  });

  return {
    handle: () => undefined,
    upgrade(request, socket, head) {
      if (request.url?.split('?')[0] !== '/services/socket') return false;
      server.handleUpgrade(request, socket, head, (connected) => server.emit('connection', connected, request));
      return true;
    },
    push(delivery, isWanted) {
      let count = 0;
      for (const { socket, listenings } of clients) {
        for (const [id, { target }] of listenings) {
          if (target.push === undefined || !isWanted(target.push)) continue;
          socket.send(JSON.stringify({ updates: [{ id, data: [delivery] }] }));
          count += 1;
        }
      }
      return count;
    },
    close() {
      for (const { socket } of clients) socket.terminate();
      server.close();
    },
  };
}
