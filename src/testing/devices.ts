import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServer } from '../../local-backend/server';
import { createUserDataServices } from '../../local-backend/userdata';

/** `App` is what a test takes of the app itself: each device runs its own. */
export type Device<App = unknown> = {
  app: App;
  auth: typeof import('@/platform/auth');
  documents: typeof import('@/platform/documents');
  realtime: typeof import('@/platform/realtime');
  messaging: typeof import('@/platform/messaging');
  signInAs: typeof import('@/platform/localServices/signInAs').signInAs;
  /** Takes the connection away, or brings it back. */
  setOffline(isOffline: boolean): void;
  /** The next writes reach the server, but their answers get lost with the connection. */
  loseAnswers(): void;
  /** Stands between the device and the services; `send` gives their answer. */
  intercept: (path: string, send: () => Promise<Response>, method?: string) => Promise<Response>;
  /** The same device after its app was ended and opened again. */
  restart(): Device<App>;
};

type Network = { isOffline: boolean; losesAnswers: boolean; sockets: Set<WebSocket>; device?: Device };

/** Devices with a state and a connection of their own, and the local services that they share. */
export async function startDevices() {
  const dataDir = mkdtempSync(join(tmpdir(), 'corvane-'));
  const server = await startServer({ port: 0, dataDir, webDir: dataDir, facilities: [createUserDataServices] });
  const networks: Network[] = [];
  const { fetch, setTimeout, WebSocket } = globalThis;

  /** Each device asks under an address of its own. */
  const split = (url: string) => {
    const index = /\/device(\d+)\//.exec(url)?.[1];
    return { network: networks[Number(index)], url: url.replace(/\/device\d+\//, '/') };
  };

  globalThis.fetch = async (input, init) => {
    const { network, url } = split(String(input));
    if (network?.isOffline) throw new TypeError('Failed to fetch');
    const send = () => fetch(url, init);
    return network?.device?.intercept(new URL(url).pathname, send, init?.method ?? 'GET') ?? send();
  };
  globalThis.WebSocket = class extends WebSocket {
    constructor(address: string | URL) {
      const { network, url } = split(String(address));
      super(network?.isOffline ? 'ws://127.0.0.1:1' : url);
      network?.sockets.add(this);
      this.addEventListener('close', () => network?.sockets.delete(this));
      this.addEventListener('message', (event) => {
        if (!network?.losesAnswers || !String(event.data).includes('"verdicts":[{')) return;
        event.stopImmediatePropagation();
        network.losesAnswers = false;
        this.close();
      });
    }
  };
  // A device that can't connect tries again, for as long as the process lives.
  globalThis.setTimeout = ((work: () => void, delay?: number) => {
    const timer = setTimeout(work, delay);
    timer.unref();
    return timer;
  }) as typeof setTimeout;

  function createDevice<App>(
    loadApp: () => App,
    kept = new Map<string, Map<string, string | number | boolean>>(),
  ): Device<App> {
    const network: Network = { isOffline: false, losesAnswers: false, sockets: new Set() };
    process.env.EXPO_PUBLIC_SERVICES_ORIGIN = `${server.url}/device${networks.push(network) - 1}`;
    const listeners = new Set<(isOnline: boolean) => void>();
    const setOffline = (isOffline: boolean) => {
      network.isOffline = isOffline;
      if (isOffline) for (const socket of network.sockets) socket.close();
      for (const listener of listeners) listener(!isOffline);
    };
    // Each device has an atom store of its own.
    delete (globalThis as { __JOTAI_DEFAULT_STORE__?: unknown }).__JOTAI_DEFAULT_STORE__;
    jest.isolateModules(() => {
      jest.doMock('@/platform/browser', () => ({
        ...jest.requireActual('@/platform/browser'),
        onConnectionChange: (listener: (isOnline: boolean) => void) => void listeners.add(listener),
      }));
      jest.doMock('@/platform/keyValue', () => {
        const { createMemoryStore } = jest.requireActual('@/platform/inner/memoryStore');
        return {
          createKeyValueStore(id: string) {
            const values = kept.get(id) ?? new Map<string, string | number | boolean>();
            kept.set(id, values);
            return createMemoryStore(values);
          },
        };
      });
      network.device = {
        auth: require('@/platform/auth'),
        documents: require('@/platform/documents'),
        realtime: require('@/platform/realtime'),
        messaging: require('@/platform/messaging'),
        signInAs: require('@/platform/localServices/signInAs').signInAs,
        setOffline,
        loseAnswers: () => void (network.losesAnswers = true),
        intercept: (_path, send) => send(),
        app: loadApp(),
        restart() {
          setOffline(true);
          // What the old run still does reaches no store.
          return createDevice(loadApp, new Map(Array.from(kept, ([id, values]) => [id, new Map(values)])));
        },
      };
    });
    return network.device as Device<App>;
  }

  /** Without a connection devices ask nothing beside the tests after theirs. */
  const disconnect = () => networks.forEach(({ device }) => device?.setOffline(true));

  return {
    createDevice: <App = unknown>(loadApp?: () => App) => createDevice(loadApp ?? (() => undefined as App)),
    control: (orders: object) =>
      fetch(`${server.url}/services/control/userdata`, { method: 'POST', body: JSON.stringify(orders) }).then(
        (answer) => answer.json(),
      ),
    disconnect,
    async close() {
      disconnect();
      await server.close();
      rmSync(dataDir, { recursive: true });
    },
  };
}

/** The same for all tests of a file. */
export function devicesForAll() {
  const services = {} as Awaited<ReturnType<typeof startDevices>>;
  beforeAll(async () => void Object.assign(services, await startDevices()));
  afterEach(() => services.disconnect());
  afterAll(() => services.close());
  return services;
}

export async function until(isDone: () => boolean): Promise<void> {
  const end = performance.now() + 30_000;
  while (!isDone()) {
    if (performance.now() > end) throw new Error('It never happened.');
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}
