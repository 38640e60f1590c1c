import { Image as CachedImage } from 'expo-image';
import type { ImageProps as CachedImageProps } from 'expo-image';
import { Image as PlainImage } from 'react-native';
import type { ImageProps as PlainImageProps } from 'react-native';

import { isDefaultImage, toCacheSource } from './sources';
import type { ImageRecord, ImageResource, Priority } from './sources';

export type ImageProps = Omit<CachedImageProps, 'source' | 'priority'> & {
  source?: ImageResource | ImageRecord | null;
  priority?: Priority;
};

/** A picture of the app or of the web; a source that can't be used draws nothing. */
export function Image({ source, priority, ...props }: ImageProps) {
  const usable = toCacheSource(source);
  if (usable === undefined) return null;
  if (isDefaultImage())
    return <PlainImage {...(props as PlainImageProps)} source={source as PlainImageProps['source']} />;
  return (
    <CachedImage
      // Nothing to read out, unless the caller says what it shows.
      alt=""
      cachePolicy="disk"
      priority={priority ?? (typeof source === 'object' ? source?.priority : undefined)}
      // The one before goes at once: a slow or failing picture never leaves another one's face.
      recyclingKey={typeof usable === 'number' ? String(usable) : usable.uri}
      {...props}
      source={usable}
    />
  );
}
