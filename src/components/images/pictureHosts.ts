import { Image } from 'expo-image';
import { keyedFamily } from '@/core/keyedFamily';
import { longestPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { watchService, type WatchedService } from '@/core/waiting';

const TOO_BUSY = 429;

/** Asks for a picture without showing it: a page may stand where it was. Fails when the host is out of order. */
async function askForPicture(uri: string, signal?: AbortSignal): Promise<'page' | 'picture'> {
  // What was kept of it says nothing: phones look at the header, browsers at `cache`. Others' hosts may let a page show
  // their pictures, but not read them.
  const options = { headers: { 'Cache-Control': 'no-cache' }, cache: 'no-store', mode: 'no-cors', signal } as const;
  const response = await fetch(uri, options);
  const { type } = await response.blob();
  if (response.status >= 500 || response.status === TOO_BUSY) throw new Error('No picture');
  return response.ok && type.startsWith('text/html') ? 'page' : 'picture';
}

type Host = {
  service: WatchedService;
  /** One that came says more of the host than one that may be broken itself. */
  came: string;
  wanted: string;
};

/** Where pictures come from. */
const hosts = keyedFamily(
  (name: string) => name,
  (): Host => {
    const host: Host = {
      came: '',
      wanted: '',
      service: watchService(async (signal) => {
        const uri = host.came || host.wanted;
        // A hotel's login page, in place of all of them.
        if (uri && (await askForPicture(uri, signal)) === 'page') throw new Error('No picture');
      }),
    };
    return host;
  },
);

const hostOf = (uri: string): Host => hosts(/^https?:\/\/[^/?#]+/i.exec(uri)?.[0] ?? '');

export const tellPictureCame = (uri: string): void => void (hostOf(uri).came = uri);

/** What a picture waits for. */
export function pictureService(uri: string): WatchedService {
  const host = hostOf(uri);
  host.wanted = uri;
  return host.service;
}

/** Whether the host has something else there now, while others of its pictures come. */
async function isReplaced(uri: string): Promise<boolean> {
  const { came } = hostOf(uri);
  if (!came || came === uri || (await askForPicture(came)) === 'page') return false;
  return (await askForPicture(uri)) === 'page';
}

async function ask(uri: string): Promise<boolean> {
  if (await answerWithin(longestPatience, () => Image.prefetch(uri, { cachePolicy: 'disk' }))) return true;
  if (await isReplaced(uri)) return false;
  throw new Error('No picture');
}

/** The same face may stand beside many a text. */
const fetching = new Map<string, Promise<boolean>>();

/** Fetches a picture that has failed, so that it can be shown. False when there won't be one; fails when it may come yet. */
export function fetchPicture(uri: string): Promise<boolean> {
  const running = fetching.get(uri) ?? ask(uri).finally(() => fetching.delete(uri));
  fetching.set(uri, running);
  return running;
}
