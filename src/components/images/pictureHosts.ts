import { keyedFamily } from '@/core/keyedFamily';
import { onServicesBack, watchService } from '@/services/serviceWatch';

const TOO_BUSY = 429;

async function askForPicture(uri: string, signal: AbortSignal): Promise<void> {
  // What was kept of it says nothing: phones look at the header, browsers at `cache`. Others' hosts may let a page show
  // their pictures, but not read them.
  const options = { headers: { 'Cache-Control': 'no-cache' }, cache: 'no-store', mode: 'no-cors', signal } as const;
  const response = await fetch(uri, options);
  const { type } = await response.blob();
  const isPage = response.ok && type.startsWith('text/html');
  if (response.status >= 500 || response.status === TOO_BUSY || isPage) throw new Error('No picture');
}

/** Where pictures come from. */
const hosts = keyedFamily(
  (name: string) => name,
  () => {
    /** One that came says more of the host than one that may be broken itself. */
    const seen = { came: '', failed: '' };
    const service = watchService(async (signal) => {
      if (seen.failed) await askForPicture(seen.came || seen.failed, signal);
    });
    return { seen, service };
  },
);

const hostOf = (uri: string) => {
  const [name] = /^https?:\/\/[^/?#]+/i.exec(uri) ?? [];
  return name === undefined ? undefined : hosts(name);
};

export function tellPictureCame(uri: string): void {
  const host = hostOf(uri);
  if (host) host.seen.came = uri;
}

export function tellPictureFailed(uri: string): void {
  const host = hostOf(uri);
  if (!host) return;
  host.seen.failed = uri;
  host.service.doubt();
}

/** Tells when the host of a picture answers again, until the function it gives is called. */
export function onPictureBack(uri: string, listener: () => void): () => void {
  const host = hostOf(uri);
  const subscription = onServicesBack((service) => service === host?.service && listener());
  return () => subscription.remove();
}
