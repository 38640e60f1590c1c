import { Image as CachedImage } from 'expo-image';
import type { ImageProps as CachedImageProps } from 'expo-image';
import { Image as PlainImage } from 'react-native';
import type { ImageProps as PlainImageProps } from 'react-native';

import { tellPictureCame, tellPictureFailed } from './pictureHosts';
import { isDefaultImage, toCacheSource } from './sources';
import type { ImageRecord, ImageResource, Priority } from './sources';
import { useFailedPicture } from './useFailedPicture';

export type ImageProps = Omit<CachedImageProps, 'source' | 'priority'> & {
  source?: ImageResource | ImageRecord | null;
  priority?: Priority;
};

/** A picture of the app or of the web; a source that can't be used draws nothing. One that failed comes once it can. */
export function Image({ source, priority, onLoad, onError, ...props }: ImageProps) {
  const usable = toCacheSource(source);
  const uri = typeof usable === 'object' ? usable.uri : undefined;
  const { turn, onFailed } = useFailedPicture(uri);
  if (usable === undefined) return null;
  const events: Pick<ImageProps, 'onLoad' | 'onError'> = {
    onLoad(event) {
      if (uri) tellPictureCame(uri);
      onLoad?.(event);
    },
    onError(event) {
      onFailed();
      if (uri) tellPictureFailed(uri);
      onError?.(event);
    },
  };
  if (isDefaultImage()) {
    const plain = { ...props, ...events } as PlainImageProps;
    return <PlainImage key={turn} {...plain} source={source as PlainImageProps['source']} />;
  }
  return (
    <CachedImage
      key={turn}
      // Nothing to read out, unless the caller says what it shows.
      alt=""
      cachePolicy="disk"
      priority={priority ?? (typeof source === 'object' ? source?.priority : undefined)}
      // The one before goes at once: a slow or failing picture never leaves another one's face.
      recyclingKey={typeof usable === 'number' ? String(usable) : usable.uri}
      {...props}
      {...events}
      source={usable}
    />
  );
}
