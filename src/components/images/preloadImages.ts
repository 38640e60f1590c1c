import { Image } from 'expo-image';

import { pictureUrl } from '@/core/utils/pictureUrl';

const preloaded = new Set<string>();

/** Fetches pictures into the disk cache before they are shown, each until it is there. */
export function preloadImages(uris: readonly (string | null | undefined)[]): void {
  const queue: string[] = [];
  for (const address of uris) {
    const uri = pictureUrl(address);
    if (!uri || preloaded.has(uri)) continue;
    preloaded.add(uri);
    queue.push(uri);
  }
  if (queue.length === 0) return;
  const forget = () => queue.forEach((uri) => preloaded.delete(uri));
  Image.prefetch(queue, { cachePolicy: 'disk' }).then((isThere) => isThere || forget(), forget);
}
