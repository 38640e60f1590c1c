import { useState } from 'react';
import { Image, type ImageProps } from '@/components/images/Image';

type PictureOrProps = Omit<ImageProps, 'source' | 'onError'> & { uri?: string | null; other?: string | null };

/** A picture, or another one when that can't be had; nothing without either. */
export function PictureOr({ uri, other, ...props }: PictureOrProps) {
  const [failed, setFailed] = useState<string>();
  const first = uri || other;
  if (!first) return null;
  const shown = (failed === first && other) || first;
  return <Image contentFit="cover" {...props} source={{ uri: shown }} onError={() => setFailed(first)} />;
}
