/*
 * Reads the links kept in an event's document and lets through only well-formed ones. The query is
 * built apart from the hook, so that it can also be asked ahead under the same key.
 */
import { type Question, useQueryItem } from '@/core/hooks';
import { minute } from '@/core/times';
import { isString, isUrl } from '@/core/utils';
import { getDoc } from '@/platform/documents';
import { getFightDoc } from '@/services/paths';
import { documentsService } from '@/services/watched';

type FightLink = { title: string; url: string };

export function isFightLink(entry: unknown): entry is FightLink {
  const { title, url } = (entry ?? {}) as Partial<FightLink>;
  return isString(title) && title !== '' && isUrl(url);
}

/**
 * One shared array, so a render without data returns the same list as the one before.
 */
const NONE: FightLink[] = [];

export const linksQuery = (uuid: string): Question<FightLink[]> => ({
  queryKey: ['fight-links', uuid],
  // A document without data, or links that aren't an array, give an empty list; a malformed entry
  // is dropped alone.
  async getFetch() {
    const links: unknown = (await getDoc(getFightDoc({ uuid }))).data()?.links;
    return Array.isArray(links) ? links.filter(isFightLink) : NONE;
  },
  service: documentsService,
  staleTime: minute,
});

/** The links that editors added to an event. */
export function useLinks(uuid: string): { links: FightLink[] } {
  const { queryKey, ...options } = linksQuery(uuid);
  const { data = NONE } = useQueryItem(queryKey, { ...options, enabled: uuid !== '' });
  return { links: data };
}
