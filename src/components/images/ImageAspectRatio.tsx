/*
 * Chooses how a picture's ratio is found by the kind of its source: a packed picture through
 * `useAspectRatio`, a bare address by measuring, a record by its own data. Each kind has its own
 * component, so that each calls just the hooks it needs.
 */
import { useAspectRatio } from '@/core/hooks/useAspectRatio';

import { Image } from './Image';
import type { ImageProps } from './Image';
import { ImageAspectRatioUrl } from './ImageAspectRatioUrl';
import { ImageWithData } from './ImageWithData';
import { isImageResource } from './sources';
import type { ImageDataSource, ImageResource } from './sources';

type Rest = Omit<ImageProps, 'source'>;

export type ImageAspectRatioProps = Rest & { source?: ImageResource | string | ImageDataSource | null };

/** A picture as high as its own ratio of width to height asks for. */
export function ImageAspectRatio({ source, ...props }: ImageAspectRatioProps) {
  if (source === null || source === undefined) return null;
  // Has to come before the last case: in browsers a packed picture is an object too and would be
  // taken for a record.
  if (isImageResource(source)) return <ImageAspectRatioResource source={source} {...props} />;
  if (typeof source === 'string') return <ImageAspectRatioUrl source={source} {...props} />;
  return <ImageWithData source={source} {...props} />;
}

export function ImageAspectRatioResource({ source, style, ...props }: Rest & { source: ImageResource }) {
  // The caller's style comes second, so an `aspectRatio` in it replaces the one found here.
  return <Image {...props} source={source} style={[{ aspectRatio: useAspectRatio(source) }, style]} />;
}
