import { useState } from 'react';
import type { NewsData } from '@/services/records';

const idOf = ({ attributes }: NewsData): number => attributes.id;

/** The posts on the screen as they are now, with the older ones after them; newer ones wait. */
export function holdPosts(shown: NewsData[], posts: NewsData[]): NewsData[] {
  const known = new Set(shown.map(idOf));
  const first = posts.findIndex((post) => known.has(idOf(post)));
  // Nothing in common: what was shown is long gone.
  if (first < 0) return posts;
  const now = new Map(posts.map((post) => [idOf(post), post]));
  return [
    ...shown.map((post) => now.get(idOf(post)) ?? post),
    ...posts.slice(first).filter((post) => !known.has(idOf(post))),
  ];
}

/** While somebody reads, nothing comes or goes above; `list` names what is listed. */
export function useHeldPosts(posts: NewsData[], isReading: boolean, list: string): NewsData[] {
  const [held, setHeld] = useState({ posts, list, shown: posts });
  let shown = posts;
  if (isReading && held.list === list) shown = held.posts === posts ? held.shown : holdPosts(held.shown, posts);
  if (held.posts !== posts || held.list !== list || held.shown !== shown) setHeld({ posts, list, shown });
  return shown;
}
