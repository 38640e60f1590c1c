import { useLayoutEffect, useState } from 'react';
import { isString, isUrl } from '@/core/utils';
import { getDoc } from '@/platform/documents';
import { getFightDoc } from '@/services/paths';

export type FightLink = { title: string; url: string };

export function isFightLink(entry: unknown): entry is FightLink {
  const { title, url } = (entry ?? {}) as Partial<FightLink>;
  return isString(title) && title !== '' && isUrl(url);
}

const NONE: FightLink[] = [];

/** The links that editors added to an event. */
export function useLinks(uuid: string): { links: FightLink[] } {
  const [found, setFound] = useState({ uuid, links: NONE });
  useLayoutEffect(() => {
    if (!uuid) return undefined;
    let isCurrent = true;
    getDoc(getFightDoc({ uuid })).then(
      (answer) => {
        const links = answer.data()?.links;
        if (isCurrent && Array.isArray(links)) setFound({ uuid, links: links.filter(isFightLink) });
      },
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [uuid]);
  return { links: found.uuid === uuid ? found.links : NONE };
}
