import { createKeyValueStore } from '../keyValue';
import { settings } from '../settings';
import type { RemoteConfig } from '../types/remoteConfig';

type Values = Record<string, string>;

const TIMEOUT = 60_000;

const store = createKeyValueStore('remote_config');

/** Only the texts of what was stored or sent: nothing else is a value. */
const toValues = (content: unknown): Values =>
  Object.fromEntries(Object.entries(content ?? {}).filter(([, value]) => typeof value === 'string'));

function read(key: string): Values {
  try {
    return toValues(JSON.parse(store.getString(key) ?? '{}'));
  } catch {
    return {};
  }
}

let defaults = read('defaults');
let fetched = read('fetched');
let active = read('active');
let running: Promise<void> | undefined;

/** As on phones, what was stored comes with the defaults. */
let isKnown = false;

async function download(): Promise<void> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), TIMEOUT);
  try {
    const response = await globalThis.fetch(`${settings.servicesUrl}/config`, { signal: abort.signal });
    if (!response.ok) throw new Error(`Remote configuration answered ${response.status}`);
    fetched = toValues(await response.json());
    store.set('fetched', JSON.stringify(fetched));
    store.set('fetched_at', Date.now());
  } finally {
    clearTimeout(timer);
  }
}

/** A fetch under way serves everybody who asks meanwhile. */
function fetchOnce(maxAge: number): Promise<void> {
  if (running) return running;
  const age = Date.now() - (store.getNumber('fetched_at') ?? 0);
  if (age >= 0 && age < maxAge) return Promise.resolve();
  running = download().finally(() => (running = undefined));
  return running;
}

const getAll = (): Values => (isKnown ? { ...defaults, ...active } : {});
const getString = (key: string): string => (isKnown && (active[key] ?? defaults[key])) || '';

export const remoteConfig: RemoteConfig = {
  fetch: (cacheSeconds) => fetchOnce(cacheSeconds * 1000),
  async setDefaults(values) {
    defaults = Object.fromEntries(Object.entries(values).map(([key, value]) => [key, String(value)]));
    store.set('defaults', JSON.stringify(defaults));
    isKnown = true;
  },
  async activate() {
    const next = JSON.stringify(fetched);
    if (next === JSON.stringify(active)) return false;
    active = fetched;
    store.set('active', next);
    return true;
  },
  getString,
  getNumber(key) {
    const text = getString(key).trim();
    const value = text ? Number(text) : 0;
    return Number.isNaN(value) ? 0 : value;
  },
  getAll,
};
