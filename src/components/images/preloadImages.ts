import { Image } from 'expo-image';

const preloaded = new Set<string>();

/** Fetches pictures into the disk cache before they are shown, each once per run of the app. */
export function preloadImages(uris: readonly (string | null | undefined)[]): void {
  const queue: string[] = [];
  for (const uri of uris) {
    if (!uri || preloaded.has(uri)) continue;
    preloaded.add(uri);
    queue.push(uri);
  }
  if (queue.length > 0) void Image.prefetch(queue, { cachePolicy: 'disk' }).catch(() => false);
}
