import { getAspectRatioCache } from '@/core/utils';
import type { ImageData } from '@/services/records';

/** Of a picture that nobody has measured. */
export const USUAL_RATIO = 1.25;

/** The further pictures of a post: names of files beside the main one, or whole addresses. */
export function readImages(images: string | null | undefined): string[] {
  if (!images) return [];
  try {
    const list: unknown = JSON.parse(images);
    return Array.isArray(list) ? list.filter((entry) => typeof entry === 'string') : [];
  } catch (error) {
    if (__DEV__) console.warn('Bad images json', images, error);
    return [];
  }
}

/** All pictures of a post, the main one first. */
export function toPictures(mainImage: ImageData, extraImages: string[]): ImageData[] {
  const folder = mainImage.src.slice(0, mainImage.src.lastIndexOf('/') + 1);
  if (!folder) return [mainImage];
  const extras = extraImages.map((image) => {
    const src = /^https?:\/\//i.test(image) ? image : folder + image;
    return { src, thumb_src: src, width: 0, height: 0 };
  });
  return [mainImage, ...extras];
}

/** Width by height, as far as anybody knows by now. */
export const ratioOf = ({ src, width, height }: ImageData): number =>
  (width && height ? width / height : getAspectRatioCache(src)?.aspect) || USUAL_RATIO;
