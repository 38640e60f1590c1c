import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test as base, expect, type Page } from '@playwright/test';
import type { PushOrder } from '../local-backend/push/index.ts';

export type Services = {
  url: string;
  /** Asks one of the services' control addresses, such as "config". */
  control(name: string, body: unknown): Promise<unknown>;
  /** Sends a push message as soon as a device is there that gets it. */
  push(order: PushOrder): Promise<void>;
  stop(): Promise<void>;
};

async function startServices(): Promise<Services> {
  const dataDir = mkdtempSync(join(tmpdir(), 'corvane-'));
  const server = spawn(process.execPath, ['local-backend/main.ts'], {
    env: { ...process.env, PORT: '0', DATA_DIR: dataDir },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const url = await new Promise<string>((resolve, reject) => {
    server.once('exit', (code) => reject(new Error(`The local services ended with ${code}`)));
    server.stdout.on('data', (chunk: Buffer) => {
      const [address] = /http:\/\/\S+/.exec(chunk.toString()) ?? [];
      if (address) resolve(address);
    });
  });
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
    async stop() {
      if (isStopped) return;
      isStopped = true;
      const ended = new Promise((resolve) => server.once('exit', resolve));
      server.kill();
      await ended;
      rmSync(dataDir, { recursive: true, force: true });
    },
  };
}

type Fixtures = {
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

const FAILED_REQUEST = /^(Failed to load resource|WebSocket connection)/;

export const test = base.extend<Fixtures>({
  // oxlint-disable-next-line no-empty-pattern -- the runner reads the names from the pattern
  services: async ({}, use) => {
    const services = await startServices();
    await use(services);
    await services.stop();
  },
  baseURL: async ({ services }, use) => use(services.url),
  consoleErrors: [
    async ({ page }, use) => {
      const errors: string[] = [];
      page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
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
