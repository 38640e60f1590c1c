import { useQuery, type UseQueryResult } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { patiently } from '@/core/hooks/patiently';
import { useWanted } from '@/core/hooks/queryFetch';
import type { ContentOptions } from '../records';

interface ContentList<Entry> {
  data: Entry[];
}

type FetchList<Entry> = (options: ContentOptions) => Promise<ContentList<Entry>>;

/** Loads a list of the chosen back-end and hands on every answer. */
export function useContentList<Entry>(
  name: string,
  fetchList: FetchList<Entry>,
  onList: (list: Entry[]) => void,
  enabled: boolean,
): UseQueryResult<ContentList<Entry>> {
  const mode = useAdminApiMode();
  const query = useQuery({
    queryKey: [name, mode.stage, mode.vultr, mode.local],
    queryFn: patiently(({ signal }) => fetchList({ ...mode, abortController: { signal } })),
    enabled: useWanted(enabled),
    // Without a network the stored answers are asked for.
    networkMode: 'always',
  });
  const { data, dataUpdatedAt } = query;
  useEffect(() => {
    if (data) onList(data.data);
  }, [data, dataUpdatedAt, onList]);
  return query;
}
