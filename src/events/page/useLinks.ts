import { queryOptions, useQuery } from '@tanstack/react-query';
import { useWanted } from '@/core/hooks/queryFetch';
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

const NONE: FightLink[] = [];

export const linksQuery = (uuid: string) =>
  queryOptions({
    queryKey: ['fight-links', uuid],
    async queryFn() {
      const links: unknown = (await getDoc(getFightDoc({ uuid }))).data()?.links;
      return Array.isArray(links) ? links.filter(isFightLink) : NONE;
    },
    staleTime: minute,
    retry: false,
    meta: { service: documentsService },
  });

/** The links that editors added to an event. */
export function useLinks(uuid: string): { links: FightLink[] } {
  const { data = NONE } = useQuery({ ...linksQuery(uuid), enabled: useWanted(uuid !== '') });
  return { links: data };
}
