import { useAspectRatioURL } from '@/core/hooks/useAspectRatioURL';

import { Image } from './Image';
import type { ImageProps } from './Image';
import type { ImageDataSource } from './sources';
import { useFailedPicture } from './useFailedPicture';

type Props = Omit<ImageProps, 'source' | 'onError'> & { source: ImageDataSource };

/** A picture record; as long as the picture asked for can't be loaded, the record's other one is shown in its place. */
export function ImageWithData({ source: { image_data: data, type }, priority, style, ...props }: Props) {
  const asked = data?.[type];
  const { hasFailed, onFailed } = useFailedPicture(asked);
  const isMeasured = Boolean(data?.width && data.height);
  const measured = useAspectRatioURL(isMeasured ? null : asked);
  if (!data || !asked) return null;

  const uri = (hasFailed && data[type === 'src' ? 'thumb_src' : 'src']) || asked;
  const known = type === 'thumb_src' ? 1 : data.width / data.height;
  return (
    <Image
      key={uri}
      {...props}
      onError={onFailed}
      source={{ uri, priority }}
      style={[{ aspectRatio: isMeasured ? known : measured }, style]}
    />
  );
}
