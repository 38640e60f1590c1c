import { useMemo } from 'react';

import { RefreshControl } from './RefreshControl';

type Options = { onRefresh: () => void; progressViewOffset?: number };

/** A pull that only fires the reload: what shows its progress is the band of `useProcessingRefresh`. */
export function useProcessingRefreshControl({ onRefresh, progressViewOffset }: Options) {
  const refreshControl = useMemo(
    () => <RefreshControl refreshing={false} onRefresh={onRefresh} progressViewOffset={progressViewOffset} />,
    [onRefresh, progressViewOffset],
  );
  return { refreshControl };
}
