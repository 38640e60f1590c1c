/*
 * Turns a plain `loading` flag into a shared value and returns the band that reacts to it.
 */
import { useLayoutEffect, useMemo } from 'react';
import { useSharedValue } from 'react-native-reanimated';

import { ProcessingRefresh } from './ProcessingRefresh';
import type { ProcessingRefreshProps } from './ProcessingRefresh';

type Options = Omit<ProcessingRefreshProps, 'visibleAnim'> & { loading: boolean };

export function useProcessingRefresh(options: Options) {
  const { loading, contentOffsetY, processingTop, processingBottom, offset } = options;
  const visibleAnim = useSharedValue(loading ? 1 : 0);
  useLayoutEffect(() => visibleAnim.set(loading ? 1 : 0), [visibleAnim, loading]);
  // `loading` is left out on purpose: the band learns of it through `visibleAnim`, so the element
  // stays the same when a load starts or ends.
  const processing = useMemo(
    () => <ProcessingRefresh {...{ contentOffsetY, offset, processingTop, processingBottom, visibleAnim }} />,
    [contentOffsetY, offset, processingTop, processingBottom, visibleAnim],
  );
  return { processing };
}
