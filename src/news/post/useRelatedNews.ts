/*
 * Fetches a feed of news and picks from it the few posts to show next to another one. The query
 * key holds only the back-end mode, so one cached feed serves whichever post is open, and the
 * choice is made afterwards in a plain function that needs no query. Posts that come as
 * `preloaded` switch the fetch off.
 */
import { useMemo } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryList } from '@/core/hooks';
import { news as fetchNews } from '@/services/content/posts';
import type { NewsData } from '@/services/records';

const SHOWN = 5;
const PAGE = 20;

/**
 * An unreadable date gives NaN, which would upset the sort; as 0 it puts the post last.
 */
const timeOf = ({ attributes }: NewsData): number => Date.parse(attributes.post_at) || 0;
const newest = (posts: NewsData[]): NewsData[] => posts.toSorted((a, b) => timeOf(b) - timeOf(a)).slice(0, SHOWN);

type Related = {
  tags: string[] | undefined;
  /** Of the post itself. */
  excludeId: number | string;
  /** What the post names itself. */
  preloaded: NewsData[] | undefined;
};

/** Up to five other posts: those that the post names, else news with its tags, else the newest. */
export function chooseRelated(feed: NewsData[], { tags = [], excludeId, preloaded }: Related): NewsData[] {
  // The comparison is strict, so a numeric id has to come as a number; text is matched against the
  // uuid.
  const isOther = ({ attributes: { id, uuid } }: NewsData) => id !== excludeId && uuid !== excludeId;
  // An empty list is an answer as well: the result stays empty and the feed isn't looked at.
  if (preloaded) return preloaded.filter(isOther).slice(0, SHOWN);
  if (tags.length === 0) return [];
  const others = feed.filter((post) => post.attributes.type === 'news' && isOther(post));
  const tagged = others.filter(({ relations }) => relations.tags?.some((tag) => tags.includes(tag)));
  // Tagged posts are never topped up: with four of them, the newest five of all the others are
  // taken instead.
  return newest(tagged.length >= SHOWN ? tagged : others);
}

/**
 * One shared array, so that a disabled hook returns the same reference on each render.
 */
const NONE: NewsData[] = [];

export function useRelatedNews({ tags, excludeId, enabled, preloaded }: Related & { enabled: boolean }) {
  const { stage, vultr, local } = useAdminApiMode();
  const list = useQueryList(['related-news', stage, vultr, local], {
    enabled: enabled && !preloaded,
    getFetch: ({ pageParam, signal, refreshing }) =>
      fetchNews(
        { limit: PAGE, offset: pageParam * PAGE },
        { stage, vultr, local, abortController: { signal }, refreshing },
      ),
  });
  const { data } = list;
  const relatedNews = useMemo(() => {
    if (!enabled) return NONE;
    const feed = data?.pages.flatMap((page) => page.data.data) ?? [];
    return chooseRelated(feed, { tags, excludeId, preloaded });
  }, [enabled, data, tags, excludeId, preloaded]);
  return { ...list, relatedNews };
}
