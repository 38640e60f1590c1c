import { Image as CachedImage } from 'expo-image';
import type { ImageProps as CachedImageProps } from 'expo-image';
import { useState, type ReactElement } from 'react';
import { Image as PlainImage, StyleSheet, View } from 'react-native';
import type { ImageProps as PlainImageProps, ViewStyle } from 'react-native';

import { MissingPicture } from './NoPicture';
import { tellPictureCame } from './pictureHosts';
import { isDefaultImage, toCacheSource } from './sources';
import type { ImageRecord, ImageResource, Priority } from './sources';
import { useFailedPicture } from './useFailedPicture';

export type ImageProps = Omit<CachedImageProps, 'source' | 'priority'> & {
  source?: ImageResource | ImageRecord | null;
  priority?: Priority;
  /** Takes the place of a picture that can't be had; null where something else there tells what it is. */
  standIn?: ReactElement | null;
};

/** What couldn't be had when it was last asked for. */
const missing = new Set<string>();

const placeOf = (uri = '') => ({ uri, isFrame: missing.has(uri), isEmpty: missing.has(uri) });

/** A picture of the app or of the web; a source that can't be used draws nothing. One that failed comes once it can. */
export function Image({
  source,
  priority,
  onLoad,
  onError,
  standIn = <MissingPicture />,
  style,
  ...props
}: ImageProps) {
  const usable = toCacheSource(source);
  const uri = typeof usable === 'object' ? usable.uri : undefined;
  const { hasFailed, turn, onFailed } = useFailedPicture(uri);
  const [place, setPlace] = useState(() => placeOf(uri));
  if (place.uri !== (uri ?? '')) setPlace(() => placeOf(uri));
  if (usable === undefined) return null;

  const events: Pick<ImageProps, 'onLoad' | 'onError'> = {
    onLoad(event) {
      if (uri) {
        missing.delete(uri);
        tellPictureCame(uri);
      }
      if (place.isEmpty) setPlace({ ...place, isEmpty: false });
      onLoad?.(event);
    },
    onError(event) {
      onFailed();
      if (uri) {
        missing.add(uri);
        setPlace({ uri, isFrame: true, isEmpty: true });
      }
      onError?.(event);
    },
  };
  const draw = (drawnStyle: ImageProps['style']) => {
    if (isDefaultImage()) {
      const plain = { ...props, ...events, style: drawnStyle } as PlainImageProps;
      return <PlainImage key={turn} {...plain} source={usable as PlainImageProps['source']} />;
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
        style={drawnStyle}
        source={usable}
      />
    );
  };
  if (!place.isFrame) return draw(style);
  return (
    <View style={[style as ViewStyle, styles.frame]}>
      {place.isEmpty ? standIn : null}
      {hasFailed ? null : draw(StyleSheet.absoluteFill)}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
