import { useState } from 'react';

import { Image } from './Image';
import type { ImageProps } from './Image';
import { ImageAspectRatioUrl } from './ImageAspectRatioUrl';
import type { ImageDataSource } from './sources';

type Props = Omit<ImageProps, 'source' | 'onError'> & { source: ImageDataSource };

/** A picture record; when the picture asked for can't be loaded, the record's other one is shown. */
export function ImageWithData({ source: { image_data: data, type }, priority, style, ...props }: Props) {
  const requested = data?.[type];
  const [state, setState] = useState({ requested, failed: false });
  if (state.requested !== requested) setState({ requested, failed: false });

  const field = state.failed ? (type === 'src' ? 'thumb_src' : 'src') : type;
  const uri = data?.[field];
  if (!data || !uri) return null;

  const onError = () => setState({ requested, failed: true });
  const shared = { ...props, priority, onError };
  if (!data.width || !data.height) return <ImageAspectRatioUrl key={uri} {...shared} source={uri} style={style} />;

  const aspectRatio = field === 'thumb_src' ? 1 : data.width / data.height;
  return <Image key={uri} {...shared} source={{ uri, priority }} style={[{ aspectRatio }, style]} />;
}
