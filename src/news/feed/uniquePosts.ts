import type { NewsData } from '@/services/records';

/** A post published between two pages moves the last one of the first into the second. */
export const uniquePosts = (posts: NewsData[]): NewsData[] =>
  [...new Map(posts.toReversed().map((post) => [post.attributes.id, post])).values()].reverse();
