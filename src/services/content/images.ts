import type { ImageData } from '../records';

type Address = string | null | undefined;

interface Size {
  width?: number | null;
  height?: number | null;
}

/** A picture from its full and its thumbnail address; either stands in for the other. */
export function mobileImageData(src: Address, thumb: Address = src, size?: Size): ImageData | null {
  const full = src || thumb;
  if (!full) return null;
  return { src: full, thumb_src: thumb || full, width: size?.width || 0, height: size?.height || 0 };
}

/** The full picture lies beside its thumbnail, without "thumb_" in its file name. */
export const fullUrlFromThumb = (url: string): string => url.replace(/\/thumb_(?=[^/?#])/, '/');

export const boxerImageDataFromThumb = (thumb: Address, size?: Size): ImageData | null =>
  thumb ? mobileImageData(fullUrlFromThumb(thumb), thumb, size) : null;

/** The same picture in full size, for the top of a profile. */
export function promoteBoxerHeroImage<Image extends ImageData | null | undefined>(image: Image): Image {
  if (!image?.src?.includes('/thumb_')) return image;
  return { ...image, src: fullUrlFromThumb(image.src), thumb_src: image.thumb_src || image.src };
}
