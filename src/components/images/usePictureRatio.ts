import { useEffect, useReducer } from 'react';
import { useAspectRatioURL } from '@/core/hooks/useAspectRatioURL';
import { getAspectRatioCache } from '@/core/utils/imageSizes';
import { onPictureBack } from './pictureHosts';

/** Width by height of a remote picture. One that couldn't be measured is measured again once its host is back. */
export function usePictureRatio(url: string | null | undefined, unknown?: number): number {
  const [turn, begin] = useReducer((last: number) => last + 1, 0);
  useEffect(() => (url && !getAspectRatioCache(url) ? onPictureBack(url, begin) : undefined), [url]);
  return useAspectRatioURL(url, unknown, turn);
}
