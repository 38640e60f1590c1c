import { random } from '../../local-backend/content/seed';
import type { HowFar } from '@/services/talk/liveList/readers';
import type { Device } from './devices';

/** `CROWD=large` plays a night of fights; `CROWD_SEED` another one, or the same once more. */
const isLarge = process.env.CROWD === 'large';
const seed = process.env.CROWD_SEED ?? 'fight night';

const SECOND = 1000;

export const crowd = {
  devices: isLarge ? 20 : 5,
  texts: isLarge ? 300 : 100,
  /** How long they talk. */
  length: (isLarge ? 150 : 2.5) * SECOND,
  /** How long somebody is out of reach, at least and at most. */
  outage: isLarge ? ([3 * SECOND, 15 * SECOND] as const) : ([0.3 * SECOND, 1.2 * SECOND] as const),
  /** How long the user-data service fails for everybody, in the middle of it. */
  silence: (isLarge ? 75 : 1.2) * SECOND,
};

const PEOPLE = ['mia', 'hiro', 'salma', 'dario', 'june', 'pavlo', 'camille', 'nora'];
export const personAt = (index: number): string => PEOPLE[index % PEOPLE.length]!;

export type Member = {
  device: Pick<Device, 'setOffline' | 'intercept'>;
  emitAppState: (state: 'active' | 'background') => void;
  /** How much waits for the user-data service. */
  unsent: () => number;
  say: (text: string) => Promise<unknown>;
  /** Looks at something else, until the function it gives is called. */
  goElsewhere: () => () => void;
};

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

const failing: Device['intercept'] = async (path, send) =>
  path.includes('/v2/') ? new Response('{}', { status: 503 }) : send();

/**
 * Lets people write while each of them loses the connection, rests or looks elsewhere now and then, and the service
 * fails for all. It ends once everything has gone out.
 */
export async function talk(name: string, members: readonly Member[]): Promise<string[]> {
  const draw = random(seed, name);
  const start = Date.now();
  const end = start + crowd.length;
  const silence = start + (crowd.length - crowd.silence) / 2;
  const isSilent = () => Date.now() > silence && Date.now() < silence + crowd.silence;

  async function live({ device, emitAppState, goElsewhere }: Member, index: number): Promise<void> {
    const own = random(seed, name, index);
    const intercept: Device['intercept'] = (path, send) => (isSilent() ? failing(path, send) : send());
    device.intercept = intercept;
    const outages = [
      () => (device.setOffline(true), () => device.setOffline(false)),
      // Documents and nodes have a connection of their own.
      () => ((device.intercept = failing), () => (device.intercept = intercept)),
      () => (emitAppState('background'), () => emitAppState('active')),
      goElsewhere,
    ];
    while (Date.now() < end) {
      await pause(own.int(0, 2 * crowd.outage[0]));
      const comeBack = own.pick(outages)();
      await pause(own.int(...crowd.outage));
      comeBack();
    }
  }

  async function say(text: string, at: number, { say: send }: Member): Promise<void> {
    await pause(at);
    // Who is told that it failed presses once more.
    while (
      !(await send(text).then(
        () => true,
        () => false,
      ))
    )
      await pause(crowd.outage[0]);
  }

  const texts = Array.from({ length: crowd.texts }, (_, index) => `${name} ${index}`);
  await Promise.all([
    ...members.map(live),
    ...texts.map((text) => say(text, draw.int(0, crowd.length), draw.pick(members))),
  ]);
  while (members.some(({ unsent }) => unsent() > 0)) await pause(0.5 * SECOND);
  return texts;
}

type ReadList = {
  /** Newest first. */
  said: () => readonly { uid: string; text: string; created_at: number }[];
  onChange: (listener: () => void) => void;
  addReader: (howFar: HowFar) => void;
};

/** Stays with the first text of somebody else, while all talk on; gives what became of the list when that has gone. */
export function readFurtherUp(person: string, { said, onChange, addReader }: ReadList): () => string[] {
  let place: string | undefined;
  let before = '';
  const losses: string[] = [];
  const findPlace = () => said().find(({ text }) => text === place);
  addReader(() => findPlace()?.created_at);
  onChange(() => {
    place ??= said().findLast(({ uid }) => uid !== person)?.text;
    const now = said()
      .map(({ text }) => text)
      .join();
    if (place && !findPlace()) losses.push(`${person} has lost "${place}": ${before} became ${now}`);
    before = now;
  });
  return () => losses;
}

/** Somebody who reads a list from its beginning on: all of it stays. */
export const toTheFirst: HowFar = () => 0;

export type View = {
  name: string;
  texts: () => string[];
  /** As somebody who scrolls up does. */
  loadOlder: () => unknown;
  /** Looks at once. The large form waits for the next look. */
  refresh: () => unknown;
};

/** Waits until everybody sees each text once, in one order; else tells who misses what. */
export async function untilAllSee(texts: readonly string[], views: readonly View[]): Promise<void> {
  const end = Date.now() + 40 * SECOND;
  for (;;) {
    const seen = views.map((view) => ({ ...view, shown: view.texts().filter((text) => texts.includes(text)) }));
    const first = seen[0]?.shown.join();
    const faults = seen.flatMap(({ name, shown, loadOlder, refresh }) => {
      const missing = texts.filter((text) => !shown.includes(text));
      const twice = shown.filter((text, index) => shown.indexOf(text) !== index);
      if (missing.length) loadOlder();
      if (missing.length && !isLarge) refresh();
      if (missing.length || twice.length) return [`${name} misses ${missing.join()}; sees twice ${twice.join()}`];
      return shown.join() === first ? [] : [`${name} sees another order`];
    });
    if (!faults.length) return;
    if (Date.now() > end) throw new Error(`With the seed "${seed}":\n${faults.join('\n')}`);
    await pause(50);
  }
}

/** What somebody sees who has just come and doesn't slide: the newest, at least ten, with nothing missing between. */
export async function untilNewestShow(order: readonly string[], { name, texts }: Pick<View, 'name' | 'texts'>) {
  const end = Date.now() + 10 * SECOND;
  for (;;) {
    const shown = texts().filter((text) => order.includes(text));
    const isWhole = shown.length >= Math.min(10, order.length) && shown.every((text, index) => text === order[index]);
    if (isWhole) return;
    if (Date.now() > end) {
      const missing = order.slice(0, Math.max(10, shown.length)).filter((text) => !shown.includes(text));
      throw new Error(`With the seed "${seed}" ${name} comes late and misses ${missing.join()}; sees ${shown.join()}`);
    }
    await pause(50);
  }
}
