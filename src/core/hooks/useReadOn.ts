import { useEffect } from 'react';

type PagedList = {
  hasNextPage: boolean;
  isLoading: boolean;
  isFetchingNextPage: boolean;
  isError: boolean;
  onEndReached: () => Promise<void>;
};

/** Gets page after page of a `useQueryList` while those so far have nothing to show: nobody can scroll to their end. */
export function useReadOn(isEmpty: boolean, list: PagedList): void {
  const { hasNextPage, isLoading, isFetchingNextPage, isError, onEndReached } = list;
  const isDue = isEmpty && hasNextPage && !isLoading && !isFetchingNextPage && !isError;
  useEffect(() => {
    if (isDue) void onEndReached();
  }, [isDue, onEndReached]);
}
