import { WebSocketServer, type WebSocket } from 'ws';
import { isInCollection, type QuerySpec } from '../../src/platform/localServices/documentQuery.ts';
import { readTarget } from '../documents/index.ts';
import { HttpError, type Facility } from '../http.ts';
import { checkNodeRead, type Viewer } from './access.ts';
import type { Core } from './core.ts';

type Target = { document?: string; query?: QuerySpec; node?: string; push?: string };
type Listening = { target: Target; last?: string };
type Client = { socket: WebSocket; uid: string; listenings: Map<number, Listening> };
type Update = { id: number; data?: unknown; error?: string };
type ClientMessage = { viewer?: unknown; listen?: number; target?: Target; stop?: number; sync?: string };

export type SocketHub = Facility & {
  /** Hands a push to the devices that `isWanted` names; gives how many heard it. */
  push(delivery: unknown, isWanted: (device: string) => boolean): number;
};

const isAbove = (path: string, other: string) => !path || other === path || other.startsWith(`${path}/`);

/** One connection a client, for everything that it listens to. */
export function createSocketHub(core: Core): SocketHub {
  const server = new WebSocketServer({ noServer: true });
  const clients = new Set<Client>();

  const answer = (viewer: Viewer, target: Target): unknown => {
    if (target.node === undefined) return readTarget(core, viewer, target);
    checkNodeRead(viewer, target.node);
    return core.nodes.read(target.node);
  };

  /** Nothing when the listener already has this answer. */
  function toUpdate(viewer: Viewer, id: number, listening: Listening): Update | undefined {
    try {
      const data = answer(viewer, listening.target);
      const text = JSON.stringify(data);
      if (text === listening.last) return undefined;
      listening.last = text;
      return { id, data };
    } catch (error) {
      return { id, error: error instanceof HttpError ? error.code : 'unknown' };
    }
  }

  function tell(client: Client, isConcerned: (target: Target) => boolean): void {
    const viewer = core.viewerOfUid(client.uid);
    const updates: Update[] = [];
    for (const [id, listening] of client.listenings) {
      if (listening.target.push !== undefined || !isConcerned(listening.target)) continue;
      const update = toUpdate(viewer, id, listening);
      if (update?.error) client.listenings.delete(id);
      if (update) updates.push(update);
    }
    if (updates.length) client.socket.send(JSON.stringify({ updates }));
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

  function take(client: Client, { viewer, listen, target, stop, sync }: ClientMessage): void {
    if (viewer !== undefined) {
      // Proven once: the connection may outlive the token.
      client.uid = core.viewerOfToken(viewer)?.uid ?? '';
      tell(client, () => true);
    }
    if (typeof listen === 'number' && target) {
      client.listenings.set(listen, { target });
      tell(client, (known) => known === target);
    }
    if (typeof stop === 'number') client.listenings.delete(stop);
    // Told changes are already on their way, so this answer arrives after them.
    if (typeof sync === 'string') client.socket.send(JSON.stringify({ synced: sync }));
  }

  server.on('connection', (socket) => {
    const client: Client = { socket, uid: '', listenings: new Map() };
    clients.add(client);
    socket.on('message', (data) => {
      try {
        take(client, JSON.parse(String(data)) as ClientMessage);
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
