import { Image, type ImageProps } from './Image';
import { useFailedPicture } from './useFailedPicture';

type PictureOrProps = Omit<ImageProps, 'source' | 'onError'> & { uri?: string | null; other?: string | null };

/** A picture, or another one when that can't be had; the stand-in without either. */
export function PictureOr({ uri, other, standIn, ...props }: PictureOrProps) {
  const first = uri || other;
  const { hasFailed, onFailed } = useFailedPicture(first);
  if (!first) return standIn ?? null;
  const shown = (hasFailed && other) || first;
  return <Image contentFit="cover" standIn={standIn} {...props} source={{ uri: shown }} onError={onFailed} />;
}
