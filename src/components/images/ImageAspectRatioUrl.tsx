import { Image } from './Image';
import type { ImageProps } from './Image';
import { usePictureRatio } from './usePictureRatio';

type Props = Omit<ImageProps, 'source'> & { source: string };

/** A picture whose size nobody knows until it was measured. */
export function ImageAspectRatioUrl({ source, priority, style, ...props }: Props) {
  const aspectRatio = usePictureRatio(source);
  return <Image {...props} source={{ uri: source, priority }} style={[{ aspectRatio }, style]} />;
}
