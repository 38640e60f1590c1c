import { useMemo } from 'react';
import { getAssetSize } from '@/platform/imageSize';

/** Width by height of a picture of the app; 1 when it has no size. */
export const useAspectRatio = (source: unknown): number =>
  useMemo(() => {
    const size = getAssetSize(source);
    return size ? size.width / size.height : 1;
  }, [source]);
