import { Image } from './Image';
import type { ImageProps } from './Image';
import { ImageAspectRatioUrl } from './ImageAspectRatioUrl';
import type { ImageDataSource } from './sources';
import { useFailedPicture } from './useFailedPicture';

type Props = Omit<ImageProps, 'source' | 'onError'> & { source: ImageDataSource };

/** A picture record; as long as the picture asked for can't be loaded, the record's other one is shown. */
export function ImageWithData({ source: { image_data: data, type }, priority, style, ...props }: Props) {
  const { hasFailed, onFailed } = useFailedPicture(data?.[type]);
  const field = hasFailed ? (type === 'src' ? 'thumb_src' : 'src') : type;
  const uri = data?.[field];
  if (!data || !uri) return null;

  const shared = { ...props, priority, onError: onFailed };
  if (!data.width || !data.height) return <ImageAspectRatioUrl key={uri} {...shared} source={uri} style={style} />;

  const aspectRatio = field === 'thumb_src' ? 1 : data.width / data.height;
  return <Image key={uri} {...shared} source={{ uri, priority }} style={[{ aspectRatio }, style]} />;
}
