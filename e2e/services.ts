import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect, type BrowserContext, type ConsoleMessage, type Page } from '@playwright/test';
import type { PushOrder } from '../local-backend/push/index.ts';
import { afterFirstLaunch } from './firstLaunch';
import { MOMENT, shiftClock } from './moment';

export type Services = {
  url: string;
  /** Asks one of the services' control addresses, such as "config". */
  control(name: string, body: unknown): Promise<unknown>;
  /** Sends a push message as soon as a device is there that gets it. */
  push(order: PushOrder): Promise<void>;
  /** Ends them and starts them again, with the same data. */
  restart(): Promise<void>;
  stop(): Promise<void>;
};

async function startServices(shift: number): Promise<Services> {
  const dataDir = mkdtempSync(join(tmpdir(), 'corvane-'));
  const start = async (port: string) => {
    const child = spawn(process.execPath, ['--import', './e2e/moment.ts', 'local-backend/main.ts'], {
      env: {
        NODE_COMPILE_CACHE: '.cache/node',
        COMPILE_AHEAD: 'off',
        ...process.env,
        CLOCK_SHIFT: String(shift),
        PORT: port,
        DATA_DIR: dataDir,
      },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    const ended = new Promise((resolve) => child.once('exit', resolve));
    const address = await new Promise<string>((resolve, reject) => {
      child.once('exit', (code) => reject(new Error(`The local services ended with ${code}`)));
      child.stdout.on('data', (chunk: Buffer) => {
        const [found] = /http:\/\/\S+/.exec(chunk.toString()) ?? [];
        if (found) resolve(found);
      });
    });
    return { process: child, ended, url: address };
  };
  let server = await start('0');
  const { url } = server;
  const end = async () => {
    server.process.kill();
    await server.ended;
  };
  const control = async (name: string, body: unknown): Promise<unknown> => {
    const response = await fetch(`${url}/services/control/${name}`, { method: 'POST', body: JSON.stringify(body) });
    if (!response.ok) throw new Error(`control/${name} answered ${response.status}: ${await response.text()}`);
    return response.json();
  };
  let isStopped = false;
  return {
    url,
    control,
    push: (order) => expect.poll(() => control('userdata', { push: order })).not.toEqual({ received: 0 }),
    async restart() {
      await end();
      server = await start(new URL(url).port);
    },
    async stop() {
      if (isStopped) return;
      isStopped = true;
      await end();
      rmSync(dataDir, { recursive: true, force: true });
    },
  };
}

type Fixtures = {
  /** How far the clocks of the test, its services and its devices stand from the machine's. */
  shift: number;
  /** Devices of others that a test opened go with it: they would ask on beside the next tests. */
  closedDevices: void;
  /** Whether ads came when the device was last used; `false` for tests with "?ads=none", whose pages then keep no room. */
  hadAds: boolean;
  /** Local services of the test's own, with fresh data. */
  services: Services;
  /** Errors in the page's console: none may be left. */
  consoleErrors: string[];
  /** For a test that takes the services away. */
  expectFailedRequests(): void;
};

/** Opens an address of the app, signed in as one of the made-up people ("nora", "mia", ...). */
export async function openAs(page: Page, person: string, address = '/'): Promise<void> {
  await page.goto(`${address}${address.includes('?') ? '&' : '?'}as=${person}`);
}

/** The link that signs in by e-mail. */
export async function linkTo({ url, control }: Services, email: string): Promise<string> {
  await fetch(`${url}/live/api/v2/auth/magic-link/request`, { method: 'POST', body: JSON.stringify({ email }) });
  const { mails } = (await control('userdata', { mails: true })) as { mails: { to: string; link: string }[] };
  return mails.findLast(({ to }) => to === email)!.link;
}

/** Changes what the device keeps; the app reads it at its next start. */
export async function writeStores(page: Page, entries: Array<{ store: string; key: string; value: unknown }>) {
  await page.evaluate(
    (values) =>
      new Promise<void>((resolve, reject) => {
        const request = indexedDB.open('corvane');
        request.onerror = () => reject(request.error);
        request.onsuccess = () => {
          const transaction = request.result.transaction('values', 'readwrite');
          for (const value of values) transaction.objectStore('values').put(value);
          transaction.oncomplete = () => {
            request.result.close();
            resolve();
          };
        };
      }),
    entries,
  );
}

const FAILED_REQUEST = /^(Failed to load resource|WebSocket connection)/;

/** The content service lacks some pictures, as real ones do. */
const isLostPicture = (message: ConsoleMessage) => message.location().url.endsWith('/lost.jpg');

export const test = base.extend<Fixtures>({
  shift: async ({ browser }, use) => {
    const shift = MOMENT - Date.now();
    const resetClock = shiftClock(shift);
    const setClock = (context: BrowserContext) => context.addInitScript(shiftClock, shift);
    browser.on('context', setClock);
    await use(shift);
    browser.off('context', setClock);
    resetClock();
  },
  services: async ({ shift }, use) => {
    const services = await startServices(shift);
    await use(services);
    await services.stop();
  },
  baseURL: async ({ services }, use) => use(services.url),
  hadAds: [true, { option: true }],
  // Also of the contexts that a test opens itself.
  storageState: async ({ services, hadAds }, use) => use(afterFirstLaunch(services.url, { hadAds })),
  closedDevices: [
    async ({ browser, context }, use) => {
      await use();
      const others = browser.contexts().filter((other) => other !== context);
      await Promise.all(others.map((other) => other.close()));
    },
    { auto: true },
  ],
  consoleErrors: [
    async ({ page }, use) => {
      const errors: string[] = [];
      page.on('console', (message) => {
        if (message.type() === 'error' && !isLostPicture(message)) errors.push(message.text());
      });
      page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
      await use(errors);
      expect(errors).toEqual([]);
    },
    { auto: true },
  ],
  expectFailedRequests: async ({ consoleErrors }, use) => {
    let isExpected = false;
    await use(() => {
      isExpected = true;
    });
    if (!isExpected) return;
    const others = consoleErrors.filter((error) => !FAILED_REQUEST.test(error));
    consoleErrors.splice(0, consoleErrors.length, ...others);
  },
});

export { expect };
