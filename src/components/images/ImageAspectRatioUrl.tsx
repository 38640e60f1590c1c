import { useAspectRatioURL } from '@/core/hooks/useAspectRatioURL';

import { Image } from './Image';
import type { ImageProps } from './Image';

type Props = Omit<ImageProps, 'source'> & { source: string };

/** A picture whose size nobody knows until it was measured; one that couldn't be is shown whole in the usual frame. */
export function ImageAspectRatioUrl({ source, priority, style, ...props }: Props) {
  const aspectRatio = useAspectRatioURL(source);
  return <Image contentFit="contain" {...props} source={{ uri: source, priority }} style={[{ aspectRatio }, style]} />;
}
