/*
 * Asks one question for a content list and copies its answers to where the caller keeps them,
 * while the caller also gets the question itself for its loading and error states.
 */
import { useEffect } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks/useQueryItem';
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
) {
  const mode = useAdminApiMode();
  // The mode belongs to the key: each back-end has its own cached answer, and a switch asks anew.
  const question = useQueryItem([name, mode.stage, mode.vultr, mode.local], {
    getFetch: ({ signal }) => fetchList({ ...mode, abortController: { signal } }),
    enabled,
  });
  const { data, dataUpdatedAt } = question.query;
  // An equal answer may keep the same data object. Its time still changes, so that answer is
  // handed on too. Callers need a stable onList, or this would run after each render.
  useEffect(() => {
    if (data) onList(data.data);
  }, [data, dataUpdatedAt, onList]);
  return question;
}
