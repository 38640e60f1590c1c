import { measureImage } from '@/platform/imageSize';
import { pictureUrl } from './pictureUrl';

export type ImageSize = { w: number; h: number; aspect: number };

const sizes = new Map<string, ImageSize>();

/** The size of a picture that was measured before. */
export const getAspectRatioCache = (url: string): ImageSize | undefined => sizes.get(url);

/** Measures a remote picture once per run of the app. */
export async function getAspectRatio(url: string): Promise<ImageSize> {
  const address = pictureUrl(url);
  if (!address) throw new Error('Url not corrected');
  const known = sizes.get(url);
  if (known) return known;
  const { width, height } = await measureImage(address);
  const size = { w: width, h: height, aspect: width / height };
  sizes.set(url, size);
  return size;
}
