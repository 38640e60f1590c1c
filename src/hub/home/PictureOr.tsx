import { Image, type ImageProps } from '@/components/images/Image';
import { useFailedPicture } from '@/components/images/useFailedPicture';

type PictureOrProps = Omit<ImageProps, 'source' | 'onError'> & {
  uri?: string | null;
  other?: string | null;
  /** One of the app's own, for who has no picture. */
  standIn?: ImageProps['source'];
};

/** A picture, or another one when that can't be had; the stand-in without either. */
export function PictureOr({ uri, other, standIn, ...props }: PictureOrProps) {
  const first = uri || other;
  const { hasFailed, onFailed } = useFailedPicture(first);
  if (!first) return <Image contentFit="cover" {...props} source={standIn} />;
  const shown = (hasFailed && other) || first;
  return <Image contentFit="cover" {...props} source={{ uri: shown }} onError={onFailed} />;
}
